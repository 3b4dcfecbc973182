namespace GaleHarbour;

/// <summary>What an alliance must have before it may raise one more building of a kind.</summary>
public sealed record GuildHouseNeeds(int Kind, NrGuildBuildingConditionlnfo? Row)
{
    static Guild Mine => GuildManager.Instance.GetGuild();

    public static GuildHouseNeeds OfNext(int kind) =>
        new(kind, TableGuildBuildingConditionInfo.Instance.Get(kind, Mine.GetBuildCountFromKind(kind) + 1));

    public int Members => Row?.CONDITION_POPULATION ?? 0;
    public long Power => Row?.CONDITION_POWER ?? 0;
    /// <summary>Another building, with its level; 0 for none.</summary>
    public (int Kind, int Level) House => Row?.sCONDITION_BUILD is [var first, ..] ? (first.GUILDBUILD_KIND, first.GUILDBUILD_LEVEL)
        : default;

    public bool HasHouse => House.Kind == 0
        || Mine.GetGuildBuildList().Exists(house => house.Kind == House.Kind && house.Level >= House.Level
            && Guild.CheckBuildStaus_ResourceCollect(house.Status));
    public bool AreMet => Mine.GetMemberCount() >= Members && Mine.GetBattlePower() >= Power && HasHouse;
}
