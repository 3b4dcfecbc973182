namespace GaleHarbour;

// Over what an alliance has built at sea.
static partial class FieldMenu
{
    static IEnumerable<MenuButton?> House(FieldObject target)
    {
        var there = target.foBuild;
        var house = there.uid == User.Instance.GUILDID ? GuildManager.Instance.GetLocationBuildInfoFromCell(there.x, there.y) : null;
        if (house != null && there.level == 0)
            yield return new("UI_GUILD_BUILD_SUPPORT", "icon_GuildSupport", () => GuildBuildSupportDlg2.OpenFor(house)) { Urgent = true };
        if (house != null && new GuildHouseLine(there.ndtKind, house).IsDamaged)
            yield return new("UI_GUILD_TERRITORY_REPAIR", "hammer", () => GuildHouseLine.Mend(house)) { Urgent = true };
        if (house != null && there is { ndtKind: KIND_BUILD_GUILD_DEPOT, level: > 0 })
        {
            yield return new("UI_FIELD_MENU_GUILD_RETRIEVE_RESOURCE", "icon_Withdraw", () => GuildWithdrawDlg.OpenAt(there.x, there.y));
            yield return new("UI_FIELD_MENU_GUILD_STORE_RESOURCE", "icon_SaveResource", () => GuildStorageDlg.OpenAt(there.x, there.y));
        }
        if (house != null && there is { ndtKind: KIND_BUILD_GUILD_CANNON_TOWER, level: > 0 } && ServerClock.Left(house.Turned) < 1)
            yield return new("UI_FIELD_GUILD_CANNON_CHANGE_ANGLE", "icon_CanonTower", () => GuildBuildingListDlg2.TurnGuns(there.x,
                there.y));
        if (house != null && there.level > 0 && AllianceWaters.Gathers(there.ndtKind))
        {
            yield return new("UI_BUILDING_MENU_COMMON_GUILD_COLLECT_BUTTON", "sack", () => GuildGatherDlg.OpenAt(there.x, there.y));
            yield return new("UI_FIELD_MENU_GUILD_BUFF", "star", () => Open<GuildFortBuffDlg>());
        }
        if (house == null)
            foreach (var button in AgainstHouse(there)) yield return button;
        if (there.level > 0)
            yield return there.ndtKind switch
            {
                KIND_BUILD_GUILD_DEPOT => new("UI_COMMON_DETAIL_INFO", "icon_Info", () => GuildStorageDetailDlg.OpenAt(there.x, there.y)),
                KIND_BUILD_GUILD_CANNON_TOWER => new("UI_COMMON_DETAIL_INFO", "icon_Info", () => GuildCannonDlg.OpenAt(there.x, there.y)),
                KIND_BUILD_GUILD_FENCE => new("UI_COMMON_DETAIL_INFO", "icon_Info", () => GuildWallDlg.OpenAt(there.x, there.y)),
                KIND_BUILD_GUILD_FORTRESS or KIND_BUILD_GUILD_BUOY =>
                    new("UI_COMMON_DETAIL_INFO", "icon_Info", () => GuildFortDlg.OpenAt(there.x, there.y)),
                _ => null,
            };
        yield return house != null ? new("UI_GUILD_BUILDING", "icon_BaseInfo", () => Open<GuildBuildingListDlg2>())
            : new("UI_GUILD", "people", () => GuildInfoDlg.OpenCard(there.uid));
    }
    /// <summary>Gun towers and cellars are left alone, and all that the Empire has built.</summary>
    static IEnumerable<MenuButton?> AgainstHouse(FieldObjBuilder there)
    {
        if (there.level == 0 || PublicMethod.IsEmpireNPC(there.uid)
            || there.ndtKind is not (KIND_BUILD_GUILD_FORTRESS or KIND_BUILD_GUILD_BUOY or KIND_BUILD_GUILD_FENCE)) yield break;
        yield return new("UI_FIELD_MENU_ATTACK", "icon_Attcak", () =>
        {
            if (HasFleet()) GivingUpTruce(there.fieldType == FieldType.PVP, () => ChooseFleet(ePRESET_ADVICE_TYPE.ATTACK_USER));
        });
        if (there.ndtKind == KIND_BUILD_GUILD_FENCE) yield break;
        if (User.Instance.HasGuild())
            yield return RallyAgainst(there.x, there.y, () => CallRally(there, () => Open<AssembleTimeDlg>()));
        yield return new("UI_FIELD_MENU_SCOUT", "icon_Scout", FieldScoutDlg.OpenRequest);
    }
}
