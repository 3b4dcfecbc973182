using System.Globalization;
using System.Collections;

namespace GaleHarbour;

/// <summary>One thing that a guide leads the player to do.</summary>
public abstract class TutorialStep(TutorialStep_Type type)
{
    public readonly TutorialStep_Type StepType = type;
    /// <summary>Any one that holds sends the guide back to the step before.</summary>
    public readonly List<Func<bool>> CancelChecker = [];
    public Func<bool>? CompleteChecker;
    /// <summary>Runs each time the step begins.</summary>
    public Action? OnStartFunc;
    public TutorialGuide Parent = null!;
    public int Index;

    TaskRef? _task;

    public bool Clear { get; private set; }
    protected static TutorialManager Manager => TutorialManager.Instance;

    public void Begin()
    {
        Clear = false;
        OnStartFunc?.Invoke();
        _task = GameMain.Instance.Run(Play());
    }

    /// <summary>Shows what to do; it goes on until the step ends.</summary>
    protected abstract IEnumerator Play();
    /// <summary>Whether a deed of the step's type is the one that it waits for.</summary>
    protected virtual bool Matches(string value1, string value2) => true;
    /// <summary>Takes away what it has shown.</summary>
    protected virtual void Release() { }

    public bool ClearStep(TutorialStep_Type type, string value1, string value2)
    {
        if (!Clear && type == StepType && Matches(value1, value2)) End();
        return Clear;
    }

    public void End()
    {
        Rewind();
        Clear = true;
    }

    public void Rewind()
    {
        Clear = false;
        if (_task != null) Release();
        _task?.Stop();
        _task = null;
    }

    /// <summary>The step has done its work by itself.</summary>
    protected void Report(string value1 = "") => Manager.OnClear(StepType, value1);

    protected static bool Is(string value, int number) =>
        int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var read) && read == number;
}
