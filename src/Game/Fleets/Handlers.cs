namespace GaleHarbour;

// Fleets under way: the player's own, and all that one sees on the map.
public sealed partial class NrReceiveGame
{
    // ---- orders of the player

    // With the answer to a departure alone.
    /// <summary>What keeps a fleet in port. The sea map tells of the fleets that have left.</summary>
    static readonly Dictionary<int, string> _noDeparture = new()
    {
        [VoyageResult.LacksWarehouse] = "ERROR_TRADE_CITY_SHORTAGE_LEVEL",
        [VoyageResult.BoundThere] = "ERROR_SAILING_FLEET_EXISTS_TO_TARGET",
        [R_FAIL_PATH_NOT_FOUND] = "ERROR_SAILING_FAIL_SECOND",
        [R_FAIL_NOT_ENOUGH_RESOURCE_FIELD_TICKET] = "RESOURCE_RICH_ISLAND_NENOUGHTICKET",
        [R_FAIL_SAILING_ALREADY] = "ERROR_SAILING_ALREADY_FAILED",
        [R_FAIL_SAILING_LEADER_SAMETIME] = "ERROR_SAILING_LEADER_SAMETIME",
        [R_FAIL_GUILD_DEPOT_DAY_ASSET] = "UI_GUILD_DEPOT_ENOUGH_TODAY_MESSAGE",
        [R_FAIL_GUILD_DEPOT_MAX_ASSET] = "UI_GUILD_DEPOT_ENOUGH_TOTAL_MESSAGE",
    };

    /// <summary>The player's fleet begins a leg of its voyage. He hears of it wherever he is; its way only the sea map tells.</summary>
    void GS_FIELD_COMMAND_ACK(Fb.GS_FIELD_COMMAND_ACK ack)
    {
        if (!IsUnderWay(ack)) return;
        var fleet = Fleets.Known(ack.ShipGroupIDX) with
        {
            Owner = ack.UserID, IsMine = true, Story = ack.StoryID, Command = (eFIELD_COMMAND_TYPE)ack.CommandType,
            Move = (byte)ack.MoveType,
            FromX = (short)ack.StartX, FromY = (short)ack.StartY, ToX = (short)ack.EndX, ToY = (short)ack.EndY, Way = [],
            Start = ack.StartTime, End = ack.ArriveTime, Total = 0, Pace = 1, Covered = 0,
            Ships = Ids(ack.ShipIDX), Told = FieldOrder.Ten(ack.Value),
        };
        var leads = fleet.Stays == OCCUPANCY_RALLY_ATTACK_WAIT && Fleets.Get(fleet.Id) == null;
        var isNewLeg = Fleets.Get(fleet.Id) is not { } before || before.Move != fleet.Move;   // else it only sails elsewhere, or faster
        if (fleet.Id > 0) Fleets.Take(fleet);
        if (fleet is { Command: eFIELD_COMMAND_TYPE.RALLY, Rally: > 0 }) User.Instance.Marches.AddMyRallyIDs(fleet.Rally);
        if (leads) AssembleDetailDlg.OpenFor(fleet.Rally);
        foreach (var id in fleet.Ships)
            if (User.Instance.Ships.GetShipFromShipID(id) is { isShipSailing: true }) Port?.RemoveUnusedShip(id);

        if (!isNewLeg) return;
        if (fleet.Command == eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE) SettleDepot(fleet);
        if (fleet is { Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, Returns: RETURN_RESOURCE })
            UIFormManager.Instance.CloseUIForm<MultipleGatherDlg>();
        if (fleet.Stays == OCCUPANCY_WAIT_TARADE_CITY || fleet.Goes == GOTO_TARADE_CITY_) AskForGoods(fleet);
        if (fleet is { Command: eFIELD_COMMAND_TYPE.BATTLE_USER, Goes: GOTO_BATTLE }) SpendTicket(fleet, "UI_NPC_MESSAGE_USETICKET");
        if (fleet is { Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, Goes: GOTO_RESOURCE })
            SpendTicket(fleet, "UI_NPC_MESSAGE_USETICKET2");
        if (fleet.Goes is >= GOTO_BEGIN and <= GOTO_RESOURCE_GUILDOBJECT)
            AudioManager.Instance.PlayUI(null, "SFX_C_Departure", AudioManager.ePlayType.OVERLAP);
    }

