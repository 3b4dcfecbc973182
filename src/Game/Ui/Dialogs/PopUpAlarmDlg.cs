namespace GaleHarbour;

/// <summary>Short notices that come and go by themselves, one at a time.</summary>
[Form(Kept = true, Stays = true, Idle = true, AlwaysSeen = true, LeavesBlock = true, BesideOthers = true, Above = 1001)]
public sealed partial class PopUpAlarmDlg : UIForm
{
    public const string RoundAlarm = "Round_Alarm";

    readonly Queue<UICom_AlarmInfo> _superQueue = new(), _reserveQueue = new(), _heldBack = new();
    UICom_Alarm? _activeNotify;

    public override void Init()
    {
        (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);
        _activeNotify = Node.Find("Com_Alarm")?.GetOrAdd<UICom_Alarm>();
        _activeNotify?.Hide();
    }

    /// <summary>Ordinary notices wait for the login, until a new ship is afloat, and until a battle has been watched.</summary>
    static bool IsHeldBack => GameFramework.Instance.FindLoginDlg() != null || ShipLauncherController.IsFirstShipLancherPlaying
        || GameMain.IsReplayBattleStage;

    /// <summary>
    /// News also wait until a new level or the like has been shown, whose title they would cover, and until people of the story have
    /// talked; the answer to a tap there does not.
    /// </summary>
    static bool IsCeremony => EventDirectionQueueManager.Instance.IsAlone || UIFormManager.Instance.isShow<StoryDialogBoxDlg>();

    /// <summary>Shows a notice next and drops those that wait, but for those held back: nobody could read them yet.</summary>
    public void Set(string contents, string sprite = RoundAlarm, UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE,
        string? atlasName = null, bool useBBCode = true, bool bPlaySFX = false) =>
        Next(IsHeldBack ? _heldBack : _reserveQueue, Info(contents, sprite, alarmType, atlasName, useBBCode, bPlaySFX));

    /// <summary>The same, before all others.</summary>
    public void SetForce(string contents, string sprite = RoundAlarm,
        UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE, string? atlasName = null, bool bPlaySFX = false) =>
        Next(_superQueue, Info(contents, sprite, alarmType, atlasName, true, bPlaySFX));

    /// <summary>Lets a notice wait for its turn.</summary>
    public void Add(string contents, string sprite = "", string? atlasName = null,
        UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE, bool bPlaySFX = false)
    {
        if (!Visible) Open();
        (IsHeldBack || IsCeremony ? _heldBack : _reserveQueue).Enqueue(Info(contents, sprite, alarmType, atlasName, true, bPlaySFX));
    }

    void Next(Queue<UICom_AlarmInfo> queue, UICom_AlarmInfo info)
    {
        if (!Visible) Open();
        if (queue != _heldBack)
        {
            queue.Clear();
            _activeNotify?.Hide();
        }
        queue.Enqueue(info);
    }

    /// <summary>Without an atlas the type has its own.</summary>
    static UICom_AlarmInfo Info(string contents, string sprite, UICom_AlarmInfo.ALARM_TYPE type, string? atlas, bool markup, bool sound) =>
        new(contents, sprite, string.IsNullOrEmpty(atlas) ? type == UICom_AlarmInfo.ALARM_TYPE.PORTRAIT ? "Atlas_Portraits"
            : "Atlas_ZephWindow" : atlas, type, markup, sound);

    /// <summary>The player will read that later.</summary>
    public bool IsHeld(string contents) => _heldBack.Any(info => info.Contents == contents);

    /// <summary>What is on the screen or comes next is told later, from its beginning.</summary>
    public void GiveWay()
    {
        if (_activeNotify?.Shown is { } shown) _heldBack.Enqueue(shown);
        _activeNotify?.Hide();
        while (_reserveQueue.TryDequeue(out var next)) _heldBack.Enqueue(next);
    }

    protected override void Frame()
    {
        if (_activeNotify == null || _activeNotify.IsShow()) return;
        if (_superQueue.TryDequeue(out var first)) _activeNotify.Show(first);
        else if (IsHeldBack) GiveWay();   // what was to come next is not dropped by what comes later
        else if (_reserveQueue.TryDequeue(out var next) || !IsCeremony && _heldBack.TryDequeue(out next)) _activeNotify.Show(next);
        else if (_heldBack.Count == 0) Close();
    }

    public override void Close_End()
    {
        base.Close_End();
        _superQueue.Clear();
        _reserveQueue.Clear();
        _heldBack.Clear();
        _activeNotify?.Hide();
    }

    /// <summary>The quick way to tell the player something.</summary>
    public static PopUpAlarmDlg? Tell(string contents, string sprite = RoundAlarm,
        UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE, string? atlasName = null)
    {
        var toast = UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>();
        toast?.Set(contents, sprite, alarmType, atlasName);
        return toast;
    }
}
