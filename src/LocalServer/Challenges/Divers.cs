namespace GaleHarbour.Server;

/// <summary>
/// The neighbours in the cave. What they have done there is fought out when somebody first asks for it, and can be watched.
/// </summary>
public sealed class Divers(LocalServer server)
{
    const int Wanted = 4, MostTried = 10;
    /// <summary>By how much one is stronger who wins nine fights of ten.</summary>
    const double Sure = 1.3, More = 0.1;

    readonly Dictionary<(int Season, int Stage), List<(Person, TowerClear)>> _known = [];
    readonly Dictionary<(int Season, int Stage, long Who), TowerClear?> _dreamt = [];

    /// <summary>
    /// How a floor was taken, by those who are only just strong enough; in the nightmare by the first of its ranking, who change with the
    /// season.
    /// </summary>
    public IReadOnlyList<(Person Who, TowerClear Floor)> Of(NrTowerOfChallengeInfo stage, Season season)
    {
        if (stage.Difficulty == (int)eTOWER_OF_CHALLENGE_DIFFICULTY.NIGHTMARE)
            return Taken(Person.AllNeighbours.Where(who => CaveSeasons.FloorsOf(who, season.Number) >= stage.Level)
                .OrderByDescending(who => CaveSeasons.PointsOf(who, season.Number)).ThenBy(who => who.Id),
                who => Dreamt(who, stage, season));
        if (_known.TryGetValue((season.Number, stage.Kind), out var known)) return known;
        var holder = TowerStage.LordOf(stage);
        return _known[(season.Number, stage.Kind)] = Taken(Person.AllNeighbours.Where(who => who.Id % 3 != stage.Kind % 3)
            .OrderBy(who => who.Level).ThenBy(who => who.Id).Where(who => Rivals.LordOf(who, who.Level).Power > holder.Power * 0.8),
            who => Fight(who, Rivals.LordOf(who, who.Level), holder, stage, season));
    }

    static List<(Person, TowerClear)> Taken(IEnumerable<Person> able, Func<Person, TowerClear?> take) =>
        [.. able.Take(MostTried).Select(who => (who, Floor: take(who)!)).Where(clear => clear.Floor != null).Take(Wanted)];

    /// <summary>Whom the ranking knows there has won, if not at the first try: for each further one he brings more.</summary>
    TowerClear? Dreamt(Person who, NrTowerOfChallengeInfo stage, Season season)
    {
        if (_dreamt.TryGetValue((season.Number, stage.Kind, who.Id), out var known)) return known;
        var holder = TowerStage.LordOf(stage);
        return _dreamt[(season.Number, stage.Kind, who.Id)] = Enumerable.Range(0, MostTried)
            .Select(luck => Fight(who, Rivals.LordOf(who, (long)(holder.Power * (Sure + luck * More))), holder, stage, season, luck))
            .FirstOrDefault(clear => clear != null);
    }

    /// <summary>Null when he loses.</summary>
    TowerClear? Fight(Person who, ReportLord fleet, ReportLord holder, NrTowerOfChallengeInfo stage, Season season, int luck = 0)
    {
        var id = Encounter.IdOf((int)(who.Id * 7919 + stage.Kind * 104_729 + luck * 15_485_863) & 0xFFFFFFF | 0x1248001,
            (uint)(season.Number * 1000 + stage.Kind));
        var battle = server.Battles.Show(id, fleet, holder);
        return !battle.AttackerWins ? null : new()
        {
            Grade = TowerStage.Stars(battle, fleet), Power = fleet.Power, Turns = battle.Turns, LowestBattle = id, FastestBattle = id,
            FirstAt = season.Start + (who.Id + stage.Kind) % 20 * OneDay / 4, Points = TowerStage.Points(stage, battle, fleet),
        };
    }
}
