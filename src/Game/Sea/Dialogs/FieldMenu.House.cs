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
        if (there.level == 0)
            yield return new("UI_GUILD_BUILD_SUPPORT", "icon_GuildSupport", () => GuildBuildSupportDlg2.OpenFor(house)) { Urgent = true };
        if (there is { ndtKind: GameDefine.KIND_BUILD_GUILD_DEPOT, level: > 0 })
        {
            yield return new("UI_FIELD_MENU_GUILD_RETRIEVE_RESOURCE", "icon_Withdraw", () => GuildWithdrawDlg.OpenAt(there.x, there.y));
            yield return new("UI_FIELD_MENU_GUILD_STORE_RESOURCE", "icon_SaveResource", () => GuildStorageDlg.OpenAt(there.x, there.y));
        }
        yield return new("UI_GUILD_BUILDING", "icon_Info", () => Open<GuildBuildingListDlg2>());
    }
}
