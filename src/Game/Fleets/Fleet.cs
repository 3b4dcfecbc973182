namespace GaleHarbour;

/// <summary>
/// All that is known of one fleet at sea, the player's or another's: whose it is, what it is about, from where to where, and when.
/// It is never changed: each message that tells of the fleet makes the next one and gives it to <see cref="Fleets.Take"/>.
/// </summary>
public sealed partial record Fleet(long Id)
{
    /// <summary>The lord who leads it.</summary>
    public long Owner { get; init; }
    public string LordName { get; init; } = "";
    public string GuildName { get; init; } = "";
    /// <summary>The player's own, or one that his ships sail with.</summary>
    public bool IsMine { get; init; }

    /// <summary>On the sea of which story it sails; 0 on the one that all players share.</summary>
    public int Story { get; init; }
    public eFIELD_COMMAND_TYPE Command { get; init; }
    /// <summary>The leg of its voyage: a number of one of the four families below, no member of the other three.</summary>
    public byte Move { get; init; }
    public eFIELD_MOVE_GOTO Goes => (eFIELD_MOVE_GOTO)Move;
    public eFIELD_MOVE_COMBAT Fights => (eFIELD_MOVE_COMBAT)Move;
    public eFIELD_MOVE_RETURN Returns => (eFIELD_MOVE_RETURN)Move;
    public eFIELD_MOVE_OCCUPANCY Stays => (eFIELD_MOVE_OCCUPANCY)Move;

    /// <summary>Cells: its port, and what it was sent to.</summary>
    public short FromX { get; init; }
    public short FromY { get; init; }
    public short ToX { get; init; }
    public short ToY { get; init; }
    public eWT_TARGET_ISLE_TYPE TargetType { get; init; }
    /// <summary>The corners of its way over the sea. Only messages of the sea map bring it.</summary>
    public IReadOnlyList<Vector2> Way { get; init; } = [];

    /// <summary>When the leg began and ends, by <see cref="ServerClock.Now"/>.</summary>
    public long Start { get => Awaits?.StartTime ?? field; init; }
    public long End { get => Awaits?.CompleteTime ?? field; init; }
    /// <summary>How long the leg takes in all; more than from start to end when the fleet has been sped up on its way.</summary>
    public long Total { get => Awaits?.i64TotalTime ?? (field > 0 ? field : End - Start); init; }
    /// <summary>Whoever waits for a rally sets out with it.</summary>
    WatchInfo? Awaits => Command == eFIELD_COMMAND_TYPE.RALLY && Stays == OCCUPANCY_RALLY_ATTACK_WAIT
        ? User.Instance.Marches.RallyOf(Rally) : null;
    /// <summary>How many times as fast as usual it sails, and which part of its way lay behind it at the start.</summary>
    public float Pace { get; init; } = 1;
    public float Covered { get; init; }

    /// <summary>The ids of its ships, as far as they are the player's.</summary>
    public long[] Ships { get; init; } = [];
    public IReadOnlyList<FleetCommand.ShipsInfo> Looks { get; init; } = [];
    /// <summary>The ten numbers in which messages say what it is about. They mean something else with each command, so they have
    /// names below.</summary>
    public long[] Told { private get; init; } = new long[10];

    // ---- what follows

    public FieldType Sea => Story > 0 ? FieldType.STORY : FieldType.PVP;
    /// <summary>What one sees it do.</summary>
    public FleetState State => FieldMapManager.GetFleetStateFormMoveType((byte)Command, Move, 1);

