namespace GaleHarbour;

/// <summary>One of the player's strengths, or the title of a group of them.</summary>
public sealed class GridItem_FastLordSkillStatus : Row<GridItem_FastLordSkillStatus.Line>
{
    /// <param name="Stat">None for a group's title.</param>
    public sealed record Line(string Name, LordStat? Stat);

    public enum Components { Main_Title, Label_LordSkillStatusSubTitle, Sub_Stat, Label_StatTitle, Label_Stat, Sprite_Detail }

    protected override void BindEvents() => BindButton(Components.Sub_Stat, () =>
    {
        if (Record.Stat is { IsTitle: false } stat) LordBuffDetailDlg.Show(stat);
    });

    protected override void Show(Line line)
    {
        var isBuffed = line.Stat?.IsBuffed == true;
        SetActive(Components.Main_Title, line.Stat == null);
        SetActive(Components.Sub_Stat, line.Stat != null);
        SetText(Components.Label_LordSkillStatusSubTitle, line.Name);
        SetText(Components.Label_StatTitle, line.Name);
        SetTextColor(Components.Label_StatTitle, isBuffed ? Theme.Ink : Theme.InkDim);
        SetText(Components.Label_Stat, line.Stat is { IsTitle: false } stat ? stat.Total : "");
        SetActive(Components.Sprite_Detail, isBuffed);
    }
}
