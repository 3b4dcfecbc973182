namespace GaleHarbour;

/// <summary>
/// Somebody sails against the player's port, or a fleet that gathers: the edges of the screen glow, and a plate
/// says who comes, and when.
/// </summary>
[Form(Stays = true, BesideOthers = true, Idle = true, Above = FormAttribute.InPlace)]
public sealed class AttackAlarmDlg : UIForm
{
    public enum Components { Sprite_Left, Sprite_Right, Sprite_Top, Sprite_Bottom, Button_Alarm, Sprite_Enemy, Label_Enemy, Label_Time }

    const float Pulse = 2.4f, Faint = 0.25f, Strong = 0.8f;

    Sprite[] _edges = [];
    long _told = -1;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    public override void BindUIControls()
    {
        _edges = [.. Enumerable.Range(0, 4).Select(i => GetControl<Sprite>(Components.Sprite_Left + i))];
    }

    public override void BindUIEvents() => BindButton(Components.Button_Alarm, WatchtowerDlg.OpenFirst);

    public override void Open()
    {
        base.Open();
        (ignoreOpenCheck, ignoreDeviceEsc) = (true, true);
        Refresh();
    }

    public override void Refresh()
    {
        if (User.Instance.Marches.Threats.FirstOrDefault() is not { } first) return;
        first.ShowFace(this, Components.Sprite_Enemy);
        SetText(Components.Label_Enemy, first.OtherLord);
        _told = -1;
        ShowTime(first);
    }

    void ShowTime(WatchInfo first)
    {
        if (first.RemainTime == _told) return;
        _told = first.RemainTime;
        SetText(Components.Label_Time, $"{first.What}  ·  {PublicMethod.TimeToString(_told)}");
    }

    protected override void Frame()
    {
        if (!Visible || User.Instance.Marches.Threats.FirstOrDefault() is not { } first) return;
        SetActive(Components.Button_Alarm, !UIFormManager.Instance.isShow<CaveMainDlg2>()
            && UIFormManager.Instance.FindUIForm<MainTopDlg>()?.IsUnfolded != true);
        var glow = float.Lerp(Faint, Strong, (1 + MathF.Sin(Clock.Swing * Pulse)) / 2);
        foreach (var edge in _edges) edge.Color = Theme.Bad.WithAlpha(glow);
        ShowTime(first);
    }
}
