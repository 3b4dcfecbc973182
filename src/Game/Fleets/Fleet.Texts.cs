/*
 * Finds the title and the icon for a fleet from its Command and Move. Title and Icon each search
 * their own table of Case lines from the top and take the first that fits, so the order of the
 * lines is part of the rules. The title's text key is then looked up and filled with the number of
 * settlers and the city's name, which a text without placeholders ignores. Without a fitting line
 * the title is empty.
 */
namespace GaleHarbour;

// How menus and lists name what a fleet does.
public sealed partial record Fleet
{
    const string Gathering = "UI_NOTE_GATHER_RESULT", Fighting = "UI_WATCHTOWER_NOW_ATTACKING", Sailing = "UI_WORKSTATUS_NOW_SAILING",
        Returning = "UI_FIELD_MENU_FLEET_RETURN", Scouting = "UI_WORKSTATUS_NOW_SCOUTING";
    const string Home = "icon_ReturnToPort", Occupy = "icon_Occupy", War = "icon_DeclareWar", Scout = "icon_Scout";

    /// <summary>One line of a table: a command, or any, with the legs that it is about. The first that fits counts.</summary>
    readonly struct Case(eFIELD_COMMAND_TYPE[] commands, Enum[] legs, string what)
    {
        /// <summary>
        /// The legs come as Enum so that one line can mix members of several move families. They
        /// become bytes once, when the table is built, because Fleet.Move is a bare byte; a member
        /// above 255 would make that conversion throw.
        /// </summary>
        readonly byte[] _legs = [.. legs.Select(Convert.ToByte)];

        /// <summary>
        /// Null in the default Case that Array.Find returns when no line fits; both callers test
        /// for that.
        /// </summary>
        public string What => what;
        /// <summary>
        /// An empty command list fits any command.
        /// </summary>
        public bool Fits(Fleet fleet) => (commands.Length == 0 || commands.Contains(fleet.Command)) && _legs.Contains(fleet.Move);
    }

    /// <summary>
    /// The tables below hold references to these arrays, and static fields are set in the order of
    /// the text, so the arrays have to come first.
    /// </summary>
    static readonly eFIELD_COMMAND_TYPE[]
        Any = [],
        Joint = [eFIELD_COMMAND_TYPE.FIELD_COMMAND_NONE, eFIELD_COMMAND_TYPE.RALLY, eFIELD_COMMAND_TYPE.STORY_ISLE],
        Recon = [eFIELD_COMMAND_TYPE.RECONNAISSANCE],
        Trade = [eFIELD_COMMAND_TYPE.TRADE_CITY],
        Collect = [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT],
        GuildCollect = [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT],
        Challenge = [eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE];

    /// <summary>
    /// GOTO_RESOURCE_GUILDOBJECT stands in two lines: the Recon one must come before the Any one,
    /// or scouts would be shown as Sailing. The returning legs are read from the enum, so a new
    /// member above RETURN_BEGIN gets the title Returning without a change here.
    /// </summary>
    static readonly Case[] _titles =
    [
        new(Any, [OCCUPANCY_RESOURCE, OCCUPANCY_RESOURCE_FORCE, OCCUPANCY_RESOURCE_GUILD_OBJECT], Gathering),
        new(Any, [COMBAT_COMMON, COMBAT_RALLY_FLEETS], Fighting),
        new(Joint, [GOTO_RALLY_POINT, GOTO_FLEET_SUPPORT, GOTO_RALLY_ATTACK, GOTO_RALLY_SUPPORT], Sailing),
        new(Joint, [OCCUPANCY_FLEET_SUPPORT], "UI_WORKSTATUS_NOW_GUARDING"),
        new(Joint, [OCCUPANCY_RALLY_ATTACK_WAIT], "UI_WORKSTATUS_NOW_WAITING_RALLY"),
        new(Recon, [GOTO_RECONNAISSANCE_RESOURCE, GOTO_RECONNAISSANCE_USER, GOTO_RESOURCE_GUILDOBJECT], Scouting),
        new(Trade, [GOTO_TARADE_CITY_POPULATION_MOVE], "UI_TRADE_EMIGTANT_MOVE_FORMAT"),
        new(Challenge, [GOTO_BEGIN], Sailing),
        new(Challenge, [OCCUPANCY_WAIT_CHALLENGE], "UI_ABYSSAL_CAVE"),
        new(Any, [GOTO_WITHDRAW_TRADE_, .. Enum.GetValues<eFIELD_MOVE_RETURN>().Where(leg => leg > RETURN_BEGIN)], Returning),
        new(Any, [GOTO_ASSAULT_BLOCK], "UI_FIELD_MENU_ASSULT_BLOCK"),
        new(Any, [GOTO_TARADE_CITY_, GOTO_BATTLE, GOTO_RESOURCE, GOTO_BATTLE_TORPEDO, GOTO_RESOURCE_GUILDOBJECT], Sailing),
        new(Any, [GOTO_GUILD_DEPOT_SET, GOTO_GUILD_DEPOT_GET], "UI_FIELD_GUILD_DEPOT_MOVE"),
        new(Any, [OCCUPANCY_WAIT_TARADE_CITY], "UI_WORKSTATUS_NOW_WAITING_TRADE"),
        new(Any, [OCCUPANCY_TROOP_TARADE_CITY], "UI_WORKSTATUS_NOW_HOLDING"),
    ];

