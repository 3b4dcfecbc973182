namespace GaleHarbour;

/// <summary>Where the player stood when a season ended, and what that brings: in the arena, and below in the cave.</summary>
public class SeasonRewardDlg : UIForm
{
    public enum Components { Label_Title, Button_Close, Label_Season, Label_Point, Label_Rank, Label_Confirm, Button_Confirm,
        Grid_RewardList }

    const int Most = 4;

    Rows<GridItem_PackageInfo> _rewards = null!;
    Action? _take;

    /// <summary>The arena's reward, when one waits.</summary>
    public static void OpenArena()
    {
        if (Meridia.Instance.Reward is not var (season, rank, points)
            || UIFormManager.Instance.OpenUIForm<SeasonRewardDlg>() is not { } dialog) return;
        dialog.Show("UI_BATTLEFIELD_TITLE", season, Meridia.Place(rank),
            $"{Meridia.GetStrLeague(points)}  ·  {Text("UI_BATTLEFIELD_LEAGUE_POINT", points.ToString("N0"))}",
            BattleRankDlg.PrizeFor(rank), () => Ask(b => b.GS_BATTLEGROUND_REWARD_REQ(season)));
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.ArenaUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Meridia.Instance.Reward == null) Close();   // the player has it, or the next season has begun
    }

    public override void BindUIControls() => _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardList);

    public override void BindUIEvents() => BindButton(Components.Button_Confirm, () => _take?.Invoke());

    protected void Show(string title, int season, string rank, string points, IEnumerable<RewardItem> rewards, Action take)
    {
        _take = take;
        SetText(Components.Label_Title, Text(title));
        SetText(Components.Label_Season, string.Format(Text("UI_BATTLEFIELD_SEASON"), season));
        SetText(Components.Label_Rank, rank);
        SetText(Components.Label_Point, points);
        SetText(Components.Label_Confirm, Text("UI_QUEST_BUTTON_REWARD"));
        _rewards.SetFitting([.. rewards.Select(reward => new GridItem_PackageInfo(null, reward.itemKind, reward.itemCnt, true, false,
            false))], Most);
    }
}
