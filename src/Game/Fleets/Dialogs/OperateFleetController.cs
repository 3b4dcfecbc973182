namespace GaleHarbour;

/// <summary>One row of the fleet panel: a fleet with its errand, or a place for one.</summary>
sealed class OperateFleetController
{
    public enum Place { None, Free, Locked }

    /// <summary>So long after its end the server is asked whether a leg of the voyage still goes on; so often again.</summary>
    const int Overdue = 5;

    readonly Node _row;
    readonly Sprite _icon;
    readonly Label _goal, _time, _story, _free;
    readonly ProgressBar _gauge;
    Place _place;
    long _toldLeft = -1;
    double _nextCheck;

    public Fleet? Fleet { get; private set; }
    public bool IsOn => _row.On;

    public OperateFleetController(Node row, int number)
    {
        _row = row;
        _icon = Part<Sprite>("Sprite_Icon");
        _goal = Part<Label>("Label_Goal");
        _time = Part<Label>("Label_Time");
        _story = Part<Label>("Label_Story");
        _free = Part<Label>("Label_Free");
        _gauge = Part<ProgressBar>("Sprite_Gauge");
        Listener.On(row).Click = _ => OnClickButton();

        T Part<T>(string name) where T : Component => row.Find(name + number)!.Get<T>()!;
    }

    public void Set(Fleet? fleet, Place place)
    {
        if (Fleet?.Id != fleet?.Id) _nextCheck = 0;
        Fleet = fleet;
        _place = place;
        _toldLeft = -1;
        _row.On = fleet != null || place != Place.None;
        _icon.SpriteName = fleet?.Icon ?? (place == Place.Locked ? "Slotlock" : "icon_ShipBuild");
        _icon.IsGrey = fleet == null;
        _gauge.Node.On = fleet != null;
        _time.Node.On = fleet != null;
        _story.Node.On = fleet?.Story > 0;
        _free.Node.On = fleet == null;
        _goal.Text = fleet?.Title ?? "";
        _free.Text = Text(place == Place.Locked ? "UI_FLEET_CAPACTLY_SLOT_HELP" : "ERROR_NO_FLEET_INFO");
        if (fleet?.Story > 0) _story.Text = Text("UI_WORKSTATUS_STORYMODE");
        Tell();
    }

    /// <summary>The time that is left, each frame.</summary>
    public void Tell()
    {
        if (Fleet is not { } fleet) return;
        var left = fleet.Left;
        if (left != _toldLeft)
        {
            _toldLeft = left;
            _time.Text = left > 0 ? PublicMethod.TimeToString(left) : "";
        }
        _gauge.Value = fleet.Done;
        if (ServerClock.Now <= fleet.End + Overdue || Clock.RealNow < _nextCheck || fleet.Story > 0) return;
        _nextCheck = Clock.RealNow + Overdue;
        SendBytes(b => b.GS_WORK_FIELD_CHECK_REQ(fleet.Id));
    }

    /// <summary>Grows out of the panel, or goes back into it.</summary>
    public void Unfold(bool open, float delay)
    {
        Tween.Kill(_row);
        if (open) _row.LocalScale = new(0.7f, 0, 1);
        Tween.Scale(_row, open ? Vector3.One : new(0.7f, 0, 1), 0.18f).Delay(delay).Ease(open ? Ease.OutBack : Ease.InQuad);
    }

    void OnClickButton()
    {
        PublicSoundMethod.PlayClickCommon();
        if (Fleet == null && _place == Place.Locked) UIFormManager.Instance.OpenUIForm<AddSlotGuideDlg>();
        else if (Fleet == null) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_FLEET_FREE_HINT"));
        else MoveCamera();
    }

    public void MoveCamera()
    {
        if (Fleet is { } fleet) MoveCamera(fleet);
    }

    /// <summary>Looks at a fleet of the sea that the player is on.</summary>
    public static void MoveCamera(Fleet fleet)
    {
        if (GameCameraController.Instance is not { } camera) return;
        if (fleet.Sea != User.Instance.Field_Type)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(Text(fleet.Story > 0 ? "UI_MESSAGE_CANT_FIELD_TO_STORY" : "UI_MESSAGE_CANT_STORY_TO_FIELD"));
            return;
        }
        camera.SetFieldFleetCommand(null);
        if (Fleets.Find(fleet.Sea, fleet.Id, fleet.Rally) is { IsSeen: true } ships) camera.SetFieldFleetCommand(ships);
        else
        {
            // It lies at its target, or sails where nothing has been loaded yet.
            if (fleet.Move < (byte)OCCUPANCY_BEGIN)
                (User.Instance.Focus.reserveFocusShipGroupID, User.Instance.Focus.reserveFocusShipRallyID) = (fleet.Id, fleet.Rally);
            camera.SetTargetPos(PublicUIMethod.GetFinalCamPos(fleet.GetPlace()));
        }
    }
}
