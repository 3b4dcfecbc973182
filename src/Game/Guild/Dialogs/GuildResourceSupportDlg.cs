namespace GaleHarbour;

/// <summary>Sends an ally resources of the port or things of the bag. Each load takes a ticket.</summary>
public sealed class GuildResourceSupportDlg : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_Close, Label_Title, Sprite_Tab_Resource, Sprite_Tab_Item, Tab1_On, Tab1_Off, Tab2_On, Tab2_Off,
        Tab_Resource, Tab_Item,
        Label_HaveReource_01, Label_HaveReource_02, Label_HaveReource_03, Label_ItemVol_01, Label_ItemVol_02, Label_ItemVol_03,
        Button_Sprite_Sub_01, Slider_Use_01, Button_Sprite_Add_01, Button_Sprite_Sub_02, Slider_Use_02, Button_Sprite_Add_02,
        Button_Sprite_Sub_03, Slider_Use_03, Button_Sprite_Add_03, Label_Empty, Grid_Item, Label_DayLimit, Label_Ticket_TotalNum,
        Button_Confirm, Things, NoTickets, Button_Roll,
    }

    readonly CountChooser[] _loads = new CountChooser[3];
    Rows<AllyGift> _gifts = null!;
    GuildMember _ally = null!;
    Tabs<bool> _sendsThings = null!;

    static TableConstData Rules => TableConstData.Instance;
    static int Tickets => (int)Inventory.Instance.GetItemKindNum(Rules.CONST_GUILD_RESOURCES_SUPPORT_NEEDITEM);

    /// <summary>Bread, wood and silver: what a ticket carries, what is there, and what the ally can take.</summary>
    (long Load, long Stock, long Room) Good(int i)
    {
        var (load, stocks, room) = (AllyFreight.OfTicket, User.Instance.assets, _ally.m_TerritoryDepotAsset);
        return i switch
        {
            0 => (load.Bread, stocks.bread, room.i64Bread),
            1 => (load.Wood, stocks.wood, room.i64Wood),
            _ => (load.Silver, stocks.silver, room.i64Silver),
        };
    }

    long Amount(int i) => Good(i) is var (load, stock, room) ? Math.Min(_loads[i].Count * load, Math.Min(stock, room)) : 0;
    AllyFreight Freight => new(Amount(0), Amount(1), Amount(2));

    /// <summary>How much he has been sent today of the things that are limited.</summary>
    long SentToday => Mine.Works.GetGuildMemberSupportInfo(User.Instance.UID, _ally.m_lPersonID) is { } info
        && info.m_LastSupportTimeUTC / OneDay == ServerClock.Utc / OneDay ? info.m_AccumSupportValue : 0;

    int GiftTickets(AllyGift? but = null) => _gifts.Where(gift => gift != but).Sum(gift => gift.Count * gift.Worth);

    /// <summary>How many of a thing tickets and the day's limit allow.</summary>
    public long RoomFor(AllyGift gift) =>
        Math.Max(0, Math.Min(Tickets, Rules.CONST_GUILD_TRANSPORT_DAY_LIMIT - SentToday) - GiftTickets(gift)) / Math.Max(1, gift.Worth);

    public static void OpenFor(GuildMember ally)
    {
        if (Territory.Instance.GetCastleLevel() < Rules.CONST_GUILD_RESOURCES_SUPPORT_LEVEL)
            Refuse("ERROR_REQUIRE_MORE_LEVEL", Text("BUILDING_KIND_1_NAME"), Rules.CONST_GUILD_RESOURCES_SUPPORT_LEVEL);
        else UIFormManager.Instance.OpenUIForm<GuildResourceSupportDlg>()?.Set(ally);
    }

    public override void BindUIControls()
    {
        _gifts = BindList<GridItem_GuildItemSupport, AllyGift>(Components.Grid_Item);
        for (var i = 0; i < _loads.Length; i++)
            _loads[i] = new(this, Components.Slider_Use_01 + 3 * i, Components.Button_Sprite_Sub_01 + 3 * i,
                Components.Button_Sprite_Add_01 + 3 * i,
                null, ShowLoads);
    }

    public override void BindUIEvents()
    {
        _sendsThings = BindTabs(Turn, (false, Components.Sprite_Tab_Resource, Components.Tab_Resource),
            (true, Components.Sprite_Tab_Item, Components.Tab_Item));
        BindButton(Components.Button_Confirm, Send);
        BindButton(Components.Button_Roll, GuildAttendanceDlg.OpenRoll);
    }

    /// <summary>What the player has chosen stays, whatever happens in the alliance meanwhile.</summary>
    public override void Refresh() { }

    void Set(GuildMember ally)
    {
        _ally = ally;
        SetText(Components.Label_Title,
            string.Format(Text("UI_GUILD_SUPPORT_TO"), Markup.Escape(TableAINameInfo.Instance.Parse(ally.m_strCharName))));
        SetText(Components.Label_DayLimit,
            string.Format(Text("UI_GUILD_RESOURCE_SUPPORT_SEND_DAY_ONE"), Rules.CONST_GUILD_TRANSPORT_DAY_LIMIT));
        _gifts.SetData([.. TableGuildSupportItemInfo.Instance.GetAll().Values
            .Select(row => (Item: TableItemInfo.Instance.Get(row.Kind), Held: Inventory.Instance.GetItemKindNum(row.Kind), row.Value))
            .Where(gift => gift.Item != null && gift.Held > 0).Select(gift => new AllyGift(gift.Item!, (int)gift.Held, gift.Value))]);
        foreach (var load in _loads) load.Set(0, 0, 0);
        _sendsThings.Choose(false);
    }

    void Turn()
    {
        SetActive(Components.Label_Empty, _gifts.Count == 0);
        SetActive(Components.Things, _gifts.Count > 0);
        SetActive(Components.NoTickets, Tickets < (_sendsThings.Chosen ? _gifts.Select(gift => gift.Worth).DefaultIfEmpty(1).Min() : 1));
        if (_sendsThings.Chosen) ShowGifts();
        else ShowLoads();
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Tickets that one resource takes are not there for the others.</summary>
    void ShowLoads()
    {
        var left = Tickets - _loads.Sum(load => load.Count);
        for (var i = 0; i < _loads.Length; i++)
        {
            var (load, stock, room) = Good(i);
            _loads[i].Set(_loads[i].Count, Math.Min(AllyFreight.Loads(Math.Min(stock, room), load), _loads[i].Count + left), 0);
            SetText(Components.Label_HaveReource_01 + i, $"{Amount(i):N0}");
            SetText(Components.Label_ItemVol_01 + i,
                string.Format(Text("UI_GUILD_SUPPORT_ROOM_ONE"), PublicUIMethod.GetUnitizedString(room)));
        }
        ShowTickets(Freight.Tickets);
    }

    public void ShowGifts()
    {
        _gifts.RefreshRows();
        ShowTickets(GiftTickets());
    }

    void ShowTickets(int needed)
    {
        SetText(Components.Label_Ticket_TotalNum, $"{Text("UI_GUILD_RESOURCE_SUPPORT_REQUIRE_SHIPPING_TICKET")}: {needed}/{Tickets}");
        SetTextColor(Components.Label_Ticket_TotalNum, Tickets == 0 ? Theme.Bad : Theme.Ink);
        Grey(Components.Button_Confirm, needed == 0);
    }

    /// <summary>Others have sent him something, too.</summary>
    void AskForRoom() => Ask(b => b.GS_GUILD_RESORUCE_MEMBER_LIST_REQ(), _ =>
    {
        if (Mine.GetMemberInfoFromPersonID(_ally.m_lPersonID) is { } ally) _ally = ally;
        ShowLoads();
    });

    void Send()
    {
        var (to, freight, notes) = (_ally.m_lPersonID, Freight, (sbyte)(GuildSupportDlg.DontWriteGuildLog ? 0 : 1));
        if (!_sendsThings.Chosen)
            Ask(b => b.GS_GUILD_RESOURCE_MEMBER_SEND_REQ(to, b.ASSET(freight.Bread, freight.Wood, Silver: freight.Silver), notes),
                _ => Close(), AskForRoom);
        else Ask(b => b.GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_REQ(User.Instance.GUILDID, TargetUserID: to,
            SupportItems: _gifts.Where(gift => gift.Count > 0).Select(gift => b.NEED_ITEM(gift.Item.itemKind, gift.Count, gift.Held)),
            WriteGuildLog: notes),
            _ => Close());
    }
}
