namespace GaleHarbour;

// One press harvests a field; whoever keeps the finger down sweeps over others.
public sealed partial class TerritoryController
{
    /// <summary>Nearer than an icon is wide, so that a quick hand misses none.</summary>
    const float SweepStep = 30;

    bool _bStartHarvest;
    Vector2 _sweptTo;

    public void StartHarvest()
    {
        if (_bStartHarvest) return;
        (_bStartHarvest, _sweptTo) = (true, UiCamera.Touch.At);
        if (GameCameraController.Instance is { } camera) camera.OnDragProcEvent += KeepCamera;
    }

    public void EndHarvest()
    {
        if (!_bStartHarvest) return;
        _bStartHarvest = false;
        if (GameCameraController.Instance is { } camera) camera.OnDragProcEvent -= KeepCamera;
    }

    static bool KeepCamera(Vector2 _) => true;

    protected override void LateFrame()
    {
        if (!_bStartHarvest) return;
        if (UiCamera.Down.Count == 0) EndHarvest();
        else Sweep(UiCamera.Touch.At);
    }

    /// <summary>Harvests whatever lies on the way of the finger.</summary>
    void Sweep(Vector2 to)
    {
        var steps = (int)MathF.Ceiling(Vector2.Distance(_sweptTo, to) / SweepStep);
        for (var i = 1; i <= steps; i++)
            UiCamera.At(Vector2.Lerp(_sweptTo, to, (float)i / steps))?.GetAbove<HeadupDlg_Resource>()?.Harvest_Resource(isDrag: true);
        _sweptTo = to;
    }

    protected override void TurnedOff() => EndHarvest();

    public TerritoryBuildingController? GetAnyResourceController() =>
        _dicBuildingController.Values.FirstOrDefault(building => building.BuildingData?.IsResource ?? false);

    /// <summary>As many of the fields as there is room for on the screen.</summary>
    public void LookAtFields()
    {
        Vector3[] fields = [.. _dicBuildingController.Values.Where(building => building.BuildingData is { IsResource: true })
            .Select(building => building.Node.Pos)];
        if (fields.Length > 0) LookAt(fields.Aggregate(Vector3.Add) / fields.Length);
    }

    /// <summary>A rich harvest bursts out of all fields.</summary>
    public void ShowAllHarvestEffect()
    {
        foreach (var building in _dicBuildingController.Values)
            if (building.BuildingData is { IsResource: true }) building.ResourceEffect(1);
    }
}
