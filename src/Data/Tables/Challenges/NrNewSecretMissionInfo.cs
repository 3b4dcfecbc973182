namespace GaleHarbour;

/// <summary>A secret mission for players of some levels, with three stages.</summary>
public sealed class NrNewSecretMissionInfo : ISetRow
{
    public int _questKind, _missionType;
    /// <summary>For each stage: its conditions, its points, its line and the explanations below it.</summary>
    public readonly List<int>[] _listConditions = [[], [], []], _listContentsDesc = [[], [], []];
    public readonly int[] _targetValues = new int[3], _imgIdx = new int[3];
    public List<int> _listRewardKinds = [];
    [TextKey] public readonly string[] _contents = ["", "", ""];
    public int _rate, _minLevel, _maxLevel;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref _questKind).To(ref _missionType);
        for (var stage = 0; stage < 3; stage++) cells = cells.To(ref _listConditions[stage], Bad.Skips);
        cells = cells.To(_targetValues).To(ref _listRewardKinds, Bad.Skips).To(_contents);
        for (var stage = 0; stage < 3; stage++) cells = cells.To(ref _listContentsDesc[stage], Bad.Skips);
        cells.To(_imgIdx).To(ref _rate).To(ref _minLevel).To(ref _maxLevel);
    }
}
