namespace GaleHarbour;

/// <summary>The ranking of the battle between servers, in either of its forms.</summary>
public static class SeasRanking
{
    const int Kind = 0;

    static bool BySeaOfDeath => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH);

    public static bool IsOpen => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_BATTLE_ROYAL);

    /// <summary>What the battle is called by the rules that hold.</summary>
    public static string Title => BySeaOfDeath ? "UI_SEA_OF_DEATH_TITLE" : "UI_COMBINE_SERVER_BATTLE_TITLE";

    public static Ranking Now => RankManager.Instance.Get(BySeaOfDeath ? eRANK_TYPE.SEAOFDEATH_RANK : eRANK_TYPE.BATTLEROYAL_RANK, Kind);

    /// <summary>To which of the battle's servers the player sails, or has sailed; the plain one has only the first.</summary>
    public static int MyGrade => PublicMethod.GetSeaOfDeathServerGrade(User.Instance.m_ServerID) is > 0 and var here ? here
        : BySeaOfDeath ? Math.Max(1, User.Instance.m_SeaOfDeathGrade) : 1;

    public static RankSet Set => new(Kind, RankSet.Category.Lords, "UI_COMBINE_SERVER_BATTLE_RANKING_TITLE",
        "UI_BATTLEFIELD_POINT_TITLE", "trophy")
        { Source = Now, Opens = () => Request(BATTLE_ROYAL_UI.INTEGRATED_SERVER_RANK_DLG) };

    /// <summary>
    /// Who is ranked on one of the battle's servers; places count on each for itself. Before a name stands the sea it comes from, and
    /// only who sails among them can look them up.
    /// </summary>
    public static List<RankerPlace> PlacesOn(int? server)
    {
        var set = Set with { IsElsewhere = server != User.Instance.m_ServerID };
        return [.. set.Ranking.Rankers.Where(ranker => ranker.ServerID == server).Select((ranker, i) =>
            new RankerPlace(set, i + 1, ranker with { GuildNickName = $"#{ranker.UserServerID}" }))];
    }

    /// <summary>The first page of the battle, by the rules that hold.</summary>
    public static void Visit()
    {
        if (BySeaOfDeath) SeaOfDeathMainDlg.Visit();
        else Request(BATTLE_ROYAL_UI.INTEGRATED_SERVER_INFO_DLG);
    }

    /// <summary>Asks for it anew; the answer opens a page.</summary>
    public static void Request(BATTLE_ROYAL_UI page, Action? goOn = null)
    {
        if (!IsOpen) return;
        if (BySeaOfDeath) Ask(b => b.GS_SEAOFDEATH_RANKINFO_GET_REQ(Kind, (byte)page), _ => goOn?.Invoke());
        else Ask(b => b.GS_BATTLEROYAL_RANKINFO_GET_REQ(Kind, (byte)page), _ => goOn?.Invoke());
    }

    public static void Open(BATTLE_ROYAL_UI page)
    {
        if (page == BATTLE_ROYAL_UI.INTEGRATED_SERVER_INFO_DLG) UIFormManager.Instance.OpenUIForm<IntegratedServerInfoDlg>();
        else if (page == BATTLE_ROYAL_UI.INTEGRATED_SERVER_RANK_DLG)
            IntegratedServerRankDlg.OpenOf(MyGrade);
    }
}
