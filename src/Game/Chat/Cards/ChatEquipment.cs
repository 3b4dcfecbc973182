namespace GaleHarbour;

/// <summary>A piece of equipment in a line of the chat: its picture, grade and level, and what it does.</summary>
public sealed class ChatEquipment : UICom_Parent
{
    public enum Components { Sprite_ItemGrade, Sprite_Item, Label_Item_Name, Label_Item_Level, Label_Item_Data }

    public void Show(EQUIPMENT_INFO piece)
    {
        piece.RefreshDisplayInfo(range: false);
        var (about, tier) = (piece.GetDisplayInfo(), TableTierColorInfo.Instance.Get(piece._grade));
        SetSprite(Components.Sprite_Item, about.AtlasName, about.IconName);
        SetSpriteColor(Components.Sprite_ItemGrade, PublicUIMethod.GetEquipmentGradeColor(piece._grade));
        SetText(Components.Label_Item_Name, about.Name);
        SetTextColor(Components.Label_Item_Name, TableTierColorInfo.Instance.GetTextColor(piece._grade));
        SetText(Components.Label_Item_Level, tier == null ? about.Level : $"{about.Level}, {Text(tier.TierTextKey)}");
        SetText(Components.Label_Item_Data, string.Join('\n',
            about.Options.OfType<EQUIPMENT_INFO.EquipOptionUnit>().Where(option => option.IsValid())
                .Select(option => $"{option.Name} {option.Value}")));
    }
}
