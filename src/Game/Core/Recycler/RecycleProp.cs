namespace GaleHarbour;

/// <summary>Marks a recycled object with its key, and remembers the head-ups that hang on it.</summary>
public sealed class RecycleProp : Component
{
    [Template] public int kind;
    /// <summary>How many copies are made when the kind is first asked for.</summary>
    [Template] public int cloneCnt = 1;
    [Template] public Node? LevelObject;
    [Template] public RecycleScaleInfo[] RecycleScaleInfos = [];

    public Node? CastleInfoDlg, TradeCityDlg, IntegratedHeadUpDlg, N3DFReplayShipDlg;

    /// <summary>The <see cref="KIND_OBJ"/> value of a key of the type Object.</summary>
    public ushort instanceKind => (ushort)(kind - KindId.GetKindValue(RecycleType.Object, 0));
}
