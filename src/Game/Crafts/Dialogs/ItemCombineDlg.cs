namespace GaleHarbour;

/// <summary>Things become others here: items by a recipe, materials of the next grade, troops of the next tier.</summary>
public sealed class ItemCombineDlg : UIForm
{
    public enum State { NONE, COMBINE_ITEM, COMBINE_MATERIAL, UNIT_TIER_UPGRADE }

    public enum Components
    {
        Label_Title, Back_Collider, Button_Return, Sheet_Requirement, Grid_Materials, Label_MixItem, Sprite_Item2, Sprite_ItemBack2,
        Label_Item_Name, Label_Item_Number, Sprite_Item, Sprite_ItemBack, Label_ItemName, Label_ItemNum, Label_ItemDetail,
        Slider_Number, Button_Sprite_Minus, Button_Sprite_Plus, Input_CombineNum, Button_Combine, Label_Combine, Button_Gord,
        Label_GoldNumber_01,
    }

    Rows<Item> _materials = null!;
    CountChooser _count = null!;
    CombineMode? _mode;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.Items];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.Items)) Refresh();
        else Fill();
    }

    public override void BindUIControls()
    {
        _materials = BindList<GridItem_Material, Item>(Components.Grid_Materials,
            item => Choose(new CombineMode_ReformMaterial(item.kind)));
        _count = new(this, Components.Slider_Number, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_CombineNum, Fill);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Combine, OnClick_Combine);
        BindButton(Components.Button_Gord, OnClick_Combine);
    }

    /// <summary>Opens for an item, unless there is nothing to be made of it.</summary>
    public void OpenWithCombineInfo(State state, int itemKind)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } item) return;
        CombineMode? mode = state switch
        {
            State.COMBINE_ITEM => CombineMode_Item.Create(item),
            State.COMBINE_MATERIAL => new CombineMode_ReformMaterial(itemKind),
            State.UNIT_TIER_UPGRADE => new CombineMode_UnitTierUpgrade(item),
            _ => null,
        };
        if (mode is null or { Most: < 1 })
        {
            Refuse(state switch
            {
                State.COMBINE_MATERIAL => "ERROR_MESSAGE_NONE_MATERIAL",
                State.UNIT_TIER_UPGRADE => "ERROR_ITEM_CONVERT_PIRATE_1",
                _ => "ERROR_NOT_ENOUGH_ITEM",
            });
            return;
        }
        Open();
        Choose(mode);
        _materials.JumpOnTarget(_materials.Chosen, center: true);
    }

    /// <param name="isNext">The player has not chosen it himself: he sets the count, too.</param>
    void Choose(CombineMode mode, bool isNext = false)
    {
        _mode = mode;
        _count.Set(isNext ? 0 : mode.First, mode.Most, least: isNext ? 0 : 1);
        SetActive(Components.Sheet_Requirement, mode is CombineMode_ReformMaterial);
        SetActive(Components.Button_Combine, mode.GoldForOne < 1);
        SetActive(Components.Button_Gord, mode.GoldForOne > 0);
        ShowMaterials();
        Fill();
        Node.Get<Cell>()?.Lay();
    }

    void ShowMaterials()
    {
        if (_mode is not CombineMode_ReformMaterial reform) return;
        _materials.SetData(CombineMode_ReformMaterial.Choices, toStart: false);
        _materials.Chosen = _materials.FirstOrDefault(item => item.kind == reform.Kind);
    }

    void Fill()
    {
        if (_mode is not { } mode) return;
        var count = _count.Count;
        void Thing(CombineMode.Thing thing, Components icon, Components back, Components name)
        {
            SetSprite(icon, thing.Atlas, thing.Icon);
            SetActive(back, thing.Grade > 0);
            PublicUIMethod.UpdateGradeColor(thing.Grade, GetControl<Sprite>(back));
            SetText(name, thing.Name);
        }
        Thing(mode.Taken, Components.Sprite_Item2, Components.Sprite_ItemBack2, Components.Label_Item_Name);
        Thing(mode.Given, Components.Sprite_Item, Components.Sprite_ItemBack, Components.Label_ItemName);
        SetText(Components.Label_Title, Text(mode.Title));
        SetText(Components.Label_MixItem, Text(mode.Caption));
        SetText(Components.Label_Combine, Text(mode.Action));
        SetText(Components.Label_ItemDetail, Text(mode.About));
        SetText(Components.Label_Item_Number, $"{mode.Held:N0}/{mode.Takes * count:N0}");
        SetText(Components.Label_ItemNum, mode.Gives * count, true);
        SetText(Components.Label_GoldNumber_01, mode.GoldForOne * count, true);
        SetTextColor(Components.Label_GoldNumber_01, mode.GoldForOne * count > User.Instance.Gold ? Theme.Bad : Theme.Ink);
        SetSpriteGray(Components.Button_Combine, count < 1);
        SetSpriteGray(Components.Button_Gord, count < 1);
    }

    void OnClick_Combine()
    {
        if (_mode is not { } mode || _count.Count < 1) return;
        if (mode.GoldForOne * _count.Count > User.Instance.Gold)
        {
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        mode.Order((int)_count.Count, done: MeanAnew);
    }

    /// <summary>The bag or the troops have changed. Without enough for another one there is nothing left to do here.</summary>
    public override void Refresh()
    {
        if (_mode is not { } mode) return;
        if (mode is CombineMode_ReformMaterial && mode.Most < 1 && CombineMode_ReformMaterial.Choices.FirstOrDefault() is { } next)
        {
            Choose(new CombineMode_ReformMaterial(next.kind), isNext: true);
            _materials.JumpOnTarget(_materials.Chosen, center: true);
        }
        else if (mode.Most < 1) Close();
        else
        {
            _count.Set(_count.Count, mode.Most, _count.Least);
            ShowMaterials();
            Fill();
        }
    }
}
