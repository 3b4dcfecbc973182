using static GaleHarbour.eGUILD_SKILL_STATE;
using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>One research of the alliance, and what the player can bring for it.</summary>
public sealed class GuildResearchDetailDlg2 : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_x, Label_Title, Label_UpgradeLevel, Label_Now, Label_Next, Arrow, Sprite_Icon, Gifts, Grid_Support,
            Label_WaitTime, Research_Open, Label_Disable, Button_Use, Label_Use,
            Label_Time, Button_Levels,
    }

    Rows<GuildGiftLine> _gifts = null!;
    bool _waits;

    public int Kind { get; private set; }

    public override void BindUIControls() => _gifts = BindList<GridItem_GuildResearchDetail, GuildGiftLine>(Components.Grid_Support);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Levels, ShowLevels);
        BindButton(Components.Button_Use, () => GuildSkillUse.Of(Kind).Begin());
        BindButton(Components.Research_Open, () => Ask(b => b.GS_GUILD_SKILL_STATE_SET_REQ(Kind, (byte)eGUILD_SKILL_STATE_ENABLE)));
    }

    public override void Open()
    {
        base.Open();
        Call(ShowWait, 0, 1);
    }

    public void Refresh(int kind)
    {
        Kind = kind;
        Refresh();
    }

    public override void Refresh()
    {
        var skill = Mine.GetSkill(Kind);
        if (Kind == 0 || GuildLearning.Look(Kind) is not { } look || GuildLearning.Row(Kind, skill.Level) is not { } row) return;
        var isLast = skill.Level >= GuildLearning.MaxLevel(Kind);
        var (isOpen, runs) = (skill.State == eGUILD_SKILL_STATE_ENABLE, skill.State == eGUILD_SKILL_STATE_WORK);
        SetText(Components.Label_Title, Text(look._name));
        SetText(Components.Label_UpgradeLevel, $"{skill.Level}/{GuildLearning.MaxLevel(Kind)}");
        SetSprite(Components.Sprite_Icon, look._icon);
        var isTold = Brings(1) == "";   // by its text alone
        var now = isTold ? "" : skill.Level == 0 ? Text("UI_GUILD_RESEARCH_NOT_YET") : Brings(skill.Level);
        SetText(Components.Label_Now, GuildLearning.IsResearch(Kind) ? now : $"{Text(look._instruction)}\n{now}".Trim());
        SetText(Components.Label_Next, Brings(skill.Level + 1));
        SetActive(Components.Arrow, !isLast && !isTold);
        SetActive(Components.Button_Levels, !isTold);
        SetActive(Components.Gifts, isOpen);
        _gifts.SetData(isOpen ? GuildGift.Goods.Select(good => new GuildGiftLine(Kind, good)) : [], toStart: false);
        var learned = TableGuildResearchUIInfo.Instance.GetAll().Keys.Count(kind => Mine.GetSkill(kind).Level > 0);
        var before = Mine.LacksBefore(row);
        var isBusy = Mine.IsOtherLearned(Kind);
        SetActive(Components.Research_Open, !isLast && !isOpen && !runs && !isBusy && May(eGUILD_AUTH_LOCK_REQUIRE_RESEARCH_SKILL)
            && row._researchCount <= learned && before.Length == 0);
        SetActive(Components.Label_Disable, !isOpen && !IsActive(Components.Research_Open));
        SetText(Components.Label_Disable, isLast ? Text("UI_GUILD_RESEARCH_DONE")
            : runs || isBusy && before.Length == 0 && row._researchCount <= learned ? Text("UI_GUILD_RESEARCH_ANOTHER_RESEARCH")
            : before.Length > 0 ? string.Format(Text("UI_GUILD_RESEARCH_AFTER"),
                string.Join(", ", before.Select(kind => Text(GuildLearning.Look(kind)?._name ?? ""))))
            : row._researchCount > learned ? Text("UI_GUILD_RESEARCH_NEEDS", row._researchCount)
                : Text("UI_GUILD_RESEARCH_CLOSED"));
        ShowWait();
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>What a level is good for; nothing where no number can say it.</summary>
    string Brings(int level) => GuildLearning.IsTruce(Kind, level)
        ? PublicUIMethod.GetSimpleTimeString(GuildLearning.Seconds(Kind, level), true).Trim()
        : GuildLearning.Share(Kind, level) is > 0 and var share ? $"{100 * share:0}%"
        : PublicUIMethod.MakeBuffString(GuildLearning.Row(Kind, level)?.buffElems.FirstOrDefault(), level);

    /// <summary>What each level is good for.</summary>
    void ShowLevels()
    {
        if (GuildLearning.Look(Kind) is not { } look) return;
        var lines = Enumerable.Range(1, GuildLearning.MaxLevel(Kind)).Select(level => string.Format(Text("UI_COMMON_LEVEL_FORMAT"), level)
            + ": " + Brings(level));
        PublicUIMethod.OpenHelpDlg(Text(look._name), string.Join('\n', lines), look._icon);
    }

    /// <summary>A skill that is learned can be used.</summary>
    void ShowUse()
    {
        var use = GuildSkillUse.Of(Kind);
        SetActive(Components.Button_Use, use.IsReady);
        SetText(Components.Label_Use, use.Cost, true);
        SetSpriteGray(Components.Button_Use, use.Obstacle != R_OK);
        SetActive(Components.Label_Time, use.Time != "");
        SetText(Components.Label_Time, use.Runs > 0 ? string.Format(Text("UI_EVENT_TIME_PROGRESSING"), use.Time) : use.Time);
        SetTextColor(Components.Label_Time, use.Runs > 0 ? Theme.Good : Theme.InkDim);
    }

    void ShowWait()
    {
        ShowUse();
        var wait = Mine.GetMemberInfoFromPersonID(User.Instance.UID)?.GetLearningCoolTime_RemainSec(Kind) ?? 0;
        var waits = GuildBuildSupportDlg2.ShowWait(this, Components.Label_WaitTime, wait);
        if (waits != _waits) _gifts.RefreshRows();
        _waits = waits;
        if (Mine.Works.GetGuildWork(Kind, Mine.GetSkill(Kind).Level) is { } work && Mine.GetSkill(Kind).State == eGUILD_SKILL_STATE_WORK)
            SetText(Components.Label_Disable,
                string.Format(Text("UI_GUILD_LEARNED_IN"), PublicMethod.TimeToString(ServerClock.Left(work.CompleteTime))));
    }
}
