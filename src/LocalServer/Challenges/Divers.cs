namespace GaleHarbour.Server;

/// <summary>
/// The neighbours in the cave. What they have done there is fought out when somebody first asks for it, and can be watched.
/// </summary>
public sealed class Divers(LocalServer server)
{
    const int Wanted = 4, MostTried = 10;
    /// <summary>By how much one is stronger who wins nine fights of ten.</summary>
    const double Sure = 1.3;

    readonly Dictionary<(int Season, int Stage), List<(Person, TowerClear)>> _known = [];

    /// <summary>
    /// How a floor was taken, by those who are only just strong enough; in the nightmare by those whom its ranking knows there.
    /// </summary>
    public IReadOnlyList<(Person Who, TowerClear Floor)> Of(NrTowerOfChallengeInfo stage, Season season)
    {
        if (_known.TryGetValue((season.Number, stage.Kind), out var known)) return known;
        List<(Person, TowerClear)> clears = [];
        var holder = TowerStage.LordOf(stage);
        var dreams = stage.Difficulty == (int)eTOWER_OF_CHALLENGE_DIFFICULTY.NIGHTMARE;
        foreach (var who in Person.AllNeighbours.Where(who => who.Id % 3 != stage.Kind % 3).OrderBy(who => who.Level).ThenBy(who => who.Id)
            .Where(who => dreams ? CaveSeasons.FloorsOf(who, season.Number) >= stage.Level
                : Rivals.LordOf(who, who.Level).Power > holder.Power * 0.8).Take(MostTried))
        {
            var fleet = dreams ? Rivals.LordOf(who, (long)(holder.Power * Sure)) : Rivals.LordOf(who, who.Level);
            var id = Encounter.IdOf((int)(who.Id * 7919 + stage.Kind * 104_729) & 0xFFFFFFF | 0x1248001,
                (uint)(season.Number * 1000 + stage.Kind));
            var battle = server.Battles.Show(id, fleet, holder);
            if (!battle.AttackerWins) continue;
            clears.Add((who, new()
            {
                Grade = TowerStage.Stars(battle, fleet), Power = fleet.Power, Turns = battle.Turns, LowestBattle = id, FastestBattle = id,
                FirstAt = season.Start + (who.Id + stage.Kind) % 20 * OneDay / 4, Points = TowerStage.Points(stage, battle, fleet),
            }));
            if (clears.Count == Wanted) break;
        }
        if (!dreams || clears.Count == Wanted) _known[(season.Number, stage.Kind)] = clears;   // else more come later in the season
        return clears;
    }
}
