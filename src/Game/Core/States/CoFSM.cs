using System.Collections;
using System.Runtime.CompilerServices;
using System.Text;

namespace GaleHarbour;

/// <summary>
/// Runs states side by side, at most one of each class; the first is the main state. States that are added start at the end of a pass.
/// </summary>
public sealed class CoFSM(bool enable)
{
    readonly List<CoState> _stateList = [];
    readonly List<CoState> _newStateList = [];
    bool _lockUpdate;

    public bool enable { get; private set; } = enable;

    public int countStates => _stateList.Count + _newStateList.Count;
    public CoState? curMainState => _stateList.Count > 0 ? _stateList[0] : null;
    public string mainStateName => curMainState?.stateName ?? "null";

    public void Pause() => enable = false;
    public void Resume() => enable = true;

    /// <summary>The only change of the lists that is allowed inside a pass.</summary>
    public bool AddState(CoState state)
    {
        if (IsExist(state.GetType())) return false;
        state.myFsm = this;
        _newStateList.Add(state);
        return true;
    }

    public bool IsExist(Type type) => FindState(type) != null;

    /// <summary>The state of exactly that class.</summary>
    public CoState? FindState(Type type) =>
        _stateList.Find(state => state.GetType() == type) ?? _newStateList.Find(state => state.GetType() == type);

    /// <summary>
    /// Ends all running states; the new one starts at the end of the next pass. Of several that are named until then the last one does.
    /// </summary>
    public bool ChangeMainState(CoState state)
    {
        if (IsLocked("TransitState")) return false;
        RemoveMainState();
        _newStateList.Clear();
        AddState(state);
        return true;
    }

    /// <summary>Ends all running states, not the main one alone.</summary>
    public bool RemoveMainState()
    {
        if (IsLocked("RemoveState") || _stateList.Count == 0) return false;
        foreach (var state in _stateList) Detach(state);
        _stateList.Clear();
        return true;
    }

    public bool RemoveState(Type type)
    {
        if (IsLocked("RemoveState")) return false;
        var running = _stateList.Find(state => state.GetType() == type);
        if (running != null)
        {
            Detach(running);
            _stateList.Remove(running);
        }
        var waiting = _newStateList.Find(state => state.GetType() == type);
        if (waiting != null) _newStateList.Remove(waiting);
        return running != null || waiting != null;
    }

    public bool CleanUpCoState()
    {
        if (IsLocked()) return false;
        RemoveMainState();
        _newStateList.Clear();
        return true;
    }

    /// <summary>Lets another state follow on the one of that class.</summary>
    public bool ChangeState(Type type, CoState next)
    {
        if (IsLocked() || FindState(type) is not { } state) return false;
        state.SetNextState(next);
        return true;
    }

    public void OnChangeMainState() => curMainState?.OnChangeMainstate();

    /// <summary>One pass: every running state makes a step, ended ones are cleared or replaced, added ones start.</summary>
    public void UpdateCoState()
    {
        if (!enable) return;
        _lockUpdate = true;
        try
        {
            for (var i = 0; i < _stateList.Count; i++) Update(i);
            while (_newStateList.Count > 0)   // a state may add another when it starts
            {
                var state = _newStateList[0];
                _newStateList.RemoveAt(0);
                _stateList.Add(state);
                state.OnStart();
            }
        }
        finally
        {
            _lockUpdate = false;
        }
    }

    public override string ToString()
    {
        var text = new StringBuilder("<-- CFSM Information ----------").AppendLine();
        text.AppendLine($"State List : Active = {_stateList.Count} Reserved = {_newStateList.Count}");
        for (var i = 0; i < _stateList.Count; i++) text.AppendLine($"A[{i}] {_stateList[i].stateName}");
        for (var i = 0; i < _newStateList.Count; i++) text.AppendLine($"R[{i}] {_newStateList[i].stateName}");
        return text.AppendLine("--- CFSM Information ---------->").ToString();
    }

    void Update(int i)
    {
        var state = _stateList[i];
        var running = state.coUpdater is { } routine && Advance(routine);
        if (state.nextState is { } next)
        {
            _stateList[i] = next;
            Clear(state);
            next.OnStart();
        }
        else if (!running && state.myFsm != null) Clear(state);   // it keeps its place until it is removed
    }

    /// <summary>Advances the innermost routine; one whose nested routine has just ended goes on at once.</summary>
    static bool Advance(IEnumerator routine) =>
        routine.Current is IEnumerator nested && Advance(nested) || routine.MoveNext();

    static void Clear(CoState state)
    {
        state.ClearData();
        Detach(state);
    }

    static void Detach(CoState state)
    {
        state.myFsm = null;
        state.OnClear();
    }

    bool IsLocked([CallerMemberName] string method = "")
    {
        if (_lockUpdate)
            Log.Warning($"Invalid method call - CoFSM.{method}(). Don't use this method in the CoFSM.UpdateCoState() function!");
        return _lockUpdate;
    }
}
