using static GaleHarbour.eGUILD_SKILL_STATE;

namespace GaleHarbour;

/// <summary>A skill of the alliance: a tap shows how it is learned, the button uses it.</summary>
public sealed class GridItem_GuildSkill : Row<NrGuildSkillUIInfo>
{
    public enum Components { Button_Skill, Sprite_Image, Label_Skill, Label_Number, Label_About, Button_Use, Label_Use, Sprite_Honour,
        Label_Time }

    protected override void BindEvents()
    {
        BindButton(Components.Button_Skill, () => UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()?.Refresh(Record._kind));
        BindButton(Components.Button_Use, () => GuildSkillUse.Of(Record._kind).Begin());
    }

    protected override void Show(NrGuildSkillUIInfo skill)
    {
        var (known, use) = (GuildManager.Instance.GetGuild().GetSkill(skill._kind), GuildSkillUse.Of(skill._kind));
        var brings = known.State == eGUILD_SKILL_STATE_ENABLE;
        SetSprite(Components.Sprite_Image, skill._icon);
        SetSpriteGray(Components.Sprite_Image, known.Level == 0);
        SetText(Components.Label_Skill, Text(skill._name));
        SetText(Components.Label_Number, $"{known.Level}/{GuildLearning.MaxLevel(skill._kind)}");
        SetText(Components.Label_About, Text(skill._instruction));
        SetText(Components.Label_Time, use.Time != "" ? use.Time
            : known.State == eGUILD_SKILL_STATE_WORK ? Text("UI_GUILD_SKILL_LEARNING")
            : known.Level > 0 ? Text("UI_GUILD_SKILL_READY")
            : Text(brings ? "UI_GUILD_SKILL_BRING" : "UI_GUILD_RESEARCH_CLOSED"));
        SetTextColor(Components.Label_Time, use.Runs > 0 || brings && known.Level == 0 ? Theme.Good : Theme.InkDim);
        SetActive(Components.Button_Use, use.IsReady);
        SetText(Components.Label_Use, use.Cost, true);
        SetSpriteGray(Components.Button_Use, use.Obstacle != R_OK);
        Node.Get<Cell>()?.Lay();
    }
}
