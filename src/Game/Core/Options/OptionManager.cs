namespace GaleHarbour;

/// <summary>The player's options on this machine, and those that the server holds; setting one neither saves nor applies it.</summary>
public sealed class OptionManager : NrTSingleton<OptionManager>
{
    /// <param name="key">Under which the preferences keep it.</param>
    /// <param name="missing">What it is on a new machine.</param>
    /// <param name="onUnlessOff">How a stored number that is neither on nor off counts.</param>
    sealed class Setting(string key, OptionToggle missing, bool onUnlessOff)
    {
        readonly OptionToggle _missing = missing;
        public OptionToggle Value = missing;

        public void Load()
        {
            var stored = (OptionToggle)Prefs.GetInt(key, (int)_missing);
            Value = Switch(onUnlessOff ? stored != OptionToggle.Off : stored == OptionToggle.On);
        }

        public void Save() => Prefs.Set(key, (int)Value);
    }

    readonly Setting _bgm = new("OPTION_SOUND_BGM", OptionToggle.On, true);
    readonly Setting _sfx = new("OPTION_SOUND_SFX", OptionToggle.On, true);
    readonly Setting _fixedUI = new("OPTION_UI_FIXED", OptionToggle.On, true);
    readonly Setting _ocean = new("OPTION_GRAPHIC_OCEAN", OptionToggle.On, true);
    readonly Setting _shadow = new("OPTION_GRAPHIC_SHADOW", OptionToggle.On, true);
    readonly Setting _effect = new("OPTION_GRAPHIC_PARTICLE", OptionToggle.On, true);
    readonly Setting _postProcess = new("OPTION_GRAPHIC_POSTPROCESS_temp", OptionToggle.Off, true);
    readonly Setting _sleep = new("OPTION_GRAPHIC_SLEEP", OptionToggle.Off, false);
    readonly Setting _openPrivacy = new("OPTION_INFO_LORD", OptionToggle.On, false);
    readonly Setting _colorBlind = new("OPTION_GRAPHIC_COLORBLIND", OptionToggle.Off, false);
    readonly Setting _videoRecUI = new("OPTION_VIDEO_REC", OptionToggle.Off, false);
    readonly Setting _fullScreen = new("OPTION_GRAPHIC_FULLSCREEN", OptionToggle.Off, false);
    readonly Setting _guideBook = new("OPTION_GUIDE_BOOK", OptionToggle.On, false);
    readonly Setting[] _all;

    const string MusicVolumeKey = "OPTION_VOLUME_BGM", SoundVolumeKey = "OPTION_VOLUME_SFX";

    /// <summary>In hundredths.</summary>
    public int MusicVolume { get; set; } = 100;
    public int SoundVolume { get; set; } = 100;

    OptionManager() => _all =
        [_bgm, _sfx, _fixedUI, _ocean, _shadow, _effect, _postProcess, _sleep, _openPrivacy, _colorBlind, _videoRecUI,
            _guideBook, _fullScreen];

    public OptionToggle OptionSoundBgm { get => _bgm.Value; set => _bgm.Value = value; }
    public OptionToggle OptionSoundSfx { get => _sfx.Value; set => _sfx.Value = value; }
    /// <summary>The menus of the main screen stay where they are.</summary>
    public OptionToggle OptionFixedUI { get => _fixedUI.Value; set => _fixedUI.Value = value; }
    public OptionToggle OptionOcean { get => _ocean.Value; set => _ocean.Value = value; }
    public OptionToggle OptionShadow { get => _shadow.Value; set => _shadow.Value = value; }
    public OptionToggle OptionEffect { get => _effect.Value; set => _effect.Value = value; }
    public OptionToggle OptionPostProcess { get => _postProcess.Value; set => _postProcess.Value = value; }
    /// <summary>Fewer frames a second, to save power.</summary>
    public OptionToggle OptionSleep { get => _sleep.Value; set => _sleep.Value = value; }
    /// <summary>Other players may look at the lord.</summary>
    public OptionToggle OptionOpenPrivacy { get => _openPrivacy.Value; set => _openPrivacy.Value = value; }
    public OptionToggle OptionColorBlind { get => _colorBlind.Value; set => _colorBlind.Value = value; }
    public OptionToggle OptionVideoRecUI { get => _videoRecUI.Value; set => _videoRecUI.Value = value; }
    public OptionToggle OptionFullScreen { get => _fullScreen.Value; set => _fullScreen.Value = value; }
    public OptionToggle OptionGuideBook { get => _guideBook.Value; set => _guideBook.Value = value; }

    /// <summary>By <see cref="PUSHMESSAGE_TYPE"/>; empty until <see cref="Init"/>. Only the server keeps them.</summary>
    public List<OptionToggle> PushMessageList { get; } = [];
    public OptionToggle PushMessage_All
    {
        get => PushMessageList[(int)PUSHMESSAGE_TYPE.PUSH_ALL];
        set => PushMessageList[(int)PUSHMESSAGE_TYPE.PUSH_ALL] = value;
    }

    /// <summary>Takes effect once; a restart of the game's stages keeps the options as they are.</summary>
    public void Init()
    {
        if (PushMessageList.Count > 0) return;
        LoadSystemSettingFromPrefs();
        PushMessageList.AddRange(new OptionToggle[(int)PUSHMESSAGE_TYPE.END]);
    }

    public void LoadSystemSettingFromPrefs()
    {
        foreach (var setting in _all) setting.Load();
        MusicVolume = Math.Clamp(Prefs.GetInt(MusicVolumeKey, 100), 0, 100);
        SoundVolume = Math.Clamp(Prefs.GetInt(SoundVolumeKey, 100), 0, 100);
        Apply_SoundSetting();
        Apply_GraphicSetting();
    }

