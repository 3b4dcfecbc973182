using System.Collections;
using System.Numerics;

namespace GaleHarbour;

/// <summary>Shows one notice after the other, each for a moment.</summary>
public sealed class UICom_Alarm : UICom_Parent
{
    public enum Components { Label_NonIcon, Label_Icon, Sprite_Icon, Sprite_Portraite, Contents_NonIcon, Contents_Icon, Contents_Portraite,
        Anchor_Left }

    const float Stays = 2;

    UICom_AlarmInfo? _info;

    public bool IsShow() => Node.On;
    public UICom_AlarmInfo? Shown => IsShow() ? _info : null;
    public void Hide() => Node.On = false;

    public void Show(UICom_AlarmInfo info)
    {
        Node.On = true;
        _info = info;
        if (info.PlaySFX) AudioManager.Instance.PlayUI(null, "SFX_C_Notice", AudioManager.ePlayType.OVERLAP);
        StopAll();
        Run(CoRun(info));
    }

    IEnumerator CoRun(UICom_AlarmInfo info)
    {
        var icon = info.Sprite is not ("" or PopUpAlarmDlg.RoundAlarm);
        var (portrait, withIcon) =
            (icon && info.AlarmType == UICom_AlarmInfo.ALARM_TYPE.PORTRAIT, icon && info.AlarmType == UICom_AlarmInfo.ALARM_TYPE.ICON);
        SetActive(Components.Contents_Portraite, portrait);
        SetActive(Components.Contents_Icon, withIcon || portrait);
        SetActive(Components.Contents_NonIcon, !withIcon && !portrait);
        SetActive(Components.Sprite_Icon, withIcon);
        if (FindControl<Label>(Components.Label_NonIcon) is { } plain) plain.MarkupOn = info.UseBBCode;
        foreach (var label in (Components[])[Components.Label_NonIcon, Components.Label_Icon]) SetText(label, info.Contents);
        foreach (var sprite in (Components[])[Components.Sprite_Icon, Components.Sprite_Portraite])
            SetSprite(sprite, info.AtlasName, info.Sprite);
        Node.GetAbove<UIForm>()?.Node.Get<Cell>()?.Lay();
        KeepClear();

        yield return NoticeMotion.Pass(GetGameObject(Components.Anchor_Left) ?? Node, Stays);
        Node.On = false;
    }

    /// <summary>It goes above a window whose title it would cover, if there is room.</summary>
    void KeepClear()
    {
        const float Title = 100, Gap = 12;
        if (UIFormManager.Instance.Foremost is not { Node: { Tag: UIShadedLayer.Tag } form } || form.Find("Sheet") is not { } sheet
            || Widget.BoundsOf(sheet, form, below: false) is not { } window || Widget.BoundsOf(Node, form) is not { } own) return;
        var top = window.Center.Y + window.Height / 2 / sheet.LocalScale.Y;   // it may still be growing
        var up = top + Gap - own.Y;
        if (up > 0 && own.Top > top - Title && own.Top + up < UiRoot.UnitsHigh / 2) Node.LocalPos += new Vector3(0, up, 0);
    }
}
