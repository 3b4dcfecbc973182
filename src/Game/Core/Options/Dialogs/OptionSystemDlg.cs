namespace GaleHarbour;

/// <summary>Sound, picture and menus.</summary>
public sealed class OptionSystemDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_Title, Label_Title_Sound, Label_Bgm, Label_Sfx, Slider_Bgm, Button_Bgm, Slider_Sfx, Button_Sfx,
        Label_Graphic_Sound, Label_Ocean, Slider_Ocean, Button_Ocean,
        Label_Shadow, Slider_Shadow, Button_Shadow, Label_Particle, Slider_Particle, Button_Particle, Label_Application,
        Slider_Application, Button_Application, Label_SleepMode, Slider_SleepMode,
        Button_SleepMode, Label_ColorBlindness, Slider_ColorBlindness, Button_ColorBlindness, Label_Explanation, Label_Title_UI,
        Label_FixedUI, Slider_FixedUI, Button_FixedUI, Label_Lord,
        Slider_Lord, Button_Lord, Label_Lord_Explanation, Sound_Tab, Graphic_Tab, UI_Tab, Information_Tab, Video_Tab, Label_Video_UI,
        Slider_Video, Button_Video, Slider_FullScreen, Button_FullScreen, ScrollDrag,
        Volume_Bgm, Slider_Volume_Bgm, Label_Volume_Bgm, Volume_Sfx, Slider_Volume_Sfx, Label_Volume_Sfx,
    }

    static readonly (Components Slider, Components Button, Func<OptionManager, OptionToggle> Get,
        Action<OptionManager, OptionToggle> Set)[] _switches =
    [
        (Components.Slider_Bgm, Components.Button_Bgm, o => o.OptionSoundBgm, (o, to) => o.OptionSoundBgm = to),
        (Components.Slider_Sfx, Components.Button_Sfx, o => o.OptionSoundSfx, (o, to) => o.OptionSoundSfx = to),
        (Components.Slider_FullScreen, Components.Button_FullScreen, o => o.OptionFullScreen, (o, to) => o.OptionFullScreen = to),
        (Components.Slider_Ocean, Components.Button_Ocean, o => o.OptionOcean, (o, to) => o.OptionOcean = to),
        (Components.Slider_Shadow, Components.Button_Shadow, o => o.OptionShadow, (o, to) => o.OptionShadow = to),
        (Components.Slider_Particle, Components.Button_Particle, o => o.OptionEffect, (o, to) => o.OptionEffect = to),
        (Components.Slider_Application, Components.Button_Application, o => o.OptionPostProcess, (o, to) => o.OptionPostProcess = to),
        (Components.Slider_SleepMode, Components.Button_SleepMode, o => o.OptionSleep, SetSleep),
        (Components.Slider_ColorBlindness, Components.Button_ColorBlindness, o => o.OptionColorBlind, (o, to) => o.OptionColorBlind = to),
        (Components.Slider_FixedUI, Components.Button_FixedUI, o => o.OptionFixedUI, (o, to) => o.OptionFixedUI = to),
        (Components.Slider_Lord, Components.Button_Lord, o => o.OptionOpenPrivacy, (o, to) => o.OptionOpenPrivacy = to),
        (Components.Slider_Video, Components.Button_Video, o => o.OptionVideoRecUI, (o, to) => o.OptionVideoRecUI = to),
    ];

    static void SetSleep(OptionManager options, OptionToggle to)
    {
        options.OptionSleep = to;
        if (to == OptionToggle.On)
            options.OptionOcean = options.OptionEffect = options.OptionShadow = options.OptionPostProcess = OptionToggle.Off;
    }

    public override void BindUIControls() => SetActive(Components.Video_Tab, false);

    public override void BindUIEvents()
    {
        foreach (var (_, button, get, set) in _switches)
            BindButton(button, () =>
            {
                set(OptionManager.Instance, OptionManager.Switch(get(OptionManager.Instance) != OptionToggle.On));
                UpdateData(true);
            });
        BindEvent(Components.Slider_Volume_Bgm,
            () => Turn(Components.Slider_Volume_Bgm, volume => OptionManager.Instance.MusicVolume = volume));
        BindEvent(Components.Slider_Volume_Sfx,
            () => Turn(Components.Slider_Volume_Sfx, volume => OptionManager.Instance.SoundVolume = volume));
        GetControl<Slider>(Components.Slider_Volume_Sfx).DragFinished.Add(() => PublicSoundMethod.PlayClickCommon());   // so loud it is now
    }

    void Turn(Components slider, Action<int> set)
    {
        set((int)MathF.Round(GetControl<Slider>(slider).Value * 100));
        OptionManager.Instance.Apply_SoundVolume();
        ShowVolumes();
    }

    /// <summary>What is switched off has no volume to choose.</summary>
    void ShowVolumes()
    {
        var options = OptionManager.Instance;
        Show(Components.Volume_Bgm, options.OptionSoundBgm, options.MusicVolume);
        Show(Components.Volume_Sfx, options.OptionSoundSfx, options.SoundVolume);

        void Show(Components row, OptionToggle isOn, int volume)
        {
            SetActive(row, isOn == OptionToggle.On);
            SetSlider(row + 1, volume / 100f);
            SetText(row + 2, $"{volume}%");
        }
    }

    public override void Open()
    {
        base.Open();
        UpdateData(false);
    }

    /// <summary>Brings the switches in line with the options, and lets these take effect.</summary>
    public void UpdateData(bool animate)
    {
        var options = OptionManager.Instance;
        // What costs power ends the saving of it.
        if (((OptionToggle[])[options.OptionOcean, options.OptionEffect, options.OptionShadow, options.OptionPostProcess])
            .Contains(OptionToggle.On)) options.OptionSleep = OptionToggle.Off;
        foreach (var (slider, _, get, _) in _switches)
            PublicUIMethod.ToggleSliderButton(FindControl<ProgressBar>(slider), get(options) == OptionToggle.On, animate);
        ShowVolumes();
        options.Apply_SoundSetting();
        options.Apply_GraphicSetting();
    }

    public void SaveSystemOption()
    {
        OptionManager.Instance.SaveSystemSettingToPrefs();
        OptionManager.Instance.SendDataToServer(false, false);
    }

    public override void Close()
    {
        SaveSystemOption();
        base.Close();
    }
}
