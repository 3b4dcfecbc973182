namespace GaleHarbour;

/// <summary>A skill of the lord in its tree: learned so far, to be learned, or still closed.</summary>
public sealed class LordSkillButton : BoundPart
{
    public enum Components { Button_Temp, Sprite_Image, Sprite_Levre_R, Sprite_Levre_G, Sprite_Levre_B, Label_Number, Label_Reserch }

    readonly List<(Sprite Line, ReqParent Needs)> _lines = [];

    public LordTreeDlg2 Dialog { get; private set; } = null!;
    public NrLordSkillUIDataInfo Row { get; private set; } = null!;
    public LordSkillNode Skill { get; private set; } = null!;

    public int Level => Skill.STOCK._level;
    public int Last => TableLordSkillInfo.Instance.GetMaxLevel(Row._kind);
    public bool IsOpen => Skill.CheckCondition();

    protected override void Created()
    {
        BindButton(Components.Button_Temp, () =>
        {
            TutorialManager.Instance.OnClear(TutorialStep_Type.LORDSKILL);
            LordSkillDetailDlg2.Show(this);
        });
    }

    /// <summary>Grows in the tree, with a line to each skill that it needs.</summary>
    public static LordSkillButton? Plant(Node ground, LordTreeDlg2 dialog, NrLordSkillUIDataInfo row, LordSkillNode skill)
    {
        if (TreeGround.Plant<LordSkillButton>(ground, row._positionX, row._positionY) is not { } made) return null;
        made.Dialog = dialog;
        made.Row = row;
        made.Skill = skill;
        var needs = TableLordSkillInfo.Instance.Get(row._kind, 0)?.reqParents ?? [];
        foreach (var branch in row._branchList)
            made._lines.Add((TreeGround.Line(ground, row._positionX, row._positionY, branch),
                needs.Find(need => TableLordSkillUIInfo.Instance.Get(need._kind) is { } parent
                    && (parent._positionX, parent._positionY) == (branch._positionX, branch._positionY))));
        made.Node.On = true;
        return made;
    }

    public void Show()
    {
        var (level, last, open) = (Level, Last, IsOpen);
        SetSprite(Components.Sprite_Image, Row._atlasName, Row._iconName);
        SetSpriteGray(Components.Sprite_Image, level < 1);
        SetText(Components.Label_Reserch, Text(Row._name));
        SetTextColor(Components.Label_Reserch, open || level > 0 ? Theme.Ink : Theme.InkDim);
        SetText(Components.Label_Number, $"{level}/{last}");
        SetActive(Components.Sprite_Levre_R, level < last && open);
        SetActive(Components.Sprite_Levre_G, level >= last);
        SetActive(Components.Sprite_Levre_B, level < last && !open);
        SetSpriteColor(Components.Button_Temp, open || level > 0 ? Color.White : Color.Hex("E9DDBE"));
        var tree = User.Instance.lordSkillTree[Dialog.SelectPresetNum];
        foreach (var (line, needs) in _lines)
            line.Color = tree.GetNode(needs._kind)?.STOCK._level >= needs._level ? Theme.Accent
                : Theme.InkDim.WithAlpha(0.45f);
    }

    /// <summary>Takes it out of the tree.</summary>
    public void Remove()
    {
        foreach (var (line, _) in _lines) line.Node.Destroy();
        Node.Destroy();
    }
}
