using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Presents an item that the player has just made.</summary>
public sealed class AccelerationObtentionDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Sprite_Item_Acceleration, Sprite_Grade, Label_ItemVol_01, Label_TotalNum, Label_Name, Label_Label, Button_Close,
            Button_Confirm, Label_Confirm,
        Ani_Obtention, Sprite_Dark01,
    }

    Node? _effect;

    public override void BindUIEvents()
    {
        foreach (var button in (ReadOnlySpan<Components>)[Components.Button_Close, Components.Button_Confirm])
            BindClose(button);
    }

    public static void Present(int itemKind, int num, bool darkBack)
    {
        if (TableItemInfo.Instance.Get(itemKind) == null
            || UIFormManager.Instance.OpenUIForm<AccelerationObtentionDlg>() is not { } form) return;
        form.SetCraftedItem(itemKind, num);
        form.SetDarkBack(darkBack);
    }

    public void SetCraftedItem(int itemKind, int num)
    {
        SetDarkBack(true);
        PublicUIMethod.UpdateItemGrade(itemKind, FindControl<Sprite>(Components.Sprite_Grade),
            FindControl<Label>(Components.Label_ItemVol_01), null);
        SetText(Components.Label_TotalNum, num, true);
        if (TableItemInfo.Instance.Get(itemKind) is { } row)
        {
            SetText(Components.Label_Name, Text(row.itemName));
            SetSprite(Components.Sprite_Item_Acceleration, row.atlasName, row.itemIcon);
        }
        if (!Ok(_effect))
            _effect = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Acceleration_Result, GetGameObject(Components.Ani_Obtention),
                manageTimeLife: false);
        AudioManager.Instance.PlayUI(null, "SFX_E_EquipmentProduce", AudioManager.ePlayType.OVERLAP);
        Node.Get<Cell>()?.Lay();
    }

    public void SetDarkBack(bool isActive) => SetActive(Components.Sprite_Dark01, isActive);

    public override void Close_End()
    {
        if (Ok(_effect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Acceleration_Result, _effect);
        _effect = null;
        base.Close_End();
    }
}
