using System.Collections;

namespace GaleHarbour;

/// <summary>
/// What a building looks like while something is done there. It never watches the clock: the server says when a work is over.
/// </summary>
public abstract class TerritoryBuildingState : CoState
{
    static readonly KIND_OBJ[] _own =
    [
        KIND_OBJ.FX_Territory_BuildConstruction, KIND_OBJ.FX_Territory_BuildHammer, KIND_OBJ.FX_Territory_BuildComplete_End,
        KIND_OBJ.FX_Territory_Injured_Cure, KIND_OBJ.FX_Territory_BuildComplete_Loop, KIND_OBJ.FX_Territory_BuildSleep,
    ];

    public TerritoryBuildingController Building = null!;
    /// <summary>The work as last heard of; none on an idle building.</summary>
    public WORK_INFO? Work;

    protected TerritoryBuilding? Data => Building.BuildingData;
    protected eCOMMAND_TYPE Command => (eCOMMAND_TYPE)(Work?.COMMANDTYPE ?? 0);

    public override void OnStart() => SetCoUpdater(OnUpdate());

    public override void OnClear()
    {
        foreach (var effect in _own) Building.DetachEffect(effect);
    }

    public override IEnumerator OnUpdate()
    {
        while (true) yield return null;
    }

    /// <summary>News of the same work. One without length, or whose time is up, has ended.</summary>
    public void UpdateData(WORK_INFO news)
    {
        Work = Data?.workInfo ?? news;
        if (news.COMPLETETIME > news.STARTTIME && news.Left > 0) return;
        CompleteFunc();
        Tell();
    }

    public virtual void CompleteFunc() => Building.ChangeStateNormal();

    protected static void Tell(eGameEvent flag = eGameEvent.Flag_None) =>
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BuildingDataUpdated, (long)flag);

    /// <summary>A building site: scaffold, dust and hammers.</summary>
    protected void ShowSite()
    {
        var large = Data?.kind == KIND_BUILD_RAMPART;
        Building.AttachEffect(KIND_OBJ.FX_Territory_BuildConstruction, large, isLoopEffect: true);
        Building.AttachEffect(KIND_OBJ.FX_Territory_BuildHammer, large, isLoopEffect: true);
        Building.VisibleBuildForm(true);
    }

    protected void ShowDone()
    {
        Building.VisibleBuildForm(false);
        Building.AttachEffect(KIND_OBJ.FX_Territory_BuildComplete_End);
    }
}
