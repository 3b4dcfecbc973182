namespace GaleHarbour;

/// <summary>Brings the camera to a forest that can be cleared.</summary>
public sealed class ForestIndicator : IQuestHelper
{
    public override void Help() => Port?.GetEmptyForest()?.Focus();
}
