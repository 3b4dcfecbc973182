namespace GaleHarbour;

/// <summary>A skill that the alliance uses, and how long it still helps.</summary>
public sealed class GridItem_Skill : Row<ActiveSkill>
{
    public enum Components { Sprite_Image, Label_Name, Label_Buff, Slider_Time, Label_Time }

    protected override void Show(ActiveSkill skill)
    {
        var (look, left) = (TableGuildSkillUIInfo.Instance.Get(skill.Kind), Math.Max(0, ServerClock.Left(skill.ExpireTime)));
        SetSprite(Components.Sprite_Image, look?._icon ?? "star");
        SetText(Components.Label_Name, PublicUIMethod.GetLevelAndName(skill.Level, Text(look?._name ?? "")));
        var value = PublicUIMethod.MakeBuffString(GuildLearning.Buff(skill.Kind, skill.Level), skill.Level);
        SetText(Components.Label_Buff, $"{Text(look?._instruction ?? "")}\n{value}".Trim());
        SetSlider(Components.Slider_Time, left / (float)Math.Max(1, skill.ExpireTime - skill.StartTime));
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
    }
}
