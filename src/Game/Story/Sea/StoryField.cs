using System.Collections;

namespace GaleHarbour;

/// <summary>
/// Plays the steps of the story: talks, fights and waits. The server says which step it is; the client says when it is done, and the
/// next one comes.
/// </summary>
public sealed class StoryField : NrTSingleton<StoryField>
{
    /// <summary>A report that nobody answers is sent again after so many seconds, and so many times.</summary>
    const float Patience = 3;
    const int Tries = 4;

    TaskRef? _asking, _waiting;
    /// <summary>The player has just come; whatever the server says is played from its beginning.</summary>
    bool _entering;
    /// <summary>Where the camera stood before the story took it close to something.</summary>
    float? _farther;
    /// <summary>Which talk it is: one that the player has left must not count as heard.</summary>
    int _talk;

    StoryField() { }

    static User Me => User.Instance;
    static NrStoryTriggerDataInfo? Step => TableStoryTriggerInfo.Instance.Get(Me.Story.m_story_ID, Me.Story.m_story_STEP);
    static CLEAR_TYPE? Goal => (CLEAR_TYPE?)Step?.StoryClear?.type;
    static bool IsMet => Step?.StoryClear is { } goal && Goal is not (CLEAR_TYPE.AUTO or CLEAR_TYPE.DELAYTIME)
        && (Goal == CLEAR_TYPE.ASSEMBLE_JOIN || Me.Story.m_story_ClearCount < 0 || Me.Story.m_story_ClearCount >= goal.Quantity);

    /// <summary>Asks the server where the story stands, also after a broken connection.</summary>
    public void Enter()
    {
        _entering = true;
        Send(() => SendBytes(b => b.CS_GS_SCENE_POSITION_NFY((short)eSCENE_TYPE.SCENE_STORY, Me.Story.m_story_ID, Me.Story.m_story_STEP)),
            StoryStage.BackToCave);
    }

    public void Leave()
    {
        _entering = false;
        _talk++;
        _asking?.Stop();
        StepBack();
        CloseSwirl();
    }

    /// <summary>What the server says of the story.</summary>
    public void Take(Fb.STORY now)
    {
        _asking?.Stop();
        if (now.ID == 0)
        {
            if (_entering) StoryStage.BackToCave();   // it has ended meanwhile, or never began
            return;
        }
        var isNew = _entering || (now.ID, now.Step) != (Me.Story.m_story_ID, Me.Story.m_story_STEP);
        var hasFought = !_entering && Goal == CLEAR_TYPE.MONSTER_KILL;
        Me.Story.m_story_ID = now.ID;
        Me.Story.m_story_STEP = now.Step;
        Me.Story.m_story_TIME = now.Time;
        Me.Story.m_story_ClearType = now.ClearType;
        Me.Story.m_story_ClearKind = now.ClearKind;
        Me.Story.m_story_ClearCount = now.ClearCount;
        _entering = false;
        if (isNew) Begin(hasFought);
        if (IsMet) Complete();
        else if (!isNew && GameMain.IsStoryStage) ShowNotice(isNew: false);
    }

    /// <param name="hasFought">The player still sees the last ship sink.</param>
    void Begin(bool hasFought)
    {
        _waiting?.Stop();
        if (Step is not { } step) return;
        if (Goal == CLEAR_TYPE.DELAYTIME && (GameMain.IsStoryStage || NextNeedsNobody()))
            _waiting = GameMain.Instance.Run(WaitFor(step.StoryClear!.Kind));
        if (!GameMain.IsStoryStage) return;
        if (hasFought && Goal == CLEAR_TYPE.AUTO)
        {
            _waiting = GameMain.Instance.Run(TalkLater(step));
            return;
        }
        Play(step);
    }

    IEnumerator TalkLater(NrStoryTriggerDataInfo step)
    {
        const float Sinks = 2.5f;
        yield return Wait.Sec(Sinks);
        if (GameMain.IsStoryStage && Step == step) Play(step);
    }

    void Play(NrStoryTriggerDataInfo step)
    {
        GameCameraController.Instance?.SetFieldFleetCommand(null);
        if (step.StorySpawn is [{ Type: > 0 } first, ..]) LookAt(first.X, first.Y);
        Direct(step);
        if (step.StorySFX is { } sound) AudioManager.Instance.PlayUI(null, sound.Soundfile, AudioManager.ePlayType.OVERLAP);
        if (Goal == CLEAR_TYPE.AUTO) Talk(step);
        else ShowNotice(isNew: true);
    }

    static void LookAt(int x, int y) => GameCameraController.Instance?.SetPosition(new(x, 0, y), true);

    /// <summary>Where the player's eyes are led.</summary>
    void Direct(NrStoryTriggerDataInfo step)
    {
        StepBack();
        if (step.StoryAction is not { } look)
        {
            if (Goal is CLEAR_TYPE.ASSEMBLE or CLEAR_TYPE.DEFENSE_HELP or CLEAR_TYPE.RECON_TRY or CLEAR_TYPE.RECON_SUCCESS)
                LookAt(step, step.StoryClear!.Kind);
            return;
        }
        switch ((COMMAND_TYPE)look.type)
        {
            case COMMAND_TYPE.ISLE_FOCUS_BALLOON or COMMAND_TYPE.ISLE_OPEN_MENU or COMMAND_TYPE.ISLE_FOCUS: LookAt(step, look.id); break;
            case COMMAND_TYPE.FLEET_FOCUS: Follow(look.id); break;
            case COMMAND_TYPE.FIELD_FOCUS or COMMAND_TYPE.FIELD_FOCUS_ZOOM_NORMAL: LookAt(look.value1, look.value2); break;
            case COMMAND_TYPE.FIELD_FOCUS_ZOOM_IN:
                LookAt(look.value1, look.value2);
                StepCloser();
                break;
            case COMMAND_TYPE.ASSAULT_FINGER_2_2:
                LookAt(look.value1, look.value2);
                GameMain.Instance.Run(PointAt(step, look.value1, look.value2));
                break;
        }
    }

