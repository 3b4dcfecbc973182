namespace GaleHarbour;

/// <summary>What a hit has cost a ship, or a repair has given her.</summary>
public sealed class N3DFReplayShipDamageDlg : PassingSign
{
    public enum Components { Numbers, Label_ShipDamage_Ship, Label_ShipDamage_Soldier, Soldier }

    const float Grow = 0.16f;
    static readonly Color Heal = Color.Bytes(120, 214, 255), Harm = Color.Bytes(255, 92, 62), Critical = Color.Bytes(255, 214, 64);

    public void Show(Camera camera, Vector3 at, int heal, int hull, int crew, bool isCritical, string by = "")
    {
        Stand(camera, at);
        SetText(Components.Label_ShipDamage_Ship,
            $"{(isCritical && hull > 0 ? Text("BATTLE_EFFECT_CRITICAL") : by)} {(heal > 0 ? $"+{heal:N0}" : hull < 1 ? "" : $"{hull:N0}")}".Trim());
        SetTextColor(Components.Label_ShipDamage_Ship, heal > 0 ? Heal : isCritical ? Critical : Harm);
        SetText(Components.Label_ShipDamage_Soldier, $"{crew:N0}");
        SetActive(Components.Soldier, crew > 0);
        Rise(Components.Numbers, half: 39, from: 0, to: 70, fadeAfter: 0.9f);
        if (GetGameObject(Components.Numbers) is not { } numbers) return;
        numbers.LocalScale = new(isCritical ? 1.7f : 1.35f);
        Tween.Scale(numbers, 1, Grow).Ease(Ease.OutCubic);
    }
}
