namespace GaleHarbour;

/// <summary>What a building of an alliance is good for.</summary>
public sealed class GridItem_GuildBuildHelp : Row<NrGuildBuildinglnfo>
{
    public enum Components { Sprite_House, Label_Name, Label_About }

    protected override void Show(NrGuildBuildinglnfo house)
    {
        SetSprite(Components.Sprite_House, house.ICONNAME);
        SetText(Components.Label_Name, Text(house.NAME));
        var (guns, reach) = (house.sVALUE1[0], AllianceWaters.ReachOf(house.KIND));
        SetText(Components.Label_About, string.Format(Text($"UI_GUILD_HOUSE_HELP_{house.KIND}"),
            house.KIND is KIND_BUILD_GUILD_DEPOT ? PublicUIMethod.GetUnitizedString(guns.PARAM1)
                : house.KIND is KIND_BUILD_GUILD_CANNON_TOWER ? GunTower.Reach : reach));
    }
}
