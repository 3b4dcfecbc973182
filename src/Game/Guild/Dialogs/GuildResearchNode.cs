using static GaleHarbour.eGUILD_SKILL_STATE;

namespace GaleHarbour;

/// <summary>
/// A research or skill of the alliance in its tree: how far it is learned, how much of the next level is there, and whether it is in use.
/// </summary>
public sealed class GuildResearchNode : BoundPart
{
    public enum Components { Button_Research, Sprite_Open, Sprite_Image, Label_Reserch, Slider_Need, Label_Need, Label_Number,
        Sprite_Runs, Label_RunningTime }

    public GuildSkillUIRow Research = null!;
    /// <summary>The lines to what it grows from.</summary>
    public readonly List<Sprite> Lines = [];

    protected override void Created()
    {
        BindButton(Components.Button_Research,
            () => UIFormManager.Instance.OpenUIForm<GuildResearchDetailDlg2>()?.Refresh(Research._kind));
    }

    public void Show()
    {
        var (guild, kind) = (GuildManager.Instance.GetGuild(), Research._kind);
        var (skill, most) = (guild.GetSkill(kind), GuildLearning.MaxLevel(kind));
        var (isLast, runs, isOpen) = (skill.Level >= most, skill.State == eGUILD_SKILL_STATE_WORK,
            skill.State == eGUILD_SKILL_STATE_ENABLE);
        var row = GuildLearning.Row(kind, skill.Level);
        var isReachable = row != null && guild.LacksBefore(row).Length == 0;
        SetSprite(Components.Sprite_Image, Research._icon);
        SetSpriteGray(Components.Sprite_Image, skill.Level == 0 && !isOpen && !runs);
        SetText(Components.Label_Reserch, Text(Research._name));
        SetTextColor(Components.Label_Reserch, isReachable || skill.Level > 0 ? Theme.Ink : Theme.InkDim);
        SetText(Components.Label_Number, $"{skill.Level}/{most}");
        SetActive(Components.Sprite_Open, !isLast && (isOpen || runs));
        SetSlider(Components.Slider_Need, isLast || runs ? 1 : isOpen ? Share(kind, row) : 0);
        var use = GuildSkillUse.Of(kind);
        SetActive(Components.Sprite_Runs, use.Runs > 0);
        SetActive(Components.Label_RunningTime, use.Runs > 0);
        SetText(Components.Label_RunningTime, use.Time);
        SetText(Components.Label_Need, isLast ? ""   // its bar is full
            : runs && guild.Works.GetGuildWork(kind, skill.Level) is { } work
                ? PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(work.CompleteTime)))
            : isOpen ? $"{(int)(Share(kind, row) * 100)}%" : "");
        foreach (var line in Lines) line.Color = isReachable ? Theme.Accent : Theme.InkDim.WithAlpha(0.45f);
        SetSpriteColor(Components.Button_Research, isReachable || skill.Level > 0 ? Color.White : Color.Hex("E9DDBE"));
    }

    /// <summary>How much of what it takes is there.</summary>
    static float Share(int kind, GuildSkillRow? row) => row == null ? 0 : GuildGift.Goods.Average(good =>
        Math.Min(1f, GuildManager.Instance.GetBrought(kind, good) / (float)Math.Max(1, row._requirements[good]._max)));

    /// <summary>Takes it out of the tree.</summary>
    public void Remove()
    {
        foreach (var line in Lines) line.Node.Destroy();
        Node.Destroy();
    }
}
