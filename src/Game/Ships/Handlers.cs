namespace GaleHarbour;

// The player's ships: the whole list, single ones, and repairs.
public sealed partial class NrReceiveGame
{
    void GS_SHIP_GET_ACK(Fb.GS_SHIP_GET_ACK ack)
    {
        if (CamController_TerritoryShip.IsWithCrew)
        {
            PublicMethod.KeepShipACK();   // the crew would vanish before the player's eyes
            return;
        }
        OrNull(ShipManagementDlg.CurrentPick)?.CancelPick();
        var (user, port, ships) = (User.Instance, Territory.Instance, new List<Ship>());
        TakeNavigators(ack);
        for (var i = 0; i < ack.ShipDataInfo.Count; i++)
        {
            if (ack.ShipDataInfo[i] is not { ShipID: > 0, ShipKind: >= 0 } info || TakeShip(info) is not { } ship) continue;
            if (i < ack.ShipUpgradePointByCrew.Count) ship.m_gainedUpgradePointByCrew = ack.ShipUpgradePointByCrew[i];
            ships.Add(ship);
        }
        foreach (var gone in user.Ships._dicShipInfo.Keys.Except(ships.Select(ship => ship.shipUID)).ToArray()) user.Ships.RemoveShip(gone);
        foreach (var sail in ack.ShipSailPaintingInfo)
            if (sail is { ShipID: > 0, ColorIndex.Count: > 2 })
                user.Ships.GetShipFromShipID(sail.ShipID)?.SetShipSailPaintingInfo(sail.ShipID, sail.PatternIndex, sail.SymbolIndex,
                    sail.ColorIndex[0], sail.ColorIndex[1], sail.ColorIndex[2]);

        foreach (var ship in ships) port.MakeTerritoryShip(ship.shipUID, ship.shipKind);
        foreach (var shown in Port?.GetShipControllerArray() ?? [])
            if (!ships.Exists(ship => ship.shipUID == shown.ShipID)) Port!.RemoveUnusedShip(shown.ShipID);
        foreach (var stamina in ack.ShipStaminaInfo)
            if (user.Ships.GetShipFromShipID(stamina.ShipID) is { } ship) ship.SHIP_STAMINA = stamina.Stamina;

        user.Focus.SetReserveFucusShip();
        user.Ships.AllShipUpgradeBuffSet();
        user.Ships.bSetShipData = false;
        TellShips();
        TerritoryObjectController.DestroyAllCrew();
        if (user.Ships.shipCrew_RewardCount > 0)
            TerritoryObjectController.BeginCrew(user.Ships.shipCrew_ShipID, user.Ships.shipCrew_RewardCount);

        SendBytes<Fb.GS_WAREHOUSE_ITEM_GET_REQ>();
        SendBytes(b => b.GS_USER_LIMIT_COUNT_GET_REQ(UserID: user.UID));
        AskForPrices();
        if (user.Ships.GetLaunchingCeremonyShip() != null) TutorialManager.Instance.OnNewTutorial(22);
        if (GameMain.IsTerritoryStage && PublicMethod.IsBattleRoyalServer()
            && user.BattleUserStatus == eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_OUT) PublicUIMethod.BattleRoyalServerContinue(1);
    }

    static void TakeNavigators(Fb.GS_SHIP_GET_ACK ack)
    {
        if (User.Instance.Navigators._dicMateInfo.Count == 0)
            foreach (var kind in TableShipMateInfo.Instance.GetAll().Keys) User.Instance.Navigators.SetShipMateInit(kind);
        foreach (var mate in ack.ShipMateInfo)
            if (mate is { MateID: >= 0, Kind: >= 0 }) User.Instance.Navigators.SetShipMate(mate);
        TerritoryUnit_ShipMate.UpdateShipMate();
    }

