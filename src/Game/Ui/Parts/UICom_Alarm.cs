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
    float _lifted;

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
        Lift(0);
        Node.GetAbove<UIForm>()?.Node.Get<Cell>()?.Lay();

        yield return NoticeMotion.Pass(GetGameObject(Components.Anchor_Left) ?? Node, Stays);
        Node.On = false;
    }

    /// <summary>It goes above a window whose title it would cover, if there is room.</summary>
    protected override void LateFrame()
    {
        const float Title = 100, Gap = 12;
        if (UIFormManager.Instance.Foremost is not { Node: { Tag: UIShadedLayer.Tag } form } || form.Find("Sheet") is not { } sheet
            || Widget.BoundsOf(sheet, form, below: false) is not { } window || Widget.BoundsOf(Node, form) is not { } own) return;
        var top = window.Center.Y + window.Height / 2 / sheet.LocalScale.Y;   // it may still be growing
        var low = own.Y - _lifted - (GetGameObject(Components.Anchor_Left)?.LocalPos.Y ?? 0);   // where it usually rests
        var up = top + Gap - low;
        if (up > _lifted && low + own.Height > top - Title && low + own.Height + up < UiRoot.UnitsHigh / 2) Lift(up);
    }

    void Lift(float up)
    {
        Node.LocalPos += new Vector3(0, up - _lifted, 0);
        _lifted = up;
    }
}
