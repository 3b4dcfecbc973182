namespace GaleHarbour;

/// <summary>An enemy of the alliance war with his defence, beside the fleet with which the player attacks.</summary>
public sealed class GuildBattleReadyDlg : BattleUserFightDlg
{
    static GuildBattleGround War => GuildBattleGround.Instance;

    public static void OpenFor(GuildBattleGroundUser enemy) => Ask(b => b.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_GET_REQ(enemy.uId), ack =>
    {
        var deck = NrReceiveGame.ReadDeck(ack.BattleData.Span, ack.OriginalSize, ack.DeckVer);
        if (deck == null) Refuse("ERROR_BATTLEFIELD_INVALID_DECK");
        else if (UIFormManager.Instance.OpenUIForm<GuildBattleReadyDlg>() is { } dialog) dialog.Show(enemy, deck);
    });

    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildBattleGroundUpdated];
    protected override bool CanStay => War.isMatch;

    void Show(GuildBattleGroundUser enemy, BATTLE_RESULT deck)
    {
        SetActive(Components.Stakes, false);
        SetText(Components.Label_Fight, Text("UI_BATTLEFIELD_START_ENTER"));
        var name = PublicUIMethod.MergeGuildAndLrodName(War.guildDataYour.guildNickName, Markup.Escape(enemy.lordName));
        var flags = string.Format(Text("UI_WAR_FLAGS_LEFT"), GuildLimits.WarFlags - enemy.battleInfo.lostPoint);
        Show("UI_BATTLEFIELD_START_BATTLE", enemy.LordImgIdx, name, flags, deck, War.guildDataMe.attMeDeckData, () => Fight(enemy));
    }

    void Fight(GuildBattleGroundUser enemy)
    {
        var foe = War.guildDataYour;
        Ask(b => b.GS_GUILD_BATTLEGROUND_BATTLE_REQ(War.nowSeason, foe.serverID, enemy.uId, foe.guildID, foe.serverID), ack =>
        {
            Close();
            if (BattleReplay.Read(ack.BattleData.Span, ack.OriginalSize) is not { } report)
            {
                MeleeBattleTableDLG.ShowResult();
                return;
            }
            var forms = UIFormManager.Instance;
            BattleReplay.BeginOver(MeleeBattleTableDLG.ShowResult, forms.FindUIForm<GuildMenuDlg>(), forms.FindUIForm<GuildMeleeDlg>(),
                forms.FindUIForm<MeleeBattleTableDLG>());
            BattleReplay.Watch(report);
        });
    }
}
