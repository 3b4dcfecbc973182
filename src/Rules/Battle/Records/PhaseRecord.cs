namespace GaleHarbour;

/// <summary>A phase as it was fought, for whoever shows it. Its sides are copies, as they stood when it began.</summary>
public abstract class PhaseRecord(Battle battle)
{
    public readonly CombatUser Attacker = battle.Attacker.Clone(), Defender = battle.Defender.Clone();
}
