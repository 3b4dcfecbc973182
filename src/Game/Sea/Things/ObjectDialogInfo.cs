namespace GaleHarbour;

/// <summary>Where a map object's model carries its plates.</summary>
public sealed class ObjectDialogInfo : Component
{
    [Template] public Node? DM_CastleInfo, DM_TradeInfo, DM_IsleNamePlate;
}