    static Ship? TakeShip(Fb.SHIP info)
    {
        var ship = Territory.Instance.setShipInit(info.ShipID, info.ShipKind, info.ShipLevel, info.ShipLevelExp, info.ShipDuarbility,
            info.ShipGroupID, info.ShipName, info.ShipMateID, info.ShipMateKind, info.ShipMateBorderType);
        if (ship == null) return null;
        ship.SetCollectionGrade(info.CollectionGrade);
        ship.UsedUpgradePoint = info.ShipUsedUpgradePoint;
        if (ship.IsShipUnderReservedDock() && info.ShipPositionIndex is >= 0 and < GameDefine.RESERVED_DOCK_SHIP_POSINDEX)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_RESERVE_DOCK_LEFT"), ship.GetShipName()));
        ship.m_posIndex = PublicMethod.useBatchShip
            ? User.Instance.Ships.shipDockIdx.GetValueOrDefault(ship.shipUID, info.ShipPositionIndex)
            : info.ShipPositionIndex;
        (ship.m_AutoBattle, ship.m_BlessedCount) = (info.AutoBattle, info.ShipBlessedCount);
        ship.m_upgradeInfoDic.Clear();
        foreach (var upgrade in info.ShipUpgrade)
            if (upgrade is { UpgradeKind: >= 0, UpgradeLevel: >= 0 })
                ship.SetShipUpgradeInfo(upgrade.UpgradeKind, upgrade.UpgradeLevel);
        ship.freightInfoDic.Clear();
        ship.ClearShipBlessingInfo();
        foreach (var blessing in info.ShipBlessing)
            if (blessing is { BlessingKind: >= 0, BlessingValue: >= 0 })
                ship.SetShipBlessingInfo(blessing.BlessingKind, blessing.BlessingValue);
        ship.ClearGambleBlessingInfo();
        foreach (var blessing in info.GambleBlessing)
            if (blessing is { BlessingKind: >= 0, BlessingValue: >= 0 })
                ship.SetGambleBlessingInfo(blessing.BlessingKind, blessing.BlessingValue);
        foreach (var load in info.ShipFreight)
            if (load is { FreightType: >= 0, FreightKind: >= 0 })
                ship.SetShipFreightInfo(load.FreightType, load.FreightKind, load.CurLoadage, load.MaxLoadage);
        return ship;
    }

    /// <summary>Head-ups over ships, dock and shipyard look again at what there is to show.</summary>
    static void TellShips()
    {
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
        Territory.PushBuildingUpdated(KIND_BUILD_DOCK);
        Territory.PushBuildingUpdated(KIND_BUILD_SHIPYARD);
    }

    /// <summary>A ship has been built, or one that was waiting has been launched.</summary>
    void GS_SHIP_SET_ACK(Fb.GS_SHIP_SET_ACK ack)
    {
        if (ack.ShipID < 1) return;
        var (port, known) = (Territory.Instance, User.Instance.Ships.GetShipFromShipID(ack.ShipID));
        TutorialManager.Instance.OnClear(TutorialStep_Type.WAIT_RECIEVE, nameof(GS_SHIP_SET_ACK));
        if (ack.IsUpdate)
        {
            if (known != null)
            {
                known.m_posIndex = ack.ShipPositionIndex;
                known.SetCollectionGrade(ack.CollectionGrade);
                if (known.IsShipUnderKeep()) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_RESERVE_DOCK_NOTIES"));
            }
        }
        else
        {
            PublicSoundMethod.PlayShipMakeOrRepair();
            known = port.setShipInit(ack.ShipID, ack.ShipKind, ack.ShipLevel, ack.ShipLevelExp, ack.ShipDuarbility, 0, "", 0, 0,
                TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE);
            if (known != null)
            {
                known.m_posIndex = ack.ShipPositionIndex;
                known.m_BlessedCount = ack.ShipBlessedCount;
                known.UsedUpgradePoint = ack.ShipUpgradePoint;
            }
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_SHIPYARD_MESSAGE_COMPLETE_BUILDING_SHIP"));
            MainTopDlg.BattlePowerUpBuildKind = KIND_BUILD_SHIPYARD;
            EndWork(ack.WorkID);
        }
        if (known != null) port.MakeTerritoryShip(known.shipUID, known.shipKind);
        if (Port?.GetShipController(ack.ShipID) is { } ship
            && !(ack.IsUpdate
                && ShipLauncherController.ShipLauncherStart(ship,
                    Port.GetBuildingController_ByKind(KIND_BUILD_SHIPYARD)))) ship.RunLandingAni();
        Territory.PushBuildingUpdated(KIND_BUILD_SHIPYARD);
        TellShips();
    }

