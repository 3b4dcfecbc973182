using static GaleHarbour.eGUILD_SKILL_STATE;

namespace GaleHarbour;

/// <summary>A skill of the alliance: a tap shows how it is learned, the button uses it.</summary>
public sealed class GridItem_GuildSkill : Row<NrGuildSkillUIInfo>
{
    public enum Components { Button_Skill, Sprite_Image, Label_Skill, Label_Number, Label_About, Button_Use, Label_Use, Sprite_Honour,
        Label_Time }

    public override void BindControls() => BindControl<Components>();

    protected override void BindEvents()
    {
        BindButton(Components.Button_Skill, () => UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()?.Refresh(Record._kind));
        BindButton(Components.Button_Use, Use);
    }

    static Guild Guild => GuildManager.Instance.GetGuild();

    protected override void Show(NrGuildSkillUIInfo skill)
    {
        var (known, used) = (Guild.GetSkill(skill._kind), GuildManager.Instance.GetActiveSkillState(skill._kind));
        var (runs, rests) = (Left(used?.ExpireTime ?? 0), Left((used?.ExpireTime ?? 0) + (used?.CooldownTime ?? 0)));
        var brings = known.State == eGUILD_SKILL_STATE_ENABLE;
        SetSprite(Components.Sprite_Image, skill._icon);
        SetSpriteGray(Components.Sprite_Image, known.Level == 0);
        SetText(Components.Label_Skill, Text(skill._name));
        SetText(Components.Label_Number, $"{known.Level}/{GuildLearning.MaxLevel(skill._kind)}");
        SetText(Components.Label_About, Text(skill._instruction));
        SetText(Components.Label_Time, runs > 0 ? PublicMethod.TimeToString(runs)
            : rests > 0 ? string.Format(Text("UI_GUILD_SKILL_RESTS"), PublicMethod.TimeToString(rests))
            : known.State == eGUILD_SKILL_STATE_WORK ? Text("UI_GUILD_SKILL_LEARNING")
            : known.Level > 0 ? Text("UI_GUILD_SKILL_READY")
            : Text(brings ? "UI_GUILD_SKILL_BRING" : "UI_GUILD_RESEARCH_CLOSED"));
        SetTextColor(Components.Label_Time, runs > 0 || brings && known.Level == 0 ? Theme.Good : Theme.InkDim);
        SetActive(Components.Button_Use, known.Level > 0 && runs == 0 && rests == 0);
        SetText(Components.Label_Use, Cost(skill._kind), true);
        Grey(Components.Button_Use, Guild.GetGuildHonor() < Cost(skill._kind));
        Node.Get<Cell>()?.Lay();
    }

    static long Left(long end) => Math.Max(0, ServerClock.Left(end));
    static int Cost(int kind) => TableGuildActiveSkillInfo.Instance.Get(kind)?.guildbuff_usepoint ?? 0;

    void Use()
    {
        if (Guild.IsGuildSubMaster(User.Instance.UID)) Ask(b => b.GS_GUILD_BUFF_SET_REQ(Guild.GetGuildID(), Record._kind));
    }
}
