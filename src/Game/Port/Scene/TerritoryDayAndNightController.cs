namespace GaleHarbour;

/// <summary>Day and night over the port: a quarter of an hour of light, five minutes of lamps. Young ports know only day.</summary>
public sealed class TerritoryDayAndNightController : Component
{
    const int dayTime = 900, nightTime = 300, AlwaysDayUntil = 5;
    const float Dusk = 4;
    static readonly Color _moonlit = Color.Hex("24386C");

    static readonly PerWorld<bool> _isNight = new(() => false);
    public static bool IsNight => _isNight.Value;

    float _dark;
    /// <summary>What shows beyond the hills by day.</summary>
    Color? _sky;

    /// <summary>The same for all players at a moment, as it goes by the clock.</summary>
    public static void UpdateDayAndNight() =>
        _isNight.Value = ServerClock.Utc % (dayTime + nightTime) > dayTime
            && !(TerritoryController.Instance?.GetBuildLevelFromKind(KIND_BUILD_CASTLE) <= AlwaysDayUntil);

    protected override void TurnedOn()
    {
        UpdateDayAndNight();
        Call(UpdateDayAndNight, 1, 1);
        Darken(IsNight ? 1 : 0);
    }

    /// <summary>Elsewhere it is always day.</summary>
    protected override void TurnedOff()
    {
        CancelCall(UpdateDayAndNight);
        Darken(0);
    }

    protected override void Frame()
    {
        var aim = IsNight ? 1f : 0;
        if (_dark != aim) Darken(aim > _dark ? Math.Min(aim, _dark + Clock.Delta / Dusk) : Math.Max(aim, _dark - Clock.Delta / Dusk));
    }

    void Darken(float dark)
    {
        Material.Common.Set("_Night", _dark = dark);
        if (GameCameraController.Instance?.GetCamera(GameCameraController.CamComponentType.Territory,
            GameCameraController.CameraLayerType.C1)
            is { Clear: { } sky } eye) eye.Clear = Color.Lerp(_sky ??= sky, _moonlit, dark);
        // The lamps light up what lies around them.
        if (Node.Find("T_NightLight") is not { } lamps) return;
        lamps.On = dark > 0;
        lamps.Get<MeshShow>()?.Own.Params.Set("_Amount", dark);
    }
}