    public long Rally => Told[0];
    /// <summary>So many lords sail together, where it is a whole rally.</summary>
    public long Lords => Told[4];
    /// <summary>While it waits for a rally, its line says against whom; the server may keep that to itself.</summary>
    public bool ShowsRally => Told[1] == 0;
    /// <summary>Whose building at sea it sails to.</summary>
    public long Alliance => Told[0];
    /// <summary>Where it trades, or the cave's isle.</summary>
    public int City => (int)Told[0];
    /// <summary>A merchant's load.</summary>
    public long Crates => Told[3];
    /// <summary>So many move to another city, in such a ship.</summary>
    public long Settlers => Told[2];
    public int SettlersShip => (int)Told[3];
    /// <summary>What it gathers, as long as it does; on its way home <see cref="Catch"/>, from such a <see cref="Place"/>.</summary>
    public long Aim => Told[0];
    public long Catch => Told[1];
    public int Place => (int)Told[0];
    /// <summary>Used up as it sets out: a licence to raid an outpost, or to gather at a rich isle.</summary>
    public (int Kind, long Count) Licence => ((int)Told[2], Told[3]);
    /// <summary>The ship that a torpedo is seen as.</summary>
    public int TorpedoShip => (int)Told[0];
    /// <summary>For the alliance's depot, or out of it.</summary>
    public (long Bread, long Wood, long Iron, long Silver) Stocks => (Told[0], Told[1], Told[2], Told[3]);
    /// <summary>A token has opened the nightmare of the cave.</summary>
    public bool Dreams => Told[4] == 1;
    /// <summary>What its target is, where that does not follow from the command.</summary>
    public Occupancy Target => (Occupancy)Told[6];
    /// <summary>A tale's fleet waits for the player's; and which step of which tale it belongs to.</summary>
    public bool WaitsInTale => Told[7] != 0;
    public (int Tale, int Step) Tale => ((int)Told[8], (int)Told[9]);

    public long Left => ServerClock.Left(End);
    /// <summary>How much of the leg is over, from 0 to 1.</summary>
    public float Done => Total > 0 ? Math.Clamp(1 - Left / (float)Total, 0, 1) : 1;
    /// <summary>Which part of its way lies behind it now.</summary>
    public float Sailed => Covered + (1 - Covered)
        * (End > Start ? Math.Clamp((float)((ServerClock.Exact - Start) / (End - Start)), 0, 1) : 1);

    /// <summary>It sails to a place to gather from, gathers there or comes from it.</summary>
    public bool Gathers =>
        Command is eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT
        && Stays != OCCUPANCY_RALLY_ATTACK_WAIT;

    /// <summary>It is home when this leg ends.</summary>
    public bool Lands => Command switch
    {
        eFIELD_COMMAND_TYPE.RECONNAISSANCE => Returns == RETURN_RECONNAISSANCE,
        eFIELD_COMMAND_TYPE.RALLY =>
            Goes is GOTO_FLEET_SUPPORT or GOTO_RALLY_FLEETS || Fights is COMBAT_COMMON or COMBAT_RALLY_FLEETS || Returns == RETURN_COMMON,
        eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT =>
            Returns is RETURN_COMMON or RETURN_RESOURCE,
        _ => Goes == GOTO_WITHDRAW_TRADE_ || Fights == COMBAT_COMMON || Returns is RETURN_COMMON or RETURN_TARADE_CITY,
    };

    /// <summary>Nobody calls it home now. Who lies before his target for longer waits for allies, and still may turn back.</summary>
    public bool IsInBattle => Fights == COMBAT_COMMON && Left <= Voyage.FightSeconds;

    /// <summary>One of its ships hunts by itself.</summary>
    public bool Hunts => Ships.Any(id => User.Instance.Ships.GetShipFromShipID(id) is { m_AutoBattle: true });

    public bool HeadsHome => Move is >= (byte)RETURN_BEGIN and < (byte)OCCUPANCY_BEGIN;
    /// <summary>Where it is bound for.</summary>
    public Vector3 Goal => HeadsHome ? new(FromX, 0, FromY) : new(ToX, 0, ToY);

    /// <summary>Where it is now, on the straight way.</summary>
    public Vector3 GetPlace()
    {
        var (port, target) = (new Vector3(FromX, 0, FromY), new Vector3(ToX, 0, ToY));
        if (HeadsHome) return Vector3.Lerp(target, port, Sailed);
        if (Awaits is { userType: eWT_USER_TYPE.eMINE }) return port;   // the others come there
        return Move < (byte)COMBAT_BEGIN ? Vector3.Lerp(port, target, Sailed) : target;
    }
}
