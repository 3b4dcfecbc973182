/*
 * Carries one way of earning mission points, with its condition, its target and its texts.
 */
namespace GaleHarbour;

/// <summary>A way to earn points in secret missions.</summary>
public sealed class NrNewSecretMissionPointInfo : ISetRow
{
    public int _conditionKind;
    public string _targetObject = "";
    public int _targetType, _targetValue;
    public List<(int, int)> _listPointInfo = [];
    [TextKey] public string _descText = "";
    public string _secretName = "";

    /// <summary>
    /// Pairs passes two numbers at a time to the lambda, which keeps them in that order as one
    /// tuple of _listPointInfo.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref _conditionKind).To(ref _targetObject).To(ref _targetType).To(ref _targetValue)
        .Pairs(ref _listPointInfo, (one, two) => (one, two), Bad.Skips).To(ref _descText).To(ref _secretName);
}
