namespace GaleHarbour;

// Over what an alliance has built at sea.
static partial class FieldMenu
{
    static IEnumerable<MenuButton?> House(FieldObject target)
    {
        var there = target.foBuild;
        if (there.uid != User.Instance.GUILDID || GuildManager.Instance.GetLocationBuildInfoFromCell(there.x, there.y) is not { } house)
        {
            yield return new("UI_COMMON_EXPLANATION", "icon_Info", () => GuildInfoDlg.OpenCard(there.uid));
            yield break;
        }
        if (there.level == 0) yield return new("UI_GUILD_BUILD_SUPPORT", "icon_GuildSupport", () => GuildBuildSupportDlg2.OpenFor(house)) { Urgent = true };
        yield return new("UI_GUILD_BUILDING", "icon_Info", () => Open<GuildBuildingListDlg2>());
    }
}
