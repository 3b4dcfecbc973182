using System.Collections;

namespace GaleHarbour;

/// <summary>A gain with its picture.</summary>
public sealed record UICom_BattlePowerInfo(string Text, PopUpBattlePowerDlg.BattlePowerType Type)
{
    public string Sprite => Type switch
    {
        PopUpBattlePowerDlg.BattlePowerType.eBattlePower => "icon_Power",
        PopUpBattlePowerDlg.BattlePowerType.eExp => "icon_exp",
        PopUpBattlePowerDlg.BattlePowerType.eHonorPoint => "Icon_HonourPoint",
        _ => "",
    };
}

public sealed class UICom_BattlePower : UICom_Parent
{
    public enum Components { Label_Power, Anchor_Left, Sprite_Icon }

    public bool IsShow() => Node.On;
    public void Hide() => Node.On = false;

    public void Show(UICom_BattlePowerInfo info)
    {
        Node.On = true;
        StopAll();
        Run(CoRun(info));
    }

    IEnumerator CoRun(UICom_BattlePowerInfo info)
    {
        SetSprite(Components.Sprite_Icon, info.Sprite);
        SetText(Components.Label_Power, info.Text);
        yield return NoticeMotion.Pass(GetGameObject(Components.Anchor_Left) ?? Node, 1.6f);
        Node.On = false;
    }
}