    /// <summary>A port, or something that the story has put there.</summary>
    static void LookAt(NrStoryTriggerDataInfo step, int id)
    {
        const int LastPort = 99;
        if (id is > 0 and <= LastPort && FieldMapManager.Get(FieldType.STORY)?.fMap is { } sea && sea.Ports.ContainsKey(id))
            LookAt((int)sea.GetTradePortPosition(id).X, (int)sea.GetTradePortPosition(id).Y);
        else if (TableStoryTriggerInfo.Instance.GetPosData(step.Kind, step.Step, id) is { } place) LookAt(place.m_PosX, place.m_PosY);
    }

    /// <summary>The camera sails along with somebody's fleet, as soon as that is there.</summary>
    static void Follow(long owner)
    {
        if (Fleets.All.FirstOrDefault(fleet => fleet.Owner == owner && fleet.Story > 0) is not { } fleet) return;
        if (FieldMapManager.Get(FieldType.STORY)?.GetFleetCommand(fleet.Id) is { } ships)
            GameCameraController.Instance?.SetFieldFleetCommand(ships);
        else Me.Focus.reserveFocusShipGroupID = fleet.Id;
    }

    void StepCloser()
    {
        const float Near = 11, Seconds = 0.3f;
        if (GameCameraController.Instance is not { } rig
            || rig.GetCamComponent(GameCameraController.CamComponentType.Story) is not { } camera)
            return;
        _farther = rig.TARGET_ZOOM;
        camera.SetZoomMin(Near);
        camera.SetZoomSmoothTime(Seconds);
        rig.SetMinZoom();
    }

    void StepBack()
    {
        if (_farther is not { } before || GameCameraController.Instance is not { } rig) return;
        _farther = null;
        if (rig.GetCamComponent(GameCameraController.CamComponentType.Story) is { } camera)
            camera.SetZoomMin(camera.ControllStock._zoomMinSaved);
        rig.TARGET_ZOOM = before;
    }

    /// <summary>A finger shows whom to tap, until the player has done so or is farther on.</summary>
    static IEnumerator PointAt(NrStoryTriggerDataInfo step, int x, int y)
    {
        FieldObject? There() => FieldMapManager.Get(FieldType.STORY)?.fManager.GetFieldObject(x, y);
        while (Step == step && GameMain.IsStoryStage
            && (There() == null || UIFormManager.Instance.FindUIForm<StoryModeTimeDlg>() is not { IsRead: true })) yield return null;
        if (Step == step && GameMain.IsStoryStage && There() is { } target)
            UIFormManager.Instance.GetUIForm<GuideArrowDlg>()?.PointAt(target);
    }

    // ---- the hole in the sea

    Node? _swirl;

    public void OpenSwirl(int x, int y)
    {
        if (FieldMapManager.Get(FieldType.STORY) is not { } sea) return;
        if (!Ok(_swirl)) _swirl = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Story_Swirl, sea.Node, manageTimeLife: false);
        _swirl?.LocalPos = new(x, 0, y);
    }

    public void CloseSwirl()
    {
        FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Story_Swirl, _swirl);
        _swirl = null;
    }

    void Talk(NrStoryTriggerDataInfo step)
    {
        UIFormManager.Instance.CloseShowingDlg();
        UIFormManager.Instance.CloseUIForm<StoryModeTimeDlg>();
        AudioManager.Instance.PlayUI(null, "SFX_T_LoreCollection", AudioManager.ePlayType.OVERLAP);
        var talk = ++_talk;
        StoryDialogBoxDlg.Say(step.InitDialog.Select(StoryScriptInfo.Of), () =>
        {
            if (talk == _talk) Complete();
        });
    }

    static void ShowNotice(bool isNew)
    {
        if (Step is { InitNotice: not "" } && UIFormManager.Instance.GetUIForm<StoryModeTimeDlg>() is { } notice) notice.Tell(isNew);
    }

    /// <summary>A wait goes on in port, unless the player has to be there for what follows.</summary>
    static bool NextNeedsNobody() =>
        TableStoryTriggerInfo.Instance.Get(Me.Story.m_story_ID, Me.Story.m_story_STEP + 1) is { InitDialog.Length: 0, StoryClear: { } next }
        && (CLEAR_TYPE)next.type is not (CLEAR_TYPE.AUTO or CLEAR_TYPE.DELAYTIME);

    IEnumerator WaitFor(float seconds)
    {
        yield return Wait.Sec(seconds);
        Complete();
    }

    void Complete()
    {
        var (story, step) = (Me.Story.m_story_ID, Me.Story.m_story_STEP);
        Send(() => SendBytes(b => b.GS_STORY_STEP_COMPLETE_REQ(story, step)), () => { });
    }

    /// <summary>Sends until <see cref="Take"/> hears something; what follows when it never does.</summary>
    void Send(Action send, Action givenUp)
    {
        _asking?.Stop();
        _asking = GameMain.Instance.Run(Insist());

        IEnumerator Insist()
        {
            for (var i = 0; i < Tries; i++)
            {
                send();
                yield return Wait.Sec(Patience);
            }
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_STORYMODE_NO_ANSWER"));
            givenUp();
        }
    }
}
