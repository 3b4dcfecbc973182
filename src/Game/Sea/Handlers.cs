namespace GaleHarbour;

// What lies and sails on the sea map.
public sealed partial class NrReceiveGame
{
    void GS_WATCHTOWER_SEARCH_SET_ACK(Fb.GS_WATCHTOWER_SEARCH_SET_ACK ack)
    {
        if (FoundNothing(ack, ack.Result)) return;
        Searches(User.Instance.WatchTower_Free_SearchCount, ack.SearchCount, ack.ExtraCount);
        User.Instance.assets.Set(eAsset.Gold, ack.ResultGold);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.LimitsUpdated, 0);
    }

    /// <summary>How often the lookout may still search.</summary>
    void GS_WATCHTOWER_SEARCH_GET_ACK(Fb.GS_WATCHTOWER_SEARCH_GET_ACK ack)
    {
        if (ack.Result is not (0 or AsBefore)) return;
        User.Instance.PirateTitles.Clear();
        foreach (var rank in ack.NotoriousRankInfos) User.Instance.PirateTitles.TryAdd(rank.Level, rank.RankName);
        Searches(ack.FreeCount, ack.SearchCount, ack.ExtraCount);
    }

    void GS_WATCHTOWER_EXTRA_SET_NFY(Fb.GS_WATCHTOWER_EXTRA_SET_NFY nfy)
    {
        if (nfy.Result == 0) Searches(nfy.FreeCount, nfy.SearchCount, nfy.ExtraCount);
    }

    static void Searches(int free, int made, int extra)
    {
        User.Instance.WatchTower_Free_SearchCount = free;
        User.Instance.WatchTower_SearchCount = made;
        User.Instance.WatchTower_ExtraCount = extra;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.LimitsUpdated, 0);
    }

    void GS_FIELD_OBJECT_FIND_ACK(Fb.GS_FIELD_OBJECT_FIND_ACK ack) => FoundNothing(ack, ack.Result);

    static bool FoundNothing(Table message, int result)
    {
        if (result == 0) return false;
        LogRefusal(message, result);
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_EXPLORE_CANT_FIND"));
        return true;
    }

    /// <summary>More barrels drift to the port.</summary>
    void GS_LIGHTHOUSE_INFO_GET_ACK(Fb.GS_LIGHTHOUSE_INFO_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        (User.Instance.lightHouse_RewardBoxCount, User.Instance.lightHouse_RewardTime) = (ack.RewardBoxCount, ack.RewardTimeNext);
        if (GameMain.IsTerritoryStage) TerritoryUnit_LightHouseBox.UpdateBoxes(moveToFinish: false);
    }

    void GS_LIGHTHOUSE_REWARD_ACK(Fb.GS_LIGHTHOUSE_REWARD_ACK ack)
    {
        if (ack.Result != 0)
        {
            ErrorNetworkHandler.OnError(ack.Result);
            return;
        }
        (User.Instance.lightHouse_RewardBoxCount, User.Instance.lightHouse_RewardTime) = (ack.RewardBoxCount, ack.RewardTimeNext);
        if (ack.Itemkind < 1 || ack.CurItemCount < 1) return;
        Inventory.Instance.SetItemNum(ItemTrace.BarrelOpened, ack.Itemkind, ack.CurItemCount);
        TerritoryUnit_LightHouseBox.GetBoxByID(ack.BoxID)?.Open(ack.Itemkind, ack.AddItemCount);
    }

    void GS_FIELD_SCOUT_INFO_ACK(Fb.GS_FIELD_SCOUT_INFO_ACK ack) => UIFormManager.Instance.OpenUIForm<FieldScoutDlg>()?.SetScoutInfo(ack);

    /// <summary>Smaller numbers say that something else was paid.</summary>
    const int FirstItem = 1000;

    static void CannotLieThere(int result) =>
        ErrorNetworkHandler.OnError(result, new() { customFunc = () => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_LOCATION_CANT_MOVE")) });

    /// <summary>The player's isle lies elsewhere now. The scene on the map follows with the news that all get who see it.</summary>
    void GS_FIELD_MOVE_ISLE_ACK(Fb.GS_FIELD_MOVE_ISLE_ACK ack)
    {
        if (ack.Result != 0)
        {
            CannotLieThere(ack.Result);
            return;
        }
        (User.Instance._field_Pos_X, User.Instance._field_Pos_Y) = ((short)ack.CellX, (short)ack.CellY);
        if (ack.DeleteItemKind >= 0) User.Instance.assets.Set(eAsset.Gold, ack.GoldCur);
        if (ack.CastleDurability > 0) Territory.Instance.GetBuildInfo(KIND_BUILD_CASTLE)?.durability = ack.CastleDurability;
        if (ack.DeleteItemKind > FirstItem)
            Inventory.Instance.AddItemNum(ItemTrace.IsleMoved, ack.DeleteItemKind, -ack.DeleteItemCount);
        User.Instance.Marches.DeleteWatchInfoByMoveIsle();
    }

    /// <summary>The player's isle has sailed out, or is home again; the map shows it.</summary>
    void GS_FIELD_MOVE_ASSAULT_ISLE_ACK(Fb.GS_FIELD_MOVE_ASSAULT_ISLE_ACK ack)
    {
        if (ack.Result != 0)
        {
            CannotLieThere(ack.Result);
            FieldMapManager.RequestFieldData();
            return;
        }
        User.Instance.LieAt(ack.CellX, ack.CellY);
        if (ack.UseItemKind > 0)
            Inventory.Instance.AddItemNum(ItemTrace.IsleMoved, ack.UseItemKind, -1);
        User.Instance.Marches.DeleteWatchInfoByMoveIsle();   // the server tells anew who sails to where it lies now
        if (GameMain.IsFieldStage) GameCameraController.Instance?.SetPosition(PublicUIMethod.GetHomeCamPos(User.Instance.Field_Type), true);
    }

    /// <summary>A chain for somebody's harbour is paid for.</summary>
    void GS_ASSAULT_BLOCK_ACK(Fb.GS_ASSAULT_BLOCK_ACK ack)
    {
        if (ack.Result != 0)
        {
            ErrorNetworkHandler.OnError(ack.Result,
                new() { customFunc = () => PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ASSULT_BLOCK_FAILED")) });
            return;
        }
        if (ack.DeleteItemCount > 0)
            Inventory.Instance.AddItemNum(ItemTrace.TicketSpent, ack.DeleteItemKind, -ack.DeleteItemCount);
        User.Instance.assets.Set(eAsset.Gold, ack.GoldCur);
    }

    void GS_FIELD_ASSAULT_RETREAT_ACK(Fb.GS_FIELD_ASSAULT_RETREAT_ACK ack)
    {
        if (ack.Result != 0) ErrorNetworkHandler.OnError(ack.Result);
    }
}
