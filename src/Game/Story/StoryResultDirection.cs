using System.Collections;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A part of the story has ended: the player sees how, and wakes up in the cave.</summary>
public sealed class StoryResultDirection(int story, eSTORY_RESULT_CODE how) : EventDirection
{
    public IReadOnlyList<QuestReward> Gains { get; init; } = [];

    public override bool CanStart => Anywhere;

    public override IEnumerator Play()
    {
        const float Silence = 0.8f;
        InAppEventLogger.LogAppEvent("Story_Chapter_Complete", ("Chapter", story), ("How", $"{how}"));
        UIFormManager.Instance.CloseUIForm<StoryModeTimeDlg>();
        UIFormManager.Instance.CloseShowingDlg();
        yield return Wait.Sec(Silence);
        if (UIFormManager.Instance.OpenUIForm<StoryResultDlg>() is { } result)
        {
            result.SetData(story, how, Gains);
            yield return Watch(result);
        }
        if (GameMain.IsStoryStage) StoryStage.BackToCave();
        else PublicUIMethod.MainUI(true);
    }
}
