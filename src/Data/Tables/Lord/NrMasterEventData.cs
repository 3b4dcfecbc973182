namespace GaleHarbour;

/// <summary>What a deed teaches a master.</summary>
public sealed class NrMasterEventData : ISetRow
{
    public int Kind, ConditionKind;
    public short SetType;
    public int ConditionValue;
    public List<long> GiveExp = [];
    public int MasterKind;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref ConditionKind).To(ref SetType).To(ref ConditionValue).To(ref GiveExp, Bad.IsZero)
        .To(ref MasterKind);

    /// <summary>The experience for a step of the deed; steps beyond the last count like the last.</summary>
    public long GetExp(int targetValue, float coeff) =>
        targetValue < 0 || GiveExp.Count == 0 ? 0 : (long)(GiveExp[Math.Min(targetValue, GiveExp.Count - 1)] * coeff);
}