    /// <summary>The same for ships that were mended before they left. Their order stands in the same fields.</summary>
    void GS_FIELD_WORK_SHIP_DURABILITY_SET_FROM_RESERVE_NFY(Fb.GS_FIELD_WORK_SHIP_DURABILITY_SET_FROM_RESERVE_NFY nfy)
    {
        if (nfy.Result == 0 && nfy.ShipDurability.Count(ship => User.Instance.Ships.UpdateShipInfo(ship.ShipID, ship.RepairValue)) > 0)
        {
            PublicSoundMethod.PlayShipMakeOrRepair();
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_SHIP_REPAIR_MESSAGE_SUCCESS"));
            TellShips();
        }
        GS_FIELD_COMMAND_ACK(new Fb.GS_FIELD_COMMAND_ACK().__init(nfy.bb_pos, nfy.bb));
    }

    /// <summary>Tells the player what is in the way, if something is.</summary>
    static bool IsUnderWay(Fb.GS_FIELD_COMMAND_ACK ack)
    {
        if (ack.Result == 0) return true;
        LogRefusal(ack, ack.Result);
        PublicSoundMethod.PlayClickFail();
        var why = ack.Result;
        switch (why)
        {
            case VoyageResult.LacksStamina: MessageBoxDlg.Open_LackStamina(); break;
            case R_FAIL_NOT_ENOUGH_AI_TICKET when TableAITicketInfo.Instance.GetbyLevel(ack.CommandType) is { } ticket:
                LacksItem("UI_NPC_MESSAGE_ENOUGHTICKET", ticket.itemKind);
                return ack.ShipGroupIDX > 0;   // an order that still holds says so
            case R_FAIL_EVENTITEM_NOT_ENOUGH: LacksItem("UI_EVENT_MONSTER_MESSAGE_ENOUGHTICKET", ack.CommandType); break;
            case var _ when _noDeparture.TryGetValue(why, out var text): PublicUIMethod.SetPopUpAlarmMsg(Text(text)); break;
            default: ErrorNetworkHandler.OnError(ack.Result, new() { errorValue1 = ack.Value.FirstOrDefault() }); break;
        }
        if (why is R_FAIL_PATH_NOT_FOUND or R_FAIL_SAILING_ALREADY or R_FAIL_SAILING_LEADER_SAMETIME)
            UIFormManager.Instance.CloseUIForm<AssembleDetailDlg>();
        return false;

        static void LacksItem(string text, int kind)
        {
            if (TableItemInfo.Instance.Get(kind) is { } item)
                PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(text), Text(item.itemName)));
        }
    }

    static void SpendTicket(Fleet fleet, string text)
    {
        var (kind, count) = fleet.Licence;
        if (count < 1 || TableItemInfo.Instance.Get(kind) is not { } item) return;
        Inventory.Instance.AddItemNum(ItemTrace.TicketSpent, kind, -count);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(text), Text(item.itemName)));
    }

    /// <summary>Resources that a fleet has brought to the alliance's depot, or fetched there.</summary>
    static void SettleDepot(Fleet fleet)
    {
        var way = fleet.Returns switch { RETURN_GUILD_DEPOT_SET => 1, RETURN_GUILD_DEPOT_GET => -1, _ => 0 };
        if (way == 0) return;
        var (bread, wood, iron, silver) = fleet.Stocks;
        if (bread + wood + iron + silver == 0) return;   // nothing was left to store, or to fetch
        User.Instance.assets.Add(-way * bread, -way * wood, -way * silver);
        if (GuildManager.Instance.GetDepotAsset(fleet.Owner) is { } depot)
            GuildManager.Instance.SetDepotAsset(fleet.Owner, depot.i64Bread + way * bread, depot.i64Wood + way * wood,
                depot.i64Iron + way * iron, depot.i64Silver + way * silver, 0);
        if (way > 0 && GuildManager.Instance.GetDepotDayAsset(fleet.Owner) is { } today)
            GuildManager.Instance.SetDepotDayAsset(fleet.Owner, today.i64Bread + bread, today.i64Wood + wood,
                today.i64Iron + iron, today.i64Silver + silver, 0);
        PublicUIMethod.SetPopUpAlarmMsg(Text(way > 0 ? "UI_MESSAGE_GUILDDEPOT_STORAGE" : "UI_MESSAGE_GUILDDEPOT_COLLECTION"));
    }

    static void AskForGoods(Fleet fleet)
    {
        SendBytes(b => b.GS_WAREHOUSE_ITEM_GET_REQ());
        SendBytes(b => b.GS_SHIPGROUP_TRADE_GET_REQ(CityKind: fleet.City, ShipGroupID: fleet.Id));   // also what is still at sea
        AskForPrices();
    }

    // ---- the ends of their legs

    void GS_WORK_FIELD_COMPLETE_NFY(Fb.GS_WORK_FIELD_COMPLETE_NFY nfy)
    {
        var fleet = Fleets.Known(nfy.ShipGroupIDX)
            with { Story = nfy.StoryID, Command = (eFIELD_COMMAND_TYPE)nfy.CommandType, Move = (byte)nfy.MoveType };
        if (nfy.RallyID > 0) User.Instance.Marches.DeleteWatchInfo(nfy.RallyID);
        User.Instance.assets.SetWhenNotZero(nfy.Bread, nfy.Wood, nfy.Silver);
        if (fleet.Returns == RETURN_TARADE_CITY) AskForGoods(fleet);
        if (fleet is { Returns: RETURN_RESOURCE, Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT }) TellOfHaul(fleet);
        if (Fleets.Get(fleet.Id) != null) FieldMapManager.Get(fleet.Sea)?.EndAssault(fleet);
        if (fleet.Lands) BringHome(fleet.Sea, fleet.Id);
        else Fleets.Remove(fleet.Id);
    }

    static void TellOfHaul(Fleet fleet)
    {
        if (fleet.Catch < 1 || TableFieldResourceInfo.Instance.Get(fleet.Place) is not { } spot) return;
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_FLEET_BROUGHT"), fleet.Catch.ToString("N0"),
            ((eRESOURCE_TYPE)spot.resourceType).GetResourceTypeName2()));
    }

    static void BringHome(FieldType sea, long fleet)
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_Arrive", AudioManager.ePlayType.OVERLAP);
        FieldMapManager.Get(sea)?.DeleteFleetCommandInstance(fleet);
        Fleets.Remove(fleet);
        User.Instance.Ships.MakeTerritoryShip(fleet);
    }

    /// <summary>All fleets of the player, as after signing in: what is not in the list is not at sea.</summary>
    void GS_WORK_FIELD_USER_GET_NFY(Fb.GS_WORK_FIELD_USER_GET_NFY nfy)
    {
        Fleets.ForgetMine();
        foreach (var work in nfy.FieldWorkInfo.Take(nfy.WorkCnt))
        {
            var fleet = new Fleet(work.ShipGroupIDX)
            {
                Owner = work.UID, IsMine = true, Story = work.StoryID, Command = (eFIELD_COMMAND_TYPE)work.CommandType,
                Move = (byte)work.MoveType,
                FromX = (short)work.StartCellX, FromY = (short)work.StartCellY, ToX = (short)work.EndCellX, ToY = (short)work.EndCellY,
                Start = work.StartTime, End = work.CompleteTime, Total = work.OriCompleteTime - work.OriStartTime,
                Ships = Ids(work.ShipIDX), Told = FieldOrder.Ten(work.Value),
            };
            Fleets.Take(fleet);
            if (fleet.Stays == OCCUPANCY_WAIT_TARADE_CITY) AskForGoods(fleet);
            FieldMapManager.Get(fleet.Sea)?.fManager.GetFieldObject(fleet.ToX, fleet.ToY)?._UpdateInfo();
        }
    }

    /// <summary>A fleet that is long overdue: if the server knows nothing of it, it is home.</summary>
    void GS_WORK_FIELD_CHECK_ACK(Fb.GS_WORK_FIELD_CHECK_ACK ack)
    {
        if (ack.Result != 0) BringHome(FieldType.PVP, ack.ShipGroupIDX);
    }

    // ---- called back, sped up

    void GS_WORK_FIELD_RETURN_ACK(Fb.GS_WORK_FIELD_RETURN_ACK ack)
    {
        if (Fleets.Get(ack.ShipGroupID) is not { IsMine: true } fleet) return;
        var paintings = ack.ShipSailPaintingInfo.Select(Painting);
        if (ack.RallyID > 0)   // it has left the rally, and sails to its own port
            fleet = fleet with { FromX = ack.StartCellX, FromY = ack.StartCellY, ToX = ack.EndCellX, ToY = ack.EndCellY };
        Fleets.Take(fleet with
        {
            Command = (eFIELD_COMMAND_TYPE)ack.CommandType, Move = (byte)ack.MoveType, Start = ack.StartTime, End = ack.CompleteTime,
            Total = 0, Pace = Math.Max(1, ack.Accelation), Covered = 0,
            Told = [ack.Value1, ack.Value2, ack.Value3, ack.Value4, 0, 0, 0, 0, 0, 0],
            Way = [.. ack.Paths.Select(point => new Vector2(point.XPos, point.YPos))],
            Looks = Looks(ack.ShipKind, paintings, ack.ShipRankEffect),
        });
        Pay(ItemTrace.FleetRecalled, ack.ItemKind, ack.ItemCount, ack.Gold);
        UIFormManager.Instance.CloseUIForm<FleetSelectDlg>();
        User.Instance.Marches.DeleteWatchInfo(ack.ShipGroupID);
    }

    void GS_WORK_FIELD_ACCELERATION_ACK(Fb.GS_WORK_FIELD_ACCELERATION_ACK ack)
    {
        if (Fleets.Get(ack.ShipGroupID) is not { } fleet) return;
        Fleets.Take(fleet with
        {
            Start = ack.StartTime, End = ack.CompleteTime, Total = ack.TotalTime, Pace = ack.AccRatio, Covered = ack.AccPosition,
            Told = FieldOrder.Ten(ack.Value),
        });
        Pay(ItemTrace.FleetSpedUp, ack.ItemKind, ack.ItemCount, ack.Gold);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_SPEEDUP_FLEET"));
    }

    /// <summary>An item out of the bag, or gold, of which the server tells what is left.</summary>
    static void Pay(ItemTrace why, int item, int count, long gold)
    {
        if (item > 0 && count > 0) Inventory.Instance.AddItemNum(why, item, -count);
        else User.Instance.assets.Set(eAsset.Gold, gold);
    }

    void GS_RALLY_TROOP_GET_ACK(Fb.GS_RALLY_TROOP_GET_ACK ack)
    {
        RallyInfo.Take(ack);
        Fleets.Tell();
    }

    /// <summary>Who fights together there.</summary>
    void GS_JOINT_BATTLE_NAME_LIST_GET_ACK(Fb.GS_JOINT_BATTLE_NAME_LIST_GET_ACK ack)
    {
        var names = string.Join(',', ack.Names.Select(name => name.LordName).Where(name => name != ""));
        if (names != "") PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), names, Text("UI_COMMON_CONFIRM_CHECK"));
    }

    void GS_JOINT_BATTLE_TROOP_GET_ACK(Fb.GS_JOINT_BATTLE_TROOP_GET_ACK ack)
    {
        RallyInfo.Take(ack);
        Fleets.Tell();
    }

    /// <summary>The fleets that go home say so themselves.</summary>
    void GS_RALLY_CANCEL_ACK(Fb.GS_RALLY_CANCEL_ACK ack)
    {
        if (ack.Result != 0) ErrorNetworkHandler.OnError(ack.Result);
    }

    void GS_SHIPGROUP_IDS_BELONGING_ACK(Fb.GS_SHIPGROUP_IDS_BELONGING_ACK ack)
    {
        User.Instance.Marches.ClearMyRallyIDs();
        foreach (var id in ack.RallyIDs) User.Instance.Marches.AddMyRallyIDs(id);
    }

    // ---- all that one sees on the map

    /// <summary>A fleet has begun something, or does something else now.</summary>
    void GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY nfy)
    {
        if (nfy.Work is not { } work || SeaOf(work.StoryID) is not { } map) return;
        var paintings = nfy.ShipSailPaintingInfo.Select(Painting);
        Fleets.Take(AtSea(work, paintings, nfy.ShipRankEffect) with { TargetType = (eWT_TARGET_ISLE_TYPE)nfy.TargetIsleType });
        Fleets.AskForSupport();
        if (User.Instance.Focus.reserveFocusShipGroupID == work.ShipGroupIDX)   // others come while the map is still being loaded
            User.Instance.Focus.SetReserveFocusShipgroupID(map.fieldType, map.fieldType != FieldType.PVP);
    }

    void GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY(Fb.GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY nfy)
    {
        if (nfy.ShipGroupIDX < 1) return;
        var map = SeaOf(nfy.StoryID);   // a rally's leader hears of its end in port, too
        if (Fleets.Get(nfy.ShipGroupIDX) is { } gone) map?.EndAssault(gone);
        User.Instance.Marches.DeleteWatchInfo(nfy.ShipGroupIDX);
        map?.DeleteFleetCommandInstance(nfy.ShipGroupIDX);
        Fleets.Remove(nfy.ShipGroupIDX);
    }

    /// <summary>With fewer lists of paintings than fleets the first list is for all.</summary>
    static void TakeAll(Records<Fb.FIELD_WORK_CLIENT> works, Records<Fb.SHIP_SAIL_PAINTING_BROAD> paintings, Numbers<int> ranks)
    {
        for (var i = 0; i < works.Count; i++)
            Fleets.Take(AtSea(works[i], paintings.Count > 0 ? Paintings(paintings[paintings.Count < works.Count ? 0 : i]) : [], ranks));
    }

    static Fleet AtSea(Fb.FIELD_WORK_CLIENT work, IEnumerable<SHIP_SAIL_PAINTING> paintings, Numbers<int> ranks)
    {
        var known = Fleets.Known(work.ShipGroupIDX);
        var fleet = known with
        {
            Owner = work.UID, IsMine = known.IsMine || work.UID == User.Instance.UID, Story = work.StoryID,
            Command = (eFIELD_COMMAND_TYPE)work.CommandType, Move = (byte)work.MoveType,
            LordName = work.NickName, GuildName = work.GuildNickName,
            FromX = (short)work.StartCellX, FromY = (short)work.StartCellY, ToX = (short)work.EndCellX, ToY = (short)work.EndCellY,
            Way = [.. work.Paths.Select(point => new Vector2(point.XPos, point.YPos))],
            Start = work.StartTime, End = work.CompleteTime, Total = work.TotalTime, Pace = work.AccRatio, Covered = work.AccPosition,
            Ships = Ids(work.ShipIDX), Told = FieldOrder.Ten(work.Value),
        };
        List<int> kinds = [.. work.ShipKind];
        // What a torpedo attack or a ship of settlers carries is seen as a ship, too.
        if (fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_TORPEDO && (fleet.Goes == GOTO_BATTLE_TORPEDO || fleet.Fights == COMBAT_COMMON))
            kinds.Add(fleet.TorpedoShip);
        if (fleet.Goes == GOTO_TARADE_CITY_POPULATION_MOVE) kinds.Add(fleet.SettlersShip);
        return fleet with { Looks = Looks(kinds, paintings, ranks) };
    }

    // ---- their parts

    static long[] Ids(Numbers<long> ids) => [.. ids.Where(id => id > 0).Take(10)];

    /// <summary>The server sends one painting for each ship, or one for all. Who sails unseen shows one small ship.</summary>
    static FleetCommand.ShipsInfo[] Looks(IEnumerable<int> kinds, IEnumerable<SHIP_SAIL_PAINTING> paintings, Numbers<int> ranks)
    {
        int[] ships = [.. kinds.Where(kind => kind > 0)];
        SHIP_SAIL_PAINTING[] sails = [.. paintings.Where(painting => painting.i64ShipID > 0)];
        if (ships.Length == 0) ships = [1];
        return [.. ships.Select((kind, i) => new FleetCommand.ShipsInfo(kind,
            sails.ElementAtOrDefault(sails.Length < ships.Length ? 0 : i) ?? new(), ranks.Count == ships.Length ? ranks[i] : 0))];
    }

    static SHIP_SAIL_PAINTING Painting(Fb.SHIP_SAIL_PAINTING_INFO info)
    {
        var painting = new SHIP_SAIL_PAINTING();
        painting.Set(info);
        return painting;
    }

    static IEnumerable<SHIP_SAIL_PAINTING> Paintings(Fb.SHIP_SAIL_PAINTING_BROAD list) =>
        list.ShipID.Select((id, k) => new SHIP_SAIL_PAINTING
    {
        i64ShipID = id, ui8Pettern = list.PatternIndex[k], ui8Symbol = list.SymbolIndex[k],
        ui8Color = [list.PColor[k], list.PColor1[k], list.SColor2[k]],
        durabilityRatio = k < list.DurabilityRatio.Count ? list.DurabilityRatio[k] : 1,
    });
}