    /// <summary>
    /// OCCUPANCY_RALLY_ATTACK_WAIT gives Occupy for FIELD_COMMAND_NONE and War for the rest of
    /// Joint, which holds that command too; swapped, the Occupy line would never be reached.
    /// </summary>
    static readonly Case[] _icons =
    [
        new(GuildCollect, [GOTO_RESOURCE, GOTO_RESOURCE_GUILDOBJECT, OCCUPANCY_RESOURCE_GUILD_OBJECT], Occupy),
        new(GuildCollect, [RETURN_RESOURCE], Home),
        new(Collect, [GOTO_RESOURCE, GOTO_RESOURCE_GUILDOBJECT, OCCUPANCY_RESOURCE, OCCUPANCY_RESOURCE_FORCE], Occupy),
        new(Collect, [RETURN_RESOURCE], Home),
        new(Joint, [GOTO_FLEET_SUPPORT, OCCUPANCY_FLEET_SUPPORT], "icon_SupportShip"),
        new(Joint, [GOTO_RALLY_POINT, GOTO_RALLY_ATTACK, GOTO_RALLY_SUPPORT], War),
        new([eFIELD_COMMAND_TYPE.FIELD_COMMAND_NONE], [OCCUPANCY_RALLY_ATTACK_WAIT], Occupy),
        new(Joint, [OCCUPANCY_RALLY_ATTACK_WAIT], War),
        new(Recon, [GOTO_RECONNAISSANCE_RESOURCE, GOTO_RECONNAISSANCE_USER, GOTO_RESOURCE_GUILDOBJECT], Scout),
        new(Recon, [RETURN_RECONNAISSANCE], Home),
        new(Challenge, [GOTO_BEGIN], "icon_to_field"),
        new(Challenge, [RETURN_COMMON], Home),
        new(Challenge, [OCCUPANCY_WAIT_CHALLENGE], "skull"),
        new(Any, [COMBAT_COMMON, COMBAT_RALLY_FLEETS], "icon_Attcak"),
        new(Any, [GOTO_ASSAULT_BLOCK, GOTO_BATTLE], "icon_to_field"),
        new(Any, [GOTO_BATTLE_TORPEDO], "icon_Torpedo"),
        new(Any, [GOTO_WITHDRAW_TRADE_], Home),
        new(Any, [GOTO_TARADE_CITY_, OCCUPANCY_WAIT_TARADE_CITY], "icon_TradeSell"),
        new(Any, [GOTO_GUILD_DEPOT_SET, GOTO_GUILD_DEPOT_GET], "icon_Occupy2"),
        new(Any, [OCCUPANCY_TROOP_TARADE_CITY], War),
    ];

    /// <summary>What it is doing, in the player's language.</summary>
    public string Title => Array.Find(_titles, line => line.Fits(this)).What is { } key
        ? string.Format(Text(key), Settlers, Traders.CityName(City)) : "";
    /// <summary>
    /// Legs without a line count on this fallback: a BATTLE_USER fleet on RETURN_COMMON fits
    /// nothing above and so gets Home.
    /// </summary>
    public string Icon => Array.Find(_icons, line => line.Fits(this)).What ?? Home;
}
