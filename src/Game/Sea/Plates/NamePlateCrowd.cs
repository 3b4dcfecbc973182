namespace GaleHarbour;

/// <summary>
/// Sees to it that the plates on the sea map do not lie over each other nor behind buttons: where
/// there is no room, they show their level alone.
/// </summary>
sealed class NamePlateCrowd
{
    const float Interval = 0.25f;

    static readonly PerWorld<NamePlateCrowd> _now = new(() => new());
    public static NamePlateCrowd Now => _now.Value;

    readonly List<INamePlate> _plates = [];
    readonly List<Rect> _taken = [];

    /// <summary>When they are looked through again.</summary>
    public double Due;

    public void Add(INamePlate plate)
    {
        _plates.Add(plate);
        Due = 0;
    }

    public void Remove(INamePlate plate) => _plates.Remove(plate);

    /// <summary>The first plate of a frame does it for all.</summary>
    public void Tick()
    {
        if (Clock.Now < Due || GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C4) is not { } camera) return;
        Due = Clock.Now + Interval;
        _plates.Sort(INamePlate.Compare);
        _taken.Clear();
        foreach (var plate in _plates) _taken.Add(plate.Covers(camera, named: false));
        for (var i = 0; i < _plates.Count; i++)
        {
            var whole = _plates[i].Covers(camera, named: true);
            var free = !HudShade.Now.Covers(whole);
            for (var k = 0; k < _taken.Count && free; k++) free = k == i || _taken[k].Cut(whole) is not { Width: > 0, Height: > 0 };
            if (free) _taken[i] = whole;
            _plates[i].IsNamed = free;
        }
    }
}
