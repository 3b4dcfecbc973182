namespace GaleHarbour;

/// <summary>The luck of one shot at one ship.</summary>
/// <param name="critical">The draw, from 0 to 10,000: up to the ship's critical rate the shot hits where it hurts.</param>
/// <param name="turning">The draw, from 0 to 1,000: up to the target's turning she gets out of the way.</param>
public sealed class RandomState(long target, int critical, int turning, int criticalRate, int turningStat)
{
    int _critical = critical;
    bool _shifted;

    public bool IsTarget(long ship) => ship == target;
    public bool IsCritical() => _critical <= criticalRate;
    public bool IsTurning() => turning <= turningStat;

    /// <summary>Only the first shift counts, however often the shot hits.</summary>
    public void AddCriticalRand(int value)
    {
        if (_shifted) return;
        _shifted = true;
        _critical = Math.Clamp(_critical + value, 0, 10000);
    }
}
