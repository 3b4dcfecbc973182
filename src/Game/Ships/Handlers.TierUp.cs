namespace GaleHarbour;

// Ships that become others of a greater kind.
public sealed partial class NrReceiveGame
{
    /// <summary>The player has no ship that the plans are for.</summary>
    static bool HasNoShip(Table answer, int result)
    {
        if (result == 0) return false;
        LogRefusal(answer, result);
        if (result != ShipResult.NoShip) return true;
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ITEM_CONVERT_SHIP_1"));
        return true;
    }

    void GS_SHIPTIERUP_OPEN_ACK(Fb.GS_SHIPTIERUP_OPEN_ACK ack)
    {
        if (HasNoShip(ack, ack.Result)) return;
        List<ShipTierUpDlg.Offer> offers = [];
        foreach (var offer in ack.ShipNeedAsset)
            offers.Add(new(offer.ShipID, new(offer.NeedAsset?.Bread ?? 0, offer.NeedAsset?.Wood ?? 0, 0, offer.NeedAsset?.Silver ?? 0, 0),
                offer.NeedAsset?.Gold ?? 0));
        ShipTierUpDlg.OpenFor(ack.UseItemKind, ack.ShipKind + 1, ack.ShipUID, offers);
    }

    /// <summary>Great ships are built from others; that takes nothing but the plans.</summary>
    void GS_SHIPTIERUP_VULCAN_OPEN_ACK(Fb.GS_SHIPTIERUP_VULCAN_OPEN_ACK ack)
    {
        if (HasNoShip(ack, ack.Result)) return;
        List<ShipTierUpDlg.Offer> offers = [];
        foreach (var ship in ack.ShipIDS) offers.Add(new(ship, OrderPrice.None, 0));
        ShipTierUpDlg.OpenFor(ack.UseItemKind, TableItemInfo.Instance.Get(ack.UseItemKind)?.ShipKind ?? 0, ack.ShipUID, offers);
    }

    void GS_SHIP_TIER_UP_SET_ACK(Fb.GS_SHIP_TIER_UP_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (ack.CurAsset is { } stocks) User.Instance.assets.Set(stocks.Bread, stocks.Wood, stocks.Silver, stocks.Gold);
        Rebuilt(ack.ShipID, ack.ConvertShipKind, ack.UseItemKind, ack.ItemCnt);
    }

    void GS_SHIP_TIER_UP_VAULCAN_ACK(Fb.GS_SHIP_TIER_UP_VAULCAN_ACK ack) =>
        Great(ack, ack.Result, ack.ShipID, ack.ConvertShipKind, ack.UseItemKind, ack.ItemCnt, ack.UpgradeInfo, ack.UpgradePoint);
    void GS_SHIP_TIER_UP_POSEIDON_ACK(Fb.GS_SHIP_TIER_UP_POSEIDON_ACK ack) =>
        Great(ack, ack.Result, ack.ShipID, ack.ConvertShipKind, ack.UseItemKind, ack.ItemCnt, ack.UpgradeInfo, ack.UpgradePoint);
    void GS_SHIP_TIER_UP_EYEOFSTORM_ACK(Fb.GS_SHIP_TIER_UP_EYEOFSTORM_ACK ack) =>
        Great(ack, ack.Result, ack.ShipID, ack.ConvertShipKind, ack.UseItemKind, ack.ItemCnt, ack.UpgradeInfo, ack.UpgradePoint);
    void GS_SHIP_TIER_UP_BLUESIREN_ACK(Fb.GS_SHIP_TIER_UP_BLUESIREN_ACK ack) =>
        Great(ack, ack.Result, ack.ShipID, ack.ConvertShipKind, ack.UseItemKind, ack.ItemCnt, ack.UpgradeInfo, ack.UpgradePoint);

    static void Great(Table answer, int result, long shipID, int kind, int plans, int left, Records<Fb.SHIP_UPGRADE> upgrades,
        int usedPoints)
    {
        if (Refused(answer, result)) return;
        Rebuilt(shipID, kind, plans, left);
        if (User.Instance.Ships.GetShipFromShipID(shipID) is not { } ship) return;
        ship.m_upgradeInfoDic.Clear();
        foreach (var upgrade in upgrades) ship.SetShipUpgradeInfo(upgrade.UpgradeKind, upgrade.UpgradeLevel);
        ship.RefreshShipUpgrades();
        ship.SetCollectionGrade(0);
        ship.UsedUpgradePoint = usedPoints;
    }

    static void Rebuilt(long shipID, int kind, int plans, int left)
    {
        Inventory.Instance.SetItem(ItemTrace.ShipRebuilt, plans, left, 0, 0);
        if (User.Instance.Ships.GetShipFromShipID(shipID) is not { } ship) return;
        var gains = ship.SetTierUp(kind);
        ship.SetCurDurability(ship.baseMaxDurability);
        PublicMethod.changeMakeShip(shipID);
        Territory.Instance.OnShipLevelUpEffect(shipID, gains);
        TellShips();
    }
}
