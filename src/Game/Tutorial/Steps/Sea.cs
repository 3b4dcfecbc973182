using System.Collections;
using static GaleHarbour.CamController_FieldObjectFinder;

namespace GaleHarbour;

/// <summary>Has something found on the sea map, shows it to the player, and waits until he taps it.</summary>
/// <param name="kinds">Any of these; empty for all.</param>
public sealed class TutorialStep_FieldObjectGuide(OBJECT_FIND_TARGET what, int level = 0, params int[] kinds)
    : TutorialStep(TutorialStep_Type.FIELDOBJECTGUILDE)
{
    const float StageBy = 25, FoundBy = 10, ShownBy = 15, Glides = 0.8f;

    FieldObject? _there;
    int _cell;

    /// <summary>Somebody else may beat it before the player comes to it: then he is shown another.</summary>
    protected override IEnumerator Play()
    {
        yield return Find();
        while (Ok(_there))
            if (_there.foBuild.posKey == _cell) yield return Wait.Sec(1);
            else yield return Find();
    }

    IEnumerator Find()
    {
        _there = null;
        Manager.SpotGuide(null);
        yield return Wait.Until(() => FieldStage._InitComplete, StageBy);
        (short X, short Y)? cell = null;
        var refused = false;
        if (what == OBJECT_FIND_TARGET.MONSTER && level == 1)   // one that a beginner can beat
            Ask(b => b.GS_TUTORIAL_FIELD_MONSTER_CREATE_REQ(kinds.FirstOrDefault()), ack =>
            {
                if (ack.PosX < 0) refused = true;
                else cell = (ack.PosX, ack.PosY);
            }, () => refused = true);
        else
            Ask(b => b.GS_FIELD_OBJECT_FIND_REQ((int)what, kinds, (short)level, true), ack => cell = (ack.CellX, ack.CellY),
                () => refused = true);
        yield return Wait.Until(() => cell != null || refused, FoundBy);
        if (cell is var (x, y) && GameMain.IsFieldStage)
        {
            CamController_FieldObjectFinder.Instance.Focus(x, y, useGuideArrow: false);
            yield return Wait.Sec(Glides);
            yield return Wait.Until(() =>
                (_there = FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(x, y)) != null || !GameMain.IsFieldStage, ShownBy);
        }
        if (!Ok(_there))
        {
            Manager.BreakOff($"There is no {what} at sea");
            yield break;
        }
        _cell = _there.foBuild.posKey;
        _there.AttachGuideRingEffect();
        Manager.SpotGuide(_there.Node);
    }

    /// <summary>What lies beside it may be touched as well.</summary>
    protected override bool Matches(string value1, string value2) =>
        Ok(_there) && Is(value1, _there.foBuild.x) && Is(value2, _there.foBuild.y);

    protected override void Release()
    {
        if (Ok(_there)) _there.DettachGuideRingEffect();
        _there = null;
        Manager.StopSpotGuide();
    }
}

/// <summary>Brings the player to the menu over a city.</summary>
public sealed class TutorialStep_TradeCityGuide(Func<int> city) : TutorialStep(TutorialStep_Type.TRADECITY_GUIDE)
{
    const float StageBy = 25, AppearsBy = 5, Glides = 0.8f;

    FieldFixture? Port =>
        FieldMapManager.Get(FieldType.PVP)?.Node.AllBelow<FieldFixture>(includeOff: true).Find(isle => isle.portId == city());

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        yield return Wait.Until(() => FieldStage._InitComplete, StageBy);
        // Far cities are there only when the camera is
        if (GameMain.IsFieldStage) GameCameraController.Instance?.SetTargetPos(FieldMapManager.GetTradePortCamPosition(city()));
        FieldFixture? port = null;
        yield return Wait.Until(() => (port = Port) != null || !GameMain.IsFieldStage, AppearsBy);
        if (port == null || !GameMain.IsFieldStage)
        {
            Manager.BreakOff($"There is no city {city()}");
            yield break;
        }
        GameCameraController.Instance?.SetTargetPos(port.Middle);
        yield return Wait.Sec(Glides);
        port.SelectObject();
        Report();
    }
}

/// <summary>The camera sails along with a fleet that has just left, for a while or until the player touches the screen.</summary>
public sealed class TutorialStep_FollowFiledShip(eFIELD_COMMAND_TYPE command) : TutorialStep(TutorialStep_Type.FOLLOW_FIELDSHIP)
{
    const float SailsBy = 3, Seconds = 5, Closer = 20;

    bool _isNear;

    FleetCommand? Ships => Fleets.Mine.Where(fleet => fleet.Command == command && fleet.State == FleetState.GoTo)
        .Select(fleet => FieldMapManager.Get(fleet.Sea)?.GetFleetCommand(fleet.Id)).FirstOrDefault(ships => Ok(ships) && ships.IsSeen);

    protected override IEnumerator Play()
    {
        FleetCommand? ships = null;
        yield return Wait.Until(() => (ships = Ships) != null || !GameMain.IsFieldStage, SailsBy);
        if (ships != null)
        {
            (_isNear, var end) = (true, Clock.Now + Seconds);
            GameCameraController.Instance?.Zoom(-Closer);
            while (Clock.Now < end && Ok(ships) && ships.IsSeen && GameMain.IsFieldStage && Input.Touches.Count == 0)
            {
                ships.Focus();
                yield return null;
            }
        }
        Report();
    }

    protected override void Release()
    {
        if (_isNear && GameMain.IsFieldStage) GameCameraController.Instance?.Zoom(Closer);
        _isNear = false;
    }
}

/// <summary>Nobody has to wait until his first fleet has reached its fishing ground and filled its holds.</summary>
public sealed class TutorialStep_AfterTimePast() : TutorialStep(TutorialStep_Type.AFTER_TIME_PAST)
{
    const float SailsBy = 3, Dark = 1;

    static Fleet? Gatherers =>
        Fleets.Mine.FirstOrDefault(fleet => fleet is { Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, State: FleetState.GoTo });

    protected override IEnumerator Play()
    {
        yield return Wait.Until(() => Gatherers != null, SailsBy);
        if (Gatherers is { } fleet && UIFormManager.Instance.OpenUIForm<ScreenTransitionDlg>() is { } curtain)
        {
            curtain.SetText(Text("TUTORIAL_EXCEPTION_TIMESAGO"));
            yield return curtain.FadeOut();
            SendBytes(b => b.GS_TUTORIAL_WORK_FIELD_COMPLETE_REQ(fleet.Id, Parent.Kind));
            yield return Wait.Sec(2 * Dark);
            yield return curtain.FadeIn();
        }
        Report();
    }

    protected override void Release() => UIFormManager.Instance.CloseUIForm<ScreenTransitionDlg>();
}
