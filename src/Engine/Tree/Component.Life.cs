namespace GaleHarbour.Engine;

// How the frame loop and the node drive a component's hooks.
public abstract partial class Component
{
    bool _created, _started;
    Hooks _listed;   // the frame lists that hold it; it leaves them when they next run

    /// <summary>Brings the component in line with its own switch and its node's.</summary>
    internal void Refresh()
    {
        if (!_created)
        {
            if (!Node.OnInScene || !Alive) return;
            _created = true;
            Guard(static c => c.Created());
        }
        var on = _enabled && Node.OnInScene && Alive;
        if (on == Working)
        {
            if (!Node.OnInScene) StopAll();
            return;
        }
        Working = on;
        if (on)
        {
            _tree.Enlist(this, ref _listed, _started);
            Guard(static c => c.TurnedOn());
        }
        else
        {
            Guard(static c => c.TurnedOff());
            if (!Node.OnInScene) StopAll();
        }
    }

    internal void End()
    {
        if (!Alive) return;
        _enabled = false;
        if (_created) Refresh();
        StopAll();
        CancelCalls();
        if (_created) Guard(static c => c.Destroyed());
        Alive = false;
    }

    internal void Begin()
    {
        if (_started || !Working) return;
        _started = true;
        Guard(static c => c.FirstFrame());
    }

    /// <summary>Runs the hook; false when the component has to leave the hook's list.</summary>
    internal bool Do(Hooks hook)
    {
        if (!Working)
        {
            _listed &= ~hook;
            return false;
        }
        if (!_started) return true;
        try
        {
            switch (hook)
            {
                case Hooks.Step: Step(); break;
                case Hooks.Frame: Frame(); break;
                case Hooks.Animate: Animate(); break;
                case Hooks.LateFrame: LateFrame(); break;
            }
        }
        catch (Exception e)
        {
            Loop.Report(e, this);
        }
        return true;
    }

    void Guard(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception e)
        {
            Loop.Report(e, this);
        }
    }
}
