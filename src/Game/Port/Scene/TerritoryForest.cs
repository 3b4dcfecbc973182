namespace GaleHarbour;

/// <summary>A forest that covers some plates of the port until it is cleared.</summary>
public sealed class TerritoryForest
{
    public int forestId;
    public byte forestState;
    public bool HasForest => forestState == 1;

    public void SetFlatBufferData(Fb.FOREST record) => (forestId, forestState) = (record.ForestId, (byte)record.ForestState);
}
