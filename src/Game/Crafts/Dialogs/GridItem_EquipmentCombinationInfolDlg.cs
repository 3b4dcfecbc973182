namespace GaleHarbour;

/// <summary>A piece of a set, grey while the player lacks it.</summary>
public sealed class GridItem_EquipmentCombinationInfolDlg : Row<NrCraftEquipmentRecipeInfo>
{
    public enum Components { Button_Piece, Sprite_Chosen, Sprite_Grade, Sprite_Equipment, Sprite_Worn, Sprite_TierBack, Label_Tier }

    /// <summary>The worn one, or the best in the chest.</summary>
    public static EQUIPMENT_INFO? Best(int kind) => Inventory.Instance.GetEquipmentsExceptDisassemble().Where(piece => piece._kind == kind)
        .MaxBy(piece => (piece._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP, piece._grade));

    protected override void BindEvents() => BindButton(Components.Button_Piece, () =>
    {
        PublicSoundMethod.PlayClickCommon();
        Choose();
    });

    protected override void Show(NrCraftEquipmentRecipeInfo recipe)
    {
        var (item, best) = (TableItemInfo.Instance.Get(recipe._ceKind), Best(recipe._ceKind));
        SetSprite(Components.Sprite_Equipment, item?.atlasName ?? "", item?.itemIcon ?? "");
        SetSpriteGray(Components.Sprite_Equipment, best == null);
        SetActive(Components.Sprite_Grade, best != null);
        SetActive(Components.Sprite_TierBack, best != null);
        SetText(Components.Label_Tier, best == null ? "" : string.Format(Text("UI_COMMON_TIER"), best._grade));
        SetSpriteColor(Components.Sprite_Grade, PublicUIMethod.GetEquipmentGradeColor(best?._grade ?? 1));
        SetActive(Components.Sprite_Worn, best?._state == (byte)Inventory.EQUIPMENT_STATE.EQUIP);
        SetActive(Components.Sprite_Chosen, IsChosen);
    }
}
