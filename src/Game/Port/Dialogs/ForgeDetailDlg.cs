namespace GaleHarbour;

/// <summary>Weapons or cannons in store, tier by tier; what nobody needs is melted down here.</summary>
public sealed class ForgeDetailDlg : UIForm
{
    public enum Components
    {
        Sprite_Tier, Sprite_Level, Label_Name, Back_Collider, Button_Left, Button_Right, Label_Info, Button_Ext,
        Button_Sprite_Plus, Button_Sprite_Minus, Label_HaveNum, Slider_UseNum, Input_UseNum, Button_X, Label_UsageNotice, Count,
    }

    CountChooser _count = null!;
    List<NrItemDataInfo> _items = [];
    int _index;
    MainForge2Dlg.ForgeType _type;

    static string Text(string key) => NTextManager.Instance.GetText(key);

    public static void OpenForgeDetailDlg(MainForge2Dlg.ForgeType type, int tier)
    {
        PublicSoundMethod.PlayClickCommon();
        if (UIFormManager.Instance.GetUIForm<ForgeDetailDlg>() is not { } dialog) return;
        (dialog._type, dialog._index) = (type, tier - 1);
        dialog.Open();
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _count = new(this, Components.Slider_UseNum, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus, Components.Input_UseNum, UpdateButton);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Left, () => Step(-1));
        BindButton(Components.Button_Right, () => Step(1));
        BindButton(Components.Button_X, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
        });
        BindButton(Components.Button_Ext, OnClick_Ext);
    }

    public override void Open()
    {
        base.Open();
        _items = MainForge2Dlg.Items(_type);
        Refresh();
    }

    void Step(int by)
    {
        if (_index + by < 0 || _index + by >= _items.Count) return;
        PublicSoundMethod.PlayClickCommon();
        _index += by;
        Refresh();
    }

    public override void Refresh()
    {
        if (_items.Count == 0) return;
        _index = Math.Clamp(_index, 0, _items.Count - 1);
        var (item, cannon) = (_items[_index], _type == MainForge2Dlg.ForgeType.Cannon);
        var held = Inventory.Instance.GetItemNum(item.itemKind);
        SetSpriteGray(Components.Button_Left, _index == 0);
        SetSpriteGray(Components.Button_Right, _index == _items.Count - 1);
        SetSprite(Components.Sprite_Tier, cannon ? PublicUIMethod.GetCannonSpriteName(_index + 1) : PublicUIMethod.GetWeaponSpriteName(_index + 1));
        SetText(Components.Sprite_Level, (_index + 1).ToString());
        SetText(Components.Label_Name, Text(item.itemName));
        SetText(Components.Label_HaveNum, string.Format(Text("UI_FORGE_CURRENT_ITEM_COUNT"), PublicUIMethod.ThousandSeparateString(held)));
        SetText(Components.Label_Info, Text(item.itemInstruction));
        SetText(Components.Label_UsageNotice, Text("UI_COMMON_AREA_CANNON_INFO_UNIQUE_SHIP_USE"));
        SetActive(Components.Label_UsageNotice, cannon);
        SetActive(Components.Count, held > 0);
        _count.Set(0, held, least: 0);   // nothing goes by a careless tap
        UpdateButton();
    }

    void UpdateButton()
    {
        SetSpriteGray(Components.Button_Ext, _count.Count < 1);
        if (FindControl<Button>(Components.Button_Ext) is { } button) button.Enabled = _count.Count > 0;
    }

    void OnClick_Ext()
    {
        if (_count.Count < 1 || _items.Count == 0) return;
        PublicSoundMethod.PlayClickCommon();
        User.Instance.SendGS_FORGE_DELETE_REQ(_items[_index].itemKind, (int)_count.Count);
        Close();
    }
}
