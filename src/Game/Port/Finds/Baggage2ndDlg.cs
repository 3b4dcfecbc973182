namespace GaleHarbour;

/// <summary>What was in the baggage that stood about on the quay.</summary>
[Form(Kept = true)]
public sealed class Baggage2ndDlg : UIForm
{
    public enum Components { Back_Collider, Button_X, Label_Title, Label_Contents, Sprite_Item, Button_Confirm, Sprite_Grade,
        Label_ItemVol_01, Sprite_Dark01 }

    const float ShinesAfter = 0.1f;

    Node? _effect;

    public override void BindUIEvents() => BindClose(Components.Button_Confirm);

    public override void Open()
    {
        base.Open();
        Call(Shine, ShinesAfter);
    }

    void Shine() => _effect ??= FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Item_Acquisition, GetGameObject(Components.Sprite_Item),
        manageTimeLife: false);

    public override void CloseProcess()
    {
        if (Ok(_effect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Item_Acquisition, _effect);
        _effect = null;
        base.CloseProcess();
    }

    public void SetData(int itemKind, long count)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } row) return;
        SetSprite(Components.Sprite_Item, row.atlasName, row.itemIcon);
        SetText(Components.Label_Contents, $"{Text(row.itemName)} × {count:N0}");
        PublicUIMethod.UpdateItemGrade(itemKind, FindControl<Sprite>(Components.Sprite_Grade),
            FindControl<Label>(Components.Label_ItemVol_01),
            FindControl<Sprite>(Components.Sprite_Dark01));
    }
}