    /// <summary>A captain has a ship that collectors dream of.</summary>
    void GS_SHIP_COLLECTION_GRADE_NFY(Fb.GS_SHIP_COLLECTION_GRADE_NFY nfy)
    {
        if (nfy.ShipCollectionGrade > TableConstData.Instance.CONST_COLLECTION_GRADE_ALARM_LIMIT
            && TableShipInfo.Instance.Get(nfy.ShipKind, 1) is { } ship)
            UserNoticeQueueManager.Instance.Register(new(UserNoticeInfo.NoticeType.Ship_CollectionGrade,
                string.Format(Text("UI_SHIP_COLLECTION_VALUE_NOTICE_02"), nfy.CaptainName, nfy.ShipCollectionGrade, Text(ship.strName))));
    }

    void GS_SHIP_REWARD_NFY(Fb.GS_SHIP_REWARD_NFY nfy) => TakeGift(nfy.Ship, nfy.Stamina);

    void GS_ITEM_GETSHIP_USE_ACK(Fb.GS_ITEM_GETSHIP_USE_ACK ack)
    {
        if (!Refused(ack, ack.Result)) TakeGift(ack.Ship, 0);
    }

    static void TakeGift(Fb.SHIP_REWARD? gift, int stamina)
    {
        if (gift is not { ShipID: > 0, ShipKind: > 0, ShipLevel: > 0 } given) return;
        var port = Territory.Instance;
        var ship = port.setShipInit(given.ShipID, given.ShipKind, given.ShipLevel, 0, given.ShipDurability, 0, "", 0, 0,
            TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE);
        if (ship == null) return;
        ship.m_posIndex = given.PositionIndex;
        ship.m_BlessedCount = given.ShipBlessedCount;
        ship.UsedUpgradePoint = given.ShipUsedUpgradePoint;
        ship.SHIP_STAMINA = stamina;
        port.MakeTerritoryShip(ship.shipUID, ship.shipKind);
        TellShips();
        MainItemDlg.Leave();
        PublicMethod.MovieShipGet(ship.shipKind, ship.m_posIndex);
    }

    /// <summary>Takes a work off the port whose end came in a message of its own.</summary>
    static WORK_INFO? EndWork(long id)
    {
        var port = Territory.Instance;
        if (port.Works.GetWorkInfo(id) is not { } work) return null;
        port.Works.RemoveWorkData(id);
        port.Works.RemoveWorkInstant(id);
        work.COMPLETETIME = work.STARTTIME;
        ShowAgain(work);
        Building(work)?.DeleteFreeWorking();
        WorkNews.Tell(work, WorkChange.Ended);
        Territory.PushBuildingUpdated(0);
        return work;
    }

