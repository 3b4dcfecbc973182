namespace GaleHarbour;

// What the tide leaves at the port: wrecks, and baggage that nobody has claimed.
public sealed partial class NrReceiveGame
{
    /// <summary>The first wreck waits until the player has built a ship that can go there.</summary>
    void GS_SHIPWRECK_REWARD_NFY(Fb.GS_SHIPWRECK_REWARD_NFY nfy)
    {
        User.Instance.ShipWreckRewardIndex = nfy is { HasCompleted: true, HasRewarded: false } ? Math.Max(0, nfy.RewardIndex) : 0;
        Territory.PushBuildingUpdated(KIND_BUILD_SHIPWRECK);
        if (ShipWreck.IsThere) TutorialManager.Instance.OnNewTutorial(1);
    }

    void GS_SHIPWRECK_EVENT_EMERGE_NFY(Fb.GS_SHIPWRECK_EVENT_EMERGE_NFY nfy)
    {
        User.Instance.m_WreckShipEvt = nfy.Emerge != 0;
        Territory.PushBuildingUpdated(KIND_BUILD_SHIPWRECK);
    }

    void GS_SHIPWRECK_REWARD_GET_NFY(Fb.GS_SHIPWRECK_REWARD_GET_NFY nfy)
    {
        User.Instance.m_sendShipWreckReward = false;
        if (Refused(nfy, nfy.Result)) return;
        TakeFromWreck(nfy.RewardsTotal, nfy.UnitsTotal, nfy.AsestTotal);
        Salvaged(nfy.Units, nfy.Rewards, false);
    }

    void GS_SHIPWRECK_REWARD_EVT_GET_NFY(Fb.GS_SHIPWRECK_REWARD_EVT_GET_NFY nfy)
    {
        User.Instance.m_sendShipWreckReward = false;
        if (Refused(nfy, nfy.Result)) return;
        foreach (var item in nfy.Rewards)   // of these the server tells how many come, not how many there are
            if (TableItemInfo.Instance.Get(item.ItemKind) != null) Bag.AddItemNum(ItemTrace.ItemAdded, item.ItemKind, item.ItemNum);
        TakeFromWreck(default, nfy.UnitsTotal, nfy.AssetTotal);
        Salvaged(nfy.Units, nfy.AddItemTotal, nfy.IsSpecialItem != 0);
    }

    static void TakeFromWreck(Records<Fb.ITEM> items, Records<Fb.UNIT> troops, Fb.ASSET? stocks)
    {
        SetItems(ItemTrace.ItemAdded, items);
        foreach (var unit in troops) Territory.Instance.SetUnitData(unit);
        if (stocks != null) User.Instance.assets.Set(stocks.Bread, stocks.Wood, stocks.Silver, stocks.Gold);
    }

    static void Salvaged(Records<Fb.UNIT> troops, Records<Fb.ITEM> things, bool isRare)
    {
        EventDirectionQueueManager.Instance.Add(new ShipWreckDirection([.. troops.Select(unit => new Item(unit.UnitKind, unit.UnitCount))],
            [.. things.Select(item => new Item(item.ItemKind, item.ItemNum))], isRare));
        ShipWreck.Keep();
        (User.Instance.ShipWreckRewardIndex, User.Instance.m_WreckShipEvt) = (0, false);
        Territory.PushBuildingUpdated(KIND_BUILD_SHIPWRECK);
    }

    void GS_BAGGAGE_2ND_REWARDITEM_GET_ACK(Fb.GS_BAGGAGE_2ND_REWARDITEM_GET_ACK ack)
    {
        User.Instance.Baggage_2ND_RewardTime = ack.RewardTimeNext;
        Territory.PushBuildingUpdated(KIND_BUILD_SECONDBAGGAGE);
        if (ack.Itemkind < 1) return;
        var held = Bag.GetItemKindNum(ack.Itemkind);
        Bag.SetItemNum(ItemTrace.ItemAdded, ack.Itemkind, ack.CurItemCount);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.Items, 0);
        UIFormManager.Instance.OpenUIForm<Baggage2ndDlg>()?.SetData(ack.Itemkind, Math.Max(1, ack.CurItemCount - held));
        PublicSoundMethod.PlayUseItemSound();
    }
}
