using static GaleHarbour.Things;

namespace GaleHarbour;

/// <summary>Calls a fleet home for a flag, which can be bought at once.</summary>
public sealed class ReturnPortDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Label_Title, Label_Detail, Button_Exit, Button_Confirm, Button_Buy, Sprite_ItemIcon, Label_ItemNum, Label_GoldNum,
        Label_Confirm,
    }

    public long ShipGroupID { get; private set; } = -1;
    public long RallyID { get; private set; } = -1;
    byte m_iMoveType;

    int Item => RallyID < 1 ? RecallFlag : RallyRecallFlag;
    static long Held(int item) => Inventory.Instance.GetItemKindNum(item);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, ClickConfirm);
        BindButton(Components.Button_Buy, ClickBuy);
    }

    /// <param name="rallyID">The rally that the fleet belongs to, if any.</param>
    public static void OpenFor(long shipGroupID, long rallyID = -1) =>
        UIFormManager.Instance.OpenUIForm<ReturnPortDlg>()?.ShowShipReturnInfo(shipGroupID, rallyID);

    public void ShowShipReturnInfo(long lShipGroupID, long lRallyID)
    {
        (ShipGroupID, RallyID) = (lShipGroupID, lRallyID);
        if (Fleets.Get(ShipGroupID) is not { } fleet || TableItemInfo.Instance.Get(Item) is not { } item)
        {
            Close();
            return;
        }
        m_iMoveType = fleet.Move;
        SetText(Components.Label_Title, Text(RallyID < 1 ? "UI_FIELD_MENU_FLEET_RETURN" : "ITEM_KIND_4004_NAME"));
        SetText(Components.Label_Detail, Text(RallyID < 1 ? "UI_FIELD_MENU_FLEET_RETURN_MESSAGE" : "ITEM_KIND_4004_DESC"));
        SetText(Components.Label_Confirm, Text("UI_COMMON_USE"));
        SetSprite(Components.Sprite_ItemIcon, item.atlasName, item.itemIcon);
        var held = Held(Item);
        SetText(Components.Label_ItemNum, held, true);
        SetText(Components.Label_GoldNum, item.GoldPrice, true);
        SetActive(Components.Label_ItemNum, held > 0);
        SetActive(Components.Button_Confirm, held > 0);
        SetActive(Components.Button_Buy, held < 1);
        Node.Get<Cell>()?.Lay();
    }

    public void ClickConfirm()
    {
        if (Held(Item) < 1) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_WORKSHOP_NOT_SELECTED_ITEM"));
        else Send(0);
    }

    public void ClickBuy()
    {
        if (TableItemInfo.Instance.Get(Item)?.GoldPrice is not (> 0 and var price)) return;
        if (User.Instance.Gold < price)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        Send(price);
    }

    /// <summary>A fleet that does something else by now keeps the flag in the bag.</summary>
    void Send(long gold)
    {
        if (Fleets.Get(ShipGroupID) is { } fleet && fleet.Move == m_iMoveType)
        {
            var (held, item, rally) = (gold > 0 ? 0 : (int)Held(Item), Item, RallyID);
            SendBytes(b => b.GS_WORK_FIELD_RETURN_REQ(fleet.Id, item, ItemCount: gold > 0 ? 0 : 1, Gold: gold,
                StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX, EndCellY: fleet.ToY, CurGold: User.Instance.Gold,
                CurItemCount: held, RallyID: rally));
        }
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_FLEET_DOES_SOMETHING_ELSE"));
        Close();
    }
}
