namespace GaleHarbour;

// What is going on at sea, beside the button of the chart.
public sealed partial class MainBottomDlg
{
    /// <summary>The notice is slow enough to be read, and the sea below can be seen in between.</summary>
    const float Blink = 0.7f, NoticeBlink = 2;

    AlarmInfo? _alarm;

    void BindAlarms()
    {
        BindButton(Components.UniqueShip_Notice, OnClick_ToWorld);
        BindButton(Components.Button_MermaidCoordinate, OnClickMermaid);
    }

    /// <summary>Runs once a second: a war that is near is told by the minute. It makes room for the buttons over a place.</summary>
    public void ShowAlarmInfo()
    {
        ShowOlderChats();
        var isRingOpen = UIFormManager.Instance.FindUIForm<MainFieldSelectDlg>() is { Visible: true, Closing: false }
            || UIFormManager.Instance.FindUIForm<N3DWorkInfoDlg>() is { IsPlacing: true };
        var alarm = Stage == eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_FIELD && !isRingOpen ? AlarmQueue.Instance.Current : null;
        var isPlace = alarm is { m_eType: AlarmInfo.eTYPE.MERMAIDISLE };
        if (alarm != null) SetText(isPlace ? Components.Label_Coordinate : Components.Label_Notice, alarm.GetMessage());
        if (alarm == _alarm) return;
        _alarm = alarm;
        SetActive(Components.UniqueShip_Notice, alarm != null && !isPlace);
        SetActive(Components.Notice_MermaidIsland, isPlace);
        SetActive(Components.Sprite_WorldAlarm, alarm != null);
        if (alarm == null) return;
        DoScaleForwardBase(isPlace ? Components.Notice_MermaidIsland : Components.UniqueShip_Notice);
        Blinks(Components.Sprite_WorldAlarm, Blink);
        Blinks(Components.UniqueShip_Notice, NoticeBlink);
    }

    void Blinks(Components what, float seconds)
    {
        if (FindControl<Sprite>(what) is { } sign && !Tween.IsTweening(sign)) Tween.Fade(sign, 0.1f, seconds).Loops(-1, pingPong: true);
    }

    /// <summary>Looks where the mermaids' isle has come up.</summary>
    void OnClickMermaid()
    {
        if (Camera is not { } rig || _alarm is not { m_eType: AlarmInfo.eTYPE.MERMAIDISLE } isle) return;
        if (PublicMethod.IsValidCoordPosition(isle.X, isle.Y)) rig.SetPosition(new(isle.X, 0, isle.Y), true);
    }
}
