namespace GaleHarbour;

/// <summary>The ships are chosen that attack in the alliance war, or those that defend. No ship does both.</summary>
public sealed class MeleeUnitOrganizationDlg : UnitOrganizationDlg2
{
    public enum DECK_STATE { ATTACK, DEFENSE }

    static readonly PerWorld<DECK_STATE> _deckType = new(() => default);
    public static DECK_STATE deckType { get => _deckType.Value; set => _deckType.Value = value; }

    static GuildBattleGround War => GuildBattleGround.Instance;
    static bool Attacks => deckType == DECK_STATE.ATTACK;

    public static void ChooseAttack() => ChooseFor(DECK_STATE.ATTACK);
    public static void ChooseDefence() => ChooseFor(DECK_STATE.DEFENSE);

    static void ChooseFor(DECK_STATE deck)
    {
        (deckType, MODE) = (deck, eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE);
        UIFormManager.Instance.OpenUIForm<MeleeUnitOrganizationDlg>();
    }

    public override eGameEvent[] updateEventIDs => [.. base.updateEventIDs, eGameEvent.GuildBattleGroundUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (War.isSeason && (Attacks ? !War.isRemaning : War.isRegisterDeck)) base.OnGameEventUpdated(changes);
        else Close();   // it is too late now
    }

    public override void Open()
    {
        SetText(Components.Label_Title, Text(Attacks ? "UI_WAR_ATTACKERS" : "UI_WAR_DEFENDERS"));
        base.Open();
    }

    protected override BATTLE_RESULT? Deck => Attacks ? War.guildDataMe.attMeDeckData : War.guildDataMe.defMeDeckData;
    protected override bool MayJoinDeck(Ship ship) =>
        (Attacks ? War.guildDataMe.defMeDeckData : War.guildDataMe.attMeDeckData)?.Ships.Exists(other => other.UID == ship.shipUID) != true;
    protected override string? WhyNoUnique => Attacks ? null : "UI_MESSAGE_ALLIANCE_BATTLE_1";

    protected override void Register(long[] ships)
    {
        if (Attacks) Ask(b => b.GS_GUILD_BATTLEGROUND_ATTACK_DECK_SET_REQ(War.nowSeason, Five(ships)), _ => Done());
        else Ask(b => b.GS_GUILD_BATTLEGROUND_DEFENSE_DECK_SET_REQ(War.nowSeason, Five(ships)), _ => Done());
    }

    static long[] Five(long[] ships) => [.. ships.Concat(new long[BATTLEGROUND_SHIP_NUM_MAX]).Take(BATTLEGROUND_SHIP_NUM_MAX)];

    void Done()
    {
        AudioManager.Instance.PlayUI(null, "SFX_E_BattlePower", AudioManager.ePlayType.OVERLAP);
        Close();
    }
}
