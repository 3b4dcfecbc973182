using System.Collections;

namespace GaleHarbour;

/// <summary>The sea of a memory. What happens there, <see cref="StoryField"/> knows.</summary>
public sealed class StoryStage : CoState
{
    static FieldMapMono? Sea => FieldMapManager.Get(FieldType.STORY);

    public override void OnStart()
    {
        SetCoUpdater(OnUpdate());
        var story = TableStoryInfo.Instance.Get(User.Instance.Story.m_story_ID);
        FieldMapManager.Switch(eSCENE_TYPE.SCENE_STORY);
        if (story is { Cam_size_x: > 0, Cam_size_y: > 0 }
            && GameCameraController.Instance?.GetCamComponent(GameCameraController.CamComponentType.Story) is { } camera)
        {
            var half = Math.Max(story.Cam_size_x, story.Cam_size_y);
            (camera.BoundMin, camera.BoundMax) = (new(story.Cam_x - half, 0, story.Cam_y - half), new(story.Cam_x + half, 0,
                story.Cam_y + half));
        }
        FieldMapManager.SwitchField(FieldType.STORY, GameCameraController.CamComponentType.Story, typeof(StoryStage));
        GameCameraController.Instance?.ResetDrawingByRenderLayer();
        UIFormManager.Instance.ShowDrawingByRenderLayer();
        User.Instance.IsPrevStoryStage = false;
        UIFormManager.Instance.CloseAllForm4HXR();
        User.Instance.IsPrevStoryStage = true;   // the cave stays open on the way back

        Ear.Volume = GameFramework.Instance.audioState ? 1 : 0;
        Territory.Instance.PlaySound_GroundCliff(false);
        if (GameFramework.Instance.audioState)
        {
            AudioManager.Instance.StopSound_BGM_AMB();
            AudioManager.Instance.PlayAMB("AMB_F_Sea", 0.3f);
            AudioManager.Instance.PlayBGM("BGM_Story", 0.5f);
        }
        UIFormManager.Instance.FindUIForm<MainTopDlg>()?.SetStage(MainTopDlg.eMainTopStage.eMAINTOP_STAGE_STORY);
        UIFormManager.Instance.FindUIForm<MainBottomDlg>()?.SetStage(MainBottomDlg.eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_STORY);
        User.Instance.Ships.AllRemove();
    }

    public override void OnClear()
    {
        StoryField.Instance.Leave();
        Sea?.SetCameraCallback(false);
        Sea?.Reset();
        GameCameraController.Instance?.SetFieldFleetCommand(null);
        UIFormManager.Instance.CloseUIForm<OperateFleetDlg>();
    }

    public override IEnumerator OnUpdate()
    {
        if (TableStoryInfo.Instance.Get(User.Instance.Story.m_story_ID) is { } story && Sea is { } sea)
        {
            var map = sea.LoadFieldMap(() => StoryChart.File(story.MapFile));
            while (!map.Done) yield return null;
        }
        MemoryLightDlg.Sink();
        StoryField.Instance.Enter();
        Sea?.SendRequestFieldData();   // the server knows of no such sea before somebody has come there
        BattleReplay.Return();
        while (true) yield return null;
    }

    /// <summary>Wakes up in the harbour. The story goes on when the player comes back.</summary>
    public static void BackHome()
    {
        PublicUIMethod.MainUI(false);
        MemoryLightDlg.Rise(() =>
        {
            User.Instance.IsPrevStoryStage = false;
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
            MemoryLightDlg.Sink();
        });
    }

    /// <summary>Wakes up in the cave.</summary>
    public static void BackToCave()
    {
        PublicUIMethod.MainUI(false);
        MemoryLightDlg.Rise(() =>
        {
            PublicUIMethod.IntoCave();
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        });
    }
}
