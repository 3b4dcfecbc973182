namespace GaleHarbour;

/// <summary>A forest that covers some plates of the port until it is cleared.</summary>
public sealed class TerritoryForest
{
    public int forestId;
    public byte forestState;
    public bool HasForest => forestState == 1;

    public NrForestDataInfo? DataInfo => TableForestInfo.Instance.Get(forestId);
    /// <summary>The plate in the middle of the forest.</summary>
    public int PosIndex => DataInfo?.posIndex ?? 0;
    public int Kind => DataInfo?.kind ?? 0;
    public int NeedBuildingKind => DataInfo?.needBuildingKind ?? 0;
    public int NeedBuildingLevel => DataInfo?.needBuildingLevel ?? 0;
    public bool CanUnlock => DataInfo != null && Territory.Instance.GetBuildLevelFromKind(NeedBuildingKind) >= NeedBuildingLevel;
    public bool HasPosIndex(int posIndex) => DataInfo?.listEmptyDummyIndex.Contains(posIndex) ?? false;

    public void SetFlatBufferData(Fb.FOREST record) => (forestId, forestState) = (record.ForestId, (byte)record.ForestState);
}
