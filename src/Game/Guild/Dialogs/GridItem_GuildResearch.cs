using static GaleHarbour.eGUILD_SKILL_STATE;

namespace GaleHarbour;

/// <summary>A research of the alliance: what it gives, and how much of the next level is there.</summary>
public sealed class GridItem_GuildResearch : Row<NrGuildResearchUIInfo>
{
    public enum Components { Button_Research, Sprite_Image, Label_Reserch, Label_Number, Label_Effect, Slider_Need, Label_Need }

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() =>
        BindButton(Components.Button_Research, () => UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()?.Refresh(Record._kind));

    protected override void Show(NrGuildResearchUIInfo research)
    {
        var (guild, table) = (GuildManager.Instance.GetGuild(), TableGuildResearchInfo.Instance);
        var skill = guild.GetSkill(research._kind);
        var row = table.Get(research._kind, skill.Level);
        var isLast = skill.Level >= table.GetMaxLevel(research._kind);
        SetSprite(Components.Sprite_Image, research._icon);
        SetSpriteGray(Components.Sprite_Image, skill.Level == 0 && skill.State == eGUILD_SKILL_STATE_DISABLE);
        SetText(Components.Label_Reserch, Text(research._name));
        SetText(Components.Label_Number, $"{skill.Level}/{table.GetMaxLevel(research._kind)}");
        SetText(Components.Label_Effect, PublicUIMethod.MakeBuffString(row?.buffElems.FirstOrDefault(), Math.Max(1, (int)skill.Level)));
        var share = Share(research._kind, row);
        SetSlider(Components.Slider_Need, isLast || skill.State == eGUILD_SKILL_STATE_WORK ? 1 : share);
        SetText(Components.Label_Need, isLast ? Text("UI_GUILD_RESEARCH_DONE")
            : skill.State == eGUILD_SKILL_STATE_WORK && guild.GetGuildWork(research._kind, skill.Level) is { } work
                ? PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(work.CompleteTime)))
            : skill.State == eGUILD_SKILL_STATE_ENABLE ? $"{(int)(share * 100)}%" : Text("UI_GUILD_RESEARCH_CLOSED"));
    }

    /// <summary>How much of what it takes is there.</summary>
    static float Share(int kind, GuildSkillRow? row) => row == null ? 0 : GuildGift.Goods.Average(good =>
        Math.Min(1f, GuildManager.Instance.GetBrought(kind, good) / (float)Math.Max(1, row._requirements[good]._max)));
}
