namespace GaleHarbour;

/// <summary>Where the player stands in every ranking; a tap shows who leads it.</summary>
public sealed class RankMainDlg : UIForm
{
    public enum Components { Button_Return, Label_Explain, Grid_RankMainList }

    DynamicGrid _sets = null!;

    /// <summary>The nightmare and the battle between servers count among the lords' rankings while there are any.</summary>
    static List<RankSet> Sets
    {
        get
        {
            List<RankSet> all = [.. RankSet.All];
            if (SeasRanking.IsOpen) Add(SeasRanking.Set);
            if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_TOWEROFCHALLENGE_NIGHTMARE)) Add(ChallengesRankingDlg.InAll);
            return all;

            void Add(RankSet set) => all.Insert(all.FindLastIndex(other => other.Of == set.Of) + 1, set);
        }
    }

    public static void OpenList() => Ask(b => b.GS_RANKING_MYRANK_GET_REQ(), _ => UIFormManager.Instance.OpenUIForm<RankMainDlg>());

    public override void BindUIControls()
    {
        _sets = GetControl<DynamicGrid>(Components.Grid_RankMainList);
        _sets.Init<GridItem_RankMainCategory>(() => Sets.Count, (index, row) => row.Show(Sets[index]));
    }

    public override void Open()
    {
        base.Open();
        RankManager.Instance.WatchChanges(false);
        UserNoticeQueueManager.Instance.RemoveByType(UserNoticeInfo.NoticeType.Ranking_Change);
        SetText(Components.Label_Explain, Text("UI_RANKING_DESC"));
        _sets.MoveTo(0);
    }

    public override void Close_End()
    {
        base.Close_End();
        RankManager.Instance.ForgetChanges();
        User.Instance.Tower.TowerOfChallengePrevRank = User.Instance.Tower.TowerOfChallengeRank;
        RankManager.Instance.WatchChanges(true);
    }
}
