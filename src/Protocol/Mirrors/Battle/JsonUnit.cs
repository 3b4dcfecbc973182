namespace PROTOCOL.COMMON;

/// <summary>Troops of one kind, and what a battle has made of them.</summary>
public sealed class JsonUnit
{
    public int Type, Kind;
    /// <summary>How many scouts have seen, in a port or aboard.</summary>
    public int Count, CurLoadage;
    public int TotalCount, SurvivedCount, InjuredCount, DeadCount, PowCount, CaveCount;

    public JsonUnit() { }

    public JsonUnit(Fb.MAIL_UNIT troops)
    {
        (Kind, TotalCount, SurvivedCount) = (troops.Kind, troops.OriginCount, troops.SurvivedCount);
        (InjuredCount, DeadCount, PowCount, CaveCount) = (troops.InjuredCount, troops.DeadCount, troops.PowCount, troops.CaveCount);
    }

    public int Seen => Count + CurLoadage;
    public int Sound => SurvivedCount + CaveCount;
}
