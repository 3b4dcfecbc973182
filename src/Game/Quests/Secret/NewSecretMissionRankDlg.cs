using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Who has earned most by secret orders, and what the places bring.</summary>
public sealed class NewSecretMissionRankDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Tap_Button_Rank, Tap_Button_Rewar, Inert_01, Inert_02, Tap_Button_01, Tap_Button_02, Label_01,
            Label_02, Label_Detail_MyRank, Grid_Top, Grid_RankDetailList, Grid_RankRewar, View, View_Rewar,
    }

    const int Podium = 3;

    Rows<RankerPlace> _top = null!, _others = null!;
    Rows<NrNewSecretMissionRankRewardInfo> _rewards = null!;
    Tabs<bool> _showsRewards = null!;
    SECRETMISSION_TYPE _type = SECRETMISSION_TYPE.SECRET_MISSION_NORMAL;

    static NewSecretMissionHelper Orders => QuestManager.Instance.NewSecretMissionList;

    public override void BindUIControls()
    {
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
        _others = BindList<GridItem_RankDetail, RankerPlace>(Components.Grid_RankDetailList);
        _rewards = BindList<GridItem_SecretMissionRankReward, NrNewSecretMissionRankRewardInfo>(Components.Grid_RankRewar);
    }

    public override void BindUIEvents() => _showsRewards = BindTabs(Fill, (false, Components.Tap_Button_Rank, Components.View),
        (true, Components.Tap_Button_Rewar, Components.View_Rewar));

    public static void Open(SECRETMISSION_TYPE type, bool rewards)
    {
        if (UIFormManager.Instance.GetUIForm<NewSecretMissionRankDlg>() is not { } dialog) return;
        dialog._type = type;
        dialog.Open();
        dialog.SetText(Components.Label_Title, Text($"UI_SECRET_MISSION_MAINTITLE{(int)type}"));
        dialog.SetText(Components.Label_Detail_MyRank, Orders.MyRankText(type));
        dialog._showsRewards.Choose(rewards);
    }

    void Fill()
    {
        if (_showsRewards.Chosen)
        {
            _rewards.SetData(NewSecretMissionHelper.PrizesOf(_type));
            return;
        }
        var places = RankerPlace.Of(Orders.RankingOf(_type)).ToList();
        _top.SetData(places.Take(Podium));
        _others.SetData(places.Skip(Podium));
    }
}
