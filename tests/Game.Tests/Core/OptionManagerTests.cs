using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class OptionManagerTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    public void Dispose() => _folder.Delete(true);

    /// <summary>A start of the program; all of them keep their settings in one folder.</summary>
    World.Back Start()
    {
        var back = new World().Enter();
        App.DataDir = _folder.FullName;
        return back;
    }

    [Fact]
    public void Options_are_there_after_a_restart()
    {
        using (Start())
        {
            var options = OptionManager.Instance;
            options.Init();
            Assert.Equal((OptionToggle.On, OptionToggle.Off, 30), (options.OptionOcean, options.OptionSleep, Clock.TargetFps));
            options.OptionSoundBgm = OptionToggle.Off;
            options.OptionSleep = OptionToggle.On;
            options.SaveSystemSettingToPrefs();
        }
        using (Start())
        {
            var options = OptionManager.Instance;
            options.Init();
            Assert.Equal((OptionToggle.Off, OptionToggle.On, OptionToggle.On),
                (options.OptionSoundBgm, options.OptionSoundSfx, options.OptionSleep));
            Assert.Equal(24, Clock.TargetFps);
        }
    }

    [Fact]
    public void A_strange_stored_number_counts_by_the_option()
    {
        using var _ = Start();
        Prefs.Set("OPTION_GRAPHIC_SHADOW", 0);
        Prefs.Set("OPTION_GUIDE_BOOK", 0);
        OptionManager.Instance.Init();
        Assert.Equal((OptionToggle.On, OptionToggle.Off), (OptionManager.Instance.OptionShadow, OptionManager.Instance.OptionGuideBook));
    }

    [Fact]
    public void Notifications_have_fixed_places()
    {
        using var _ = Start();
        var options = OptionManager.Instance;
        Assert.False(options.SetIsRecvPushMessage(0, true));
        options.Init();
        Assert.True(options.SetIsRecvPushMessage((int)PUSHMESSAGE_TYPE.PUSH_EVENT_RANK, true));
        Assert.True(options.GetIsRecvPushMessage(13));
        Assert.False(options.SetIsRecvPushMessage(14, true));
        Assert.False(options.GetIsRecvPushMessage(-1));
    }

    [Fact]
    public void A_switch_works_at_once_and_saving_power_takes_back_what_costs_it()
    {
        using (Start())
        {
            Templates.Register();
            OptionManager.Instance.Init();
            var dialog = UIFormManager.Instance.OpenUIForm<OptionSystemDlg>()!;
            void Tap(OptionSystemDlg.Components button) => dialog.GetBindButton(button)!(dialog.Node);
            Tap(OptionSystemDlg.Components.Button_SleepMode);
            Assert.Equal((24, OptionToggle.Off), (Clock.TargetFps, OptionManager.Instance.OptionOcean));
            Tap(OptionSystemDlg.Components.Button_Shadow);
            Assert.Equal((30, OptionToggle.Off), (Clock.TargetFps, OptionManager.Instance.OptionSleep));
            Tap(OptionSystemDlg.Components.Button_Bgm);
            dialog.Close();
        }
        using (Start())
        {
            var options = OptionManager.Instance;
            options.Init();
            Assert.Equal((OptionToggle.Off, OptionToggle.Off, OptionToggle.On),
                (options.OptionSoundBgm, options.OptionOcean, options.OptionShadow));
        }
    }

    [Fact]
    public void Messages_at_night_need_those_about_offers()
    {
        using var _ = Start();
        Templates.Register();
        var options = OptionManager.Instance;
        options.Init();
        var dialog = UIFormManager.Instance.OpenUIForm<OptionPushDlg>()!;
        dialog.SetPushItemList();
        PushMessageInfo Row(PUSHMESSAGE_TYPE type) =>
            (PushMessageInfo)dialog.Node.GetBelow<InfinityGrid>()!.DataList.Single(row => ((PushMessageInfo)row)._type == type);

        dialog.Toggle(Row(PUSHMESSAGE_TYPE.PUSH_NIGHT));
        Assert.True(Row(PUSHMESSAGE_TYPE.PUSH_ADVERTISE)._bPush);
        dialog.Toggle(Row(PUSHMESSAGE_TYPE.PUSH_ADVERTISE));
        Assert.False(Row(PUSHMESSAGE_TYPE.PUSH_NIGHT)._bPush);
        dialog.Toggle(Row(PUSHMESSAGE_TYPE.PUSH_ALL));
        dialog.Toggle(Row(PUSHMESSAGE_TYPE.PUSH_FLEET));
        dialog.Close();
        Assert.Equal((true, false, false), (options.GetIsRecvPushMessage((int)PUSHMESSAGE_TYPE.PUSH_NIGHT),
            options.GetIsRecvPushMessage((int)PUSHMESSAGE_TYPE.PUSH_FLEET), options.GetIsRecvPushMessage((int)PUSHMESSAGE_TYPE.PUSH_ALL)));
    }
}
