namespace GaleHarbour;

/// <summary>The player arranges the berths: ships are dragged from one to the other, and the new order has its price.</summary>
public sealed class ShipManagementDlg : UIForm
{
    public enum Components { Button_Return, Label_GoldNumber, Label_All, Sprite_Gold, Button_Change }

    static readonly PerWorld<TerritoryShip3D?> currentPick = new(() => null);

    /// <summary>The ship that hangs in the air.</summary>
    public static TerritoryShip3D? CurrentPick { get => OrNull(currentPick.Value); set => currentPick.Value = value; }

    /// <summary>Where each ship lay when the player came.</summary>
    readonly Dictionary<long, int> _before = [];
    readonly List<Node> _marks = [];
    CamController_Object? _view;
    bool _agreed;

    static TerritoryController? Port => TerritoryController.Instance;
    static Dictionary<long, int> Moves => User.Instance.Ships.shipDockIdx;
    static long Price => GD_ShipBatch.Ref.GetShipBatchInfo(User.Instance.Ships.MaxOwnerbleShipCount())?.needGold ?? 0;

    public override bool HidesBars => true;

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Change, OnClick_Batch);
    }

    public override void Open()
    {
        base.Open();
        if (Port is not { } port)
        {
            Close();
            return;
        }
        Moves.Clear();
        _before.Clear();
        foreach (var ship in User.Instance.Ships._dicShipInfo.Values)
            if (ship.isShipLaunched && !ship.IsShipUnderRecovery()) _before[ship.shipUID] = ship.m_posIndex;
        PublicMethod.useBatchShip = true;
        port.HideAllShipLevelFlag();
        SetText(Components.Label_GoldNumber, $"{Price:N0}");
        ButtonGray(true);
        MarkBerths(port);
        Look(port);
    }

    void MarkBerths(TerritoryController port)
    {
        foreach (var berth in port.GetOpenBerths())
        {
            if (RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(KIND_OBJ.FX_Territory_MoveArea)) is not { } mark) continue;
            mark.SetParent(berth.Node, keepWorld: false);
            mark.LocalPos = default;
            mark.LocalRot = Quaternion.Identity;
            mark.LocalScale = Vector3.One;
            mark.On = true;
            mark.SetLayerDeep(Layers.C1);
            _marks.Add(mark);
            Territory.DockStatusColor(berth, mark, port.GetOwner(berth));
        }
    }

    /// <summary>From so far that all berths are seen.</summary>
    void Look(TerritoryController port)
    {
        const float Room = 5.5f;
        if (GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1) is not { } camera) return;
        var berths = port.GetOpenBerths().ConvertAll(berth => berth.Node.Pos);
        if (berths.Count == 0) return;
        var right = camera.Node.Right;
        var (least, most) = (berths.Min(at => Vector3.Dot(at, right)), berths.Max(at => Vector3.Dot(at, right)));
        _view = port.Node.GetOrAdd<CamController_Object>();
        _view._offset = berths.Aggregate(Vector3.Add) / berths.Count - port.Node.Pos;
        _view._zoomValue = Math.Max(45,
            ((most - least) / 2 + Room) / (MathF.Tan(camera.Fov / 2 * MathF.PI / 180) * Math.Min(1, camera.Aspect)));
        _view.Set(0.2f);
    }

    public void OnMoved() => ButtonGray(false);

    public void ButtonGray(bool grey)
    {
        SetSpriteGray(Components.Button_Change, grey);
        SetSpriteGray(Components.Sprite_Gold, grey);
    }

    void OnClick_Batch()
    {
        if (FindControl<Sprite>(Components.Button_Change) is { IsGrey: true })
        {
            PublicSoundMethod.PlayClickFail();
            return;
        }
        var moves = Moves.Where(move => _before.GetValueOrDefault(move.Key, -1) != move.Value).ToArray();
        if (moves.Length == 0)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_DOCK_CONTROL_NOT_SHIP"));
            ButtonGray(true);
            return;
        }
        if (User.Instance.Gold < Price)
        {
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        ButtonGray(true);
        Ask(b => b.GS_SHIP_BATCH_REQ(moves.Select(move => b.SHIP_MOVE(move.Key, move.Value))), _ => End(agreed: true),
            () => End(agreed: false));
    }

    /// <summary>The server has agreed to the new order, or the ships go back.</summary>
    void End(bool agreed)
    {
        _agreed = agreed;
        if (agreed)
            foreach (var ship in Port?.GetShipControllerArray() ?? []) ship.RunUpgradeAni();
        Close();
    }

    public override void Close()
    {
        base.Close();
        OrNull(CurrentPick)?.CancelPick();
        if (!PublicMethod.useBatchShip) return;
        PublicMethod.useBatchShip = false;
        foreach (var mark in _marks) RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(KIND_OBJ.FX_Territory_MoveArea), mark);
        _marks.Clear();
        foreach (var (id, place) in _before)
        {
            if (User.Instance.Ships.GetShipFromShipID(id) is not { } ship) continue;
            if (!_agreed) ship.m_posIndex = place;
            Territory.Instance.MakeTerritoryShip(id, ship.shipKind);
        }
        Moves.Clear();
        OrNull(_view)?.Reset();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShipDataUpdated, 0);
        Territory.PushBuildingUpdated(0);
    }
}
