namespace GaleHarbour;

// Who lies in the hospital and who sits in the prison camp; and how the isle has fared.
public sealed partial class NrReceiveGame
{
    void GS_HOSPITAL_GET_ACK(Fb.GS_HOSPITAL_GET_ACK ack)
    {
        var hospital = User.Instance.Hospital_;
        hospital.Clear();
        for (var i = 0; i < Math.Min(ack.UnitKindLength, ack.UnitCountLength); i++)
            if (ack.GetUnitKind(i) > 0 && ack.GetUnitCount(i) >= 0) hospital.SetUnitCure(ack.GetUnitKind(i), ack.GetUnitCount(i), i < ack.UnitCureCountLength ? ack.GetUnitCureCount(i) : 0);
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
    }

    void GS_POW_CAMP_GET_ACK(Fb.GS_POW_CAMP_GET_ACK ack)
    {
        for (var i = 0; i < ack.UnitsLength; i++)
            if (ack.GetUnits(i) is { UnitKind: > 0, UnitCount: >= 0 } unit) User.Instance.POWCamp_.SetPOWCampUnit(unit.UnitKind, unit.UnitCount);
        Territory.PushBuildingUpdated(KIND_BUILD_POWCAMP);
    }

    void GS_ISLE_STATUS_GET_ACK(Fb.GS_ISLE_STATUS_GET_ACK ack)
    {
        if (ack.Result == 0) Port?.UseCallback_ForShowFire(ack.IsleStatus);
    }
}
