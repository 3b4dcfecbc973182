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
        Kind = troops.Kind;
        TotalCount = troops.OriginCount;
        SurvivedCount = troops.SurvivedCount;
        InjuredCount = troops.InjuredCount;
        DeadCount = troops.DeadCount;
        PowCount = troops.PowCount;
        CaveCount = troops.CaveCount;
    }

    public int Seen => Count + CurLoadage;
    public int Sound => SurvivedCount + CaveCount;
}
