namespace GaleHarbour;

/// <summary>Brings the camera to somebody who strolls about the port.</summary>
public sealed class UnitIndicator(KIND_OBJ unitKind) : IQuestHelper
{
    const float Seconds = 0.3f;

    public override void Help()
    {
        if (Port == null || FindUnit(unitKind) is not { } unit) return;
        (unit as TerritoryWalker)?.Halt();
        unit.Focus(Seconds);
    }

    static TerritoryUnit? FindUnit(KIND_OBJ unitKind) => unitKind switch
    {
        KIND_OBJ._LORD_BEGIN_ => TerritoryUnit_MyLord.Instance,
        KIND_OBJ.T_RookVannor => TerritoryUnit_Rook.Instance,
        _ => TerritoryUnit_Marsh.Instance,
    };
}
