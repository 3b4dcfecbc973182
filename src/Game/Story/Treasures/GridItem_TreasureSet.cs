namespace GaleHarbour;

/// <summary>A set of the book: a tap opens its page, its skill has a button of its own.</summary>
public sealed class GridItem_TreasureSet : Row<TreasureSet>
{
    public enum Components { Sprite_Illust, Sprite_New, Label_SetName, Label_Contents, Label_Found, Button_Skill, Sprite_SkillIcon,
        Sprite_Glow, Label_Level, Label_CoolTime }

    protected override void BindEvents()
    {
        BindTap(() => TreasureBookPageDlg.OpenPage(Record.Kind));
        BindButton(Components.Button_Skill, () => TreasureSkillDetailDlg.Open(Record));
    }

    protected override void Show(TreasureSet set)
    {
        var state = set.Skill?.State() ?? ActiveSkill.ACTIVE_SKILL_STATE.LOCK;
        var (has, rests) = (state != ActiveSkill.ACTIVE_SKILL_STATE.LOCK, state == ActiveSkill.ACTIVE_SKILL_STATE.ONCOOLDOWN);
        SetSprite(Components.Sprite_Illust, set.Row.IllustName);
        SetSpriteGray(Components.Sprite_Illust, !has);
        SetActive(Components.Sprite_New, set.HasPieces);
        SetText(Components.Label_SetName, set.Name);
        SetText(Components.Label_Contents, Text(set.Row.TreasureSetComment));
        SetText(Components.Label_Found,
            $"{set.Treasures.Count(treasure => TreasureSet.Of(treasure).Level > 0)}/{set.Row.TreasurePosition.Count}");
        SetSprite(Components.Sprite_SkillIcon, set.Row.TreasureSkillIcon);
        SetSpriteGray(Components.Sprite_SkillIcon, !has || rests);
        SetActive(Components.Sprite_Glow, has && !rests);
        SetText(Components.Label_Level, has ? PublicUIMethod.GetLevelString(set.Skill!.Level) : "-");
        SetText(Components.Label_CoolTime, rests ? PublicMethod.TimeToString(set.Skill!.RemainCooldown())
            : state == ActiveSkill.ACTIVE_SKILL_STATE.ONACTIVE ? PublicMethod.TimeToString(set.Skill!.ActiveTime()) : "");
    }
}
