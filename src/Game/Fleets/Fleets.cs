namespace GaleHarbour;

/// <summary>
/// The fleets that are known: the player's own wherever he is, those of others as long as the map shows them.
/// The fleet panel, the list of works, the menus and the ships on the map all look here.
/// </summary>
public static class Fleets
{
    static readonly PerWorld<Dictionary<long, Fleet>> _all = new(() => []);

    public static IReadOnlyCollection<Fleet> All => _all.Value.Values;
    public static IEnumerable<Fleet> Mine => All.Where(fleet => fleet.IsMine);

    public static Fleet? Get(long id) => _all.Value.GetValueOrDefault(id);
    /// <summary>For a message that tells a part: what it leaves out stays as it was.</summary>
    public static Fleet Known(long id) => Get(id) ?? new(id);

    /// <summary>Whatever a message tells of a fleet comes in here, and shows everywhere.</summary>
    public static void Take(Fleet fleet)
    {
        var begins = Get(fleet.Id) is not { } known || (known.Move, known.Start) != (fleet.Move, fleet.Start);
        _all.Value[fleet.Id] = fleet;
        if (fleet.IsMine)
            foreach (var ship in fleet.Ships) User.Instance.Ships.SetShipGroupID(ship, fleet.Id);
        FieldMapManager.Get(fleet.Sea)?.Show(fleet, begins);
        Tell();
    }

    /// <summary>A rally under sail has been sped up: the player's ships in it arrive when it does.</summary>
    public static void Follow(WatchInfo rally)
    {
        foreach (var fleet in Mine.Where(fleet => fleet.Goes is GOTO_RALLY_ATTACK or GOTO_RALLY_FLEETS && fleet.Rally == rally.rallyID
            && fleet.End != rally.CompleteTime && rally.CompleteTime > rally.StartTime).ToArray())
        {
            var covered = fleet.Covered + (1 - fleet.Covered) * (rally.StartTime - fleet.Start) / Math.Max(1, fleet.End - fleet.Start);
            Take(fleet with
            {
                Start = rally.StartTime, End = rally.CompleteTime, Total = rally.i64TotalTime, Covered = Math.Clamp(covered, 0, 1),
                Pace = fleet.Pace * Math.Max(1, fleet.End - rally.StartTime) / (rally.CompleteTime - rally.StartTime),
            });
        }
    }

    /// <summary>The leg is over, or nobody sees the fleet any more; one that sails on is told of anew.</summary>
    public static void Remove(long id)
    {
        if (_all.Value.Remove(id, out var gone) && FieldMapManager.Get(gone.Sea)?.fManager.GetFieldObject(gone.ToX, gone.ToY) is { } target)
        {
            target.UpdateFlag();
            target.UpdateJointBattleIcon();
        }
        Tell();
    }

    /// <summary>What others do is told anew with each window of the map.</summary>
    public static void ForgetOthers()
    {
        foreach (var fleet in All.Where(fleet => !fleet.IsMine).ToArray()) _all.Value.Remove(fleet.Id);
    }

    /// <summary>The player's own are told anew, all of them.</summary>
    public static void ForgetMine()
    {
        foreach (var fleet in Mine.ToArray())
        {
            FieldMapManager.Get(fleet.Sea)?.DeleteFleetCommandInstance(fleet.Id);
            _all.Value.Remove(fleet.Id);
        }
        Tell();
    }

    /// <summary>Who shows fleets looks again.</summary>
    public static void Tell() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.FleetsUpdated, 0);

    // ---- questions

    /// <summary>A fleet of the player is on its way against others: nobody calls a truce meanwhile.</summary>
    public static bool IsAttacking => Mine.Any(fleet => (fleet.Command, fleet.Goes) is
        (eFIELD_COMMAND_TYPE.RECONNAISSANCE, GOTO_RECONNAISSANCE_RESOURCE or GOTO_RECONNAISSANCE_USER or GOTO_RESOURCE_GUILDOBJECT)
        or (eFIELD_COMMAND_TYPE.ASSAULT, GOTO_ASSAULT_BLOCK) or (eFIELD_COMMAND_TYPE.BATTLE_USER, GOTO_BATTLE));

    /// <summary>
    /// Those that sail in a rally, or guard an ally's port. The stay of a monster that the player has called is told like one.
    /// </summary>
    public static IEnumerable<Fleet> WithAllies => Mine.Where(fleet =>
        fleet is { Command: eFIELD_COMMAND_TYPE.RALLY, HeadsHome: false, Stays: not OCCUPANCY_RAID_MONSTER });

    /// <summary>The player's fleets that panel and lists show, in the order in which they left.</summary>
    public static List<Fleet> Listed =>
        [.. Mine.Where(fleet => fleet.Owner == User.Instance.UID && !IsHidden(fleet)).OrderBy(fleet => fleet.Id)];

    /// <summary>Some legs are no errand of a fleet, or are told of by another one.</summary>
    public static bool IsHidden(Fleet fleet) =>
        fleet.Goes == GOTO_RALLY_FLEETS || fleet.Fights == COMBAT_RALLY_FLEETS
        || fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_TORPEDO && fleet.Returns == RETURN_COMMON   // nothing comes home of it
        || fleet.Command switch
    {
        eFIELD_COMMAND_TYPE.STORY_ISLE => fleet.Stays is OCCUPANCY_ASSAULT_ATTACK_WAIT or OCCUPANCY_STORY_MONSTER_HP,
        eFIELD_COMMAND_TYPE.ASSAULT => fleet.Returns == RETURN_ASSAULT || fleet.Stays == OCCUPANCY_ASSAULT_ATTACK_WAIT,
        eFIELD_COMMAND_TYPE.RALLY => fleet.Stays == OCCUPANCY_RAID_MONSTER,
        _ => false,
    };

    /// <summary>The ships of a fleet on the map, or those of another one of its rally; null when none has been loaded.</summary>
    public static FleetCommand? Find(FieldType sea, long id, long rally)
    {
        if (FieldMapManager.Get(sea) is not { } map) return null;
        if (map.GetFleetCommand(id) is { } ships) return ships;
        return rally <= 0 ? null
            : All.Where(fleet => fleet.Rally == rally && !IsMerchant(fleet))
            .Select(fleet => map.GetFleetCommand(fleet.Id)).FirstOrDefault(Ok);

        // Their first value is a city.
        static bool IsMerchant(Fleet fleet) => !fleet.IsMine && fleet.Command == eFIELD_COMMAND_TYPE.TRADE_CITY
            && (fleet.Goes is GOTO_TARADE_CITY_AI_BUY or GOTO_TARADE_CITY_AI_SELL || fleet.Returns == RETURN_AI_TARADE_CITY);
    }

    /// <summary>Fleets without an order may be supporting a rally: the server knows.</summary>
    public static void AskForSupport()
    {
        var fleets = User.Instance.Ships.GetShipGroupIDList();
        if (fleets.Count > 0 && !fleets.Exists(id => Get(id) is { IsMine: true })) SendBytes<Fb.GS_FLEET_SUPPORT_RALLY_INFO_REQ>();
    }
}
