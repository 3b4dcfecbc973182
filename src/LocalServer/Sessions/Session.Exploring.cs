namespace GaleHarbour.Server;

/// <summary>The lookout in the watchtower finds monsters and merchants by their level: a few times a day for nothing, then for gold.</summary>
public sealed partial class Session
{
    const int FreeSearches = 3, Day = 24 * 3600;

    int Searches => Me.SearchedOn == LocalServer.Now / Day ? Me.Searches : 0;

    long SearchPrice => LookoutPrice.Of(Searches, FreeSearches);

    void SendSearches() => Send(b => b.GS_WATCHTOWER_EXTRA_SET_NFY(0, Searches, FreeSearches));

    void GS_WATCHTOWER_SEARCH_GET_REQ(Fb.GS_WATCHTOWER_SEARCH_GET_REQ request) => Send(b =>
        b.GS_WATCHTOWER_SEARCH_GET_ACK(Judge(R_OK), Searches, FreeSearches, NotoriousRankInfos: TableMonsterInfo.Instance.GetAll().Values
            .Where(monster => TableMonsterInfo.IsPirate(monster.MonsterKind)).DistinctBy(pirate => pirate.MonsterLevel)
            .Select(pirate => b.NOTORIOUS_RANK_INFO(pirate.MonsterLevel, pirate.MonsterName)), ByHeadup: request.ByHeadup));

    void GS_WATCHTOWER_SEARCH_SET_REQ(Fb.GS_WATCHTOWER_SEARCH_SET_REQ request)
    {
        var (type, level) = (request.ObjectType, request.Level);
        var isFar = level > Watchtower + TableConstData.Instance.CONST_WATCHTOWER_SEARCH_LIMIT_LEVEL;
        var found = isFar ? null : Find(type, [.. request.Kind], level);
        var result = Judge(found == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0 && SearchPrice > 0) result = Pay(new(Gold: SearchPrice));
        if (result == 0)
        {
            (Me.Searches, Me.SearchedOn) = (Searches + 1, LocalServer.Now / Day);
            Count(eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH, 0, 1);
            if (found!.What == Occupancy.Monster)
                Count(TableMonsterInfo.IsMerchant(found.Kind) ? eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_MERCHANT
                    : found.IsPatrol ? eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_ADMC
                    : found.IsPirate ? eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_NOTORIOUS
                    : eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_MONSTER, 0, 1);
        }
        Send(b => b.GS_WATCHTOWER_SEARCH_SET_ACK(result, Me.Gold, (short)Searches, ObjectType: type, CellX: (short)(found?.X ?? 0),
            CellY: (short)(found?.Y ?? 0)));
    }
}
