using static GaleHarbour.GameDefine;

namespace GaleHarbour;

// Rankings: who leads, and where the player stands.
public sealed partial class NrReceiveGame
{
    static RankManager Rankings => RankManager.Instance;

    void GS_RANKING_LIST_GET_ACK(Fb.GS_RANKING_LIST_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        var ranking = Rankings.Get(eRANK_TYPE.MAIN_UI_RANK, ack.RankingSetKind);
        ranking.Rankers = [.. ack.RankerInfos.Select(RankingInfo.Of)];
        if (ranking.Rankers.Count > 0) ranking.MyRank = ack.MyRank;
    }

    void GS_RANKING_MYRANK_GET_ACK(Fb.GS_RANKING_MYRANK_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var type in (eRANK_TYPE[])[eRANK_TYPE.MAIN_UI_RANK, eRANK_TYPE.BATTLEROYAL_RANK, eRANK_TYPE.SEAOFDEATH_RANK])
            Rankings.ClearMyRanks(type);
        foreach (var mine in ack.MyRank) Rankings.Get((eRANK_TYPE)mine.Type, mine.Kind).MyRank = mine.MyRank;
        foreach (var mine in ack.MyRankPrev) Rankings.Get((eRANK_TYPE)mine.Type, mine.Kind).PrevRank ??= mine.MyRank;
    }

    /// <summary>
    /// The player has risen or fallen while doing other things. He hears of his best places alone, for a young harbour moves in all.
    /// </summary>
    void GS_RANKING_CHANGE_NFY(Fb.GS_RANKING_CHANGE_NFY nfy)
    {
        const int Told = 2, Known = 4;
        var news = UserNoticeQueueManager.Instance;
        foreach (var change in nfy.RankChangeInfo) Rankings.Get((eRANK_TYPE)change.Type, change.Kind).PrevRank = change.PrevRank;
        if (nfy.ShowNotify == 0 || Territory.Instance.GetCastleLevel() < Known) return;   // a beginner has other things on his mind
        news.RemoveByType(UserNoticeInfo.NoticeType.Ranking_Change);
        foreach (var change in nfy.RankChangeInfo.Where(change => change.CurRank != 0 && change.CurRank != change.PrevRank)
            .OrderBy(change => change.CurRank).Take(Told))
        {
            var risen = change.PrevRank == 0 || change.CurRank < change.PrevRank;
            news.Register(new(UserNoticeInfo.NoticeType.Ranking_Change, string.Format(Text(risen ? "UI_NOTIES_RANKING_UP"
                : "UI_NOTIES_RANKING_DOWN"), RankManager.GetRankTapName((eRANK_TYPE)change.Type, change.Kind), change.CurRank)));
        }
    }
}
