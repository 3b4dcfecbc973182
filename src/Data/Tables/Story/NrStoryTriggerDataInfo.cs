/*
 * Turns one row of the story's script into typed parts of a step. SetData first takes the
 * composite cells as text, then passes each to List, which splits it into entries, checks their
 * number of parts and has a delegate build the object. Ship commands go through ToFleet, whose
 * layout depends on the command type. Entries of the wrong length are reported and dropped, while
 * a part that should be a number and is not makes parsing throw.
 */
namespace GaleHarbour;

/// <summary>A step of an episode: what appears, what happens, what is said, and what ends it.</summary>
public sealed class NrStoryTriggerDataInfo : ISetRow
{
    public int Kind, Step;
    /// <summary>Where the player's isle lies; -1 when the step does not say.</summary>
    public short HomeX = -1, HomeY = -1;
    public StorySpawn[] StorySpawn = [];
    public StoryCommand? StoryCommand, StoryAction;
    public StoryCommand2? StoryCommand2;
    public StoryGFX? StoryGFX;
    public StorySFX? StorySFX;
    public StoryMenu[] StoryMenu = [];
    public StoryClear? StoryClear;
    public StoryDialog[] InitDialog = [];
    [TextKey] public string InitNotice = "";
    /// <summary>How many different notices the episode has shown up to this step.</summary>
    public int noticeCount;

    public void SetData(Row row)
    {
        // Both Skip calls keep the later cells aligned with their columns.
        row.Cells().To(ref Kind).To(ref Step).Skip().Text(out var spawns).Text(out var command).Text(out var fleet).Text(out var action)
            .Text(out var gfx).Text(out var sfx).Text(out var menus).Text(out var clear).Skip().Text(out var dialog).To(ref InitNotice)
            .Pair(ref HomeX, ref HomeY);

        // The seventh part is optional and counts as 0 when it is absent.
        StorySpawn = List(spawns, "INIT_SPANW", 6, 7,
            t => new StorySpawn(long.Parse(t[0]), Int(t[1]), Int(t[2]), Int(t[3]), Int(t[4]), Int(t[5]), t.Length > 6 ? Int(t[6]) : 0));
        // Five parts are accepted here, but ToCommand reads the first four. All entries are
        // parsed, though the step keeps just the first.
        StoryCommand = List(command, "INIT_COMMAND", 4, 5, ToCommand).FirstOrDefault();
        // ToFleet returns null for a command it refuses; OfType drops those, so the first usable
        // one is taken.
        StoryCommand2 = List(fleet, "INIT_COMMAND", 1, int.MaxValue, ToFleet).OfType<StoryCommand2>().FirstOrDefault();
        StoryAction = List(action, "ACTION", 4, 4, ToCommand).FirstOrDefault();
        StoryGFX = List(gfx, "GFX", 6, 6, t => new StoryGFX(Int(t[0]), t[1], Int(t[2]), Int(t[3]), Int(t[4]), Int(t[5]))).FirstOrDefault();
        StorySFX = List(sfx, "SFX", 3, 3, t => new StorySFX(t[0], Int(t[1]), Int(t[2]))).FirstOrDefault();
        StoryMenu = List(menus, "MENU", 2, 2, t => new StoryMenu(Int(t[0]), Int(t[1])));
        StoryClear = List(clear, "CLEAR", 3, 3, t => new StoryClear(Int(t[0]), Int(t[1]), Int(t[2]))).FirstOrDefault();
        // A lone "_" stands for an empty text, because an empty part would vanish in the split and
        // shift the parts after it.
        InitDialog = List(dialog, "INIT_DIALOG", 8, 8,
            t => new StoryDialog(Int(t[0]), t[1], Int(t[2]), t[3] == "_" ? "" : t[3], Int(t[4]), Int(t[5]), t[6], Int(t[7])));
    }

    static int Int(string token) => int.Parse(token);

    /// <summary>Entries as in (a:b:c);(d:e:f); one with too few or too many parts is reported and left out.</summary>
    static T[] List<T>(string cell, string what, int least, int most, Func<string[], T> make)
    {
        List<T> list = [];
        foreach (var entry in cell.Split(TableConst.SEMICOLON, StringSplitOptions.RemoveEmptyEntries))
        {
            // Empty parts are removed before counting, so (1::3) has two parts, not three.
            var tokens = entry.Split([.. TableConst.ARRAY_LRC], StringSplitOptions.RemoveEmptyEntries);
            if (tokens.Length >= least && tokens.Length <= most) list.Add(make(tokens));
            else NDebug.LogError("NrStoryTriggerDataInfo " + what + " {0}!", tokens.Length);
        }
        return [.. list];
    }

    static StoryCommand ToCommand(string[] tokens) => new(Int(tokens[0]), Int(tokens[1]), Int(tokens[2]), Int(tokens[3]));

    /// <summary>The type, for some a battle type, then the number of ships and each ship: with its troops, or its kind alone.</summary>
    static StoryCommand2? ToFleet(string[] tokens)
    {
        var type = (COMMAND_TYPE)Int(tokens[0]);
        // Here at is the index of the ship count and size the number of parts per ship; (0, 0)
        // marks a type without ships.
        var (at, size) = type switch
        {
            COMMAND_TYPE.SHIP_ATTAK_WAIT or COMMAND_TYPE.ASSEMBLE_START => (2, 3),
            COMMAND_TYPE.SHIP_RETURN_IN_TIME or COMMAND_TYPE.SHIP_MOVE_ID => (2, 1),
            COMMAND_TYPE.ASSEMBLE_SUPPORT_ID or COMMAND_TYPE.DEFENSE_HELP => (1, 3),
            _ => (0, 0),
        };
        // A missing ship count becomes int.MaxValue, so that the next check refuses the command.
        var count = size == 0 ? 0 : at < tokens.Length ? Int(tokens[at]) : int.MaxValue;
        // For a type with at 1 and size 3, eight tokens hold (8 - 1 - 1) / 3 = 2 ships, so a count
        // of 3 is refused. Testing size first avoids a division by zero, and passing this check
        // keeps the indexes below within the tokens.
        if (count < 0 || size > 0 && count > (tokens.Length - at - 1) / size)
        {
            NDebug.LogError("NrStoryTriggerDataInfo INIT_COMMAND has fewer ships than it says: {0}!", string.Join(':', tokens));
            return null;
        }
        List<StoryShip> ships = [];
        for (var i = 0; i < count; i++)
        {
            // The ships begin right after the count: with at 2 and size 3, the second ship (i = 1)
            // starts at 2 + 1 + 3 = 6.
            var ship = at + 1 + i * size;
            ships.Add(size == 1 ? new(Int(tokens[ship]), 0, 0) : new(Int(tokens[ship]), Int(tokens[ship + 1]), Int(tokens[ship + 2])));
        }
        // Token 1 is the battle type when the count stands at index 2; otherwise 0 is passed,
        // since token 1 is then the count or is not used.
        return new((int)type, at == 2 ? Int(tokens[1]) : 0, ships);
    }
}
