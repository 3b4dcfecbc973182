namespace GaleHarbour.Server;

/// <summary>What comes round again: the player is told when it ends and begins, and finds in the mail what he has left behind.</summary>
public sealed partial class Session
{
    /// <summary>The client knows its port.</summary>
    internal bool IsInPort => _inPort && IsOpen;

    /// <summary>All that comes round again, as it stands: after a login, and after a broken connection.</summary>
    internal void SendRounds()
    {
        At<FestivalsDesk>().SendFestivals();
        TellDay();
        At<SecretOrdersDesk>().TellOrders();
        At<ArenaDesk>().TellArena();
        At<TowerDesk>().TellCave();
    }

    /// <summary>What is of the day. The client asks by itself for what else it shows of it.</summary>
    internal void TellDay()
    {
        Send(b => b.GS_DAY_CHANGE_BROADCAST_NFY((int)Me.Day));
        At<StepsDesk>().SendDaily();
        At<AccountDesk>().SendCounts();   // the flotsam market trades again
        At<FestivalsDesk>().SendWork(opens: 0);
        At<FestivalsDesk>().SendEventQuests();
        At<GiftsDesk>().SendAttendance();
        if (At<PatronsDesk>().PatronLevel > 0) At<PatronsDesk>().SendPresents();   // with this day the next thirty may begin
        At<WatchDesk>().SendSearches();
        At<FriendsDesk>().SendFriends();
        At<RumDesk>().SendRum();
        if (Me.Market.Goods.Count > 0) At<MarketDesk>().SendGoods(R_OK);
        Send(b => b.GS_BATTLEGROUND_DAILY_RESET_NFY(Me.Arena.Season, Me.Arena.Fights, Me.Arena.Bought));
    }

    void CS_GS_DAILY_INIT_NFY(Fb.CS_GS_DAILY_INIT_NFY news) => TellDay();

    /// <summary>What may be done only so often a day can be done again.</summary>
    internal void BeginDay()
    {
        At<MarketDesk>().RestockMarket();
        At<RumDesk>().RollIn();
        (Me.Dice.Throws, Me.Dice.Paid) = (0, new short[5]);
        (Me.Market.Refreshes, Me.Market.Bonus) = (0, Me.Market.At > 0);
        if (Me.Market.Goods.Count > 0) At<MarketDesk>().BringGoods();
        (Me.Arena.Bought, Me.Arena.Fights) = (0,
            Math.Max(Me.Arena.Fights, GD_Reward.Ref.CONST_FREE_FIGHT_COUNT));
        if (Me.Friends.IsLinked && !_server.IsAbroad) At<FriendsDesk>().MeetFriends();   // over there they are foes
        if (!_server.IsAbroad) At<FestivalsDesk>().WatchStrength();   // a race measures from here
    }

    /// <summary>What was earned and not fetched before its time was over.</summary>
    /// <param name="name">The text that says what is over.</param>
    internal void BringLeftovers(string name, IEnumerable<(int Kind, int Count)> gifts)
    {
        var mail = new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_LEFTOVERS_TITLE",
            Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = "SYSTEM_MAIL_LEFTOVERS_TEXT",
            Facts = { new(name, IsKey: true) } }.With(gifts);
        if (!mail.HasPresent) return;
        if (At<MailDesk>().TakeAlong(mail)) (mail.Text, mail.Facts) = ("SYSTEM_MAIL_LEFTOVERS_MORE", []);
        At<MailDesk>().Deliver(mail);
    }
}
