using System.Collections;
using System.Globalization;

namespace GaleHarbour;

// Now and then it rains over the port, or snows in the days that the constants name.
public sealed partial class GameMain
{
    const int BeginnerLevel = 6, FirstLevel = 4;
    const float Interval = 300, Pause = 1800;
    /// <summary>So far before the camera it fills the picture.</summary>
    const float Away = 16;

    Node? _objSpecialWeatherFX;
    KIND_OBJ _weather;
    TaskRef? _coSpecialWeatherFX;
    bool isSpecialWeather, _weatherHidden;

    public bool IsSpecialWeather
    {
        get => isSpecialWeather;
        set
        {
            if (!Ok(_objSpecialWeatherFX)) return;
            isSpecialWeather = value;
            ShowWeather();
        }
    }

    /// <summary>Whoever comes home hears it anew: its sound has ended when he left.</summary>
    public void ShowWeather()
    {
        if (!Ok(_objSpecialWeatherFX)) return;
        _objSpecialWeatherFX.On = isSpecialWeather && !_weatherHidden;
        if (_weather == KIND_OBJ.FX_Territory_Rain)
            AudioManager.Instance.PlayLoopSFX(_objSpecialWeatherFX, "AMB_T_Rain", AudioManager.ePlayType.ONE);
    }

    public void StartSpecialWeatherFx()
    {
        if (_coSpecialWeatherFX is not { Running: true }) _coSpecialWeatherFX = Run(CoCheckSpecialWeather_Territoy());
    }

    public void ReleaseSpecialWeatherFx()
    {
        Stop(_coSpecialWeatherFX);
        _coSpecialWeatherFX = null;
        if (!Ok(_objSpecialWeatherFX)) return;
        FXManager.Instance.ReleaseInstance(_weather, _objSpecialWeatherFX);
        _objSpecialWeatherFX = null;
    }

    /// <summary>Dialogs that show a place of their own hide the weather while they are open.</summary>
    public void SetActiveObjSpecialWeatherFX(bool active)
    {
        _weatherHidden = !active;
        ShowWeather();
    }

    IEnumerator CoCheckSpecialWeather_Territoy()
    {
        yield return Wait.Until(() => Ok(WeatherCamera));
        if (!Ok(WeatherCamera)) yield break;
        _weather = IsSnowTime ? KIND_OBJ.FX_Territory_Snow : KIND_OBJ.FX_Territory_Rain;
        _objSpecialWeatherFX = FXManager.Instance.AcquireInstance(_weather, WeatherCamera.Node, manageTimeLife: false);
        if (!Ok(_objSpecialWeatherFX)) yield break;
        (_objSpecialWeatherFX.LocalPos, _objSpecialWeatherFX.LocalRot) = (new(0, 0, Away), Quaternion.Identity);

        while (true)
        {
            var level = User.Instance.LORD.GetLevel();
            var isBeginner = level < BeginnerLevel;
            var pauses = IsSpecialWeather && !isBeginner;
            var chance = isBeginner ? 0.25f : pauses ? 0 : 0.15f;
            IsSpecialWeather = level >= FirstLevel && Random.Shared.NextSingle() < chance;
            yield return Yielders.GetWaitForSeconds(pauses ? Pause : Interval);
        }
    }

    static Camera? WeatherCamera => GameCameraController.Instance?.GetCamera(
        GameCameraController.CamComponentType.Territory, GameCameraController.CameraLayerType.C4);

    /// <summary>Between two days; those of the year 1 stand for every winter, which goes on over New Year.</summary>
    static bool IsSnowTime
    {
        get
        {
            var constants = TableConstData.Instance;
            var (start, end, now) =
                (Day(constants.CONST_TERRITORY_WEATHER_SNOW_START_TIME), Day(constants.CONST_TERRITORY_WEATHER_SNOW_END_TIME), Clock.UtcNow);
            return start.Year > 1 ? start <= now && now < end : now.DayOfYear >= start.DayOfYear || now.DayOfYear < end.DayOfYear;

            static DateTime Day(string text) => DateTime.ParseExact(text, "yyyy-M-d", CultureInfo.InvariantCulture);
        }
    }
}
