namespace GaleHarbour;

/// <summary>Troops are trained, weapons forged, ships built and so on.</summary>
public sealed class TerritoryBuildingState_Working : TerritoryBuildingState
{
    /// <summary>Head-ups that listen only to their own flag.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, eGameEvent> _flags = new()
    {
        [eCOMMAND_TYPE.ARMY_TYPE] = eGameEvent.Building_Barrack, [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = eGameEvent.Building_Barrack, [eCOMMAND_TYPE.FORGE_TYPE] = eGameEvent.Building_ForgeWeapon,
        [eCOMMAND_TYPE.CANNON_TYPE] = eGameEvent.Building_ForgeCannon, [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = eGameEvent.Building_Hospital,
    };

    public override void OnStart()
    {
        base.OnStart();
        Building.VisibleBuildForm(false);
        if (Command == eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE) Building.AttachEffect(KIND_OBJ.FX_Territory_Injured_Cure);
        Building.AttachEffect(KIND_OBJ.FX_Territory_BuildComplete_Loop, isLoopEffect: true);
        if (Command == eCOMMAND_TYPE.BUILDING_REPAIR_TYPE) ShowSite();
        if (PublicMethod.IsArmyCommand((byte)Command)) TerritoryUnit_TrainingUnit.Show(Work!.KIND, true);
        Tell(_flags.GetValueOrDefault(Command));
    }

    public override void CompleteFunc()
    {
        base.CompleteFunc();
        ShowDone();
    }
}
