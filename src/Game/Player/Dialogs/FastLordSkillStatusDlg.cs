namespace GaleHarbour;

/// <summary>All the player's strengths, stat by stat; a tap tells where one comes from.</summary>
public sealed class FastLordSkillStatusDlg : UIForm
{
    public enum Components { Button_Return, Grid_FastLordSkillStatus }

    Rows<GridItem_FastLordSkillStatus.Line> _lines = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserLordInfoUpdated, eGameEvent.WorksUpdated, eGameEvent.ChangeEquipPreset];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Fill(toStart: false);

    public override void BindUIControls()
    {
        _lines = BindList<GridItem_FastLordSkillStatus, GridItem_FastLordSkillStatus.Line>(Components.Grid_FastLordSkillStatus);
    }

    public override void Open()
    {
        base.Open();
        Fill(toStart: true);
    }

    void Fill(bool toStart) => _lines.SetData(LordStat.All().GroupBy(stat => stat.Group).OrderBy(group => group.Key)
        .SelectMany(group => group.Select(stat => new GridItem_FastLordSkillStatus.Line(stat.Name, stat))
            .Prepend(new(Text($"UI_LORD_TALENT_LIST_GROUP_{group.Key}"), null))), toStart);
}
