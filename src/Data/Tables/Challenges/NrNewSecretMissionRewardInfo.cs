/*
 * Carries the rewards of a secret mission, one list for each of three stages, as SetData reads
 * them.
 */
namespace GaleHarbour;

/// <summary>What the stages of secret missions give.</summary>
public sealed class NrNewSecretMissionRewardInfo : ISetRow
{
    public int _rewardKind;
    public readonly List<RewardItem>[] _listRewardItems = [[], [], []];
    public int _rate;

    public void SetData(Row row)
    {
        var cells = row.Cells().To(ref _rewardKind);
        // The array's length decides how many reward columns are read before _rate, so changing it
        // also moves the cell that _rate comes from.
        for (var stage = 0; stage < _listRewardItems.Length; stage++) cells = cells.To(ref _listRewardItems[stage], Bad.Skips);
        cells.To(ref _rate);
    }
}
