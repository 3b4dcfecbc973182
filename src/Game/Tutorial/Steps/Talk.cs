using System.Collections;

namespace GaleHarbour;

/// <summary>People of the harbour say something; a tap brings the next line.</summary>
public sealed class TutorialStep_TansyTalk(params Guide_BoxDlg.Line[] lines) : TutorialStep(TutorialStep_Type.TANSYTALK)
{
    /// <summary>Seconds before the first line.</summary>
    public float Delay;
    /// <summary>Speaks although another dialog is open.</summary>
    public bool Interrupts;
    /// <summary>Who or what is spoken of, where the lines leave room for it.</summary>
    public Func<string>? Named;
    /// <summary>What the player is given with these words.</summary>
    public Item? Present;
    public IReadOnlyList<Guide_BoxDlg.Line> Lines => lines;

    protected override IEnumerator Play()
    {
        do   // what the player has just been given may open meanwhile
        {
            while (!Interrupts && !UIFormManager.Instance.IsStandBy()) yield return null;
            yield return Wait.Sec(Delay);
        }
        while (!Interrupts && !UIFormManager.Instance.IsStandBy());
        UIFormManager.Instance.GetUIForm<Guide_BoxDlg>()
            ?.Say(lines, () => Manager.OnClear(StepType, Parent.Kind.ToString(), Index.ToString()), Named?.Invoke() ?? "", Present,
                isLesson: true);
    }

    protected override bool Matches(string value1, string value2) => Is(value1, Parent.Kind) && Is(value2, Index);
    protected override void Release() => Guide_BoxDlg.EndLesson();
}

/// <summary>People of the story talk with each other.</summary>
public sealed class TutorialStep_NpcsTalk(params StoryScriptInfo[] lines) : TutorialStep(TutorialStep_Type.NPCSTALK)
{
    /// <summary>Seconds before the first line.</summary>
    public float Delay;
    /// <summary>They speak although another dialog is open.</summary>
    public bool Interrupts;
    public IReadOnlyList<StoryScriptInfo> Lines => lines;

    protected override IEnumerator Play()
    {
        do
        {
            while (!Interrupts && !UIFormManager.Instance.IsStandBy()) yield return null;
            yield return Wait.Sec(Delay);
        }
        while (!Interrupts && !UIFormManager.Instance.IsStandBy());
        StoryDialogBoxDlg.Say(lines, () => Manager.OnClear(StepType, Parent.Kind.ToString(), Index.ToString()));
    }

    protected override bool Matches(string value1, string value2) => Is(value1, Parent.Kind) && Is(value2, Index);
    protected override void Release() => UIFormManager.Instance.CloseUIForm<StoryDialogBoxDlg>();
}
