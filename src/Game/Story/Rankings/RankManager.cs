using System.Collections;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>All rankings of the game, and the player's own places in them: <c>Get(eRANK_TYPE.DAILY_EVENT_RANK, day).MyRank</c>.</summary>
public sealed class RankManager : NrTSingleton<RankManager>
{
    RankManager() { }

    readonly Dictionary<(eRANK_TYPE Type, int Kind), Ranking> _rankings = [];
    TaskRef? _watch;

    /// <summary>A ranking that nobody has told of yet is empty.</summary>
    public Ranking Get(eRANK_TYPE type, int kind)
    {
        if (!_rankings.TryGetValue((type, kind), out var ranking)) _rankings[(type, kind)] = ranking = new();
        return ranking;
    }

    public void Clear() => _rankings.Clear();

    /// <summary>The player's own places come anew.</summary>
    public void ClearMyRanks(eRANK_TYPE type)
    {
        foreach (var (key, ranking) in _rankings)
            if (key.Type == type) ranking.MyRank = 0;
    }

    /// <summary>The player has seen how places have changed.</summary>
    public void ForgetChanges()
    {
        foreach (var ranking in _rankings.Values) ranking.PrevRank = null;
    }

    /// <summary>Asks from time to time whether the player has risen or fallen; not while the rankings are open.</summary>
    public void WatchChanges(bool watch)
    {
        if (watch && _watch is { Running: true }) return;
        _watch?.Stop();
        _watch = watch ? GameMain.Instance.Run(Watch()) : null;
    }

    static IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Sec(TableConstData.Instance.CONST_RANKCHANGE_NOTIFY_PERIOD);
            SendBytes(b => b.GS_RANKING_CHANGE_REQ(ShowNotify: 1));
        }
    }

    /// <summary>The name of a ranking, for notices about it.</summary>
    public static string GetRankTapName(eRANK_TYPE type, int kind) => (type, kind) switch
    {
        (eRANK_TYPE.MAIN_UI_RANK, _) => Text(RankSet.Get(kind)?.Name),
        (eRANK_TYPE.BATTLEROYAL_RANK, 0) => Text("UI_COMBINE_SERVER_BATTLE_RANKING_TITLE"),
        (eRANK_TYPE.SEAOFDEATH_RANK, 0) => Text("UI_SEA_OF_DEATH_TITLE"),
        _ => "",
    };
}
