using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Shows what the player has received, or will: whoever opens it adds the things first.</summary>
public sealed class GetItemPackageDlg : UIForm
{
    public enum Components { Back_Collider, Button_Confirm, Label_Confirm, Button_X, Label_Title, Grid_ResourcePackage }

    const float MostRows = 5.5f;

    readonly List<GridItem_PackageInfo> _things = [];
    Rows<GridItem_PackageInfo> _grid = null!;
    bool _FX;
    string _soundFileName = "";
    eOPEN_PACKAGE_EFFECT_TYPE _openEffectType = eOPEN_PACKAGE_EFFECT_TYPE.NORMAL;

    /// <summary>How many kinds of items there are, without equipment.</summary>
    public int AddItemCount => _things.Count(thing => thing.equipInfo == null);

    public override void BindUIControls() => _grid = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_ResourcePackage);

    public override void BindUIEvents() => BindButton(Components.Button_Confirm, Click_Confirm);

    /// <summary>Adds to those of the same kind; what is used at the moment it is received is not shown unless forced.</summary>
    public void AddItem(int itemKind, long itemCount, bool bShowFX = false, bool gradeFX = false, bool force = false,
        bool EnhanceStoneFX = false)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } row
            || (!force && row is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemDirectUse: true })) return;
        if (_things.Find(thing => thing.equipInfo == null && thing.ItemKind == itemKind) is { } known) known.ItemCount += itemCount;
        else _things.Add(new(null, itemKind, itemCount, gradeFX, bShowFX, EnhanceStoneFX));
    }

    public void AddEquip(EQUIPMENT_INFO equip, bool bShowFX = false, bool gradeFX = false)
    {
        if (_things.Find(thing => thing.equipInfo?.IsSame(equip) == true) is { } known) known.ItemCount++;
        else _things.Add(new(equip, 0, 1, gradeFX, bShowFX, false));
    }

    /// <summary>The best first.</summary>
    public void Sort()
    {
        var sorted = _things.OrderBy(thing => thing.equipInfo != null).ThenByDescending(thing => thing.Grade)
            .ThenBy(thing => thing.equipInfo?._type ?? 0).ToList();
        _things.Clear();
        _things.AddRange(sorted);
    }

    public void SetFX(bool show) => _FX = show;
    public void SetOpenEffectType(eOPEN_PACKAGE_EFFECT_TYPE type) => _openEffectType = type;
    public void SetConfirmSound(string soundFile) => _soundFileName = soundFile;
    public void SetTitle(string title) => SetText(Components.Label_Title, title);

    /// <summary>Gives the button a text and an action, which comes on top of closing.</summary>
    public void SetButton(string text, Action callback)
    {
        SetText(Components.Label_Confirm, text);
        BindButton(Components.Button_Confirm, () =>
        {
            callback();
            Click_Confirm();
        });
    }

    /// <summary>Stays closed when there is nothing to show.</summary>
    public override void Open()
    {
        if (_things.Count == 0) return;
        base.Open();
        _grid.SetFitting(_things, MostRows);
        if (_FX) FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_GetItemPackage, Node);
        if (_openEffectType == eOPEN_PACKAGE_EFFECT_TYPE.JACKPOT) FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_GetItemPackage2, Node);
    }

    void Click_Confirm()
    {
        TellLesson(Components.Button_Confirm);
        if (_soundFileName == "") PublicSoundMethod.PlayClickReceive();
        else AudioManager.Instance.PlayUI(null, _soundFileName, AudioManager.ePlayType.OVERLAP);
        Close();
    }

    public override void Close()
    {
        base.Close();
        _FX = false;
    }

    public override void Close_End()
    {
        _things.Clear();
        _grid.SetData([]);
        base.Close_End();
    }
}
