namespace GaleHarbour;

/// <summary>What a ship does besides firing: a skill by its name, an answer to a hit. It stands over her for a moment.</summary>
public sealed class N3DFReplayShipBuffDlg : UIForm
{
    public enum Components { Skill, Sprite_SkillIcon, Label_ShipSkillInfo }

    const float Seconds = 1.5f, FadeAfter = 1.1f, Rise = 24;

    Camera? _camera;

    /// <summary>Whose it is.</summary>
    public BattleShip? Over { get; private set; }

    public void Show(Camera camera, Vector3 at, BattleShip ship, string text, string icon, Color color)
    {
        _camera = camera;
        Over = ship;
        Node.On = true;
        Node.Pos = FireSign.Inside(camera, at);
        FireSign.Face(Node, camera);
        SetTextColor(Components.Label_ShipSkillInfo, color);
        SetText(Components.Label_ShipSkillInfo, text);
        SetSprite(Components.Sprite_SkillIcon, icon);
        FireSign.Face(Node, camera);
        if (GetGameObject(Components.Skill) is not { } skill || Node.Get<Panel>() is not { } panel) return;
        Tween.Kill(skill);
        Tween.Kill(panel);
        (skill.LocalPos, panel.Alpha) = (default, 1);
        Tween.Move(skill, new(0, Rise, 0), Seconds).Ease(Ease.OutCubic).OnDone(() => Node.On = false);
        Tween.Fade(panel, 0, Seconds - FadeAfter).Delay(FadeAfter);
    }

    protected override void LateFrame() => FireSign.Face(Node, _camera);
}
