namespace GaleHarbour;

/// <summary>What the player has just made beats what the lord wears: shows both side by side, and changes them.</summary>
public sealed class EquipmentRecommendDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Sprite_Item_Back_1, Sprite_Item_Back_2, Sprite_ItemImage_Equipment_1, Sprite_ItemImage_Equipment_2, Label_ItemTitle,
        Label_equip_Level_1, Label_equip_Level_2, Grid_Options, Button_Equip, Button_Cancel,
    }

    EQUIPMENT_INFO _worn = null!, _better = null!;
    Rows<EquipmentOption> _options = null!;

    public override void BindUIControls() => _options = BindList<EquipmentOptionRow, EquipmentOption>(Components.Grid_Options);

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Cancel);
        BindButton(Components.Button_Equip, () =>
        {
            PublicSoundMethod.PlayUseItemSound();
            SendBytes(b => b.GS_EQUIPMENT_SET_REQ(EQUIPID: _better._id, UNEQUIPID: _worn._id));
            Close();
        });
    }

    public static void Present(EQUIPMENT_INFO worn, EQUIPMENT_INFO better)
    {
        if (UIFormManager.Instance.OpenUIForm<EquipmentRecommendDlg>() is not { } form) return;
        AudioManager.Instance.PlayUI(null, "SFX_E_EquipmentProduce", AudioManager.ePlayType.OVERLAP);
        (form._worn, form._better) = (worn, better);
        form.Show(0, worn);
        form.Show(1, better);
        form.SetText(Components.Label_ItemTitle, Text(TableItemInfo.Instance.Get(better._kind)?.itemName));
        var options = worn.Options(instead: better);
        form._options.SetFitting(options, options.Count);
        form.Node.Get<Cell>()?.Lay();
    }

    void Show(int side, EQUIPMENT_INFO piece)
    {
        var (item, color) = (TableItemInfo.Instance.Get(piece._kind), TableTierColorInfo.Instance.GetTextColor(piece._grade).WithAlpha(1));
        SetSprite(Components.Sprite_ItemImage_Equipment_1 + side, item?.atlasName ?? "", item?.itemIcon ?? "");
        SetSpriteColor(Components.Sprite_Item_Back_1 + side, color);
        SetText(Components.Label_equip_Level_1 + side, string.Format(Text("UI_COMMON_TIER"), piece._grade));
        SetTextColor(Components.Label_equip_Level_1 + side, color);
    }
}
