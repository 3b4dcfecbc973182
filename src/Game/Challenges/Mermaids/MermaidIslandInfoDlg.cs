namespace GaleHarbour;

/// <summary>The mermaids' isle while it is up: which siren the alliance has got to, and what members get for it.</summary>
public sealed class MermaidIslandInfoDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_MonsterLevel, Label_CombatTime, Label_Mine, Label_LevelReward,
        Sprite_Tab1, Sprite_Tab2, Tab1_On, Tab1_Off, Tab2_On, Tab2_Off,
        RankReward, PersonalReward, Grid_Goods, Grid_Personal,
    }

    Rows<MermaidPrize> _ranks = null!, _own = null!;

    static User Me => User.Instance;
    static long Left => PublicMethod.GetGuildBuffRemainTime(GameDefine.MERMAID_SKILL_KIND);

    public static void Visit() => Ask(b => b.GS_MERMAIDISLE_REWARD_INFO_REQ(Me.UID), _ =>
        Ask(b => b.GS_MERMAID_CONTRIBUTIONLIST_GET_REQ(Me.UID), _ => UIFormManager.Instance.OpenUIForm<MermaidIslandInfoDlg>()));

    public override eGameEvent[] updateEventIDs => [eGameEvent.SeaUpdated, eGameEvent.ChallengesUpdated];

    /// <summary>After one siren the next comes up, and allies strike her, too.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible || Closing) return;
        if (Me.m_MermaidLv < 1) Close();   // the last one is beaten
        else if (changes.ContainsKey(eGameEvent.ChallengesUpdated)) Refresh();
        if (!changes.ContainsKey(eGameEvent.SeaUpdated)) return;
        SendBytes(b => b.GS_MERMAIDISLE_REWARD_INFO_REQ(Me.UID));
        SendBytes(b => b.GS_MERMAID_CONTRIBUTIONLIST_GET_REQ(Me.UID));   // what it says is shown then
    }

    public override void BindUIControls()
    {
        _ranks = BindList<GridItem_MermaidReward, MermaidPrize>(Components.Grid_Goods);
        _own = BindList<GridItem_MermaidReward, MermaidPrize>(Components.Grid_Personal);
    }

    public override void BindUIEvents() => BindTabs(Refresh, (false, Components.Sprite_Tab1, Components.RankReward),
        (true, Components.Sprite_Tab2, Components.PersonalReward));

    public override void Open()
    {
        base.Open();
        if (Left < 1 || Me.m_MermaidLv < 1)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_MERMAID_OVER"));
            Close();
            return;
        }
        Refresh();
        Call(UpdateMermaidTime, 0, 1);
    }

    void UpdateMermaidTime()
    {
        SetText(Components.Label_CombatTime, $"{Text("UI_MERMAID_STATE_TIME")} {PublicMethod.TimeToString(Left)}");
        if (Left < 1) CancelCall(UpdateMermaidTime);
    }

    public override void Refresh()
    {
        var (rank, damage) = (Me.m_MermaidRank, Me.m_MermaidContribution);
        SetText(Components.Label_MonsterLevel, string.Format(Text("UI_MERMAID_STATE"), Me.m_MermaidLv));
        SetText(Components.Label_LevelReward, string.Format(Text("UI_MERMAID_REWARD"), Me.m_MermaidLv));
        SetText(Components.Label_Mine, rank < 1 ? Text("UI_WORLDBOSS_NO_BATTLE_ME")
            : string.Format(Text("UI_MERMAID_MINE"), rank, $"{damage:N0}"));
        _ranks.SetData([.. (TableMermaidEventRewardInfo.Instance.GetList(Me.m_MermaidLv) ?? [])
            .Select(row => new MermaidPrize(row.RankMin, row.RankMax, row.rwdItemData, row.RankMin <= rank && rank <= row.RankMax))]);
        _own.SetData([.. TableMermaidEventUserRewardInfo.Instance.GetList()
            .Select(row => new MermaidPrize(row.Damage_Min, row.Damage_Max, row.rwdItemData,
                row.Damage_Min <= damage && damage <= row.Damage_Max))]);
    }
}
