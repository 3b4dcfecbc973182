namespace GaleHarbour;

// Harvests, forests, locked buildings, workers and food.
public sealed partial class NrReceiveGame
{
    static readonly Dictionary<int, (eRESOURCE_TYPE Shown, eAsset Stock)> _fields = new()
    {
        [KIND_BUILD_FARM] = (eRESOURCE_TYPE.eBREAD, eAsset.Bread), [KIND_BUILD_LUMBERMILL] = (eRESOURCE_TYPE.eWOOD, eAsset.Wood),
        [KIND_BUILD_SILVERMINE] = (eRESOURCE_TYPE.eSILVERMINE, eAsset.Silver),
    };

    void GS_PRODUCTION_ACK(Fb.GS_PRODUCTION_ACK ack)
    {
        if (ack.LastCollect <= TableConstData.Instance.CONST_RESOURCE_GET_MIN_VALUE)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_RESOURCE_FIELDS_NOTHING_HARVEST"));
            return;
        }
        HeadupDlg_Resource.GetHeadupDlg(ack.PosIndex)?.Harvest_Resource_Effect();
        Harvest(ack.BIDXCOLLECT, ack.PosIndex, ack.ClientViewCollect, ack.TotalResourceCnt, ack.ProductionStartTime);
    }

    /// <summary>Somebody who works in the port has brought the harvest in.</summary>
    void GS_PRODUCTION_BY_NPC_ACK(Fb.GS_PRODUCTION_BY_NPC_ACK ack)
    {
        if (!Refused(ack, ack.Result))
            Harvest(ack.BIDXCOLLECT, ack.PosIndex, ack.ClientViewCollect, ack.TotalResourceCnt, ack.ProductionStartTime);
    }

    static void Harvest(long building, int plate, int amount, int total, long start)
    {
        Territory.Instance.SetProductionStartTime(plate, start);
        if (Territory.Instance.GetBuildInfoFromID(building) is not { } build
            || !_fields.TryGetValue(build.i32BuildKind, out var field)) return;
        User.Instance.assets.Set(field.Stock, total);
        Port?.GetBuildingController_ByIdx(building)?.ShowResourceCount(field.Shown, amount);
    }

    void GS_TERRITORY_FOREST_OPEN_ACK(Fb.GS_TERRITORY_FOREST_OPEN_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.ForestState != 0
            || Territory.Instance.GetForest(ack.ForestID) is not { HasForest: true } forest) return;
        forest.forestState = 0;
        PublicSoundMethod.PlaySkillSound(PublicSoundMethod.SKILL_CONDITION.COMPLETE);
        Port?.DestroyTerritoryForest(ack.ForestID);
    }

    /// <summary>First the building can be unlocked, after the player's tap it is.</summary>
    void GS_BUILDING_UNLOCK_ACK(Fb.GS_BUILDING_UNLOCK_ACK ack)
    {
        var building = Port?.GetBuildingController(ack.PosIndex);
        if (ack.Result != 0)
        {
            if (building?.RefuseUnlock() ?? false) Refused(ack, ack.Result);
            return;
        }
        if (Territory.Instance.GetBuildInfoFromPosIDX(ack.PosIndex) is { } build) build.i8Status = (byte)ack.LockState;
        building?.ChangeLockState((TerritoryBuilding.Status)ack.LockState);
        Territory.PushBuildingUpdated(0);
        if (ack.LockState == 0) building?.StartUnLockEffect();
    }

    /// <summary>Success shows in nothing but the new time.</summary>
    void GS_WORKSLOT_HIRE_ACK(Fb.GS_WORKSLOT_HIRE_ACK ack)
    {
        if (ServerClock.Left(ack.ExpireTime) <= 0) return;
        User.Instance.assets.Set(eAsset.Gold, ack.TotalGold);
        Territory.Instance.Workers.SetWorkSlotExpireTime(ack.ExpireTime);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MYCITY_CONSTRUCT_QUEUE_MESSAGE_HIRE_SUCCESS"));
    }

    void GS_USER_UNIT_CONSUME_RESOURCE_NFY(Fb.GS_USER_UNIT_CONSUME_RESOURCE_NFY nfy)
    {
        if (nfy.AssetTotal is not { } total) return;
        User.Instance.assets.Set(total.Bread, total.Wood, total.Silver, total.Gold);
        Territory.Instance.IsHungryTroops = total.Bread < 1;
        Territory.Instance.EnableTroopSound(Territory.Instance.TerritoryUnitCount() > 0);
        TerritoryTroopsController.SetAnimation(total.Bread < 1 ? "Hunger" : "Idle1");
    }

    /// <summary>The deck officer has counted the wounded too.</summary>
    void GS_CORPSSTATUS_GET_ACK(Fb.GS_CORPSSTATUS_GET_ACK ack)
    {
        User.Instance.Hospital_.Clear();
        for (var i = 0; i < Math.Min(ack.UnitKind.Count, ack.UnitCount.Count); i++)
            if (ack.UnitKind[i] > 0) User.Instance.Hospital_.SetUnitCure(ack.UnitKind[i], ack.UnitCount[i], ack.UnitCureCount[i]);
        UIFormManager.Instance.OpenUIForm<CorpsStatusDlg>();
    }

    /// <summary>The harbours of the account.</summary>
    void GS_TERRITORY_LIST_ACK(Fb.GS_TERRITORY_LIST_ACK ack)
    {
        if (ack.Territories.Count == 0) return;
        var lords = ack.Territories.OfType<Fb.TERRITORY>().Select(lord => new TERRITORY_INFO(lord)).ToList();
        UIFormManager.Instance.OpenUIForm<ManagementDlg>()?.SetContents(lords);
    }
}
