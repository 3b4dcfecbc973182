namespace GaleHarbour;

/// <summary>What a hit has cost a ship, or a repair has given her; it rises over her and fades.</summary>
public sealed class N3DFReplayShipDamageDlg : UIForm
{
    public enum Components { Numbers, Label_ShipDamage_Ship, Label_ShipDamage_Soldier, Soldier }

    const float Seconds = 1.5f, FadeAfter = 0.9f, Rise = 70, Grow = 0.16f, High = 78;
    static readonly Color Heal = Color.Bytes(120, 214, 255), Harm = Color.Bytes(255, 92, 62), Critical = Color.Bytes(255, 214, 64);

    Camera? _camera;
    Vector3 _at;
    float _foot;

    /// <summary>It has only begun to rise there, so that another number would hide it.</summary>
    public bool Covers(Vector3 at)
    {
        const float Near = 0.3f, Apart = 0.7f;
        return Node.On && Vector3.Distance(_at, at) < Near && GetGameObject(Components.Numbers)?.LocalPos.Y < _foot + Apart * Rise;
    }

    /// <param name="below">So many other numbers stand there already.</param>
    public void Show(Camera camera, Vector3 at, int below, int heal, int hull, int crew, bool isCritical, string by = "")
    {
        (_camera, _at, _foot, Node.On) = (camera, at, below * High, true);
        Node.Pos = FireSign.Inside(camera, at);
        FireSign.Face(Node, camera);
        SetText(Components.Label_ShipDamage_Ship,
            $"{(isCritical && hull > 0 ? Text("BATTLE_EFFECT_CRITICAL") : by)} {(heal > 0 ? $"+{heal}" : hull < 1 ? "" : hull)}".Trim());
        SetTextColor(Components.Label_ShipDamage_Ship, heal > 0 ? Heal : isCritical ? Critical : Harm);
        SetText(Components.Label_ShipDamage_Soldier, crew.ToString());
        SetActive(Components.Soldier, crew > 0);
        FireSign.Face(Node, camera);
        if (GetGameObject(Components.Numbers) is not { } numbers || Node.Get<Panel>() is not { } panel) return;
        Tween.Kill(numbers);
        Tween.Kill(panel);
        numbers.LocalPos = new(0, _foot, 0);
        numbers.LocalScale = new(isCritical ? 1.7f : 1.35f);
        panel.Alpha = 1;
        Tween.Scale(numbers, 1, Grow).Ease(Ease.OutCubic);
        Tween.Move(numbers, new(0, _foot + Rise, 0), Seconds).Ease(Ease.OutCubic).OnDone(() => Node.On = false);
        Tween.Fade(panel, 0, Seconds - FadeAfter).Delay(FadeAfter);
    }

    protected override void LateFrame() => FireSign.Face(Node, _camera);
}
