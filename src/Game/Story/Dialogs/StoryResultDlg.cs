using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The end of a part of the story: what it gives, or why it was lost.</summary>
public sealed class StoryResultDlg : UIForm
{
    public enum Components
    {
        Label_Chapter, Label_Title, Stamp, Sprite_Stamp_Success, Sprite_Stamp_Fail, Label_Detail, Grid_RewardItem, Button_GetReward,
        Label_GetReward,
    }

    const float Stamps = 0.9f;

    Rows<GridItem_PackageInfo> _rewards = null!;

    public override void BindUIControls()
    {
        _rewards = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_RewardItem);
    }

    public override void BindUIEvents() => BindButton(Components.Button_GetReward, () =>
    {
        PublicSoundMethod.PlayUseItemSound();
        Close();
    });

    public void SetData(int story, eSTORY_RESULT_CODE how, IReadOnlyList<QuestReward> gains)
    {
        var won = how == eSTORY_RESULT_CODE.STORY_SUCCESS;
        SetText(Components.Label_Chapter, StoryEpisode.TitleOf(StoryOrder.Chapter(story)));
        SetText(Components.Label_Title, Text(TableStoryInfo.Instance.Get(story)?.Subject ?? ""));
        SetText(Components.Label_Detail, how switch
        {
            eSTORY_RESULT_CODE.DEFEATED => Text("UI_STORYMODE_MISSION_FAIL_BATTLE_LOSSE"),
            eSTORY_RESULT_CODE.TIME_OUT => Text("UI_STORYMODE_MISSION_FAIL_TIME_OVER"),
            _ => gains.Count == 0 ? Text("UI_STORYMODE_AGAIN") : "",
        });
        SetActive(Components.Label_Detail, !won || gains.Count == 0);
        SetText(Components.Label_GetReward, Text(GameMain.IsStoryStage ? "UI_STORYMODE_WAKE_UP" : "UI_COMMON_CONFIRM_CHECK"));
        _rewards.SetFitting(gains.Select(gain => new GridItem_PackageInfo(null, gain.Kind, gain.Quantity, false, false, false)), 3);
        Node.Get<Cell>()?.Lay();

        SetActive(Components.Sprite_Stamp_Success, won);
        SetActive(Components.Sprite_Stamp_Fail, !won);
        SetActive(Components.Stamp, false);
        AudioManager.Instance.PlayUI(null, won ? "SFX_E_FirstKill" : "SFX_C_NewNote", AudioManager.ePlayType.FORCE);
        Tween.After(Stamps, () =>
        {
            SetActive(Components.Stamp, true);
            DoScale(Components.Stamp, new(1.9f), Vector3.One, 0.25f, Ease.InCubic, null);
            PublicSoundMethod.PlayCheckSound();
        }, this);
    }
}
