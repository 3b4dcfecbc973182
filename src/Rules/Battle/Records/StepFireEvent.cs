namespace GaleHarbour;

/// <summary>One turn of the sea fire, as it is shown. All by the uid of the ship.</summary>
public sealed class StepFireEvent
{
    /// <summary>Set by who shows it: whether it has been, and whether a ship answers a hit, so that it takes twice the time.</summary>
    public bool playEvent, reAttackCan;

    /// <summary>What a ship does, and what happens to her by itself.</summary>
    public readonly OrderedDictionary<long, FireDirectData> fDData = [];
    /// <summary>The hits that a ship takes.</summary>
    public readonly OrderedDictionary<long, FireData> fSData = [];
    /// <summary>How full a ship's gauge is, from 0 to 1.</summary>
    public readonly OrderedDictionary<long, float> fShipStamina = [];
    /// <summary>The hull that is left at the end.</summary>
    public readonly OrderedDictionary<long, int> turnEndHp = [];

    public FireDirectData GetFireDirectData(long ship)
    {
        if (!fDData.TryGetValue(ship, out var told)) fDData[ship] = told = new();
        return told;
    }

    /// <param name="attacker">The uid of the attacker.</param>
    public DamageFireData GetDamageFireData(long ship, long attacker)
    {
        if (!fSData.TryGetValue(ship, out var hits)) fSData[ship] = hits = new();
        if (!hits.damageData.TryGetValue(attacker, out var hit)) hits.damageData[attacker] = hit = new();
        return hit;
    }

    /// <summary>Damage that has taken effect.</summary>
    public void Tell(long ship, long source, Damage damage)
    {
        var told = damage.m_isMeDamage ? new() : GetDamageFireData(ship, source).damageMeFireData;
        told.Add(damage);
        if (damage.m_isMeDamage) GetFireDirectData(ship).damageMeData.Add(told);
    }
}
