using System.Collections;

namespace GaleHarbour;

/// <summary>
/// Something that the player is shown by itself, such as a new level, a gift or a lasting effect. Whatever comes at once is shown one
/// after the other: hand it to <see cref="EventDirectionQueueManager.Add"/>.
/// </summary>
public abstract class EventDirection
{
    /// <summary>It tells of a competition between servers; a purchase drops those.</summary>
    public bool IsCombine { get; init; }

    /// <summary>Everything else leaves the screen meanwhile.</summary>
    public virtual bool StandsAlone => true;

    /// <summary>Whether it can be shown where the player is now. Until then it waits, and those that can go first.</summary>
    public virtual bool CanStart => (InPort || AtSea) && !TutorialManager.Instance.IsRunningGuide();

    protected static bool InPort => GameMain.IsTerritoryStage && TerritoryStage._InitComplete && !StoryCave.IsOpen
        && GameFramework.Instance.FindLoginDlg() == null;
    protected static bool AtSea => GameMain.IsFieldStage && FieldStage._InitComplete;
    /// <summary>Also on the map and in a story, but not below what somebody is saying.</summary>
    protected static bool Anywhere => (InPort || AtSea || GameMain.IsFieldMapStage || GameMain.IsStoryStage)
        && !UIFormManager.Instance.isShow<Guide_BoxDlg>();

    /// <summary>The player has only the port before him, has read what has happened meanwhile, and has rested a moment.</summary>
    protected static bool IsQuiet => InPort && UIFormManager.Instance.IsStandBy() && !UIFormManager.Instance.isShow<PopUpAlarmDlg>()
        && TutorialManager.Instance.IsAtRest;

    /// <summary>It has waited until it was no longer true, and is not shown at all.</summary>
    public virtual bool IsOver => false;

    /// <summary>Shows it. The next one follows when this task is over, however it ends.</summary>
    public abstract IEnumerator Play();

    /// <summary>Takes in a later one of its kind while it still waits itself.</summary>
    public virtual bool TakeIn(EventDirection later) => false;

    /// <summary>It does so also while it is shown: it says all that the later one would.</summary>
    public virtual bool SaysAll => false;

    /// <summary>Lifts a form above those that are hidden, and waits until it has closed.</summary>
    protected static IEnumerator Watch(UIForm? form)
    {
        if (!Ok(form)) yield break;
        form.Node.SetLayerDeep(Layers.System);
        while (Ok(form) && form.Node.OnInScene) yield return null;
    }
}
