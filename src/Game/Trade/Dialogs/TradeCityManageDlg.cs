using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>
/// The books of a city for those who care about it: the alliance that holds it, its toll, the
/// trade of the last days, and what has happened.
/// </summary>
public sealed class TradeCityManageDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_GuildFlag, Sprite_Guild_Symbol, Label_GuildName, Label_GuildMasterName, Label_Language,
        Label_GuildMemberNum, Label_GuildPowerNum, Label_TexNum, Button_TexRate, Label_TexRate, Label_RestTime, Graph, Label_NoTrade,
        Day1, Day2, Day3, Day4, Day5, Day6, Day7, Progress_Graph1, Progress_Graph2, Progress_Graph3, Progress_Graph4, Progress_Graph5,
        Progress_Graph6,
        Progress_Graph7, Label_Day1, Label_Day2, Label_Day3, Label_Day4, Label_Day5, Label_Day6, Label_Day7,
        Label_Count1, Label_Count2, Label_Count3, Label_Count4, Label_Count5, Label_Count6, Label_Count7, Grid_Log, Label_NoLog,
    }

    const int Days = 7;

    int _city;
    long _holder, occupationTaxStartTime;
    Rows<TradeCityLog> _log = null!;

    TradeCity? City => User.Instance.Trade.GetTradeCity(_city);

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible || Closing) return;
        if (City?.OccupationGuildID != _holder)
        {
            Close();   // the city has changed hands
            return;
        }
        ShowTax();
        ShowLog();
    }

    public static void OpenFor(int city) => Ask(b => b.GS_TRADECITY_MANAGE_INFO_REQ(city), ack =>
    {
        if (ack.Guild is not { GuildID: > 0 } guild || ack.TradeCity is not { } info
            || UIFormManager.Instance.GetUIForm<TradeCityManageDlg>() is not { } form) return;
        form._city = city;
        form._holder = info.OccupationGuildID;
        form.occupationTaxStartTime = info.OccupationTaxStartTime;
        User.Instance.Trade.SetTradeCityInfo(info);
        form.City?.Log = [.. ack.TradeCityLog.Select(TradeCityLog.Of)];
        form.Open();
        form.Fill(guild, ack);
    });

    public override void BindUIControls() => _log = BindList<GridItem_TradeCityLog, TradeCityLog>(Components.Grid_Log);

    public override void BindUIEvents() => BindButton(Components.Button_TexRate,
        () => TexRateDlg.OpenFor(_city, City?.OccupationTax ?? 0, changed: at => occupationTaxStartTime = at));

    public override void Open()
    {
        base.Open();
        Call(ShowTax, 0, 1);
    }

    void Fill(Fb.GUILD guild, Fb.GS_TRADECITY_MANAGE_INFO_ACK ack)
    {
        SetText(Components.Label_Title, Traders.CityName(_city));
        SetText(Components.Label_GuildName, $"[{guild.GuildNickName}] {guild.GuildName}");
        SetText(Components.Label_GuildMasterName, guild.MasterName);
        SetText(Components.Label_Language, ((eGUILD_LANGUAGE_TYPE)guild.LanguageID).GetName());
        SetText(Components.Label_GuildMemberNum, ack.GuildMemberNum, true);
        SetText(Components.Label_GuildPowerNum, ack.GuildBattlePower, true);
        SetSprite(Components.Sprite_GuildFlag, TableGuildFlagInfo.Instance.Get(guild.FlagInfo?.FlagID ?? 0)?.SprName ?? "");
        SetSprite(Components.Sprite_Guild_Symbol, TableGuildSymbolInfo.Instance.Get(guild.FlagInfo?.SymbolID ?? 0)?.SprName ?? "");
        ShowTrade([.. ack.TradingHistory.OrderBy(day => day.Index).Select(day => (day.RefreshTime, day.TradingCount, day.Value))
            .TakeLast(Days)]);
        ShowLog();
        ShowTax();
        Node.Get<Cell>()?.Lay();
    }

    void ShowLog()
    {
        _log.SetData(City?.Log ?? []);
        SetActive(Components.Label_NoLog, _log.Count == 0);
    }

    /// <summary>The longest bar is the best day.</summary>
    void ShowTrade((long At, int Count, long Toll)[] days)
    {
        var most = Math.Max(1, days.Select(day => day.Count).DefaultIfEmpty().Max());
        for (var i = 0; i < Days; i++)
        {
            SetActive(Components.Day1 + i, i < days.Length);
            if (i >= days.Length) continue;
            SetText(Components.Label_Day1 + i, $"{DateTime.UnixEpoch.AddSeconds(days[i].At):dd MMM}");   // a day of the calendar, no moment
            SetSlider(Components.Progress_Graph1 + i, days[i].Count / (float)most);
            SetText(Components.Label_Count1 + i, string.Format(Text("UI_TRADE_CITY_DAY"), days[i].Count.ToString("N0"), days[i].Toll));
        }
        SetActive(Components.Label_NoTrade, days.Length == 0);
    }

    /// <summary>Only the leader of the alliance that holds the city changes the toll, once a day.</summary>
    void ShowTax()
    {
        SetText(Components.Label_TexNum, $"{City?.OccupationTax ?? 0}%");
        var (rests, leads) = (ServerClock.Left(occupationTaxStartTime + OneDay),
            City is { IsOurs: true } && GuildManager.Instance.GetGuild().May(eGUILD_AUTH_SET_TOLL));
        SetActive(Components.Button_TexRate, leads);
        Grey(Components.Button_TexRate, rests > 0);
        SetActive(Components.Label_TexRate, rests <= 0);
        SetActive(Components.Label_RestTime, rests > 0);
        SetText(Components.Label_RestTime, PublicMethod.TimeToString(rests));
    }
}
