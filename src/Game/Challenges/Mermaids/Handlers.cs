namespace GaleHarbour;

// The mermaids' isle: how far the player's alliance has got with its sirens.
public sealed partial class NrReceiveGame
{
    void GS_MERMAIDISLE_REWARD_INFO_ACK(Fb.GS_MERMAIDISLE_REWARD_INFO_ACK ack)
    {
        if (ack.Result == 0) User.Instance.m_MermaidLv = ack.MonsterLevel;
    }

    void GS_MERMAID_CONTRIBUTIONLIST_GET_ACK(Fb.GS_MERMAID_CONTRIBUTIONLIST_GET_ACK ack)
    {
        (User.Instance.m_MermaidRank, User.Instance.m_MermaidContribution) = (ack.Rank, ack.Contribution);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ChallengesUpdated, 0);
    }

    /// <summary>A siren is beaten.</summary>
    void GS_MERMAID_CONTRIBUTION_RANKING_NFY(Fb.GS_MERMAID_CONTRIBUTION_RANKING_NFY nfy)
    {
        User.Instance.MermaidContributionRankList = [.. nfy.RankInfo.Select(MermaidRank.Of)];
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.SeaUpdated, (long)eGameEvent.Sea_Deep);   // the next one comes up, or none
        if (!GameMain.IsStartStage && !GameMain.IsStoryStage)
            UIFormManager.Instance.OpenUIForm<MermaidContributionDlg>()?.UpdateContibutionList(nfy.LastKillMonsterLv);
    }
}
