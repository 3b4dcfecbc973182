namespace GaleHarbour;

// Fleets under way: the player's own, and all that one sees on the map.
public sealed partial class NrReceiveGame
{
    // ---- orders of the player

    /// <summary>What keeps a fleet in port. The sea map tells of the fleets that have left.</summary>
    static readonly Dictionary<int, string> _noDeparture = new()
    {
        [-101] = "ERROR_TRADE_CITY_SHORTAGE_LEVEL", [6126] = "ERROR_SAILING_FAIL_SECOND", [6157] = "RESOURCE_RICH_ISLAND_NENOUGHTICKET", [6166] = "ERROR_SAILING_ALREADY_FAILED",
        [6167] = "ERROR_SAILING_LEADER_SAMETIME", [6133] = "UI_GUILD_DEPOT_ENOUGH_TODAY_MESSAGE", [6134] = "UI_GUILD_DEPOT_ENOUGH_TOTAL_MESSAGE",
    };

    void GS_FIELD_COMMAND_ACK(Fb.GS_FIELD_COMMAND_ACK ack)
    {
        if (!IsUnderWay(ack)) return;
        var (command, move, fleet) = ((eFIELD_COMMAND_TYPE)ack.CommandType, (byte)ack.MoveType, ack.ShipGroupIDX);
        var values = FieldOrder.Ten(ack.Value);
        var ships = FieldOrder.Ten(ack.ShipIDX);
        if (command == eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE) SettleDepot(ack.UserID, move, values);
        if (command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT && move == (byte)eFIELD_MOVE_RETURN.RETURN_RESOURCE) UIFormManager.Instance.CloseUIForm<MultipleGatherDlg>();

        foreach (var ship in ships)
            if (ship > 0) User.Instance.SetShipGroupID(ship, fleet);
        if (fleet > 0) Territory.Instance.AddFieldWork(fleet, ships, (byte)command, move, ack.StoryID, (short)ack.StartX, (short)ack.StartY, (short)ack.EndX, (short)ack.EndY, ack.StartTime, ack.ArriveTime, values, ack.UserID);
        foreach (var id in ack.ShipIDX)
            if (User.Instance.GetShipFromShipID(id) is { isShipSailing: true } gone) Port?.RemoveUnusedShip(gone.shipUID);
        if (move is (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY or (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_) AskForGoods(move, fleet, values[0]);
        if (command == eFIELD_COMMAND_TYPE.BATTLE_USER && move == (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE) SpendTicket(values, "UI_NPC_MESSAGE_USETICKET");
        if (command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT && move == (byte)eFIELD_MOVE_GOTO.GOTO_RESOURCE) SpendTicket(values, "UI_NPC_MESSAGE_USETICKET2");

        if (move is > 0 and < (byte)eFIELD_MOVE_BASE.Combat - 1) AudioManager.Instance.PlayUI(null, "SFX_C_Departure", AudioManager.ePlayType.OVERLAP);
        RefreshFleets();
    }

    /// <summary>Tells the player what is in the way, if something is.</summary>
    static bool IsUnderWay(Fb.GS_FIELD_COMMAND_ACK ack)
    {
        if (ack.Result == 0) return true;
        PublicSoundMethod.PlayClickFail();
        switch (ack.Result)
        {
            case -100: MessageBoxDlg.Open_LackStamina(); break;
            case 6067 when TableAITicketInfo.Instance.GetbyLevel(ack.CommandType) is { } ticket:
                LacksItem("UI_NPC_MESSAGE_ENOUGHTICKET", ticket.itemKind);
                return ack.ShipGroupIDX > 0;   // an order that still holds says so
            case 6132: LacksItem("UI_EVENT_MONSTER_MESSAGE_ENOUGHTICKET", ack.CommandType); break;
            case var why when _noDeparture.TryGetValue(why, out var text): PublicUIMethod.SetPopUpAlarmMsg(Text(text)); break;
            default: ErrorNetworkHandler.OnError(ack.Result, new() { errorValue1 = ack.Value.Count > 0 ? ack.Value[0] : 0 }); break;
        }
        if (ack.Result is 6126 or 6166 or 6167) UIFormManager.Instance.CloseUIForm<AssembleDetailDlg>();
        return false;

        static void LacksItem(string text, int kind)
        {
            if (TableItemInfo.Instance.Get(kind) is { } item) PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(text), Text(item.itemName)));
        }
    }

    static void SpendTicket(long[] values, string text)
    {
        var (kind, count) = ((int)values[2], values[3]);
        if (count < 1 || TableItemInfo.Instance.Get(kind) is not { } item) return;
        Inventory.Instance.SetItemNum(146, kind, Inventory.Instance.GetItemKindNum(kind) - count);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(text), Text(item.itemName)));
    }

    /// <summary>Resources that a fleet has brought to the alliance's depot, or fetched there.</summary>
    static void SettleDepot(long user, byte move, long[] values)
    {
        var way = (eFIELD_MOVE_RETURN)move switch { eFIELD_MOVE_RETURN.RETURN_GUILD_DEPOT_SET => 1, eFIELD_MOVE_RETURN.RETURN_GUILD_DEPOT_GET => -1, _ => 0 };
        if (way == 0) return;
        User.Instance.assets.Add(-way * values[0], -way * values[1], -way * values[3]);
        if (GuildManager.Instance.GetDepotAsset(user) is { } depot) GuildManager.Instance.SetDepotAsset(user, depot.i64Bread + way * values[0], depot.i64Wood + way * values[1], depot.i64Iron + way * values[2], depot.i64Silver + way * values[3], 0);
        PublicUIMethod.SetPopUpAlarmMsg(Text(way > 0 ? "UI_MESSAGE_GUILDDEPOT_STORAGE" : "UI_MESSAGE_GUILDDEPOT_COLLECTION"));
    }

    static void AskForGoods(byte move, long fleet, long city)
    {
        SendBytes(b => b.GS_WAREHOUSE_ITEM_GET_REQ(UserID: 0));
        if (move == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY)
            SendBytes(b => b.GS_SHIPGROUP_TRADE_GET_REQ(CityKind: (int)city, ShipGroupID: fleet, ShowUI: false));
    }

    static void RefreshFleets()
    {
        Territory.Instance.FieldWorkStateShowUI();
        if (UIFormManager.Instance.FindUIForm<StatusDlg>() is { Visible: true } status) status.Refresh();
        FieldManager.RefreshFieldMenu();
    }

    // ---- the ends of their legs

    /// <summary>With these moves a fleet is home.</summary>
    static bool EndsAtHome(eFIELD_COMMAND_TYPE command, byte move) => command switch
    {
        eFIELD_COMMAND_TYPE.RECONNAISSANCE => move == 51,
        eFIELD_COMMAND_TYPE.RALLY => move is 4 or 12 or 26 or 27 or 52,
        eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT => move is 52 or 55,
        _ => move is 7 or 26 or 52 or 54,
    };

    void GS_WORK_FIELD_COMPLETE_NFY(Fb.GS_WORK_FIELD_COMPLETE_NFY nfy)
    {
        var (command, move, fleet) = ((eFIELD_COMMAND_TYPE)nfy.CommandType, (byte)nfy.MoveType, nfy.ShipGroupIDX);
        if (nfy.RallyID > 0) User.Instance.DeleteWatchInfo(nfy.RallyID);
        User.Instance.assets.SetWhenNotZero(nfy.Bread, nfy.Wood, nfy.Silver);
        var type = PublicMethod.GetFieldType(nfy.StoryID);
        if (EndsAtHome(command, move)) BringHome(type, fleet);
        if (move == (byte)eFIELD_MOVE_RETURN.RETURN_TARADE_CITY) AskForGoods(move, fleet, 0);
        FieldMapManager.Get(type)?.Revc_GS_FIELD_COMPLETE_ACK(command, fleet);
        Territory.Instance.RemoveFieldWork(fleet);
        RefreshFleets();
    }

    static void BringHome(FieldType type, long fleet)
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_Arrive", AudioManager.ePlayType.OVERLAP);
        if (FieldMapManager.Get(type) is { } map)
        {
            map.DeleteFleetCommandInstance(fleet);
            map.fManager.DelFieldResourceData(fleet);
        }
        User.Instance.MakeTerritoryShip(fleet);
    }

    /// <summary>All fleets of the player, as after signing in: what is not in the list is not at sea.</summary>
    void GS_WORK_FIELD_USER_GET_NFY(Fb.GS_WORK_FIELD_USER_GET_NFY nfy)
    {
        var port = Territory.Instance;
        port.ClearUserFieldWork();
        foreach (var work in nfy.FieldWorkInfo.Take(nfy.WorkCnt))
        {
            var values = FieldOrder.Ten(work.Value);
            port.AddFieldWork(work.ShipGroupIDX, FieldOrder.Ten(work.ShipIDX.Where(ship => ship > 0)),
                (byte)work.CommandType, (byte)work.MoveType,
                work.StoryID, (short)work.StartCellX, (short)work.StartCellY, (short)work.EndCellX, (short)work.EndCellY, work.StartTime,
                work.CompleteTime, values, work.UID, work.OriCompleteTime - work.OriStartTime);
            if (work.MoveType == (sbyte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY) AskForGoods((byte)work.MoveType, work.ShipGroupIDX, values[0]);
            FieldMapManager.Get(PublicMethod.GetFieldType(work.StoryID))?.fManager.GetFieldObject(work.EndCellX, work.EndCellY)?._UpdateInfo();
        }
        RefreshFleets();
    }

    /// <summary>A fleet that is long overdue: if the server knows nothing of it, it is home.</summary>
    void GS_WORK_FIELD_CHECK_ACK(Fb.GS_WORK_FIELD_CHECK_ACK ack)
    {
        if (ack.Result == 0) return;
        BringHome(FieldType.PVP, ack.ShipGroupIDX);
        Territory.Instance.RemoveFieldWork(ack.ShipGroupIDX);
        RefreshFleets();
    }

    // ---- called back, sped up

    void GS_WORK_FIELD_RETURN_ACK(Fb.GS_WORK_FIELD_RETURN_ACK ack)
    {
        var port = Territory.Instance;
        if (port.GetMyFieldWorkFromShipGroupIDX(ack.ShipGroupID) is not { } work) return;
        long[] values = [ack.Value1, ack.Value2, ack.Value3, ack.Value4, 0, 0, 0, 0, 0, 0];
        foreach (var copy in (FieldWorkInfo?[])[work, port.GetServerFieldWorkFromShipGroupIDX(ack.ShipGroupID)])
            if (copy != null)
            {
                (copy.commandType, copy.moveType, copy.startTime, copy.compleateTime) = ((byte)ack.CommandType, (byte)ack.MoveType, ack.StartTime, ack.CompleteTime);
                (copy.TotalTime, copy.value) = (ack.CompleteTime - ack.StartTime, values);
            }

        var news = News(work);
        (news.Values, news.accRatio) = (values, Math.Max(1, ack.Accelation));
        foreach (var path in ack.Paths) news.paths.Add(Point(path));
        foreach (var kind in ack.ShipKind) AddKind(news, kind);
        foreach (var effect in ack.ShipRankEffect) news.ShipRankEffectList.Add(effect);
        foreach (var painting in ack.ShipSailPaintingInfo) AddPainting(news, painting);
        FieldMapManager.Get(work.GetFieldType())?.Revc_GS_FIELD_COMMAND_ACK(news);

        Pay(106, ack.ItemKind, ack.ItemCount, ack.Gold);
        UIFormManager.Instance.CloseUIForm<FleetSelectDlg>();
        User.Instance.DeleteWatchInfo(ack.ShipGroupID);
        RefreshFleets();
    }

    void GS_WORK_FIELD_ACCELERATION_ACK(Fb.GS_WORK_FIELD_ACCELERATION_ACK ack)
    {
        var port = Territory.Instance;
        if (port.GetFieldWorkFromShipGroupIDX(ack.ShipGroupID) is not { } work) return;
        port.SetTotalTimeByField(ack.ShipGroupID, ack.TotalTime);
        port.UpdateCompleteTime(ack.ShipGroupID, ack.CompleteTime);
        work.compleateTime = ack.CompleteTime;

        var news = News(work);
        (news.StartTime, news.accRatio, news.accPositon, news.Values) = (ack.StartTime, ack.AccRatio, ack.AccPosition,
            FieldOrder.Ten(ack.Value));
        FieldMapManager.Get(work.GetFieldType())?.Revc_GS_FIELD_COMMAND_ACK(news);

        Pay(107, ack.ItemKind, ack.ItemCount, ack.Gold);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_SPEEDUP_FLEET"));
        if (UIFormManager.Instance.FindUIForm<Shipacceleration>() is { Visible: true } dialog && dialog.ShipGroupID == ack.ShipGroupID) dialog.SetTime(ack.CompleteTime, ack.TotalTime);
        RefreshFleets();
    }

    /// <summary>An item out of the bag, or gold, of which the server tells what is left.</summary>
    static void Pay(int code, int item, int count, long gold)
    {
        if (item > 0 && count > 0) Inventory.Instance.SetItemNum(code, item, Inventory.Instance.GetItemKindNum(item) - count);
        else User.Instance.assets.Set(eAsset.Gold, gold);
    }

    void GS_SHIPGROUP_IDS_BELONGING_ACK(Fb.GS_SHIPGROUP_IDS_BELONGING_ACK ack)
    {
        User.Instance.ClearMyRallyIDs();
        foreach (var id in ack.RallyIDs) User.Instance.AddMyRallyIDs(id);
    }

    // ---- all that one sees on the map

    static FleetNews News(FieldWorkInfo work) => new()
    {
        CommandType = work.Command, MoveType = work.moveType, ShipGroupIDX = work.shipGroupIDX, UID = work.userID, Start_X = work.start_cell_X, Start_Y = work.start_cell_Y, End_X = work.end_cell_X, End_Y = work.end_cell_Y,
        StartTime = work.startTime, CompleteTime = work.compleateTime,
    };

    static Vector2 Point(Fb.VECTOR2 point) => new(point.XPos, point.YPos);

    static void AddKind(FleetNews news, int kind)
    {
        if (kind > 0) news.ShipKindList.Add(kind);
    }

    static void AddPainting(FleetNews news, Fb.SHIP_SAIL_PAINTING_INFO? info)
    {
        if (info is not { ShipID: > 0 }) return;
        var painting = new SHIP_SAIL_PAINTING();
        painting.Set(info);
        news.sailPatintingInfo.Add(painting);
    }

    static FleetNews News(Fb.FIELD_WORK_CLIENT work)
    {
        var news = new FleetNews
        {
            CommandType = (eFIELD_COMMAND_TYPE)work.CommandType, MoveType = (byte)work.MoveType, ShipGroupIDX = work.ShipGroupIDX, UID = work.UID, Start_X = work.StartCellX, Start_Y = work.StartCellY, End_X = work.EndCellX, End_Y = work.EndCellY,
            StartTime = work.StartTime, CompleteTime = work.CompleteTime, Values = FieldOrder.Ten(work.Value),
            accRatio = work.AccRatio, accPositon = work.AccPosition,
            nickname = work.NickName, guildname = work.GuildNickName,
        };
        foreach (var path in work.Paths) news.paths.Add(Point(path));
        foreach (var kind in work.ShipKind) AddKind(news, kind);
        // What a torpedo attack or a ship of settlers carries is seen as a ship, too.
        if (news.CommandType == eFIELD_COMMAND_TYPE.BATTLE_TORPEDO && news.MoveType is (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE_TORPEDO or (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON) AddKind(news, (int)news.Values[0]);
        if (news.MoveType == (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_POPULATION_MOVE) AddKind(news, (int)news.Values[3]);
        return news;
    }

    static void Note(Fb.FIELD_WORK_CLIENT work, FleetNews news, bool mine)
    {
        var ships = FieldOrder.Ten(work.ShipIDX.Where(ship => ship > 0));
        var (x, y, toX, toY) = ((short)news.Start_X, (short)news.Start_Y, (short)news.End_X, (short)news.End_Y);
        Territory.Instance.AddServerFieldWork(news.ShipGroupIDX, ships, (byte)news.CommandType, news.MoveType, work.StoryID, x, y, toX, toY, news.StartTime, news.CompleteTime, news.Values, news.UID, work.TotalTime);
        if (mine) Territory.Instance.AddFieldWork(news.ShipGroupIDX, ships, (byte)news.CommandType, news.MoveType, work.StoryID, x, y, toX, toY, news.StartTime, news.CompleteTime, news.Values, news.UID, work.TotalTime);
    }

    static void WindowFleets(Fb.GS_FIELD_WINDOW_INFO_ACK ack, FieldMapMono map) =>
        Fleets(map, ack.Work, ack.ShipSailPaintingInfo, ack.ShipRankEffect);

    static void ResourceFleets(Fb.GS_FIELD_RESOURCE_INFO_ACK ack, FieldMapMono map) =>
        Fleets(map, ack.Work, ack.ShipSailPaintingInfo, ack.ShipRankEffect);

    /// <summary>With fewer lists of paintings than fleets the first list is for all.</summary>
    static void Fleets(FieldMapMono map, Records<Fb.FIELD_WORK_CLIENT> works,
        Records<Fb.SHIP_SAIL_PAINTING_BROAD> paintings, Numbers<int> ranks)
    {
        for (var i = 0; i < works.Count; i++)
        {
            var news = News(works[i]);
            if (paintings.Count > 0) AddPaintings(news, paintings[paintings.Count < works.Count ? 0 : i]);
            news.ShipRankEffectList.AddRange(ranks);
            Note(works[i], news, mine: false);
            map.Revc_GS_FIELD_COMMAND_ACK(news);
        }
    }

    static void AddPaintings(FleetNews news, Fb.SHIP_SAIL_PAINTING_BROAD list)
    {
        for (var k = 0; k < list.ShipID.Count; k++)
        {
            if (list.ShipID[k] < 1) continue;
            var painting = new SHIP_SAIL_PAINTING
            {
                i64ShipID = list.ShipID[k], ui8Pettern = list.PatternIndex[k], ui8Symbol = list.SymbolIndex[k],
                durabilityRatio = k < list.DurabilityRatio.Count ? list.DurabilityRatio[k] : 1,
            };
            (painting.ui8Color[0], painting.ui8Color[1], painting.ui8Color[2]) = (list.PColor[k], list.PColor1[k], list.SColor2[k]);
            news.sailPatintingInfo.Add(painting);
        }
    }

    /// <summary>A fleet has begun something, or does something else now.</summary>
    void GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY nfy)
    {
        if (nfy.Work is not { } work || SeaOf(work.StoryID) is not { } map) return;
        var news = News(work);
        news.targetIsleType = (eWT_TARGET_ISLE_TYPE)nfy.TargetIsleType;
        foreach (var painting in nfy.ShipSailPaintingInfo) AddPainting(news, painting);
        foreach (var effect in nfy.ShipRankEffect) news.ShipRankEffectList.Add(effect);
        var mine = work.UID == User.Instance.UID;
        Note(work, news, mine);
        map.Revc_GS_FIELD_COMMAND_ACK(news);
        if (mine) Territory.Instance.FieldWorkStateShowUI();
        Territory.Instance.CheckSupportRallyFleet();
        User.Instance.SetReserveFocusShipgroupID(map.fieldType, map.fieldType != FieldType.PVP);
    }

    void GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY nfy)
    {
        if (nfy.ShipGroupIDX < 1 || SeaOf(nfy.StoryID) is not { } map) return;
        var fleet = nfy.ShipGroupIDX;
        User.Instance.DeleteWatchInfo(fleet);
        Territory.Instance.RemoveFieldWork(fleet);
        Territory.Instance.RemoveServerFieldWork(fleet);
        map.DeleteFleetCommandInstance(fleet);
        map.fManager.DelFieldResourceData(nfy.EndCellX, nfy.EndCellY, fleet);
        Territory.Instance.FieldWorkStateShowUI();
    }
}
