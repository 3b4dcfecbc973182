namespace GaleHarbour;

/// <summary>A piece of equipment that a mail brings or tells of.</summary>
public sealed class MailEquipment : UICom_Parent
{
    public enum Components
    {
        Label_Plunder_Title, Sprite_EquipmentGrade, Sprite_EquipMeneItem, Label_EquipmentName, Label_equip_Level_01, Label_Point_Level_01,
        Option_1, Option_2, Option_3, Option_4, Option_5, Option_6,
        Label_ContentsName1, Label_ContentsName2, Label_ContentsName3, Label_ContentsName4, Label_ContentsName5, Label_ContentsName6,
        Label_ContentsNum1, Label_ContentsNum2, Label_ContentsNum3, Label_ContentsNum4, Label_ContentsNum5, Label_ContentsNum6,
    }

    public void Show(EQUIPMENT_INFO equip, string caption = "")
    {
        equip.RefreshDisplayInfo(false);
        var about = equip._displayInfo;
        SetActive(Components.Label_Plunder_Title, caption != "");
        SetText(Components.Label_Plunder_Title, caption);
        SetText(Components.Label_EquipmentName, about.Name != "" ? about.Name : $"Equipment_{equip._id}");
        SetTextColor(Components.Label_EquipmentName, TableTierColorInfo.Instance.GetTextColor(equip._grade).WithAlpha(1));
        SetSprite(Components.Sprite_EquipMeneItem, about.AtlasName, about.IconName);
        SetSpriteColor(Components.Sprite_EquipmentGrade, PublicUIMethod.GetEquipmentGradeColor(equip._grade));
        SetText(Components.Label_equip_Level_01, about.Level);
        SetText(Components.Label_Point_Level_01, about.GrowPoint);
        foreach (var (i, option) in about.Options.Index())
        {
            SetActive(Components.Option_1 + i, option?.IsValid() ?? false);
            SetText(Components.Label_ContentsName1 + i, option?.Name ?? "");
            SetText(Components.Label_ContentsNum1 + i, option?.Value ?? "");
        }
    }
}
