namespace GaleHarbour;

/// <summary>A lord of the arena with the ships that fight for him, beside those of the player; from here the fight begins.</summary>
public class BattleUserFightDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Sprite_Lord, Label_LordName, Label_League, Label_Power, Button_Detail, Grid_Theirs,
        Mine, Label_MyPower, Grid_Mine, Stakes, Label_Gain, Label_Loss, Button_Fight, Label_Fight,
    }

    Rows<JsonShip> _theirs = null!, _mine = null!;
    BATTLE_RESULT? _deck;
    Action _fight = () => { };

    static Meridia Arena => Meridia.Instance;

    /// <param name="fights">Whether the player may fight him now, or only look.</param>
    public static void OpenFor(Meridia.Fighter lord, bool fights) => Ask(b => b.GS_BATTLEGROUND_FIGHTDECK_GET_REQ(lord.Id), ack =>
    {
        var deck = NrReceiveGame.ReadDeck(ack.BattleData.Span, ack.OriginalSize, ack.DeckVer);
        if (deck == null) Refuse("ERROR_BATTLEFIELD_INVALID_DECK");
        else if (UIFormManager.Instance.OpenUIForm<BattleUserFightDlg>() is { } dialog) dialog.Show(lord, deck, fights);
    });

    protected virtual bool CanStay => Arena.IsSeason;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ArenaUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!CanStay) Close();
    }

    public override void BindUIControls()
    {
        _theirs = BindList<GridItem_ArenaShip, JsonShip>(Components.Grid_Theirs, _ => ShowDetails());
        _mine = BindList<GridItem_ArenaShip, JsonShip>(Components.Grid_Mine);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Detail, ShowDetails);
        BindButton(Components.Button_Fight, () => _fight());
    }

    void Show(Meridia.Fighter lord, BATTLE_RESULT deck, bool fights)
    {
        SetText(Components.Label_Gain, lord.Gain > 0 ? $"+{lord.Gain}" : "");
        SetText(Components.Label_Loss, (-Math.Min(ArenaFight.Loss, Arena.Points)).ToString());
        SetActive(Components.Mine, fights);
        SetActive(Components.Stakes, fights);
        SetActive(Components.Button_Fight, fights);
        Grey(Components.Button_Fight, Arena.Fights < 1);
        Show(fights ? "UI_BATTLEFIELD_START_BATTLE" : "UI_BATTLEFIELD_TITLE", lord.Face, lord.Name,
            $"{Meridia.GetStrLeague(lord.Points)}  ·  {Text("UI_BATTLEFIELD_LEAGUE_POINT", lord.Points.ToString("N0"))}",
            deck, Arena.Deck, () =>
            {
                if (Arena.Fights < 1) Refuse("UI_ARENA_NO_FIGHTS");
                else Fight(lord);
            });
    }

    protected void Show(string title, int face, string name, string about, BATTLE_RESULT deck, BATTLE_RESULT? mine, Action fight)
    {
        (_deck, _fight) = (deck, fight);
        SetText(Components.Label_Title, Text(title));
        SetPortrait_Lord(Components.Sprite_Lord, face);
        SetText(Components.Label_LordName, name);
        SetText(Components.Label_League, about);
        SetText(Components.Label_Power, deck.BattlePower, true);
        SetText(Components.Label_MyPower, mine?.BattlePower ?? 0, true);
        _theirs.SetData(deck.Ships);
        _mine.SetData(mine?.Ships ?? []);
        Node.Get<Cell>()?.Lay();
    }

    void Fight(Meridia.Fighter opponent) => Ask(b => b.GS_BATTLEGROUND_BATTLE_REQ(opponent.Season, opponent.Server, opponent.Id), ack =>
    {
        Close();
        if (BattleReplay.Read(ack.BattleData.Span, ack.OriginalSize) is not { } report)
        {
            BattleOfMeridiaScoreDlg.ShowLast();
            return;
        }
        var forms = UIFormManager.Instance;
        BattleReplay.BeginOver(BattleOfMeridiaScoreDlg.ShowLast, forms.FindUIForm<BattleOfMeridiaDlg>(),
            forms.FindUIForm<BattleUserListDlg>());
        BattleReplay.Watch(report);
    }, isNews: ack => ack is { Result: 0, Attacker: { } attacker } && attacker.UserID != User.Instance.UID);   // somebody has come for his ships

    void ShowDetails()
    {
        if (_deck != null) MailBattleDetailInfoNDlg.Open(_deck, isEnemy: true);
    }
}
