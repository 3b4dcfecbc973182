namespace GaleHarbour;

/// <summary>The parts of a battle, in their order.</summary>
public enum BattlePhase
{
    /// <summary>The battle is over.</summary>
    None,
    SeaFire, SeaCombat, FortressFire, LandingCombat,
}
