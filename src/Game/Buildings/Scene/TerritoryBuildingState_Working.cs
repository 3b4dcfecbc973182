using System.Collections;

namespace GaleHarbour;

/// <summary>Troops are trained, weapons forged, ships built and so on.</summary>
public sealed class TerritoryBuildingState_Working : TerritoryBuildingState
{
    public override void OnStart()
    {
        base.OnStart();
        Building.VisibleBuildForm(false);
        if (Command == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE) Building.AttachEffect(KIND_OBJ.FX_Territory_Injured_Cure);
        Building.AttachEffect(KIND_OBJ.FX_Territory_BuildComplete_Loop, isLoopEffect: true);
        if (Command == eCOMMAND_TYPE.BUILDING_REPAIR_TYPE) ShowSite();
        if (PublicMethod.IsArmyCommand((byte)Command)) TerritoryUnit_TrainingUnit.Show(Work!.KIND, true);
        Tell(PortWork.Of(Command)?.Flag ?? default);
    }

    public override IEnumerator OnUpdate()
    {
        while (true)
        {
            if (Command == eCOMMAND_TYPE.SHIP_TYPE) Building.ShowShipInYard(Math.Min(2, (int)(Work!.Done * 3)), Work.KIND);
            yield return null;
        }
    }

    public override void OnClear()
    {
        base.OnClear();
        Building.ShowShipInYard(-1);
    }

    public override void CompleteFunc()
    {
        base.CompleteFunc();
        ShowDone();
    }
}
