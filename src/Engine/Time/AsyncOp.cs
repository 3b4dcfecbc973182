namespace GaleHarbour.Engine;

/// <summary>Work that ends in a later frame; whoever does it calls Finish.</summary>
public class AsyncOp : IHold
{
    public float Progress { get; internal set; }
    public bool Done { get; private set; }
    public Exception? Error { get; private set; }
    public bool KeepWaiting => !Done;

    /// <summary>Called once when it is done, at once when it already is.</summary>
    public void WhenDone(Action call)
    {
        if (Done) call();
        else _whenDone += call;
    }

    Action? _whenDone;

    public void Finish(Exception? error = null)
    {
        if (Done) return;
        (Done, Error, Progress) = (true, error, 1);
        _whenDone?.Invoke();
        _whenDone = null;
    }
}

/// <summary>Work that ends in a later frame with a result.</summary>
public sealed class AsyncOp<T> : AsyncOp
{
    /// <summary>The default value until it is done, and when it failed.</summary>
    public T? Result { get; private set; }

    public void Finish(T? result)
    {
        Result = result;
        Finish();
    }
}
