namespace GaleHarbour;

// Visitors can be lifted with a finger and set down where they are of use.
public abstract partial class TerritoryWalker : IPressed
{
    const float Slack = 14, Height = 1.6f, Farthest = 6, Rests = 3;

    static readonly PerWorld<TerritoryWalker?> _held = new(() => null);

    Vector3 _liftedFrom;
    Vector2 _pressedAt;
    bool _isLifted;

    /// <summary>Who lives in the port has work to do.</summary>
    protected virtual bool IsVisitor => true;

    public void OnPress(bool down)
    {
        if (!down || !IsVisitor || Movement.IsGoodBye || UiCamera.Down.Count != 1 || PublicMethod.useBatchShip
            || TutorialManager.Instance.IsRunningGuide()) return;
        _held.Value = this;
        _pressedAt = UiCamera.Down[0].At;
        _isLifted = false;
        GameCameraController.Instance?.TerritoryUnitPicked = true;
    }

    /// <summary>Who is held follows the finger; a second finger, or none, lets him go.</summary>
    protected override void Frame()
    {
        if (_held.Value != this) return;
        if (UiCamera.Down.Count != 1) LetGo();
        else if (_isLifted || Vector2.Distance(UiCamera.Down[0].At, _pressedAt) > Slack)
        {
            if (!_isLifted) Lift();
            if (Under(UiCamera.Down[0].At) is { } place) Node.Pos = place with { Y = _liftedFrom.Y + Height };
        }
    }

    /// <summary>The place on the ground that the player points at.</summary>
    Vector3? Under(Vector2 pixel)
    {
        if (GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1) is not { } camera) return null;
        var ray = camera.ScreenRay(pixel);
        var far = (_liftedFrom.Y - ray.From.Y) / ray.Along.Y;
        return far > 0 ? ray.At(far) : null;
    }

    void Lift()
    {
        (_isLifted, _liftedFrom) = (true, Node.Pos);
        ShowName(false);
        Movement.StopAll();
        Movement.IsAir = true;
        Node.GetOrAdd<TerritoryObjectDrag>().target = Node;
        AudioManager.Instance.PlayUI(null, "SFX_C_Pick", AudioManager.ePlayType.OVERLAP);
    }

    void LetGo()
    {
        _held.Value = null;
        GameCameraController.Instance?.TerritoryUnitPicked = false;
        if (!_isLifted) return;   // a tap
        _isLifted = false;
        Node.Get<TerritoryObjectDrag>()?.target = null;
        var place = Node.Pos with { Y = _liftedFrom.Y };
        var building = TerritoryController.Instance?.GetBuildingController_ByPosition(place);
        Node.Pos = WalkMesh.Now is { } mesh && mesh.Nearest(place, Farthest, WalkArea.All, out var ground, out _) ? ground : _liftedFrom;
        Movement.IsAir = false;
        Movement.LookAtScreen();
        FXManager.Instance.AcquireInstance(Movement.IsWater ? KIND_OBJ.FX_Territory_LordSwimJump : KIND_OBJ.FX_Territory_LordLanding, Node);
        if (Movement.IsWater) AudioManager.Instance.PlaySFX(Node, "SFX_B_ColumnWater");
        if (building != null) SetDownAt(building);
        if (Working) Movement.Run(RestAsync());
    }

    System.Collections.IEnumerator RestAsync()
    {
        yield return Wait.Sec(Rests);
        Stroll();
    }

    /// <summary>He stands before a building now.</summary>
    protected virtual void SetDownAt(TerritoryBuildingController building) =>
        PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TERRITORY_NPC_LORD_DIALOGUE_1"));

    protected override void TurnedOff()
    {
        if (_held.Value == this) LetGo();
    }
}
