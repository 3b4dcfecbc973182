namespace GaleHarbour;

/// <summary>Every way into a replay leads through here, so that none begins with a report that cannot be shown.</summary>
public static class BattleReplay
{
    /// <summary>Shows a battle, or tells the player why it cannot be shown.</summary>
    public static void Watch(ReadOnlySpan<byte> zipped, int originalSize)
    {
        if (Read(zipped, originalSize) is { } report) Watch(report);
    }

    /// <summary>Shows a battle whose report has been read before.</summary>
    public static void Watch(GS_MAIL_BATTLE_REPORT report)
    {
        if (!CanBeFought(report))
        {
            BeginOver(null);
            return;
        }
        HideForms();
        GameCameraController.Instance?.SaveFieldCamPos();   // who was at sea goes on where he was
        User.Instance.mailBox.CurrentFlatBattleData = report;
        GameMain.Instance.ChangeStage(typeof(ReplayBattleStage));
    }

    static readonly PerWorld<(UIForm?[] Forms, Action? After)> _over = new(() => ([], null));
    static readonly PerWorld<Action?> _return = new(() => null);
    static readonly PerWorld<UIForm[]> _waiting = new(() => []);

    /// <summary>Whether a form waits for the end of the battle.</summary>
    internal static bool Keeps(UIForm form) => _waiting.Value.Contains(form);

    /// <summary>
    /// The next battle is shown in place of these forms. They come back when the player has
    /// seen enough, and then follows what is to follow.
    /// </summary>
    public static void BeginOver(Action? after, params UIForm?[] forms) => _over.Value = (forms, after);

    static void HideForms()
    {
        var (forms, after) = _over.Value;
        _over.Value = ([], null);
        UIForm[] waiting = [.. forms.OfType<UIForm>().Where(form => Ok(form) && form is { Visible: true, Closing: false })];
        if (waiting.Length == 0 && after == null) return;
        foreach (var form in waiting) form.Hide();
        var before = _return.Value;   // a battle may follow a battle
        _waiting.Value = [.. _waiting.Value, .. waiting];
        User.Instance.IsPrevReplayStage = true;   // keeps them over the change of the stage
        _return.Value = () =>
        {
            before?.Invoke();
            foreach (var form in waiting.Where(form => Ok(form) && !form.Closing)) form.Show();
            if (waiting.Any(form => Ok(form) && form.HidesBars)) PublicUIMethod.MainUI(false);
            after?.Invoke();
        };
    }

    /// <summary>The stage that follows a battle is there.</summary>
    internal static void Return()
    {
        var goOn = _return.Value;
        (_return.Value, _waiting.Value) = (null, []);
        goOn?.Invoke();
    }

    /// <summary>The game begins anew: nothing follows a battle that was being shown.</summary>
    internal static void Forget() => (_over.Value, _return.Value, _waiting.Value) = (([], null), null, []);

    /// <summary>Asks the server for a battle that a report tells of. Whoever has seen it finds the report again.</summary>
    /// <param name="over">The forms that the report stands in.</param>
    public static void Watch(long battle, params UIForm?[] over)
    {
        BeginOver(null, over);
        Ask(b => b.GS_BATTLE_DATA_GET_REQ(BattleID: battle));
    }

    /// <summary>The stage that the player came from.</summary>
    internal static Type WayBack()
    {
        var before = GameMain.Instance.PrevStageName;
        if (before == nameof(FieldStage)) FieldMapManager.Get(FieldType.PVP)?.ClearFieldInstances();
        return before switch
        {
            nameof(FieldStage) => typeof(FieldStage),
            nameof(StoryStage) => typeof(StoryStage),
            _ => typeof(TerritoryStage),
        };
    }

    /// <summary>Fights a battle out here and shows it.</summary>
    public static void Watch(Encounter sides)
    {
        var report = FoughtBattle.Fight(sides).Report;
        Watch(BattleReport.Zip(report), report.Length);
    }

    /// <summary>Null when it is damaged or outdated; the player knows then.</summary>
    public static GS_MAIL_BATTLE_REPORT? Read(ReadOnlySpan<byte> zipped, int originalSize) =>
        ReadLetter(zipped, originalSize) is { } report && CanBeFought(report) ? report : null;

    /// <summary>
    /// What a battle took and brought can be read for as long as its letter is kept. Null when it is damaged; the player knows then.
    /// </summary>
    internal static GS_MAIL_BATTLE_REPORT? ReadLetter(ReadOnlySpan<byte> zipped, int originalSize)
    {
        try
        {
            return BattleReport.Unzip(zipped, originalSize);
        }
        catch (InvalidDataException broken)
        {
            Log.Warning(broken.Message);
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NO_GET_BATTLEMAIL"));
            return null;
        }
    }

    /// <summary>The rules have changed since it was fought.</summary>
    internal static bool IsOutdated(GS_MAIL_BATTLE_REPORT report) => report.Base!.Version < TableConstData.Instance.CONST_REPLAY_VERSION;

    /// <summary>By other rules than its own a battle would end in another way; the player hears why it is not shown.</summary>
    static bool CanBeFought(GS_MAIL_BATTLE_REPORT report)
    {
        if (!IsOutdated(report)) return true;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("ERROR_REPLAY_NOT_CORRECT_VERSION"), Text("UI_COMMON_CONFIRM_CHECK"));
        return false;
    }
}
