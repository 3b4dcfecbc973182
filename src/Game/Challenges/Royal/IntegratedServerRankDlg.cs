using static GaleHarbour.NrSeaOfDeathRankRewardInfo;

namespace GaleHarbour;

/// <summary>One server of the battle: what places and points bring there, who leads, and who has won before.</summary>
public sealed class IntegratedServerRankDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Label_Qualification, Label_MyRank, Button_Tap01, Button_Tap02, Button_Tap03, Button_Tap04,
        On_Tap01, On_Tap02, On_Tap03, On_Tap04, Grid_RankReward, Grid_BPReward, Ranking, Grid_Top, Grid_RankDetailList, Grid_LordList,
    }

    public enum eRankTab { Tab_RankReward, Tab_BPReward, Tab_Ranking, Tab_HallOfFame }

    const int Top = 3;

    static readonly Components[] _pages = [Components.Grid_RankReward, Components.Grid_BPReward, Components.Ranking,
        Components.Grid_LordList];

    Rows<SeasPrize> _forPlaces = null!, _forPoints = null!;
    Rows<RankerPlace> _top = null!, _others = null!;
    Rows<GridItem_LordList_BattleInfo> _fame = null!;
    int _grade = 1;

    /// <param name="grade">Which of the battle's servers; the plain one has only the first.</param>
    public static void OpenOf(int grade)
    {
        if (grade < 1 || UIFormManager.Instance.GetUIForm<IntegratedServerRankDlg>() is not { } dialog) return;
        dialog._grade = grade;
        dialog.Open();
    }

    public override void BindUIControls()
    {
        _forPlaces = BindList<GridItem_IntegrateServerRankReward, SeasPrize>(Components.Grid_RankReward);
        _forPoints = BindList<GridItem_IntegrateServerRankReward, SeasPrize>(Components.Grid_BPReward);
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
        _others = BindList<GridItem_RankDetail, RankerPlace>(Components.Grid_RankDetailList);
        _fame = BindList<GridItem_LordList_Battle, GridItem_LordList_BattleInfo>(Components.Grid_LordList);
    }

    public override void BindUIEvents()
    {
        for (var tab = eRankTab.Tab_RankReward; tab <= eRankTab.Tab_HallOfFame; tab++)
        {
            var page = tab;
            BindButton(Components.Button_Tap01 + (int)tab, () => UpdateRankTab(page));
        }
    }

    public override void Open()
    {
        base.Open();
        var condition = TableSeaOfDeathConditionInfo.Instance.Get(_grade);
        var isGraded = GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH);
        SetActive(Components.Label_Qualification, isGraded && condition != null);
        SetText(Components.Label_Qualification, string.Format(Text("UI_COMBINE_SERVER_BATTLE_GRADE_TITLE"), _grade) + "\n"
            + string.Format(Text("UI_COMBINE_SERVER_BATTLE_GRADE_CONDITION"), condition?._rangkingMax, condition?._rankingMin));
        SetText(Components.Label_Title, Text(isGraded ? "UI_SEA_OF_DEATH_TITLE" : "UI_COMBINE_SERVER_BATTLE_RANKING_TITLE"));
        _forPlaces.SetData(Rewards(SeaOfDeathRewardType.RankReward));
        _forPoints.SetData(Rewards(SeaOfDeathRewardType.BPReward).Reverse());

        var server = condition?._serverID;
        var places = SeasRanking.PlacesOn(server);
        var mine = places.Find(place => place.IsMine)?.Place ?? 0;
        SetText(Components.Label_MyRank, mine > 0 ? string.Format(Text("UI_DAILYEVENT_RANK_MY"), mine)
            : Text(_grade == SeasRanking.MyGrade ? "UI_COMBINE_SERVER_BATTLE_NOT_THERE" : "UI_COMBINE_SERVER_BATTLE_RANKING_CONTENTS"));
        _top.SetData(places.Take(Top));
        _others.SetData(places.Skip(Top));
        _fame.SetData(SeasRanking.Now.HallOfFame.Where(lord => lord.ServerID == server).Select(lord =>
            new GridItem_LordList_BattleInfo(lord.Season, $"#{lord.UserServerID} {lord.Name}", lord.ImageID, lord.Value, lord.VipLevel)));
        UpdateRankTab(eRankTab.Tab_Ranking);
    }

    IEnumerable<SeasPrize> Rewards(SeaOfDeathRewardType type) =>
        TableSeaOfDeathRewardInfo.Instance.GetRewardList_RewardType((int)type, _grade).Select(row => type == SeaOfDeathRewardType.RankReward
            ? new SeasPrize(Places(row._rewardCriterionMin, row._rewardCriterionMax), row._listPVPRankRewards,
                SeasPrize.Buff.Of(_grade, row._rewardCriterionMin))
            : new(Points(row._rewardCriterionMin, row._rewardCriterionMax), row._listPVPRankRewards, null));

    static string Places(int best, int worst) =>
        best == worst ? string.Format(Text("UI_EVENT_RANK"), best) : string.Format(Text("UI_EVENT_RANKS"), best, worst);

    static string Points(int from, int until) => from == TableSeaOfDeathRewardInfo.Instance.MIN_BP_CRITERION_VALUE
        ? string.Format(Text("UI_COMBINE_SERVER_BATTLE_RANKING_BP_BELOW"), $"{until + 1:N0}")
        : string.Format(Text("UI_COMBINE_SERVER_BATTLE_RANKING_BP_OVER"), $"{from:N0}");

    void UpdateRankTab(eRankTab tab)
    {
        for (var i = 0; i < _pages.Length; i++)
        {
            SetActive(Components.On_Tap01 + i, i == (int)tab);
            SetActive(_pages[i], i == (int)tab);
            if (FindControl<InfinityGrid>(_pages[i]) is { } list) list.View.Node.On = i == (int)tab;
        }
        Node.Get<Cell>()?.Lay();
    }
}
