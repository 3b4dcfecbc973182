/*
 * Fills one row of the ranking history with the names and scores of a week's leaders. EventRankDlg
 * makes the Week records and skips weeks without rankers; the order of the list is taken as the
 * order of places.
 */
namespace GaleHarbour;

/// <summary>The ten best of a past week.</summary>
public sealed class GridItem_DailyEventRankingHistroy : Row<GridItem_DailyEventRankingHistroy.Week>
{
    public sealed record Week(int Number, List<RankingInfo> Rankers);

    /// <summary>
    /// Show adds 0 to 9 to the Item1 names, so the ten UserName labels and the ten MyNum labels
    /// must each stay together and in order.
    /// </summary>
    public enum Components
    {
        Label_Item_Title, Label_Item1_UserName, Label_Item2_UserName, Label_Item3_UserName, Label_Item4_UserName, Label_Item5_UserName,
        Label_Item6_UserName,
        Label_Item7_UserName, Label_Item8_UserName, Label_Item9_UserName, Label_Item10_UserName, Label_Item1_MyNum, Label_Item2_MyNum,
        Label_Item3_MyNum,
        Label_Item4_MyNum, Label_Item5_MyNum, Label_Item6_MyNum, Label_Item7_MyNum, Label_Item8_MyNum, Label_Item9_MyNum,
        Label_Item10_MyNum,
    }

    const int Best = 10;

    protected override void Show(Week week)
    {
        SetText(Components.Label_Item_Title, string.Format(Text("UI_DAILYEVENT_RANK_WEEKLY"), week.Number));
        for (var i = 0; i < Best; i++)
        {
            // Null beyond the end of a short list; those labels are emptied, so nothing stays from
            // a week shown in this row before.
            var ranker = week.Rankers.ElementAtOrDefault(i);
            SetText(Components.Label_Item1_UserName + i,
                ranker == null ? "" : PublicUIMethod.MergeGuildAndLrodName(ranker.GuildNickName, ranker.Name));
            // The player's own name stands out; an empty place never matches the UID.
            SetTextColor(Components.Label_Item1_UserName + i, ranker?.UserID == User.Instance.UID ? Theme.Accent : Theme.Ink);
            SetText(Components.Label_Item1_MyNum + i, ranker == null ? "" : $"{ranker.Value:N0}");
        }
    }
}
