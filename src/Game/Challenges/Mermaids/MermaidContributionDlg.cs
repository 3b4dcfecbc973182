namespace GaleHarbour;

/// <summary>A siren is beaten: who of the alliance has done how much so far.</summary>
public sealed class MermaidContributionDlg : UIForm
{
    public enum Components { Button_Close, Back_Collider, Label_Notice, Grid_MermaidRankDetailList }

    Rows<MermaidRank> _ranks = null!;

    public override void BindUIControls()
    {
        _ranks = BindList<GridItem_MermaidRankDetailList, MermaidRank>(Components.Grid_MermaidRankDetailList);
    }

    public void UpdateContibutionList(int LastKillMonsterLv)
    {
        var isLast = TableMermaidEventRewardInfo.Instance.GetList(LastKillMonsterLv + 1) == null;
        SetText(Components.Label_Notice,
            string.Format(Text(isLast ? "UI_MERMAID_LAST_BEATEN" : "UI_MERMAID_REWARD_EXPLAIN"), LastKillMonsterLv));
        _ranks.SetData(User.Instance.MermaidContributionRankList);
    }
}
