using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// The market of the trading delegation.
public sealed partial class NrReceiveGame
{
    void GS_TDSHOP_LIST_GET_ACK(Fb.GS_TDSHOP_LIST_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        DelegationShop.Instance.Set(ack.List, ack.RefreshDate, ack.CurRefreshCount, ack.BonusRefresh > 0);
    }

    void GS_TDSHOP_REFRESH_ACK(Fb.GS_TDSHOP_REFRESH_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        DelegationShop.Instance.Set(ack.List, ack.RefreshDate, ack.CurRefreshCount, ack.BonusRefresh > 0);
        User.Instance.assets.Set(eAsset.Gold, ack.ResultGold);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_DELEGATION_ITEM_REFRESH"));
    }

    void GS_TDSHOP_PURCHASE_ACK(Fb.GS_TDSHOP_PURCHASE_ACK ack)
    {
        if (ack.Result == R_FAIL_ITEMUSE_MAX_RESOURCE)
        {
            LogRefusal(ack, ack.Result);
            MessageBoxDlg.Open_ResourceCapacityLimit();
            return;
        }
        if (Refused(ack, ack.Result)) return;
        DelegationShop.Instance.Update_Purchase(ack.RefreshPos, ack.RefreshItem);
        var count = (long)ack.GetItemCount;
        if (TableItemInfo.Instance.Get(ack.GetItemID) is { } bought)
        {
            if (ack.GetItemID > 999 && count > 0) Inventory.Instance.SetItemNum(ItemTrace.MarketBought, ack.GetItemID, ack.ResultItemCount);
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_DELEGATION_BUY_ITEM"), Text(bought.itemName), $"{count:N0}"));
        }
        TakeStocks(ack.ResultAsset);
        User.Instance.assets.Set(eAsset.Honor, ack.ResultHonorPoint);
        PublicSoundMethod.PlayBuyGold();
    }
}
