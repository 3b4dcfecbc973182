/*
 * Keeps the counters and times of two games in one long-lived object that is refilled in place.
 * One Set takes over another object's state, the other reads a received table, and Init clears
 * what starts afresh with a new day. The prize array is the only reference among the fields, so it
 * is the one thing that two objects can share.
 */
namespace PROTOCOL.COMMON;

/// <summary>State of the dice and dart games.</summary>
public sealed class GAMBLE_DATA
{
    public long DiceLastPlayTime, DiceLastFreeGetTime;
    public short DiceFreeCount, DicePlayCount;
    public short DiceGoldPlayCount_Bread, DiceGoldPlayCount_Wood, DiceGoldPlayCount_Iron, DiceGoldPlayCount_Silver;
    public long DartLastPlayTime, DartLastFreeGetTime;
    public short DartFreeCount, DartPlayCount, DartGoldPlayCount;
    /// <summary>
    /// Has eight slots, and the length limits how many prizes the table's Set takes over.
    /// </summary>
    public int[] DartAllot_ItemKind = new int[8];

    /// <summary>Shares the other's list of dart prizes.</summary>
    public void Set(GAMBLE_DATA other)
    {
        DiceLastPlayTime = other.DiceLastPlayTime;
        DiceLastFreeGetTime = other.DiceLastFreeGetTime;
        DiceFreeCount = other.DiceFreeCount;
        DicePlayCount = other.DicePlayCount;
        DiceGoldPlayCount_Bread = other.DiceGoldPlayCount_Bread;
        DiceGoldPlayCount_Wood = other.DiceGoldPlayCount_Wood;
        DiceGoldPlayCount_Iron = other.DiceGoldPlayCount_Iron;
        DiceGoldPlayCount_Silver = other.DiceGoldPlayCount_Silver;
        DartLastPlayTime = other.DartLastPlayTime;
        DartLastFreeGetTime = other.DartLastFreeGetTime;
        DartFreeCount = other.DartFreeCount;
        DartPlayCount = other.DartPlayCount;
        DartGoldPlayCount = other.DartGoldPlayCount;
        // Only the reference is copied: when either object later reads a table, the new prizes
        // show in both.
        DartAllot_ItemKind = other.DartAllot_ItemKind;
    }

    public void Set(Fb.GAMBLE_DATA table)
    {
        DiceLastPlayTime = table.DiceLastPlayTime;
        DiceLastFreeGetTime = table.DiceFreeGetTime;
        DiceFreeCount = table.DiceFreeCount;
        DicePlayCount = table.DicePlayCount;
        DiceGoldPlayCount_Bread = table.DiceGoldPlayCountBread;
        DiceGoldPlayCount_Wood = table.DiceGoldPlayCountWood;
        DiceGoldPlayCount_Iron = table.DiceGoldPlayCountIron;
        DiceGoldPlayCount_Silver = table.DiceGoldPlayCountSilver;
        DartLastPlayTime = table.DartLastPlayTime;
        DartLastFreeGetTime = table.DartFreeGetTime;
        DartFreeCount = table.DartFreeCount;
        DartPlayCount = table.DartPlayCount;
        DartGoldPlayCount = table.DartGoldPlayCount;
        // The shorter side decides. With 5 received prizes, slots 5 to 7 keep their former values;
        // with 10, the last two are dropped; with none, the array stays as it was.
        var count = Math.Min(table.DartAllotItemKind.Count, DartAllot_ItemKind.Length);
        for (var i = 0; i < count; i++) DartAllot_ItemKind[i] = table.DartAllotItemKind[i];
    }

    /// <summary>A new day: the play counts that the server goes on counting stay.</summary>
    public void Init()
    {
        DiceLastPlayTime = DiceLastFreeGetTime = DartLastPlayTime = DartLastFreeGetTime = 0;
        // DicePlayCount and DartGoldPlayCount are left out on purpose here, and the prize array is
        // not touched either.
        DiceFreeCount = DartFreeCount = DartPlayCount = 0;
        DiceGoldPlayCount_Bread = DiceGoldPlayCount_Wood = DiceGoldPlayCount_Iron = DiceGoldPlayCount_Silver = 0;
    }
}
