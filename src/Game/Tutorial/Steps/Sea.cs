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

    protected override IEnumerator Play()
    {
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
        _there.AttachGuideRingEffect();
        Manager.SpotGuide(_there.Node);
    }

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
    const float StageBy = 25, Glides = 0.8f;

    protected override IEnumerator Play()
    {
        Manager.SpotGuide(null);
        yield return Wait.Until(() => FieldStage._InitComplete, StageBy);
        var port = FieldMapManager.Get(FieldType.PVP)?.Node.AllBelow<FieldFixture>(includeOff: true).Find(isle => isle.portId == city());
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
