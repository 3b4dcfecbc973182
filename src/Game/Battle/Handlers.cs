namespace GaleHarbour;

// How fights at sea have ended.
public sealed partial class NrReceiveGame
{
    void GS_FIELD_BATTLE_RESULT_NFY(Fb.GS_FIELD_BATTLE_RESULT_NFY nfy) =>
        PublicUIMethod.SetPopUpAlarmMsg(Text(nfy.IsWin == 1 ? "UI_MESSAGE_VICTORY" : "UI_MESSAGE_LOSE"));

    void GS_FIELD_BATTLE_ATTACKER_RESULT_SET_ACK(Fb.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_ACK ack)
    {
        foreach (var id in ack.RemoveShipID) Lose(id);
        if (ack.RemoveShipID.Count > 0) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_SINK_FLEET"));
        foreach (var ship in ack.Ship) Survive(ship);
    }

    /// <summary>Some of the ships lie on the ground, and can be raised for a while.</summary>
    void GS_FIELD_BATTLE_ATTACKER_RESULT_SET_EXT_ACK(Fb.GS_FIELD_BATTLE_ATTACKER_RESULT_SET_EXT_ACK ack)
    {
        foreach (var sunk in ack.ShipSinks) Sink(sunk);
        foreach (var id in ack.RemoveShipID) Lose(id);
        if (ack.ShipSinks.Count + ack.RemoveShipID.Count > 0)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MESSAGE_SINK_FLEET"));
            GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
        }
        foreach (var ship in ack.Ship) Survive(ship);
    }

    static void Sink(Fb.SHIP_SINK sunk)
    {
        var (port, id) = (Territory.Instance, sunk.ShipID);
        foreach (var work in port.Works.GetWorkInfosByTargetIDX(id).ToArray()) EndWork(work.IDX);
        Port?.RemoveUnusedShip(id);
        port.Works.AddWorkData(new()
        {
            IDX = sunk.WorkID, UID = User.Instance.UID, COMMANDTYPE = (byte)sunk.WorkType, STARTTIME = sunk.StartTime,
            COMPLETETIME = sunk.CompleteTime, TARGET_IDX = id, SHIP_ID = id,
        });
        port.Works.AddWorkInstant(sunk.WorkID);
        if (User.Instance.Ships.GetShipFromShipID(id) is not { } ship) return;
        (ship.m_posIndex, ship.UsedUpgradePoint) = (sunk.PosIndex, sunk.UpgradePoint);
        ship.m_AutoBattle = false;   // the others may hunt on
        Disembark(ship);
    }

    /// <summary>Her navigator is free again.</summary>
    static void Disembark(Ship ship)
    {
        User.Instance.Navigators.GetShipMateByUID(ship.shipMateID)?.ClearBatchShip();
        ship.ClearShipMate();
    }

    /// <summary>The player's port was attacked: what is left there.</summary>
    void GS_FIELD_BATTLE_DEFENDER_RESULT_SET_ACK(Fb.GS_FIELD_BATTLE_DEFENDER_RESULT_SET_ACK ack)
    {
        if (ack.Asset is { } stocks) User.Instance.assets.SetWhenNotZero(stocks.Bread, stocks.Wood, stocks.Silver, stocks.Gold);
        foreach (var ship in ack.Ship) Survive(ship);
        foreach (var troops in ack.Unit) Territory.Instance.SetUnitData(troops);
        User.Instance.Ships.AllShipUpgradeBuffSet();
        if (ack.EquipItemReturnCnt > 0) Territory.Instance.Plunder.ReturnMyPlunderEquipAll();
        if (TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_RAMPART) is not { BuildingData: { } wall } rampart)
            return;
        wall.Durability = ack.RampartDurability;
        rampart.CheckNeedRepair();
    }

    /// <summary>A ship that has sunk for good, with the works on it.</summary>
    static void Lose(long id)
    {
        foreach (var work in Territory.Instance.Works.GetWorkInfosByTargetIDX(id).ToArray()) EndWork(work.IDX);
        if (User.Instance.Ships.GetShipFromShipID(id) is { } ship) Disembark(ship);
        User.Instance.Ships.RemoveShip(id);
    }

    /// <summary>What the fight has left of a ship and her crew.</summary>
    static void Survive(Fb.SHIP? now)
    {
        if (now == null) return;
        User.Instance.Ships.UpdateShipInfo(now.ShipID, now.ShipDuarbility);
        if (User.Instance.Ships.GetShipFromShipID(now.ShipID) is not { } ship) return;
        foreach (var load in now.ShipFreight)
            ship.SetShipFreightInfo(load.FreightType, load.FreightKind, load.CurLoadage, load.MaxLoadage);
    }

    /// <summary>An alliance's building may be attacked: the menu over it has done its work.</summary>
    void GS_PRE_ATTACK_GUILDOBJECT_ACK(Fb.GS_PRE_ATTACK_GUILDOBJECT_ACK ack)
    {
        if (ack.Result == 0) UIFormManager.Instance.CloseUIForm<MainFieldSelectDlg>();
    }

    /// <summary>Monsters are beaten one level after the other.</summary>
    void GS_USER_KILLMONSTER_LEVEL_SET_NFY(Fb.GS_USER_KILLMONSTER_LEVEL_SET_NFY nfy)
    {
        if (nfy.MaxKillMonsterLevel < 1 || TableMonsterInfo.Instance.Get(nfy.MonsterKind) is not { } monster) return;
        var user = User.Instance;
        if (monster.GetMonsterCategory() == eMONSTER_CATEGORY.MONSTER_MONSTER)
            user.KillMonsterLevel = Math.Max(user.KillMonsterLevel, nfy.MaxKillMonsterLevel);
        else if (monster.GetMonsterCategory() == eMONSTER_CATEGORY.MONSTER_MERCHANT)
            user.KillMerchantLevel = Math.Max(user.KillMerchantLevel, nfy.MaxKillMonsterLevel);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, 0);   // the next one may be attacked
    }
}
