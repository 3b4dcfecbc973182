namespace GaleHarbour;

/// <summary>What a full set of equipment gives, by the tier of its least piece.</summary>
public sealed class EquipmentTierInfoDlg2 : UIForm
{
    public enum Components { Back_Collider, Button_Substitute, Label_Title, Grid_LordSkillStatusList }

    Rows<EquipmentSets.Bonus> _lines = null!;

    public override void BindUIControls()
    {
        _lines = BindList<GridItem_EquipmentTierInfoDlg2, EquipmentSets.Bonus>(Components.Grid_LordSkillStatusList);
    }

    public static void Show(NrCraftEquipmentSetInfo? set)
    {
        if (set == null || UIFormManager.Instance.OpenUIForm<EquipmentTierInfoDlg2>() is not { } form) return;
        form.SetText(Components.Label_Title, set.Title());
        form._lines.SetData(set.Bonuses(Inventory.Instance.GetEquipSetInfo(out var tier, out var worn) && worn == set._setKind ? tier : 0));
        if (form._lines.FirstOrDefault(line => line.IsOwn) is { } own) form._lines.JumpOnTarget(own);
    }
}

public sealed class GridItem_EquipmentTierInfoDlg2 : Row<EquipmentSets.Bonus>
{
    public enum Components { TitleList, Sprite_TitleBack, Label_MidTitle, WorkStatusList, Label_StatTitle, Label_Stat, Sprite_Own }

    protected override void Show(EquipmentSets.Bonus line)
    {
        var title = line.Effect == "";
        SetActive(Components.TitleList, title);
        SetActive(Components.WorkStatusList, !title);
        SetText(Components.Label_MidTitle, string.Format(Text(line.IsOwn ? "UI_TEXT_TIER_SET_EFFECT2" : "UI_TEXT_TIER_SET_EFFECT"),
            line.Tier));
        var band = PublicUIMethod.GetEquipmentGradeColor(line.Tier);
        SetSpriteColor(Components.Sprite_TitleBack, band);
        SetTextColor(Components.Label_MidTitle, Theme.On(band));
        SetText(Components.Label_StatTitle, line.Effect);
        SetText(Components.Label_Stat, line.Amount);
        SetTextColor(Components.Label_Stat, line.IsOwn ? Theme.Good : Theme.Ink);
        SetActive(Components.Sprite_Own, line.IsOwn);
    }
}
