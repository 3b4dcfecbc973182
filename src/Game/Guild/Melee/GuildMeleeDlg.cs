namespace GaleHarbour;

/// <summary>The alliance war: how the player's alliance stands, what the day brings, and his fleets.</summary>
[Form(Stays = true)]
public sealed class GuildMeleeDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Label_CloseTime, Button_Rank,
        Sprite_GuildFlag, Sprite_GuildSymbol, Label_MeleePoint, Label_GuildRank, Label_WinCount, Label_DrawCount, Label_LoseCount,
        Label_ManPower, Label_MeleeInfo,
        Label_DefenseFleetInfo, Label_PowerNum_02, Button_FleetOrganization_02, Grid_Defence, Label_NoFleet_02,
        Label_AttackFleetInfo, Label_PowerNum_01, Button_FleetOrganization_01, Grid_Attack, Label_NoFleet_01,
        Label_Rule, Button_Fight, Label_Fight,
    }

    Rows<JsonShip> _attack = null!, _defence = null!;

    static GuildBattleGround War => GuildBattleGround.Instance;

    /// <summary>The way in for everybody: who cannot take part yet hears why.</summary>
    public static void Visit()
    {
        var forms = UIFormManager.Instance;
        if (War.WhyNot is { } why)
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.SetPopUpAlarmMsg(why);
        }
        else if (!War.isSeason) GuildMeleeRankDlg.OpenFame();
        else if (War.guildDataMe.guildBaseData.IsEmptyGuildInfo()) forms.OpenUIForm<MeleeattendDlg>();
        else forms.OpenUIForm<GuildMeleeDlg>();
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildBattleGroundUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Closing) return;   // also while a battle is seen in its place
        if (War.isSeason && !War.guildDataMe.guildBaseData.IsEmptyGuildInfo()) Refresh();
        else Close();
    }

    public override void BindUIControls()
    {
        _attack = BindList<GridItem_ArenaShip, JsonShip>(Components.Grid_Attack, _ => ShowFleet(War.guildDataMe.attMeDeckData));
        _defence = BindList<GridItem_ArenaShip, JsonShip>(Components.Grid_Defence, _ => ShowFleet(War.guildDataMe.defMeDeckData));
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question,
            () => UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(eANSWER_TTYPE.GUILD_BATTLEGROUND));
        BindButton(Components.Button_Rank, GuildMeleeRankDlg.OpenList);
        BindButton(Components.Button_FleetOrganization_01, MeleeUnitOrganizationDlg.ChooseAttack);
        BindButton(Components.Button_FleetOrganization_02, MeleeUnitOrganizationDlg.ChooseDefence);
        BindButton(Components.Button_Fight, MeleeBattleTableDLG.OpenMatch);
    }

    public override void Open()
    {
        base.Open();
        SendBytes(b => b.GS_GUILD_BATTLEGROUND_RANKING_REQ());
        Refresh();
        Call(Tick, 0, 1);
    }

    public override void Refresh()
    {
        var (mine, guild) = (War.guildDataMe, War.guildDataMe.guildBaseData);
        SetText(Components.Label_Title, PublicUIMethod.MergeGuildAndLrodName(guild.guildNickName, Markup.Escape(guild.guildName)));
        GuildFlag.Show(this, Components.Sprite_GuildFlag, Components.Sprite_GuildSymbol, guild.guildFlagID, guild.guildSymbolID);
        SetText(Components.Label_MeleePoint, Text("UI_WAR_FLAGS", guild.totalWinPoint.ToString("N0")));
        SetText(Components.Label_GuildRank, War.GetMyRankText());
        SetText(Components.Label_WinCount, mine.winCount, true);
        SetText(Components.Label_DrawCount, mine.drawCount, true);
        SetText(Components.Label_LoseCount, mine.loseCount, true);
        SetText(Components.Label_ManPower, Text("UI_WAR_FLEETS_READY", mine.memberCnt));
        ShowFleet(mine.defMeDeckData, _defence, Components.Label_PowerNum_02, Components.Label_NoFleet_02);
        ShowFleet(mine.attMeDeckData, _attack, Components.Label_PowerNum_01, Components.Label_NoFleet_01);
        var whatFirst = mine.defMeDeckData == null ? "UI_ALLIANCE_BATTLE_FIRST_DEFFENSEDECK_TEXT" : "UI_WAR_NO_ATTACK";
        SetText(Components.Label_NoFleet_01, Text(whatFirst));
        Tick();
        Node.Get<Cell>()?.Lay();
    }

    void ShowFleet(BATTLE_RESULT? fleet, Rows<JsonShip> ships, Components power, Components none)
    {
        ships.SetData(fleet?.Ships ?? []);
        SetText(power, fleet?.BattlePower ?? 0, true);
        SetActive(power, fleet != null);
        SetActive(none, fleet == null);
    }

    static void ShowFleet(BATTLE_RESULT? fleet)
    {
        if (fleet != null) MailBattleDetailInfoNDlg.Open(fleet, isEnemy: false);
    }

    /// <summary>The day goes on while the player looks.</summary>
    void Tick()
    {
        if (!War.isSeason)
        {
            Close();
            return;
        }
        var mine = War.guildDataMe;
        SetText(Components.Label_CloseTime, War.DayText);
        SetText(Components.Label_Fight, Text(War.isMatch ? "UI_ALLIANCE_BATTLE_INFO_ENEMY_02" : "UI_BUTTON_ALLIANCE_BATTLE_READY"));
        Grey(Components.Button_Fight, !War.isMatch || mine.attMeDeckData == null || mine.defMeDeckData == null);
        Grey(Components.Button_FleetOrganization_01, War.isRemaning || mine.defMeDeckData == null);
        Grey(Components.Button_FleetOrganization_02, !War.isRegisterDeck);
    }
}
