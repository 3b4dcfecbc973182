namespace GaleHarbour;

/// <summary>Brings the camera to a forest that can be cleared; else one that stands says what it is waiting for.</summary>
public sealed class ForestIndicator : IQuestHelper
{
    public override void Help() => (Port?.GetEmptyForest() ?? Port?.GetAnyForest())?.Focus();
}
