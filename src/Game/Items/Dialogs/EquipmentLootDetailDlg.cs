namespace GaleHarbour;

/// <summary>Raiders want so much gold for what they have carried off.</summary>
public sealed class EquipmentLootDetailDlg : UIForm
{
    public enum Components { Button_X, Back_Collider, Sprite_ItemBase, Sprite_Item, Label_Name, Label_About,
        Button_NowRecall, Label_RecallGold }

    PLUNDER_EQUIP_INFO _booty = null!;
    int _price;

    public override void BindUIEvents() => BindButton(Components.Button_NowRecall, Click_NowRecall);

    public static void Offer(PLUNDER_EQUIP_INFO booty)
    {
        var piece = booty._EquipItem;
        if (TableCraftEquipmentRecipeInfo.Instance.Get(piece._kind) is not { } recipe
            || TableBootyInfo.Instance.Get(recipe.setType,
                piece._grade)?.GetNeedGold(TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind)?.level ?? 0) is not (>= 0 and var price)
            || UIFormManager.Instance.OpenUIForm<EquipmentLootDetailDlg>() is not { } form) return;
        (form._booty, form._price) = (booty, price);
        LordInfoDlg.ShowPiece(form, Components.Sprite_Item, Components.Sprite_ItemBase, piece._type - 1, piece._kind, piece._grade);
        form.SetText(Components.Label_Name, piece.FullName());
        form.SetText(Components.Label_About, string.Format(Text("UI_LOOT_RANSOM"), TKString.NEWString(booty.AttackerUserName)));
        form.SetText(Components.Label_RecallGold, price, true);
        form.Node.Get<Cell>()?.Lay();
    }

    void Click_NowRecall()
    {
        if (User.Instance.Gold < _price)
        {
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        var (booty, me) = (_booty, User.Instance.UID);
        Ask(b => b.GS_PLUNDER_EQUIPMENTITEM_RECLAIM_REQ(me, booty.UserID, booty.WorkID, booty._EquipItem._id));
        Close();
    }
}
