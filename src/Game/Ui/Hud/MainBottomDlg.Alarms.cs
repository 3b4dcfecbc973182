namespace GaleHarbour;

// What is going on at sea, beside the button of the chart.
public sealed partial class MainBottomDlg
{
    const float Blink = 0.7f, ReadIn = 10;

    AlarmInfo? _alarm;
    string _words = "";
    double _saidAt;

    void BindAlarms()
    {
        BindButton(Components.UniqueShip_Notice, OnClick_ToWorld);
        BindButton(Components.Button_MermaidCoordinate, OnClickMermaid);
    }

    /// <summary>
    /// Runs once a second: a war that is near is told by the minute. When it has been read, the sea below can be seen again, and only the
    /// button of the chart glows on. It makes room for the buttons over a place.
    /// </summary>
    public void ShowAlarmInfo()
    {
        ShowOlderChats();
        var isRingOpen = UIFormManager.Instance.FindUIForm<MainFieldSelectDlg>() is { Visible: true, Closing: false };
        var alarm = Stage == eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_FIELD && !isRingOpen ? AlarmQueue.Instance.Current : null;
        var isPlace = alarm is { m_eType: AlarmInfo.eTYPE.MERMAIDISLE };
        if (alarm?.GetMessage() is { } words && words != _words)
        {
            (_words, _saidAt) = (words, Clock.Now);
            SetText(isPlace ? Components.Label_Coordinate : Components.Label_Notice, words);
        }
        SetActive(Components.UniqueShip_Notice, alarm != null && !isPlace && Clock.Now < _saidAt + ReadIn);
        if (alarm == _alarm) return;
        _alarm = alarm;
        SetActive(Components.Notice_MermaidIsland, isPlace);
        SetActive(Components.Sprite_WorldAlarm, alarm != null);
        if (alarm == null) return;
        DoScaleForwardBase(isPlace ? Components.Notice_MermaidIsland : Components.UniqueShip_Notice);
        if (FindControl<Sprite>(Components.Sprite_WorldAlarm) is { } glow && !Tween.IsTweening(glow))
            Tween.Fade(glow, 0.1f, Blink).Loops(-1, pingPong: true);
    }

    /// <summary>Looks where the mermaids' isle has come up.</summary>
    void OnClickMermaid()
    {
        if (Camera is not { } rig || _alarm is not { m_eType: AlarmInfo.eTYPE.MERMAIDISLE } isle) return;
        if (PublicMethod.IsValidCoordPosition(isle.X, isle.Y)) rig.SetPosition(new(isle.X, 0, isle.Y), true);
    }
}
