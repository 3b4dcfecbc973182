namespace GaleHarbour;

/// <summary>The fight of the landed crews with the port's troops.</summary>
public sealed class LandingCombatRecord(Battle battle) : PhaseRecord(battle)
{
    public MeleeDead Dead = new([], []);
}
