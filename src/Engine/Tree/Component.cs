using System.Collections;

namespace GaleHarbour.Engine;

/// <summary>
/// What a node does. The hooks run in this order: Created, TurnedOn, FirstFrame, then in every frame Step (fixed steps), Frame,
/// Animate and LateFrame; TurnedOff and Destroyed end it. Created waits until the node is first switched on in the scene.
/// </summary>
public abstract partial class Component : ILiving
{
    Tree _tree = null!;
    bool _enabled = true;
    bool _hasTasks, _hasCalls;   // ever started: most have none, and need not be looked for

    public Node Node { get; private set; } = null!;
    public bool Alive { get; private set; } = true;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Node != null) Refresh();
        }
    }

    /// <summary>True while it is enabled and its node is switched on in the scene.</summary>
    public bool Working { get; private set; }

    protected virtual void Created() { }
    protected virtual void TurnedOn() { }
    protected virtual void FirstFrame() { }
    protected virtual void Step() { }
    protected virtual void Frame() { }
    /// <summary>After timers, tweens and tasks: animators, particles, moving pictures.</summary>
    protected virtual void Animate() { }
    protected virtual void LateFrame() { }
    protected virtual void TurnedOff() { }
    protected virtual void Destroyed() { }

    /// <summary>The program goes to the background, or comes back.</summary>
    protected internal virtual void AppPaused(bool paused) { }
    protected internal virtual void AppQuit() { }

    /// <summary>Starts a task; its first stretch runs before this returns. It ends when the node is switched off.</summary>
    public TaskRef Run(IEnumerator body)
    {
        _hasTasks = true;
        return _tree.Tasks.Start(this, body);
    }

    public void Stop(TaskRef? task) => task?.Stop();
    /// <summary>Ends all tasks of this component.</summary>
    public void StopAll()
    {
        if (_hasTasks) _tree.Tasks.StopAll(this);
        _hasTasks = false;
    }

    /// <summary>Calls a method of this component after some seconds, then every so many. It goes on while the node is off.</summary>
    public void Call(Action method, float delay, float every = 0)
    {
        _hasCalls = true;
        _tree.Timers.Start(this, method, delay, every);
    }

    public bool IsCalling(Action method) => _hasCalls && _tree.Timers.Has(this, method);
    public bool IsCalling() => _hasCalls && _tree.Timers.Has(this, null);
    public void CancelCall(Action method) => _tree.Timers.Cancel(this, method);
    public void CancelCalls()
    {
        if (_hasCalls) _tree.Timers.Cancel(this, null);
        _hasCalls = false;
    }

    /// <summary>Takes this component off its node at the end of the frame, or after so many seconds.</summary>
    public void Destroy(float after = 0) => _tree.Doom(this, after);
    public void DestroyNow()
    {
        if (!Alive) return;
        End();
        Node.Drop(this);
    }

    public override string ToString() => $"{GetType().Name} on {Node}";

    internal void Attach(Node node, Tree tree) => (Node, _tree) = (node, tree);
}
