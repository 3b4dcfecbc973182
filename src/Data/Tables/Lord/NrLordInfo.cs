namespace GaleHarbour;

/// <summary>What a lord of a level has.</summary>
public sealed class NrLordInfo : ISetRow
{
    public short _level;
    public long _requireExp;
    public int _stamina;
    public long _staminaRegentime;
    public readonly short[] _skillPoint = new short[3];
    public int _battlePower, _sackMaxPoint;

    public void SetData(Row row) => row.Cells()
        .To(ref _level).To(ref _requireExp).To(ref _stamina).To(ref _staminaRegentime).To(_skillPoint)
        .To(ref _battlePower).To(ref _sackMaxPoint);

    public int TotalPoint() => _skillPoint.Sum(points => points);
}
