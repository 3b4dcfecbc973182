using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Who has earned most by secret orders, and what the places bring.</summary>
public sealed class NewSecretMissionRankDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Tap_Button_Rank, Tap_Button_Rewar, Inert_01, Inert_02, Tap_Button_01, Tap_Button_02, Label_01,
            Label_02, Label_Detail_MyRank, Grid_RankDetailList, Grid_RankRewar, View, View_Rewar,
    }

    Rows<NewSecretMissionHelper.Ranker> _rankers = null!;
    Rows<NrNewSecretMissionRankRewardInfo> _rewards = null!;
    Tabs<bool> _showsRewards = null!;
    SECRETMISSION_TYPE _type = SECRETMISSION_TYPE.SECRET_MISSION_NORMAL;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rankers = BindList<GridItem_NewSecretMissionRankDetail, NewSecretMissionHelper.Ranker>(Components.Grid_RankDetailList);
        _rewards = BindList<GridItem_SecretMissionRankReward, NrNewSecretMissionRankRewardInfo>(Components.Grid_RankRewar);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        _showsRewards = BindTabs(Fill, (false, Components.Tap_Button_Rank, Components.View),
            (true, Components.Tap_Button_Rewar, Components.View_Rewar));
    }

    public void Open(SECRETMISSION_TYPE type)
    {
        _type = type;
        Open();
        SetText(Components.Label_Title, Text($"UI_SECRET_MISSION_MAINTITLE{(int)type}"));
        SetText(Components.Label_Detail_MyRank, QuestManager.Instance.NewSecretMissionList.MyRankText(type));
        _showsRewards.Choose(false);
    }

    void Fill()
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(ServerClock.Utc).UtcDateTime;
        if (_showsRewards.Chosen)
            _rewards.SetData((TableNewSecretMissionRankRewardInfo.Instance.Get((int)_type) ?? [])
                .FindAll(row => row._startDT <= now && now <= row._endDT));
        else _rankers.SetData(QuestManager.Instance.NewSecretMissionList.GetRanking(_type));
    }
}
