using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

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

    /// <summary>Lets an async method wait: it goes on in the game's thread, or throws the error.</summary>
    public Awaiter GetAwaiter() => new(this);

    public readonly struct Awaiter(AsyncOp op) : INotifyCompletion
    {
        public bool IsCompleted => op.Done;
        public void OnCompleted(Action goOn) => op.WhenDone(goOn);

        public void GetResult()
        {
            if (op.Error is { } error) ExceptionDispatchInfo.Throw(error);
        }
    }

    Action? _whenDone;

    public void Finish(Exception? error = null)
    {
        if (Done) return;
        Done = true;
        Error = error;
        Progress = 1;
        _whenDone?.Invoke();
        _whenDone = null;
    }
}

/// <summary>Work that ends in a later frame with a result.</summary>
public sealed class AsyncOp<T> : AsyncOp
{
    /// <summary>The default value until it is done, and when it failed.</summary>
    public T? Result { get; private set; }

    public new Awaiter GetAwaiter() => new(this);

    public new readonly struct Awaiter(AsyncOp<T> op) : INotifyCompletion
    {
        public bool IsCompleted => op.Done;
        public void OnCompleted(Action goOn) => op.WhenDone(goOn);

        public T GetResult()
        {
            new AsyncOp.Awaiter(op).GetResult();
            return op.Result!;
        }
    }

    public void Finish(T? result)
    {
        Result = result;
        Finish();
    }
}
