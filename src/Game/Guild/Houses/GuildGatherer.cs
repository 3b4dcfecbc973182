namespace GaleHarbour;

/// <summary>A fleet of a member that gathers at a building of the alliance.</summary>
/// <param name="Most">What it brings home when it stays to the end, in points.</param>
public sealed record GuildGatherer(long Fleet, RallyInfo.Member Lord, long Start, long End, long Most)
{
    /// <summary>Those who are no members any more are left out.</summary>
    public static List<GuildGatherer> Of(Fb.GS_GUILD_BUILD_FORTRESS_INFO_ACK house)
    {
        List<GuildGatherer> all = [];
        foreach (var work in house.CollectWorkInfos)
        {
            if (GuildManager.Instance.GetMemberInfoFromPersonID(work.UID) is not { } member) continue;
            var ships = new Dictionary<long, Ship>();
            foreach (var load in house.ShipFreight)
            {
                if (load.ShipGroupID != work.ShipGroupIDX || load.ShipID == 0) continue;
                if (!ships.TryGetValue(load.ShipID, out var ship))
                    ships.Add(load.ShipID, ship = new(load.ShipID, load.ShipKind, load.ShipLevel, 0, 0, load.ShipGroupID, "", 0,
                        load.MateKind,
                        load.ShipMateBorderType));
                ship.SetShipFreightInfo(0, load.UnitKind, load.UnitCount, load.UnitCount);
            }
            var name = PublicUIMethod.MergeGuildAndLrodName(house.GuildNickName, Markup.Escape(member.m_strCharName));
            all.Add(new(work.ShipGroupIDX, new(work.UID, name, member.m_iLevel, member.m_iFaceCharKind,
                GuildManager.Instance.GetPatronLevel(work.UID), 0, false, [.. ships.Values]),
                work.StartTime, work.CompleteTime, work.Value.FirstOrDefault()));
        }
        return all;
    }

    /// <summary>Somebody has begun to gather, or has left.</summary>
    public static bool HaveChanged(Dictionary<eGameEvent, long> changes) =>
        (changes.GetValueOrDefault(eGameEvent.GuildInfoUpdated) & (long)eGameEvent.GuildInfo_BuildingResource) != 0;

    public bool IsMine => Lord.UserID == User.Instance.UID;
    public float Done => 1 - Math.Max(0, ServerClock.Left(End)) / (float)Math.Max(1, End - Start);
    public long Gathered => Math.Min(Most, (long)Math.Ceiling(Done * (double)Most));
    public long PerMinute => End - Start < 1 ? 0 : (long)(Most / (float)(End - Start) * 60);
}
