namespace GaleHarbour;

/// <summary>One tutorial: when it opens, its steps, and how far the player is.</summary>
public sealed partial class TutorialGuide
{
    public enum TutorialState { LOCK, READY, RUNNING, WAIT, COMPLETE }

    public int Kind, QuestKind;
    public TutorialState State;
}
