/*
 * Turns a fleet's raw command and move bytes into a title and an icon name, and works out where
 * the fleet is, where it is bound and how long it still needs. Title and icon come from two tables
 * of Case lines, searched from the top; with no fit the title is empty and the icon is Home. Place
 * and remaining time are computed from the cells and ServerClock at each call and kept nowhere, so
 * a view has to ask again to follow a moving fleet.
 */
namespace GaleHarbour;

// How menus and lists name what a fleet does.
public sealed partial class FieldWorkInfo
{
    const string Gathers = "UI_NOTE_GATHER_RESULT", Fights = "UI_WATCHTOWER_NOW_ATTACKING", Sails = "UI_WORKSTATUS_NOW_SAILING", Returns = "UI_FIELD_MENU_FLEET_RETURN", Scouts = "UI_WORKSTATUS_NOW_SCOUTING";
    const string Home = "icon_ReturnToPort", Occupy = "icon_Occupy", War = "icon_DeclareWar", Scout = "icon_Scout";

    /// <summary>One line of a table: a command, or any, with the moves that it is about. The first that fits counts.</summary>
    readonly record struct Case(eFIELD_COMMAND_TYPE[] Commands, byte[] Moves, string Is)
    {
        /// <summary>
        /// An empty command list fits any command, while an empty move list would fit nothing.
        /// </summary>
        public bool Fits(byte command, byte move) => (Commands.Length == 0 || Commands.Contains((eFIELD_COMMAND_TYPE)command)) && Moves.Contains(move);
    }

    /// <summary>
    /// These lists have to stay above the tables: static fields are set in the order of the text,
    /// so a table placed higher would take in null.
    /// </summary>
    static readonly eFIELD_COMMAND_TYPE[] Any = [], Joint = [eFIELD_COMMAND_TYPE.FIELD_COMMAND_NONE, eFIELD_COMMAND_TYPE.RALLY, eFIELD_COMMAND_TYPE.STORY_ISLE],
        Scouting = [eFIELD_COMMAND_TYPE.RECONNAISSANCE], Trading = [eFIELD_COMMAND_TYPE.TRADE_CITY], Gathering = [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT],
        GuildGathering = [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT], Challenge = [eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE];

    /// <summary>
    /// Narrow lines stand above the Any lines that share a move. Move 23 is Scouts under
    /// RECONNAISSANCE, but Sails under other commands. Range(26, 25) yields 26 to 50, as its second
    /// number is a count.
    /// </summary>
    static readonly Case[] _titles =
    [
        new(Any, [80, 81, 87], Gathers), new(Any, [.. Enumerable.Range(26, 25).Select(move => (byte)move)], Fights),
        new(Joint, [3, 4, 5, 21, 82], Sails), new(Joint, [76], "UI_WORKSTATUS_NOW_WAITING_RALLY"), new(Scouting, [2, 16, 23], Scouts),
        new(Trading, [15], "UI_TRADE_EMIGTANT_MOVE_FORMAT"), new(Challenge, [1], Sails), new(Challenge, [88], "UI_ABYSSAL_CAVE"),
        new(Any, [7, 51, 52, 53, 54, 55, 56, 57, 58, 59], Returns), new(Any, [6], "UI_FIELD_MENU_ASSULT_BLOCK"), new(Any, [8, 9, 10, 22, 23], Sails), new(Any, [17, 18], "UI_FIELD_GUILD_DEPOT_MOVE"),
        new(Any, [78], "UI_WORKSTATUS_NOW_WAITING_TRADE"), new(Any, [79], "UI_WATCHTOWER_REINFORCEMENT_ARRIVED"),
    ];

    /// <summary>
    /// Joint includes FIELD_COMMAND_NONE, so for move 76 the line for that command alone must come
    /// first: it gets Occupy, while RALLY and STORY_ISLE get War.
    /// </summary>
    static readonly Case[] _icons =
    [
        new(GuildGathering, [10, 23, 87], Occupy), new(GuildGathering, [55], Home), new(Gathering, [10, 23, 80, 81], Occupy), new(Gathering, [55], Home),
        new(Joint, [4, 82], "icon_SupportShip"), new(Joint, [3, 5, 21], War), new([eFIELD_COMMAND_TYPE.FIELD_COMMAND_NONE], [76], Occupy), new(Joint, [76], War),
        new(Scouting, [2, 16, 23], Scout), new(Scouting, [51], Home), new(Challenge, [1], "icon_to_field"), new(Challenge, [52], Home), new(Challenge, [88], Occupy),
        new(Any, [26, 27], "icon_Attcak"), new(Any, [6, 9], "icon_to_field"), new(Any, [7], Home), new(Any, [8, 78], "icon_TradeSell"), new(Any, [17, 18], "icon_Occupy2"), new(Any, [79], Occupy),
    ];

    public string GetStateTitleString()
    {
        // Case is a struct, so Find returns a default one when nothing fits, and its Is is null.
        var key = Array.Find(_titles, line => line.Fits(commandType, moveType)).Is;
        return key == null ? "" : string.Format(Text(key), value[2]);
    }

    public static string GetSpriteIconName(byte commandType, byte moveType) => Array.Find(_icons, line => line.Fits(commandType, moveType)).Is ?? Home;

    bool HeadsHome => moveType is >= 51 and <= 59;

    /// <summary>Where it goes: home to its start, or to its target.</summary>
    public Vector3 GetTargetPosition() => HeadsHome ? new(start_cell_X, 0, start_cell_Y) : new(end_cell_X, 0, end_cell_Y);

    /// <summary>Where it is now, on the straight way.</summary>
    public Vector3 GetPlace()
    {
        var (port, target) = (new Vector3(start_cell_X, 0, start_cell_Y), new Vector3(end_cell_X, 0, end_cell_Y));
        var isOut = moveType < (byte)eFIELD_MOVE_BASE.Combat;
        if (!isOut && !HeadsHome) return target;
        // A leg from 100 to 200 with 25 left gives 0.75: outbound that is three quarters of the
        // way to the target, homebound a quarter of the way out from port. Max keeps a leg without
        // length from dividing by zero.
        var passed = 1 - Math.Clamp((float)ServerClock.Left(compleateTime) / Math.Max(1, compleateTime - startTime), 0, 1);
        return Vector3.Lerp(port, target, isOut ? passed : 1 - passed);
    }

    public string GetTargetPositionString() => GetTargetPosition() is var at ? $"{at.X},{at.Z}" : "";

    public string GetRemainCompleteTimeString() => ServerClock.Left(compleateTime) is > 0 and var left ? PublicMethod.TimeToString(left) : "";

    /// <summary>The first of its ships, 0 for none.</summary>
    public long GetAutoShipID() => Array.Find(shipID, id => id > 0);
    /// <summary>One of its ships hunts by itself.</summary>
    public bool IsAutoBattleShipGroup() => shipID.Any(id => id > 0 && User.Instance.GetShipFromShipID(id) is { m_AutoBattle: true });
}
