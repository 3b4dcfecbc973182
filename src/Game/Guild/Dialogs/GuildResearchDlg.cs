namespace GaleHarbour;

/// <summary>What the alliance learns, by fields; members bring what it takes.</summary>
public sealed class GuildResearchDlg : GuildForm
{
    public enum Components
    {
        Button_Return, Button_ArrowResearch_01, Button_ArrowResearch_02, Button_ArrowResearch_03, Button_ArrowResearch_04,
        List_01, List_02, List_03, List_04, Off_01, Off_02, Off_03, Off_04,
        Notice_lock_01, Notice_lock_02, Notice_lock_03, Notice_lock_04, Label_HonorNum, Label_WaitTime, ScrollView, Button_Group,
    }

    const int Fields = 4;

    GuildTree _tree = null!;
    int _field;

    public override void BindUIControls() => _tree = new(this, Components.ScrollView, Components.Button_Group);

    public override void BindUIEvents()
    {
        for (var i = 0; i < Fields; i++)
        {
            var field = i;
            BindButton(Components.Button_ArrowResearch_01 + i, () => ShowField(field));
        }
    }

    public override void Open()
    {
        base.Open();
        ShowField(0);
        Call(ShowWait, 0, 1);
    }

    static NrGuildResearchUIInfo.Group GroupOf(int field) => NrGuildResearchUIInfo.Group.ARMY + field;
    static IEnumerable<NrGuildResearchUIInfo> Of(int field) =>
        TableGuildResearchUIInfo.Instance.GetAll().Values.Where(row => row._group == GroupOf(field));

    /// <summary>Members can bring something for one of its researches.</summary>
    static bool IsStudied(int field) =>
        Of(field).Any(row => Mine.GetSkill(row._kind).State == eGUILD_SKILL_STATE.eGUILD_SKILL_STATE_ENABLE);

    void ShowField(int field)
    {
        _field = field;
        _tree.Grow(Of(field));
        Refresh();
        ShowWait();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        _tree.Clear();
    }

    public override void Refresh()
    {
        for (var i = 0; i < Fields; i++)
        {
            SetActive(Components.List_01 + i, i == _field);
            SetActive(Components.Off_01 + i, i != _field);
            SetActive(Components.Notice_lock_01 + i, IsStudied(i));
        }
        SetText(Components.Label_HonorNum, Mine.GetGuildHonor(), true);
        _tree.Show();
    }

    /// <summary>Red when the player has brought enough for now.</summary>
    void ShowWait()
    {
        var wait = Mine.GetMemberInfoFromPersonID(User.Instance.UID)?.GetSkillCoolTime_RemainSec() ?? 0;
        if (!GuildBuildSupportDlg2.ShowWait(this, Components.Label_WaitTime, wait) && !IsStudied(_field))
            SetText(Components.Label_WaitTime,
                Text(May(eGUILD_AUTH_KIND.eGUILD_AUTH_LOCK_REQUIRE_RESEARCH_SKILL) ? "UI_GUILD_STUDY_CHOOSE" : "UI_GUILD_STUDY_NONE"));
        _tree.Show();
    }
}
