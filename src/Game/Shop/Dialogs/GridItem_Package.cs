namespace GaleHarbour;

/// <summary>So many of an item, or of a piece of equipment.</summary>
public sealed class GridItem_PackageInfo(EQUIPMENT_INFO? equipment, int itemKind, long count, bool gradeFX, bool showFX,
    bool enhanceStoneFX)
{
    public readonly EQUIPMENT_INFO? equipInfo = equipment;
    public readonly int ItemKind = itemKind;
    public readonly NrItemDataInfo? Row = TableItemInfo.Instance.Get(equipment?._kind ?? itemKind);
    /// <summary>Colours it by its grade, and lets high grades glow.</summary>
    public readonly bool gradeFX = gradeFX;
    /// <summary>A highlight that plays once.</summary>
    public bool ShowFX = showFX;
    public bool EnhanceStoneFX = enhanceStoneFX;
    public long ItemCount = count;
    /// <summary>The player takes one of several.</summary>
    public bool IsChoice { get; init; }

    public int Grade => equipInfo?._grade ?? Row?.grade ?? 0;
}

public sealed class GridItem_Package : Row<GridItem_PackageInfo>
{
    public enum Components
    {
        Sprite_Background, Sprite_Glow, Sprite_Grade, Sprite_ItemIcon, Sprite_Dark01, Label_ItemVol_01, Label_Item_Name, Label_LvReward,
        Label_Item_Number, Button_ItemDetail,
    }

    const int FX_MINIMUM_GRADE = 6;
    const float HighlightAfter = 0.1f, StoneAfter = 0.2f;

    GridItem_PackageInfo? Thing => Record;

    protected override void BindEvents()
    {
        BindButton(Components.Button_ItemDetail, Click_ItemDetail);
        BindTap(Choose, () => Record.IsChoice);
    }

    protected override void Show(GridItem_PackageInfo info)
    {
        if (Thing is not { Row: { } row } thing) return;
        var (shines, colour) = (thing.gradeFX && thing.Grade >= FX_MINIMUM_GRADE, PublicUIMethod.GetEquipmentGradeColor(thing.Grade));
        if (Node.Get<Sprite>() is { } back) back.SpriteName = IsChosen ? "skin_row_on" : "skin_row";
        SetText(Components.Label_Item_Name, NameOf(row));
        SetSprite(Components.Sprite_ItemIcon, row.atlasName, row.itemIcon);
        SetText(Components.Label_Item_Number, $"{thing.ItemCount:N0}");
        PublicUIMethod.UpdateItemGrade(row.itemKind, FindControl<Sprite>(Components.Sprite_Grade),
            FindControl<Label>(Components.Label_ItemVol_01), FindControl<Sprite>(Components.Sprite_Dark01));
        if (thing.equipInfo != null) PublicUIMethod.UpdateGradeColor(thing.Grade, FindControl<Sprite>(Components.Sprite_Grade));
        SetActive(Components.Sprite_Glow, shines);
        GetControl<Sprite>(Components.Sprite_Glow).Color = colour;
        SetText(Components.Label_LvReward, TablePackageItemLabel.Instance.GetByKind(row.itemKind) is { } label
            ? PublicUIMethod.GetBuildingLevelString(label.CastleLevel) : "");
        SetActive(Components.Button_ItemDetail, thing.equipInfo == null);
        if (thing.ShowFX || thing.EnhanceStoneFX)
            Tween.After(thing.EnhanceStoneFX ? StoneAfter : HighlightAfter, () => Highlight(thing), this);
    }

    static string NameOf(NrItemDataInfo row)
    {
        if (row.itemKind != TableConstData.Instance.CONST_SEAOFDEATH_TICKET_ITEM_KIND)
            return PublicUIMethod.AddGradeToCraftMaterialName(row.itemKind);
        if (User.Instance.m_SeaOfDeathGrade is not 0 and var grade) return string.Format(Text(row.itemName), grade);
        return Text((TableItemInfo.Instance.Get(TableConstData.Instance.CONST_BATTLEROYAL_TICKET_ITEM_KIND) ?? row).itemName);
    }

    /// <summary>Plays once for each thing, also when its row comes into view again.</summary>
    void Highlight(GridItem_PackageInfo thing)
    {
        if (Thing != thing || !(thing.ShowFX || thing.EnhanceStoneFX)) return;
        if (thing.EnhanceStoneFX)
        {
            AudioManager.Instance.PlayUI(null, "SFX_C_Acquisition", AudioManager.ePlayType.OVERLAP);
            FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Item_Acquisition, GetGameObject(Components.Sprite_ItemIcon));
        }
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Package_Item, GetGameObject(Components.Sprite_Background));
        thing.ShowFX = thing.EnhanceStoneFX = false;
    }

    void Click_ItemDetail()
    {
        if (Thing is not { equipInfo: null, Row: { } row } thing) return;
        PublicUIMethod.ShowItemDetails(row, thing.ItemCount);
    }
}
