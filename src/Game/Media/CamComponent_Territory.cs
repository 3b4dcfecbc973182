namespace GaleHarbour;

/// <summary>The camera of the home port: taps go to buildings, ships and people.</summary>
public sealed class CamComponent_Territory : CamComponent
{
    const float StartsBeyond = 40, TapReach = 2000, PressReach = 300;

    protected override string SetName => "TerritoryCam";

    /// <summary>Where it looks on a new day.</summary>
    public Vector3 StartPos => Settings.startPos;

    protected override void Created()
    {
        base.Created();
        UseBoundBox = true;
        GameCameraController.ForgetSavedPos("territory");
    }

    /// <summary>What lies a step beyond the corners still counts.</summary>
    public override bool IsValidPos(Vector3 position)
    {
        var inside = position;
        return !Confine(ref inside) || Vector3.Distance(inside, position) <= 1;
    }

    /// <summary>Some ships lie further out than the corners: it may look as far as the last of them.</summary>
    protected override bool Confine(ref Vector3 position)
    {
        var inside = position;
        if (!base.Confine(ref inside)) return false;
        var seawards = UMath3d.Normalize(BoundA - BoundD);
        var further = Rig.IsShipFocusMode || TerritoryController.Instance is not { } port ? default
            : seawards * port.TakenBerths.Select(berth => Vector3.Dot(berth - BoundA, seawards)).Append(0).Max();
        return CheckOutOfBound(ref position, BoundA + further, BoundB + further, BoundC, BoundD);
    }

    public override void OnEnter()
    {
        Rig.SetCameraState(GameCameraController.CameraLayerType.C0, false);
        SetColoudFx(false);
        ResetZoomBase();
        InitZoomMax(StartsBeyond);
        // The widest view is for those who ask for it
        if (IsLongResoultion()) _stock._stageStartToZoom = Settings.Stock._stageStartToZoom * GetRatioCompareToDefaultResolution();
        OptionManager.Instance.Apply_CullingSetting();
    }

    public override bool OnClickProc(Ray ray, int mask)
    {
        if (!Picker.Cast(ray, TapReach, mask, out var hit)) return false;
        if (UIFormManager.Instance.AnyOpen(static form => form.HidesBars)) return true;   // it only shows the port
        hit = SmallBefore(hit, ray, mask) ?? BuildingBehind(hit, ray, mask) ?? hit;
        OnHitClose?.Invoke();
        var batch = PublicMethod.useBatchShip || PublicMethod.useBatchMate;
        if (hit.Node.Name is "T_WaterPlane" or "PickingMesh")   // sea or ground
        {
            CloseMainBuildSelectDlg();
            CamController_TerritoryShip.OnTap(ray);
            ClearSelection(true);
            if (!batch) _stock._moveSmoothTime = _stock._moveSmoothTime_OnDrag;
            OnHitGround?.Invoke();
            return true;
        }
        if (hit.Node.Get<TerritoryShipEmptyDummy>() != null)
        {
            CloseMainBuildSelectDlg();
            OnHitGround?.Invoke();
        }
        if (batch) return true;
        _stock._moveSmoothTime = _stock._moveSmoothTime_Normal;
        hit.Node.Tell<IClicked>(static c => c.OnClick());
        if (!IsUniqueBerth(hit.Node.Name)) hit.Node.TellUp<IClickedBelow>(c => c.OnClickFromChild(hit.Node));
        return true;
    }

    /// <summary>A building is touched by a box that is larger than itself; who stands in it or close behind is meant, and so are presents.</summary>
    static Hit? SmallBefore(Hit building, Ray ray, int mask)
    {
        const float Close = 6;
        if (building.Node.Get<TerritoryBuildingController>() == null) return null;
        foreach (var hit in Picker.CastAll(ray, building.Distance + Close, mask))
            if (hit.Node.Get<TerritoryUnit>() != null || hit.Node.Get<GiftBoxScript>() != null) return hit;
        return null;
    }

    /// <summary>The upper corners of its box are air, through which the building behind is seen.</summary>
    static Hit? BuildingBehind(Hit building, Ray ray, int mask)
    {
        if (!IsMissed(building)) return null;
        foreach (var hit in Picker.CastAll(ray, TapReach, mask))
            if (hit.Node != building.Node && hit.Node.Get<TerritoryBuildingController>() != null && !IsMissed(hit)) return hit;
        return null;

        bool IsMissed(Hit hit)
        {
            if (hit.Node.Get<TerritoryBuildingController>() == null) return false;
            var (low, high) = (hit.Collider.Bounds.Min, hit.Collider.Bounds.Max);
            var middle = (low.Y + high.Y) / 2;
            if (hit.Point.Y <= middle || ray.Along.Y >= 0) return false;
            var at = ray.At((middle - ray.From.Y) / ray.Along.Y);   // where it comes down to half the height
            return at.X < low.X || at.X > high.X || at.Z < low.Z || at.Z > high.Z;
        }
    }

    /// <summary>Berths above 100 hold ships of which there is only one; their taps stay with them.</summary>
    static bool IsUniqueBerth(string name) =>
        name.Contains("Ship_Plate_") && int.TryParse(name.Split('_')[2], out var berth) && berth > 100;

    public override bool OnPressProc(bool isPressed, Ray ray, int mask)
    {
        if (!Picker.Cast(ray, PressReach, mask, out var hit)) return false;
        hit = SmallBefore(hit, ray, mask) ?? BuildingBehind(hit, ray, mask) ?? hit;
        hit.Node.Tell<IPressed>(c => c.OnPress(isPressed));
        if (hit.Node.Name == "TD_Ship") CloseMainBuildSelectDlg();
        return true;
    }

    public override void OnDragProc()
    {
        base.OnDragProc();
        ClearSelection(false);
    }

    static void ClearSelection(bool hideNames)
    {
        if (hideNames) OrNull(TerritoryBuildingController.CurBuildingController)?.ShowName(false);
        if (hideNames) OrNull(TerritoryUnit.CurrentTrritoryUnit)?.ShowName(false);
        TerritoryBuildingController.CurBuildingController = null;
        TerritoryObjectController.CurTerritoryObjectController = null;
        TerritoryUnit.CurrentTrritoryUnit = null;
    }

    public void CloseMainBuildSelectDlg()
    {
        if (UIFormManager.Instance.isShow<MainBuildSelectDlg>()) UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
    }
}
