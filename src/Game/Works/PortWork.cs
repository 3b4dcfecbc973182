namespace GaleHarbour;

/// <summary>
/// How the client shows a kind of work: its words in lists, its sounds, and what the port does when it begins and ends.
/// What the server must know as well stands in its <see cref="OrderKind"/>.
/// </summary>
/// <param name="Icon">In the list of works; none for those that nobody waits for.</param>
/// <param name="Words">The key of its line there.</param>
/// <param name="Name">What is being made.</param>
public sealed partial record PortWork(string Icon = "", string Words = "", Func<WORK_INFO, string>? Name = null)
{
    /// <summary>The level that it leads to, which stands before the name.</summary>
    public Func<WORK_INFO, long>? Level { get; init; }
    /// <summary>The key of what the guild is told that could help; none where it cannot.</summary>
    public string Guild { get; init; } = "";
    /// <summary>The building offers to ask the guild for help while it runs.</summary>
    public bool AsksGuild { get; init; }

    /// <summary>Heard when it is done, and when the player takes the result; troops have a voice by their tier.</summary>
    public Action? DoneSound { get; init; }
    public Action<int>? TakenSound { get; init; }
    /// <summary>Hands out a result that has waited at its building.</summary>
    public Action<WORK_REWARD_STANDBY>? Taken { get; init; }
    /// <summary>The button that fetches it: the key of its words, and its icon, which may be that of what waits.</summary>
    public string FetchText { get; init; } = "";
    public string FetchIcon { get; init; } = "";

    /// <summary>What the port shows when it has begun, and when it has ended; without a word the building or ship is shown anew.</summary>
    public Action<Fb.GS_COMMAND_ACK, WORK_INFO>? Begun { get; init; }
    public Action<Fb.GS_WORK_COMPLETE_NFY, WORK_INFO>? Ended { get; init; }
    /// <summary>Told to head-ups that listen only to their own building.</summary>
    public eGameEvent Flag { get; init; }

    /// <summary>A ship is worked on, not a building.</summary>
    public bool OnShip { get; init; }
    /// <summary>The list shows what is being made.</summary>
    public bool ShowsItem { get; init; }
    /// <summary>Nothing is being made: it lies over the port for a while, and no building shows a bar for it.</summary>
    public bool LiesOverPort { get; init; }
    /// <summary>The port remembers it while it runs.</summary>
    public bool IsKept { get; init; } = true;

    /// <summary>
    /// Why the server refuses the order, by its number: the key of what the player is told. The numbers of
    /// things that were missing say no more than that.
    /// </summary>
    public Dictionary<int, string> Refusals { get; init; } = [];
    public int[] Missing { get; init; } = [];

    public static PortWork? Of(eCOMMAND_TYPE type) => _all.GetValueOrDefault(type);
    public static PortWork? Of(WORK_INFO work) => Of((eCOMMAND_TYPE)work.COMMANDTYPE);

    /// <summary>Its line in the list of works.</summary>
    public string Title(WORK_INFO work)
    {
        var name = Name?.Invoke(work) ?? "";
        if (Words == "") return name;
        return Level == null ? string.Format(Text(Words), name, work.COUNT) : string.Format(Text(Words), Level(work), name);
    }
}
