namespace GaleHarbour;

/// <summary>The day's battle: both alliances with their lords, and the flags that each still holds.</summary>
[Form(Stays = true)]
public sealed class MeleeBattleTableDLG : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Label_ResetTime, Label_FreeAdmission,
        Sprite_GuildFlag_01, Sprite_Guild_Symbol_01, Label_GuildAbbreviation_01, Label_Power_01, Gauge_CountFlag_01, Label_NumCount_01,
        Sprite_GuildFlag_02, Sprite_Guild_Symbol_02, Label_GuildAbbreviation_02, Label_Power_02, Gauge_CountFlag_02, Label_NumCount_02,
        Grid_AllyList, Grid_OpponentList,
    }

    /// <summary>What is said of a fight, by the flags that it was worth.</summary>
    static readonly string[] _results =
    [
        "NOTICE_ALLIANCE_BATTLE_DEFEAT", "NOTICE_ALLIANCE_BATTLE_VICTORY_03", "NOTICE_ALLIANCE_BATTLE_VICTORY_02",
        "NOTICE_ALLIANCE_BATTLE_VICTORY_01",
    ];

    Rows<GuildBattleGroundUser> _allies = null!, _opponents = null!;

    static GuildBattleGround War => GuildBattleGround.Instance;

    /// <summary>Once for each match the two alliances are presented first.</summary>
    public static void OpenMatch() => Ask(b => b.GS_GUILD_BATTLEGROUND_MATCH_INFO_GET_REQ(User.Instance.UID, User.Instance.GUILDID), _ =>
        GuildMeleeIntroDlg.ShowOnce(() => UIFormManager.Instance.OpenUIForm<MeleeBattleTableDLG>()));

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildBattleGroundUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Closing) return;   // also while a battle is seen in its place
        if (War.isMatch && War.guildDataYour.userList.Count > 0) Refresh();
        else Close();
    }

    public override void BindUIControls()
    {
        _allies = BindList<GridItem_AllyList, GuildBattleGroundUser>(Components.Grid_AllyList);
        _opponents = BindList<GridItem_OpponentList, GuildBattleGroundUser>(Components.Grid_OpponentList, Choose);
    }

    public override void BindUIEvents() => BindButton(Components.Sprite_Question,
        () => UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(eANSWER_TTYPE.GUILD_BATTLEGROUND_BATTLE_LIST));

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("UI_ALLIANCE_BATTLE_INFO_06"));
        Refresh();
        Call(Tick, 0, 1);
    }

    public override void Refresh()
    {
        var (ours, theirs) = (War.guildDataMe.guildBaseData, War.guildDataYour);
        Show(ours, Components.Sprite_GuildFlag_01);
        Show(theirs, Components.Sprite_GuildFlag_02);
        _allies.SetData(ours.userList.Values.OrderByDescending(user => user.uId == User.Instance.UID)
            .ThenBy(user => user.attackDeckBattlePower), toStart: false);
        _opponents.SetData(theirs.userList.Values.OrderBy(user => user.defenseDeckBattlePower), toStart: false);
        SetText(Components.Label_FreeAdmission, $"{Text("UI_ALLIANCE_BATTLE_ATTACK_COUNT")}: {War.guildDataMe.ticket}");
    }

    void Show(GuildBattleGroundGuilds guild, Components first)
    {
        const float Few = 0.2f;
        var (left, all) = (guild.FlagsLeft, guild.FlagsAtFirst);
        GuildFlag.Show(this, first, first + 1, guild.guildFlagID, guild.guildSymbolID);
        SetText(first + 2, $"[{guild.guildNickName}]");
        SetText(first + 3, guild.totalDefenseBattlePower, true);
        SetProgressBarValue(first + 4, all == 0 ? 0 : left / (float)all);
        SetText(first + 5, $"{left}/{all}");
        SetTextColor(first + 5, left > Few * all ? Theme.Light : Theme.Bad);
    }

    void Tick()
    {
        if (!War.isMatch) Close();
        var left = PublicMethod.TimeToString(Math.Max(0, War.matchCompleteTime - ServerClock.Utc));
        SetText(Components.Label_ResetTime, string.Format(Text("UI_ALLIANCE_BATTLE_TIME"), left));
    }

    /// <summary>Each new enemy takes one of the day's attacks.</summary>
    void Choose(GuildBattleGroundUser enemy)
    {
        if (!War.guildDataMe.guildBaseData.userList.ContainsKey(User.Instance.UID)) Refuse("UI_MESSAGE_ALLIANCE_BATTLE_5");
        else if (War.guildDataMe.ticket < 1 && !enemy.fightCheck) Refuse("UI_MESSAGE_ALLIANCE_BATTLE_3");
        else GuildBattleReadyDlg.OpenFor(enemy);
    }

    /// <summary>The player has seen his fight: what it has brought is told, and flags change hands.</summary>
    public static void ShowResult()
    {
        var (outcome, honour) = (War.CountMine(), War.getHonorPoint);
        War.getHonorPoint = 0;
        if (outcome == null) return;
        if (_results.ElementAtOrDefault(outcome.Won) is { } result)
        {
            var taken = outcome.Won > 0 ? $" {string.Format(Text("UI_WAR_TAKEN"), outcome.Taken)}" : "";
            PublicUIMethod.SetPopUpAlarmMsg(Text(result) + taken);
        }
        if (honour > 0) PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("NOTICE_ALLIANCE_BATTLE_GETPOINT"), honour));
        if (outcome.Taken == 0) return;
        AudioManager.Instance.PlayUI(null, "SFX_C_Flag", AudioManager.ePlayType.OVERLAP);
        SendBytes(b => b.GS_GUILD_BATTLEGROUND_RANKING_REQ());   // the alliance may have risen
    }
}
