using System.Collections;

namespace GaleHarbour;

/// <summary>Shows presentations one after the other, each as soon as the player is where it can be seen.</summary>
public sealed class EventDirectionQueueManager : NrTSingleton<EventDirectionQueueManager>
{
    EventDirectionQueueManager() { }

    readonly List<EventDirection> _waiting = [];
    TaskRef? _playing, _shown;
    EventDirection? _now;

    /// <summary>Something is shown for which all else has left the screen.</summary>
    public bool IsAlone { get; private set; }

    /// <summary>Something is being shown, or comes next; lessons wait for its end.</summary>
    public bool IsRunningEvent() => _shown is { Running: true }
        || _waiting.Exists(direction => direction is { IsOver: false, CanStart: true });

    public void Add(EventDirection direction)
    {
        if (_waiting.Exists(other => other.TakeIn(direction))
            || _shown is { Running: true } && _now is { SaysAll: true } now && now.TakeIn(direction)) return;
        _waiting.Add(direction);
        if (_playing is not { Running: true }) _playing = GameMain.Instance.Run(Play());
    }

    /// <summary>What was being shown is over; what waits still comes.</summary>
    public void Clear() => _shown?.Stop();

    /// <summary>The session is over, and with it all that waits: the next sign-in tells anew what is still to be told to its lord.</summary>
    public void Forget()
    {
        Clear();
        _waiting.Clear();
    }

    public void Clear_CombineDirection() => _waiting.RemoveAll(direction => direction.IsCombine);

    IEnumerator Play()
    {
        yield return null;   // whoever adds several does so within a frame
        while (_waiting.RemoveAll(direction => direction.IsOver) >= 0 && _waiting.Count > 0)
        {
            // Nobody wants to read news while a ship is launched
            if (ShipLauncherController.IsFirstShipLancherPlaying || _waiting.Find(direction => direction.CanStart) is not { } next)
            {
                StandAlone(false);
                yield return null;
                continue;
            }
            _waiting.Remove(_now = next);
            StandAlone(next.StandsAlone);
            // In a task of its own, so that one that fails does not hold up the others.
            yield return _shown = GameMain.Instance.Run(next.Play());
        }
        StandAlone(false);
    }

    /// <summary>Between two that stand alone the screen does not flash up.</summary>
    void StandAlone(bool alone)
    {
        if (IsAlone == alone) return;
        IsAlone = alone;
        if (!alone) UIFormManager.Instance.ShowDrawingByRenderLayer();
        else
        {
            UIFormManager.Instance.HideDrawingByRenderLayer();
            UIFormManager.Instance.FindUIForm<PopUpAlarmDlg>()?.GiveWay();
        }
    }
}