    public void SaveSystemSettingToPrefs()
    {
        foreach (var setting in _all) setting.Save();
        Prefs.Set(MusicVolumeKey, MusicVolume);
        Prefs.Set(SoundVolumeKey, SoundVolume);
        Prefs.Flush();
        Apply_SoundSetting();
        Apply_GraphicSetting();
    }

    public void Apply_SoundSetting()
    {
        var sounds = OptionSoundSfx == OptionToggle.On;
        Apply_SoundVolume();
        AudioManager.Instance.SetPlayBGM(OptionSoundBgm == OptionToggle.On);
        AudioManager.Instance.SetPlaySFX(sounds);
        // The port goes silent wherever the player is, but sounds only while he is there.
        if (!sounds || GameMain.IsTerritoryStage) Territory.Instance.PlaySound_GroundCliff(sounds);
        AudioManager.Instance.Enable3DSound(sounds);
    }

    public void Apply_SoundVolume() =>
        (AudioManager.Instance.MusicLevel, AudioManager.Instance.SoundLevel) = (Level(MusicVolume), Level(SoundVolume));

    /// <summary>As the ear counts: half way sounds half as loud.</summary>
    static float Level(int volume) => volume * volume / 10_000f;

    public void Apply_GraphicSetting()
    {
        Material.Common.Set("_Detail", OptionOcean == OptionToggle.On ? 1f : 0);   // of the waves
        Apply_CullingSetting();
        Display.Backend.IsFullScreen = OptionFullScreen == OptionToggle.On;
        Clock.TargetFps = OptionSleep == OptionToggle.On ? 24 : 30;
    }

    /// <summary>Lets the cameras of all stages show or hide the layers of effects and shadows.</summary>
    public void Apply_CullingSetting()
    {
        if (!Ok(GameCameraController.Instance)) return;
        for (GameCameraController.CamComponentType rig = 0; rig < GameCameraController.CamComponentType.Count; rig++)
        {
            Apply(GameCameraController.CameraLayerType.C1, Layer.C1_Effect, OptionEffect);
            Apply(GameCameraController.CameraLayerType.C1, Layer.C1_Shadow, OptionShadow);
            Apply(GameCameraController.CameraLayerType.C2, Layer.C2_Effect, OptionEffect);
            Apply(GameCameraController.CameraLayerType.C2, Layer.C2_Shadow, OptionShadow);
            Apply(GameCameraController.CameraLayerType.C4, Layer.C4_Effect, OptionEffect);

            void Apply(GameCameraController.CameraLayerType slot, Layer layer, OptionToggle toggle) =>
                Apply_CullingMask(GameCameraController.Instance?.GetCamera(rig, slot), layer, toggle);
        }
    }

    public static void Apply_CullingMask(Camera? camera, Layer layer, OptionToggle toggle)
    {
        if (!Ok(camera)) return;
        var bit = 1 << (int)layer;
        camera.Mask = toggle == OptionToggle.On ? camera.Mask | bit : camera.Mask & ~bit;
    }

    public bool IsFixedUI() => OptionFixedUI == OptionToggle.On;

    public bool GetIsRecvPushMessage(int index) => IsPush(index) && PushMessageList[index] == OptionToggle.On;

    public bool SetIsRecvPushMessage(int index, bool on)
    {
        if (!IsPush(index)) return false;
        PushMessageList[index] = Switch(on);
        return true;
    }

    /// <summary>What a player gets of whom the server knows no options yet.</summary>
    public void TakeDefaults(bool night)
    {
        for (var type = PUSHMESSAGE_TYPE.PUSH_ALL; type < PUSHMESSAGE_TYPE.END; type++)
            SetIsRecvPushMessage((int)type, type switch
            {
                PUSHMESSAGE_TYPE.PUSH_PRODUCE or PUSHMESSAGE_TYPE.PUSH_FLEET or PUSHMESSAGE_TYPE.PUSH_TERRITORY
                    or PUSHMESSAGE_TYPE.PUSH_ADVERTISE => false,
                PUSHMESSAGE_TYPE.PUSH_NIGHT => night,
                _ => true,
            });
        Language.Instance.SetAutoTranslationLanguages(-1);
        OptionFixedUI = OptionToggle.On;
        OptionOpenPrivacy = OptionToggle.On;
        OptionVideoRecUI = OptionToggle.Off;
    }

    /// <summary>Takes the server's answer; all counts as on when every kind is that does not need the player's consent.</summary>
    public void TakePush(IReadOnlyList<bool> on)
    {
        var all = true;
        for (var i = 0; i < Math.Min(on.Count, PushMessageList.Count); i++)
        {
            SetIsRecvPushMessage(i, on[i]);
            if ((PUSHMESSAGE_TYPE)i is not (PUSHMESSAGE_TYPE.PUSH_ALL or PUSHMESSAGE_TYPE.PUSH_NIGHT or PUSHMESSAGE_TYPE.PUSH_ADVERTISE))
                all &= on[i];
        }
        PushMessage_All = Switch(all);
    }

    /// <summary>The flags tell that the player has just agreed, or no longer agrees, to notices at night or to advertising.</summary>
    public void SendDataToServer(bool need_update_agree_time_nightpush, bool need_update_agree_time_adpush) =>
        User.Instance.SendGS_OptionUpdate_Req(need_update_agree_time_nightpush, need_update_agree_time_adpush);

    bool IsPush(int index) => index >= 0 && index < PushMessageList.Count;

    public static OptionToggle Switch(bool on) => on ? OptionToggle.On : OptionToggle.Off;
}
