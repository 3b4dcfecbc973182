namespace GaleHarbour;

public sealed class LordSkillInfo(LordTreeDlg2 dialog, NrLordSkillUIDataInfo row, LordSkillNode node)
{
    public readonly LordTreeDlg2 Dialog = dialog;
    public readonly NrLordSkillUIDataInfo Row = row;
    public readonly LordSkillNode Node = node;
}

/// <summary>A skill of the lord: learned so far, to be learned, or still closed.</summary>
public sealed class GridItem_LordSkill : Row<LordSkillInfo>
{
    public enum Components { Button_Temp, Sprite_Image, Sprite_Levre_R, Sprite_Levre_G, Sprite_Levre_B, Label_Number, Label_Reserch }

    LordSkillInfo _info = null!;

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Temp, () =>
    {
        TutorialManager.Instance.OnClear(TutorialStep_Type.LORDSKILL);
        LordSkillDetailDlg2.Show(_info);
    });

    protected override void Show(LordSkillInfo info)
    {
        _info = info;
        var (row, node) = (_info.Row, _info.Node);
        var (level, last, open) = (node.STOCK._level, TableLordSkillInfo.Instance.GetMaxLevel(row._kind), node.CheckCondition());
        SetSprite(Components.Sprite_Image, row._atlasName, row._iconName);
        SetSpriteGray(Components.Sprite_Image, level < 1);
        SetText(Components.Label_Reserch, Text(row._name));
        SetText(Components.Label_Number, $"{level}/{last}");
        SetActive(Components.Sprite_Levre_R, level < last && open);
        SetActive(Components.Sprite_Levre_G, level >= last);
        SetActive(Components.Sprite_Levre_B, level < last && !open);
    }
}
