namespace GaleHarbour;

/// <summary>Prisoners who may be won over.</summary>
public sealed class POWCamp
{
    public void SetPOWCampUnit(int kind, int count) => Pending.Do();
    public void AddPOWCampUnit(int kind, int count) => Pending.Do();
    public void CompleteConversion(int kind, int count) => Pending.Do();
    public void Clear() => Pending.Do();
    public int GetUnitTotalCount() => Pending.Value<int>();
}
