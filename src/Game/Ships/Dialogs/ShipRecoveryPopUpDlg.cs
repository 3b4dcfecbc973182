using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The price of raising a ship, in gold and tackle.</summary>
public sealed class ShipRecoveryPopUpDlg : UIForm
{
    public enum Components { Button_Back_Collider, Button_Yes, Button_No, Tackle, Sprite_RecoveryItem, Label_RecoveryItemNum,
        Label_RecoveryGoldNum, Label_RecoveryText }

    Ship _ship = null!;
    Salvage _price;

    public override void BindUIEvents()
    {
        BindClose(Components.Button_No);
        BindButton(Components.Button_Yes, OnClick_Yes);
    }

    public static void OpenFor(Ship ship)
    {
        if (ship.GetShipInfo is not { } row || UIFormManager.Instance.GetUIForm<ShipRecoveryPopUpDlg>() is not { } form) return;
        var tackle = Salvage.Item is { } item ? Inventory.Instance.GetItemKindNum(item.itemKind) : 0;
        (form._ship, form._price) =
            (ship, Salvage.Of(row, tackle, PublicMethod.IsBattleRoyalServer()
                ? (int)TableConstData.Instance.CONST_BATTLEROYAL_SHIP_RECOVERY_GOLD_RATE : 0));
        form.Open();
        form.SetText(Components.Label_RecoveryText, string.Format(Text("RESTORE_MESSAGE"), ship.GetShipName()));
        form.SetText(Components.Label_RecoveryGoldNum, form._price.Gold, true);
        form.SetText(Components.Label_RecoveryItemNum, $"{Text(Salvage.Item?.itemName ?? "")} × {form._price.Tackle}");
        form.SetActive(Components.Tackle, form._price.Tackle > 0);
        form.Node.Get<Cell>()?.Lay();
    }

    void OnClick_Yes()
    {
        if (User.Instance.Gold < _price.Gold) PublicUIMethod.WarningEnoughGold(_price.Gold);
        else
        {
            PublicSoundMethod.PlayShipMakeOrRepair();
            Territory.Instance.Send_GS_COMMAND_REQ(eCOMMAND_TYPE.SHIP_RECOVERY, (int)_price.Gold, _ship.shipUID, _price.Tackle > 0
                ? [new(Salvage.Item!.itemKind, _price.Tackle)] : null);
        }
        Close();
    }
}
