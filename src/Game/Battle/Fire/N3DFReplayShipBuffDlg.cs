namespace GaleHarbour;

/// <summary>What a ship does besides firing: a skill by its name, an answer to a hit.</summary>
public sealed class N3DFReplayShipBuffDlg : PassingSign
{
    public enum Components { Skill, Sprite_SkillIcon, Label_ShipSkillInfo }

    public void Show(Camera camera, Vector3 at, string text, string icon, Color color, PassingSign? below)
    {
        Stand(camera, at, below);
        SetTextColor(Components.Label_ShipSkillInfo, color);
        SetText(Components.Label_ShipSkillInfo, text);
        SetSprite(Components.Sprite_SkillIcon, icon);
        Rise(Components.Skill, half: 23, from: 85, to: 109, fadeAfter: 1.1f);
    }
}
