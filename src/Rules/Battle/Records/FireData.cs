namespace GaleHarbour;

/// <summary>The hits that a ship takes in a turn, by the uid of the attacker; answers to her own shots stand by themselves.</summary>
public sealed class FireData
{
    public readonly OrderedDictionary<long, DamageFireData> damageData = [];
}
