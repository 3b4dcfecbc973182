namespace GaleHarbour.Engine;

/// <summary>A task that yields this goes on when it no longer holds.</summary>
public interface IHold
{
    bool KeepWaiting { get; }

    /// <summary>Seconds after which the task goes on all the same, and the log names it.</summary>
    float AtMost => 60;
}
