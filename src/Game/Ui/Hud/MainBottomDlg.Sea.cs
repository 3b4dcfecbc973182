namespace GaleHarbour;

// Where the camera looks on the sea map, and the way home.
public sealed partial class MainBottomDlg
{
    (int X, int Y) _coord;
    int _miles = -1;
    Node? _wayHome, _arrow;

    /// <summary>Somebody wants the player to look elsewhere for a while.</summary>
    public bool HidesWayHome { private get; set; }

    protected override void Frame()
    {
        if (Stage <= eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_TERRITORY || Camera is not { } rig) return;
        var at = rig.CamGroundPosition;
        var (x, y) = ((int)at.X, (int)at.Z);
        // As the thing's own menu says
        if (FieldMapManager.Get(User.Instance.Field_Type) is { } sea)
        {
            (x, y, _) = sea.fMap.GetCovering(x, y);
            if (sea.PortAt(x, y)?.Quay is { } quay) (x, y) = ((int)quay.X, (int)quay.Y);
        }
        if ((x, y) != _coord)
        {
            _coord = (x, y);
            SetText(Components.Label_X, $"X: {x}");
            SetText(Components.Label_Y, $"Y: {y}");
        }
        PointHome(rig, at, new(x, y));
    }

    static Vector3 Home => PublicUIMethod.GetHomeCamPos(User.Instance.Field_Type);

    /// <summary>While the own isle is out of sight, an arrow shows where it lies and how far.</summary>
    /// <param name="place">Where a fleet would sail that is sent to what the camera looks at.</param>
    void PointHome(GameCameraController rig, Vector3 at, Vector2 place)
    {
        const float Edge = -60;   // an isle at the rim is as good as out of sight
        var home = Home;
        var isAway = !HidesWayHome && !PublicUIMethod.isInScreenPos(rig.GetCamera(GameCameraController.CameraLayerType.C0), home, Edge);
        (_wayHome ??= GetGameObject(Components.FieldNavi)!).On = isAway;
        if (!isAway || rig.GetCamera(GameCameraController.CameraLayerType.C0) is not { } camera) return;
        var way = home - at;
        var (right, far) = (camera.Node.Right, UMath3d.Normalize(camera.Node.Forward with { Y = 0 }));
        (_arrow ??= GetGameObject(Components.Arrow)!).LocalAngles = new(0, 0,
            MathF.Atan2(Vector3.Dot(way, far), Vector3.Dot(way, right)) * 180 / MathF.PI - 90);
        var miles = (int)User.Instance.CellsFromHome(User.Instance.Field_Type, place);
        if (miles == _miles) return;
        _miles = miles;
        SetText(Components.distance, PublicUIMethod.GetDistanceString(miles));
    }

    void GoHome()
    {
        if (Camera is not { } rig || BuildingMove.MyselfIsleMove || BuildingMove.MyselfAssultIsleMove) return;
        rig.SetPosition(Home, true);
    }
}