    void GS_SHIP_REPAIR_ACK(Fb.GS_SHIP_REPAIR_ACK ack)
    {
        if (ack.FalieReason is ShipResult.NoStocks or ShipResult.NoMaterial)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(Text(ack.FalieReason == ShipResult.NoStocks ? "ERROR_NOT_ENOUGH_RESOURCE"
                : "ERROR_WORKSHOP_NOT_ENOUGH_MATERIAL"));
            return;
        }
        if (ack.AllRepair) PublicSoundMethod.PlayShipMakeOrRepair();
        foreach (var repair in ack.ShipRepair)
        {
            User.Instance.Ships.UpdateShipInfo(repair.ShipID, repair.RepairValue);
            if (GameMain.IsTerritoryStage) Port?.GetShipController(repair.ShipID)?.RunUpgradeAni();
        }
        User.Instance.assets.Set(ack.Bread, ack.Wood, ack.Silver);
        foreach (var item in ack.NeedItem)
            if (item is { ItemKind: > 0 }) Inventory.Instance.SetItemNum(ItemTrace.ShipRepaired, item.ItemKind, item.ItemCount);
        if (ack.FalieReason != R_GM_COMMAND) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_SHIP_REPAIR_MESSAGE_SUCCESS"));
        TellShips();
    }

    void GS_SHIPREPAIR_SET_ACK(Fb.GS_SHIPREPAIR_SET_ACK ack)
    {
        if (EndWork(ack.WorkID) == null) return;
        User.Instance.Ships.UpdateShipInfo(ack.ShipID, ack.ShipDuarbility);
        PublicUIMethod.AddPopUpAlarmMsg(Text("UI_SHIP_REPAIR_MESSAGE_SUCCESS"));
        TellShips();
    }

    /// <summary>Ships begin to hunt by themselves, or end it for a reason that the player is told.</summary>
    void GS_AUTO_BATTLE_SET_ACK(Fb.GS_AUTO_BATTLE_SET_ACK ack)
    {
        const int All = 1000;
        IEnumerable<long> ships = ack.Reason == All ? [.. User.Instance.Ships._dicShipInfo.Keys] : ack.ShipID;
        foreach (var ship in ships.Select(User.Instance.Ships.GetShipFromShipID).OfType<Ship>())
        {
            ship.m_AutoBattle = ack.Reason == 0;
            if (ack.Reason != 0) Territory.Instance.MakeTerritoryShip(ship.shipUID, ship.shipKind);   // she may have come home before
        }
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
        if (ack.Reason == 0) return;
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(HuntEnds.TextOf(ack.Reason)),
            TableMonsterInfo.Instance.Get(ack.TargetKind) is { } monster
                ? PublicUIMethod.GetLevelAndName(monster) : ""));
        if (ack.Won == 0) return;
        var spoils = ack.Spoils.Select(item =>
            $"{Text(TableItemInfo.Instance.Get(item.ItemKind)?.itemName)}\u00a0×\u00a0{item.ItemNum:N0}");
        PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_AUTOHUNT_RESULT"), ack.Won, string.Join(", ", spoils)));
    }

    void GS_SHIP_DURABILITY_SET_NFY(Fb.GS_SHIP_DURABILITY_SET_NFY nfy)
    {
        PublicSoundMethod.PlayShipMakeOrRepair();
        foreach (var ship in nfy.Ships)
            User.Instance.Ships.UpdateShipInfo(ship.ShipID, ship.RepairValue);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_SHIP_REPAIR_MESSAGE_SUCCESS"));
        TellShips();
    }

    /// <summary>The ships lie at their new berths, or go back when the server refuses.</summary>
    void GS_SHIP_BATCH_ACK(Fb.GS_SHIP_BATCH_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        User.Instance.assets.Set(eAsset.Gold, ack.UserGold);
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_DOCK_MANAGEMENT_MOVE_COMPLETE"));
    }

    /// <summary>Some of a crew have fallen asleep on deck, or have been called to order.</summary>
    void GS_SHIP_CREW_REWARD_INFO_NFY(Fb.GS_SHIP_CREW_REWARD_INFO_NFY nfy)
    {
        if (Refused(nfy, nfy.Result) || nfy.ActionType is < 1 or > 3) return;
        var here = nfy.ActionType != 2;
        SetCrew(here ? nfy.ShipID : 0, here ? nfy.RewardCount : 0);
        TerritoryObjectController.DestroyAllCrew();
        if (here && (nfy.ActionType == 1 || nfy.RewardCount > 0)) TerritoryObjectController.BeginCrew(nfy.ShipID, nfy.RewardCount);
    }

    static void SetCrew(long ship, int rewards) =>
        (User.Instance.Ships.shipCrew_ShipID, User.Instance.Ships.shipCrew_RewardCount) = (ship, rewards);

    void GS_SHIP_CREW_REWARD_GET_ACK(Fb.GS_SHIP_CREW_REWARD_GET_ACK ack)
    {
        User.Instance.Ships.enableGS_SHIP_CREW_REWARD_GET_REQ = true;
        if (Refused(ack, ack.Result)) return;
        SetCrew(ack.ShipID, ack.RewardCount);
        var gain = 0;
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipID) is { } ship)
            (gain, ship.m_gainedUpgradePointByCrew) = (ack.UpgradePoint - ship.m_gainedUpgradePointByCrew, ack.UpgradePoint);
        TerritoryObjectController.WakeUpCrew(ack.ShipID, ack.ShipCrewID, true);
        PublicUIMethod.SetPopUpAlarmMsg(gain > 0 ? string.Format(Text("UI_TERRITORY_NPC_ADD_UPGRADEPOINT_MESSAGE"), gain)
            : string.Format(Text("UI_SHIP_CREW_WAKE_LIME"), TableConstData.Instance.CONST_LAZY_PIRATES_LIME));
    }

    /// <summary>Troops have gone aboard or ashore, and perhaps the navigator has changed; the port sees them walk.</summary>
    void GS_SHIP_FREIGHT_SET_ACK(Fb.GS_SHIP_FREIGHT_SET_ACK ack)
    {
        if (ack.CommandType is ShipResult.WrongTroops or ShipResult.CampHasFewer or ShipResult.WrongNavigator)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text(ack.CommandType switch
            {
                ShipResult.WrongTroops => "ERROR_SHIP_ORGANIZATION_CLASS", ShipResult.CampHasFewer => "ERROR_SHIP_ORGANIZATION_CAMP",
                _ => "ERROR_SHIP_ORGANIZATION_BOARD",
            }));
            return;
        }
        var moved = 0;
        foreach (var load in ack.ShipFreight)
        {
            if (load is not { FreightKind: > 0 } || User.Instance.Ships.GetShipFromShipID(load.ShipID) is not { } ship) continue;
            var more = load.CurLoadage - ship.GetUnitCount(load.FreightKind);
            if (more > 0) TerritoryUnit_MovingUnit.BeginTroopsPlaceToDock(load.FreightKind, more, ship.m_posIndex, moved++);
            else if (more < 0) TerritoryUnit_MovingUnit.BeginTroopsDockToPlace(load.FreightKind, -more, ship.m_posIndex, moved++);
            ship.SetShipFreightInfo(load.FreightType, load.FreightKind, load.CurLoadage, load.MaxLoadage);
        }
        foreach (var unit in ack.Unit) Territory.Instance.SetUnitData(unit);
        TerritoryTroopsController.UpdateTroops();
        Port?.GetShipController(ack.ShipID)?.RunFreightAni();
        var mate = ack.BatchMateID == ack.ClearMateID ? null : ChangeNavigator(ack);
        TellShips();
        if (ack.CommandType != 0) return;
        PublicUIMethod.AddPopUpAlarmMsg(mate == null || User.Instance.Ships.GetShipFromShipID(ack.ShipID) is not { } steered
            ? Text("UI_CREW_ORGANIZATION_RESULT_ORGANIZATION")
            : string.Format(Text(moved > 0 ? "UI_MATE_CREW_BATCH" : "UI_MATE_BATCH_SUCCESS"), steered.GetShipName_n_Kind(" "),
                PublicUIMethod.GetShipMateName(mate.mateKind)));
    }

    /// <summary>Troops have filled the ships by themselves.</summary>
    void GS_AUTO_SHIP_FREIGHT_SET_ACK(Fb.GS_AUTO_SHIP_FREIGHT_SET_ACK ack) =>
        PublicUIMethod.AddPopUpAlarmMsg(Text("UI_CREW_ORGANIZATION_MESSAGE_AUTO", ack.ShipCount, $"{ack.UnitCount:N0}"));

    void GS_UNIQUE_SHIP_STAMINA_UPDATE_ACK(Fb.GS_UNIQUE_SHIP_STAMINA_UPDATE_ACK ack)
    {
        if (!Refused(ack, ack.Result) && ack.UniqStamina is { } rest) User.Instance.Ships.SetStamina(rest.ShipID, rest.Stamina);
    }

    /// <summary>Who steers the ship now; null for nobody.</summary>
    static ShipMate? ChangeNavigator(Fb.GS_SHIP_FREIGHT_SET_ACK ack)
    {
        var port = Territory.Instance;
        User.Instance.Ships.GetShipFromShipID(ack.ClearShipID)?.ClearShipMate();
        User.Instance.Navigators.GetShipMateByUID(ack.ClearMateID)?.ClearBatchShip();
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipID) is not { } ship) return null;
        var mate = ack.BatchMateID == 0 ? null : User.Instance.Navigators.GetShipMateByUID(ack.BatchMateID);
        mate?.SetBatchShip(ack.BatchShipID, ack.BatchTime);
        if (mate != null) ship.SetBatchMate(mate);
        else ship.ClearShipMate();
        NavigatorsChanged();
        return mate;
    }

    /// <summary>A ship has risen at once, for gold.</summary>
    void GS_SHIP_LEVEL_UP_IMM_ACK(Fb.GS_SHIP_LEVEL_UP_IMM_ACK ack)
    {
        NetFB.Instance?.CleanUpBlockPacketID(ePACKET_ID.GS_COMMAND_REQ);
        if (Refused(ack, ack.Result)) return;
        User.Instance.assets.Set(ack.Bread, ack.Wood, ack.Silver, ack.Gold);
        SetItems(ItemTrace.ShipRaised, ack.DeleteItem);
        // The order has begun a work of no length, whose end nobody else tells
        if (Territory.Instance.Works.GetWorkInfoByCommandAndTargetIDX(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, ack.ShipID) is { } work)
            EndWork(work.IDX);
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipID) is { } ship) Rise(ship, ack.ShipLevel, ack.AddDurability);
    }

    static void Rise(Ship ship, int level, long durability)
    {
        var gains = ship.RaiseTo(level);
        ship.SetCurDurability(ship.baseCurDurability + (int)Math.Max(durability, 0));
        Territory.Instance.SetShipUpdateEffect(ship.shipUID);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_COMPLETE_SHIPLEVELUP"));
        Port?.GetShipController(ship.shipUID)?.UpdateLevelFlag();
        Territory.Instance.OnShipLevelUpEffect(ship.shipUID, gains);
        TellShips();
    }

    /// <summary>One level of a fitting was taken out again.</summary>
    void GS_SHIP_RESET_ENCHANT_POINT_ACK(Fb.GS_SHIP_RESET_ENCHANT_POINT_ACK ack)
    {
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipID) is { } ship)
        {
            ship.SetShipUpgradeInfo(ack.Kind, Math.Max(0, (ship.GetShipUpgradeInfo(ack.Kind)?.UpgradeLevel ?? 0) - 1));
            ship.RefreshShipUpgrades();
            ship.UsedUpgradePoint = ack.Point;
        }
        User.Instance.assets.Set(eAsset.Gold, User.Instance.Gold - ack.Gold);
        TellShips();
    }

    void GS_SHIP_UPGRADEPOINT_INIT_ACK(Fb.GS_SHIP_UPGRADEPOINT_INIT_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var ship in User.Instance.Ships._dicShipInfo.Values) ship.UsedUpgradePoint = 0;
    }

    /// <summary>A ship is sold: her crew goes ashore, and half of what she cost comes back.</summary>
    void GS_DOCK_SHIPSELL_ACK(Fb.GS_DOCK_SHIPSELL_ACK ack)
    {
        var (user, port, rules) = (User.Instance, Territory.Instance, TableConstData.Instance);
        if (ack.Result == R_FAIL_10SHIP_MAKING_UTC_CHECK)
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_SHIP_COLLECTION_VALUE_NOTICE"), rules.CONST_MAXSHIP_MAKE_LIMIT_TIER,
                rules.CONST_MAXSHIP_MAKE_LIMIT_COUNT));
            return;
        }
        if (Refused(ack, ack.Result)) return;
        user.assets.Set(ack.Bread, ack.Wood, ack.Silver);
        foreach (var work in port.Works.GetWorkInfosByTargetIDX(ack.ShipID).ToArray()) EndWork(work.IDX);
        var sold = user.Ships.GetShipFromShipID(ack.ShipID);
        if (sold != null && User.Instance.Navigators.GetShipMateByUID(sold.shipMateID) is { } mate) mate.ClearBatchShip();
        user.Ships.RemoveShip(ack.ShipID);
        Port?.RemoveUnusedShip(ack.ShipID);
        foreach (var (kind, count) in ((int, int)[])[(ack.ItemKind1, ack.ItemCount1), (ack.ItemKind2, ack.ItemCount2),
            (ack.ItemKind3, ack.ItemCount3)])
            if (kind > 0) Inventory.Instance.AddItemNum(ItemTrace.ShipSold, kind, count);
        foreach (var unit in ack.Unit) port.SetUnitData(unit);
        TerritoryTroopsController.UpdateTroops();
        PublicSoundMethod.PlayBuyGold();
        PublicUIMethod.SetPopUpAlarmMsg($"{Text("UI_DOCK_MESSAGE_COMPLETE_SELLING_SHIP")} {sold?.SaleText}".Trim());
        TellShips();
    }

    /// <summary>Torpedoes have been let go.</summary>
    void GS_TORPEDO_RELEASE_ACK(Fb.GS_TORPEDO_RELEASE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        Inventory.Instance.SetItemNum(ItemTrace.TorpedoReleased, ack.TorpedoKind, ack.TorpedoCountCur);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("NOTICE_MONSTER_SHARK_SUMMONS_RELEASE"), Name(ack.TorpedoKind),
            $"{ack.TorpedoCountSub:N0}"));
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.TorpedoProduce, 0);
    }

    // ---- blessings

    void GS_SHIP_BLESSING_GAMBLE_SET_ACK(Fb.GS_SHIP_BLESSING_GAMBLE_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipID) is { } ship)
        {
            ship.ClearGambleBlessingInfo();
            foreach (var blessing in ack.GambleBlessingData)
                if (blessing is { BlessingKind: > 0, BlessingValue: > 0 })
                    ship.SetGambleBlessingInfo(blessing.BlessingKind, blessing.BlessingValue);
            ship.m_BlessedCount = ack.ShipBlessedCount;
        }
        User.Instance.assets.Set(eAsset.Gold, ack.TotalGold);
        SetItems(ItemTrace.ShipBlessed, ack.DeleteItem);
        TellShips();
    }

    void GS_SHIP_BLESSING_GAMBLE_CLEAR_ACK(Fb.GS_SHIP_BLESSING_GAMBLE_CLEAR_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        User.Instance.Ships.GetShipFromShipID(ack.ShipID)?.ClearGambleBlessingInfo();
        TellShips();
    }

    void GS_SHIP_BLESSING_APPLY_ACK(Fb.GS_SHIP_BLESSING_APPLY_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (User.Instance.Ships.GetShipFromShipID(ack.ShipID) is { } ship)
        {
            var before = BonusOf(ship);
            ship.ClearGambleBlessingInfo();
            ship.ClearShipBlessingInfo();
            foreach (var blessing in ack.ShipBlessingData)
                if (blessing is { BlessingKind: > 0, BlessingValue: > 0 })
                    ship.SetShipBlessingInfo(blessing.BlessingKind, blessing.BlessingValue);
            ship.ShipUpdateStats();
            if (BonusOf(ship) > before)
                EventDirectionQueueManager.Instance.Add(new PopUpSetBuffDlgDirection(
                    string.Format(Text("UI_BLESSING_MAX_CHANCE_NOTIES"), ship.GetBlessingMaxAmount()),
                    Text("UI_BLESSING_MAX_CHANCE_TITLE")));
        }
        TellShips();

        // Ships that are blessed far enough get more of the next blessing.
        static int BonusOf(Ship ship) =>
            TableShipBlessBonusInfo.Instance.GetByBlessValue(ship.GetBlessingValuesForPercent())?._bonusValue ?? 0;
    }

    // ---- names and sails

    void GS_SHIP_NAME_CHANGE_ACK(Fb.GS_SHIP_NAME_CHANGE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        var name = ack.ShipName;
        User.Instance.assets.Set(eAsset.Gold, ack.GoldCur);
        if (ack.ItemCur is { ItemKind: > 0 } left) Inventory.Instance.SetItemNum(ItemTrace.ItemUsed, left.ItemKind, left.ItemNum);
        User.Instance.Ships.ChangeShipName(ack.ShipID, name);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_SHIP_NAME_CHANGE_SUCCESS_MESSAGE"), name));
        TellShips();
    }

    void GS_SHIP_SAILCOLOR_SET_ACK(Fb.GS_SHIP_SAILCOLOR_SET_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.GuildFlag != 0 || ack.SailColorInfo is not { } sails) return;
        Paint(sails, User.Instance.Ships.GetShipFromShipID(sails.ShipID));
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_PAINT_COMPLETE_MESSAGE"));
    }

    void GS_SHIP_SAILCOLOR_ALL_SET_ACK(Fb.GS_SHIP_SAILCOLOR_ALL_SET_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.SailColorInfo is not { } sails) return;
        foreach (var ship in User.Instance.Ships._dicShipInfo.Values.Where(ship => !ship.IsUniqueShip)) Paint(sails, ship);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_PAINT_COMPLETE_ALL_MESSAGE"));
    }

    static void Paint(Fb.SHIP_SAIL_PAINTING_INFO sails, Ship? ship)
    {
        if (ship == null || sails.ColorIndex.Count < 3) return;
        ship.SetShipSailPaintingInfo(ship.shipUID, sails.PatternIndex, sails.SymbolIndex, sails.ColorIndex[0], sails.ColorIndex[1],
            sails.ColorIndex[2]);
        Port?.GetShipController(ship.shipUID)?.PaintSails();
    }
}
