using System.Collections;

namespace GaleHarbour;

/// <summary>
/// A state with a routine that its machine advances by one step in every pass. Its owner keeps it and uses it again,
/// so OnStart has to set a fresh routine, and OnClear may come twice.
/// </summary>
public abstract class CoState
{
    protected CoState() => stateName = GetType().Name;

    /// <summary>Takes this one's place in the next pass.</summary>
    public CoState? nextState { get; private set; }
    public IEnumerator? coUpdater { get; private set; }
    /// <summary>The machine that holds it; none while it runs as another's next state.</summary>
    public CoFSM? myFsm { get; internal set; }
    public string stateName { get; }

    public abstract void OnStart();
    public abstract void OnClear();
    public abstract IEnumerator OnUpdate();
    /// <summary>Called on the main state when its owner sees that the main state is another.</summary>
    public virtual void OnChangeMainstate() { }

    public void SetCoUpdater(IEnumerator? routine) => coUpdater = routine;
    public void SetNextState(CoState? state) => nextState = state;

    public void ClearData()
    {
        nextState = null;
        coUpdater = null;
    }
}
