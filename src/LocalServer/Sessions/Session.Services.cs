namespace GaleHarbour.Server;

/// <summary>What all subjects need: who the player is to others, his purse and bag, and who counts what he does.</summary>
public sealed partial class Session
{
    internal Alliance? MyAlliance => Player == null ? null : _server.Alliances.Of(Me.Uid);
    internal byte GuildRank => MyAlliance?.Members[Me.Uid].Rank ?? 0;
    internal bool May(eGUILD_AUTH_KIND right) => TableGuildRankAuthorityInfo.Instance.Allows(right, GuildRank);
    internal Person Myself => _server.Chat.WithAlliance(Person.Of(Me));

    /// <summary>The harbour itself, also while the player is away with a copy of it.</summary>
    internal Player AtHome => _server.IsAbroad ? _server.Home.State.Players.Find(player => player.Uid == Me.Uid) ?? Me : Me;

    /// <summary>Takes the price from the stocks, or says what is missing.</summary>
    internal int Pay(Price price)
    {
        if (price.Bread > Me.Bread) return R_FAIL_LACK_BREAD;
        if (price.Wood > Me.Wood) return R_FAIL_LACK_WOOD;
        if (price.Silver > Me.Silver) return R_FAIL_LACK_SILVER;
        if (price.Gold > Me.Gold) return R_FAIL_LACK_GOLD;
        Me.Bread -= price.Bread;
        Me.Wood -= price.Wood;
        Me.Silver -= price.Silver;
        Me.Gold -= price.Gold;
        return R_OK;
    }

    internal bool Holds(IEnumerable<(int Kind, long Count)> items) =>
        items.All(need => need.Kind == 0 || Me.Items.GetValueOrDefault(need.Kind) >= need.Count);

    internal void Spend(int kind, long count)
    {
        Me.Items[kind] -= count;
        if (Me.Items[kind] == 0) UnmarkNew(kind);
        Count(eEVENTCONDITION_TYPE.USE_ITEM, kind, count);
    }

    /// <summary>Something is bought and used at once: it never lies in the bag.</summary>
    internal int UseForGold(int kind, long price)
    {
        if (Pay(new(Gold: price)) is not R_OK and var refused) return refused;
        Count(eEVENTCONDITION_TYPE.USE_ITEM, kind, 1);
        return R_OK;
    }

    /// <summary>Hands out a reward; false when it went into the bag.</summary>
    internal bool Gain(int kind, long count)
    {
        switch (kind)
        {
            case (int)eRESOURCE_TYPE.eBREAD: Me.Bread += count; return true;
            case (int)eRESOURCE_TYPE.eWOOD: Me.Wood += count; return true;
            case (int)eRESOURCE_TYPE.eSILVERMINE: Me.Silver += count; return true;
            case (int)eRESOURCE_TYPE.eGOLDMINE: Me.Gold += count; return true;
            case (int)eRESOURCE_TYPE.eHONOR_POINT: Me.Honour += count; return true;
            case (int)eRESOURCE_TYPE.eEXPERIENCE: At<LordDesk>().AddExperience(count); return true;
        }
        if (!Me.Items.ContainsKey(kind)) MarkNew(kind);
        Me.Items[kind] = Me.Items.GetValueOrDefault(kind) + count;
        return false;
    }

    /// <summary>Hands out several rewards and tells which went into the bag.</summary>
    internal List<int> Gain(IEnumerable<QuestReward> rewards) =>
        [.. rewards.Where(reward => !Gain(reward.Kind, reward.Quantity)).Select(reward => reward.Kind)];

    /// <summary>How many the player has of these kinds.</summary>
    internal Offset<Fb.ITEM>[] Items(FlatBufferBuilder b, IEnumerable<int> kinds) =>
        [.. kinds.Select(kind => b.ITEM(kind, Me.Items.GetValueOrDefault(kind)))];

    internal Offset<Fb.ASSET> Stocks(FlatBufferBuilder b) => b.ASSET(Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold);
    internal void SendStocks() => Send(b => b.GS_ASSET_UPDATE_NFY(Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold));

    internal void SendItems() => Send(b => b.GS_USERITEM_NFY(Me.Items.Count, Items(b, Me.Items.Keys)));

    /// <summary>Tells of an item that came without being asked for.</summary>
    internal void SendItem(int kind) => Send(b => b.GS_GM_USERITEM_SEND_NFY(kind, ItemCount: (int)Me.Items.GetValueOrDefault(kind)));

    /// <summary>The bag marks a kind that the player has never had before, and each new piece of equipment, by its number.</summary>
    internal void MarkNew(int what)
    {
        if (Me.NewItems.Add(what)) Push(() => Send(b => b.GS_NEWITEM_SET_NFY([what])));
    }

    /// <summary>It is gone before the player has looked at it; else the bag would count what is not in it.</summary>
    internal void UnmarkNew(int what)
    {
        if (Me.NewItems.Remove(what)) Push(() => Send(b => b.GS_NEWITEM_DELETE_ACK(0, [what])));
    }

    /// <summary>The player has done something that quests, orders or festivals may ask for, or a master learns from.</summary>
    /// <param name="which">The kind of thing that it happened to.</param>
    /// <param name="level">What level the thing has reached by it.</param>
    internal void Count(eEVENTCONDITION_TYPE what, int which, long times, int level = 1)
    {
        At<StepsDesk>().CountSteps(what, which, times);
        At<SecretOrdersDesk>().CountOrders(what, times);
        At<AllianceQuestsDesk>().CountAllianceQuests(what, which, times);
        At<FestivalsDesk>().CountFestivals(what, which, times, level);
        At<MastersDesk>().Teach(what, which, times);
        At<QuestsDesk>().CountQuests(what, which, times);
        Me.Deeds[(int)what] = Me.Deeds.GetValueOrDefault((int)what) + times;
    }
}
