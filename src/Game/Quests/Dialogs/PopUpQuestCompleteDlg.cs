using System.Collections;

namespace GaleHarbour;

/// <summary>A banner that tells of a quest that is done. One at a time: what comes meanwhile is dropped.</summary>
public sealed class PopUpQuestCompleteDlg : UIForm
{
    public enum Components { Anchor_Center, Label_ContentsTitle, Label_Contents, Sprite_Icon }

    const float Shown = 2;

    bool _nowPlaying;

    public override void Init() => (ignoreDeviceEsc, ignoreOpenCheck) = (true, true);

    public void Set(string contents, string title, string icon)
    {
        if (_nowPlaying) return;
        _nowPlaying = true;
        Open();
        SetActive(Components.Anchor_Center, false);
        SetText(Components.Label_ContentsTitle, title);
        SetText(Components.Label_Contents, contents);
        if (icon != "") SetSprite(Components.Sprite_Icon, icon);
        Run(Play());
    }

    IEnumerator Play()
    {
        while (UIFormManager.Instance.isShow<PopUpAlarmDlg>()) yield return null;   // a notice comes first
        SetActive(Components.Anchor_Center, true);
        DoScaleForwardBase(Components.Anchor_Center);
        yield return Wait.Sec(Shown);
        DoScaleReverseBase(Components.Anchor_Center, Close);
    }

    public override void Close()
    {
        _nowPlaying = false;
        base.Close();
    }
}
