namespace GaleHarbour;

/// <summary>
/// A grade of the sea of death with its best lord; the player's own place hangs on a line from the first to the hundredth.
/// </summary>
public sealed class GridItem_SeaOfDeathServer : Row<SeaOfDeathServer>
{
    public enum Components
    {
        Button_Goldline, MyGrade, Label_GradeNum, Sprite_Lord, Label_Name, Label_Point, Label_Condition, Position,
        Slider_Myposition, Label_Myposition,
    }

    const int LastShown = 100;

    protected override void BindEvents() => BindButton(Components.Button_Goldline, () => IntegratedServerRankDlg.OpenOf(Record.Grade));

    protected override void Show(SeaOfDeathServer server)
    {
        var leader = server.Leader;
        SetActive(Components.MyGrade, server.IsMine);
        SetText(Components.Label_GradeNum, $"{server.Grade}");
        SetActive(Components.Sprite_Lord, leader != null);
        if (leader != null) SetPortrait_Lord(Components.Sprite_Lord, leader.ImageID, leader.VipLevel);
        SetText(Components.Label_Name, leader == null ? Text("UI_COMBINE_SERVER_BATTLE_USER_RANKING_DATA_NON")
            : PublicUIMethod.MergeGuildAndLrodName($"#{leader.UserServerID}", leader.Name));
        SetText(Components.Label_Point, leader == null ? "" : $"{leader.Value:N0}");

        var rank = server.Rank > 0 ? server.Rank : server.RankBefore;
        var isRanked = rank is > 0 and <= LastShown;
        SetActive(Components.Label_Condition, !isRanked);
        var condition = server.IsMine ? "UI_SEA_OF_DEATH_YOUR_GRADE" : "UI_COMBINE_SERVER_BATTLE_GRADE_CONDITION";
        SetText(Components.Label_Condition, string.Format(Text(condition), server.Worst, server.Best));
        SetTextColor(Components.Label_Condition, server.IsMine ? Theme.Accent : Theme.InkDim);
        SetActive(Components.Position, isRanked);
        SetSlider(Components.Slider_Myposition, 1 - (rank - 1) / (LastShown - 1f));
        SetText(Components.Label_Myposition, string.Format(Text("UI_COMBINE_SERVER_BATTLE_USER_RANKING_POSITION_01"), rank)
            + (server.Rank > 0 && server.RankBefore > 0 ? $" ({server.RankBefore})" : ""));
    }
}
