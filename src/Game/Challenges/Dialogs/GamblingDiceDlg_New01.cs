using static GaleHarbour.GameDefine.eRESOURCE_TYPE;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Dice for bread, wood or silver. A throw can be cut short, and a card that is held throws again and again.</summary>
[Form(Kept = true)]
public sealed class GamblingDiceDlg_New01 : UIForm
{
    public enum Components
    {
        Button_Return, Label_Freecount, Label_Battingcount, Label_ResetTime, Dice_1, Dice_2, Label_Talk, Prize, Sprite_FX_13,
            Label_FX_12,
        Thumb_01, Thumb_02, Thumb_04, Label_Price_01, Label_Price_02, Label_Price_04, Gold_01, Gold_02, Gold_04, Label_Gold_01,
            Label_Gold_02, Label_Gold_04,
        Button_FreeAdd, Back_Collider,
    }

    const int Game = 1, Lucky = 9;
    /// <summary>Counted in beats: how long the dice tumble, how long the prize is shown, and from when on a card is held.</summary>
    const int Tumble = 16, Prize = 20, Held = 3;
    const float Beat = 0.07f;

    sealed record Card(eRESOURCE_TYPE Good, Components Button, Components Worth, Components Price, Components Gold, string Icon);

    static readonly Card[] _cards =
    [
        new(eBREAD, Components.Thumb_01, Components.Label_Price_01, Components.Gold_01, Components.Label_Gold_01, "bread"),
        new(eWOOD, Components.Thumb_02, Components.Label_Price_02, Components.Gold_02, Components.Label_Gold_02, "wood"),
        new(eSILVERMINE, Components.Thumb_04, Components.Label_Price_04, Components.Gold_04, Components.Label_Gold_04, "silver"),
    ];

    /// <summary>What was thrown; the player sees it when the dice lie still.</summary>
    sealed record Result(int One, int Other, long Won, string Icon);

    Result? _result;
    bool _waits;
    int _beats, _heldFor, _series;
    Card? _held;

    bool IsIdle => !_waits && _result == null;

    /// <summary>What is won counts when the dice lie still.</summary>
    bool HidesStocks
    {
        set => Node.GetBelow<TopResourceBar>()?.Waits = value;
    }

    static GAMBLE_DATA Dice => User.Instance.GambleData;
    static NrGamblingHouseDataInfo? Rules => TableGamblingHouseInfo.Instance.Get(Game);
    static NrGambleDiceDataInfo? Prizes =>
        TableGambleDiceInfo.Instance.Get(Territory.Instance.GetBuildLevelFromKind(GameDefine.KIND_BUILD_GAMBLINGHOUSE));

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.UserAssetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (IsIdle) Refresh();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Back_Collider, Skip);
        BindButton(Components.Button_FreeAdd, UseFreeThrow);
        foreach (var card in _cards)
        {
            BindButton(card.Button, () => Play(card, isHeld: false));
            Listener.On(GetGameObject(card.Button)!).Press = (_, down) => (_held, _heldFor, _series) = (down ? card : null, 0, 0);
        }
    }

    public static bool IsOverForToday => Dice.DicePlayCount >= (Rules?.MaxPlayCount ?? 0);

    /// <summary>The house may have granted some more.</summary>
    public static void AskForFreeThrows() => SendBytes(b => b.GS_GAMBLE_FREE_ADD_CHECK_REQ(Kind: Game));

    public override void Open()
    {
        base.Open();
        Territory.Instance.PlaySound_GroundCliff(false);
        AudioManager.Instance.StopSound_BGM_AMB();
        PublicSoundMethod.PlayAMB_InsideBuilding(GameDefine.KIND_BUILD_GAMBLINGHOUSE);
        SetActive(Components.Prize, false);
        Say("UI_DICE_TALK_HELLO");
        Refresh();
        Call(OnBeat, 0, Beat);
        AskForFreeThrows();
        SendBytes<Fb.GS_GAMBLE_INIT_REQ>();
    }

    public override void Close()
    {
        base.Close();
        CancelCall(OnBeat);
        _held = null;
        _result = null;
        HidesStocks = false;
        if (GameMain.IsTerritoryStage) TerritoryStage.StartSound();
    }

    public override void Refresh()
    {
        if (Rules is not { } rules || Prizes is not { } prizes) return;
        SetText(Components.Label_Freecount, $"{Text("UI_GAMBLEHOUSE_GAME_FREE_COUNT")}: {Dice.DiceFreeCount}");
        SetText(Components.Label_Battingcount,
            $"{Text("UI_GAMBLEHOUSE_GAME_REMAIN_COUNT")}: {Math.Max(0, rules.MaxPlayCount - Dice.DicePlayCount)}");
        int[] worth = [prizes.BonusBread, prizes.BonusWood, prizes.BonusSilver];
        for (var i = 0; i < _cards.Length; i++)
        {
            var card = _cards[i];
            SetText(card.Worth, string.Format(Text("UI_DICE_FOR_EACH_PIP"), $"{worth[i]:N0}"));
            SetActive(card.Price, Price(card) > 0);
            SetText(card.Gold, Price(card), true);
        }
        SetActive(Components.Button_FreeAdd, !IsOverForToday && Inventory.Instance.GetItemKindNum(GAMBLING_FREE_DICEITEM_KIND) > 0);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Each throw for gold makes the next one on that card dearer.</summary>
    static int Price(Card card) => Dice.DiceFreeCount > 0 || Rules is not { } rules ? 0 : rules.CostBase + rules.CostAdd * (card.Good switch
    {
        eBREAD => Dice.DiceGoldPlayCount_Bread, eWOOD => Dice.DiceGoldPlayCount_Wood, _ => Dice.DiceGoldPlayCount_Silver,
    });

    void Say(string key) => SetText(Components.Label_Talk, Text(key));

    // ---- a throw

    void Play(Card card, bool isHeld)
    {
        if (!IsIdle)
        {
            Skip();
            return;
        }
        if (IsOverForToday)
        {
            _held = null;
            Say("UI_DICE_TALK_ENOUGH");
            Refuse("ERROR_GAMBLE_DAILY_LIMIT_COUNT");
        }
        else if (User.Instance.Gold < Price(card))
        {
            _held = null;
            PublicUIMethod.WarningEnoughGold();
        }
        else if (Price(card) > 0 && Prefs.GetInt(NrReceiveGame.AskedForGold) == 0)
        {
            _held = null;
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text("UI_DICE_PLAY_FOR_GOLD"), Price(card)),
                Text("UI_DICE_THROW"), () =>
            {
                Prefs.Set(NrReceiveGame.AskedForGold, 1);
                Throw(card, false);
            }, Text("UI_COMMON_CONFIRM_CANCEL"));
        }
        else Throw(card, isHeld);
    }

    void Throw(Card card, bool isHeld)
    {
        _waits = HidesStocks = true;
        if (isHeld) _series++;
        if (Price(card) == 0) Prefs.Set(NrReceiveGame.AskedForGold, 0);   // after the last free throw he is asked again
        SetActive(Components.Prize, false);
        Ask(b => b.GS_GAMBLE_DICE_PLAY_REQ((int)card.Good, Dice.DiceFreeCount, Price(card), (sbyte)(isHeld ? 1 : 0), isHeld ? _series : 0),
            ack =>
        {
            (_waits, _beats) = (false, 0);
            _result = new(ack.DiceNum[0], ack.DiceNum[1], ack.ItemCountAdd, card.Icon);
            AudioManager.Instance.PlayUI(null, "SFX_C_Dice", AudioManager.ePlayType.OVERLAP);
        }, failed: () => (_waits, HidesStocks, _held) = (false, false, null));
    }

    void OnBeat()
    {
        SetText(Components.Label_ResetTime, PublicMethod.TimeToString(OneDay - ServerClock.Utc % OneDay));
        if (_held != null && ++_heldFor >= Held && IsIdle) Play(_held, isHeld: true);
        if (_result is not { } result) return;
        _beats++;
        if (_beats < Tumble) Shake();
        else if (_beats == Tumble) Settle(result);
        else if (_beats >= Tumble + (_held == null ? Prize : Held)) End();
    }

    void Shake()
    {
        foreach (var die in (Components[])[Components.Dice_1, Components.Dice_2])
        {
            SetSprite(die, $"die_{Random.Shared.Next(1, 7)}");
            if (GetGameObject(die) is not { } node) continue;
            node.LocalAngles = new(0, 0, Random.Shared.Next(360));
            node.LocalScale = new(0.85f + 0.3f * MathF.Abs(MathF.Sin(_beats * 0.9f)));
        }
    }

    void Settle(Result result)
    {
        (Components Die, int Face, float Angle)[] dice = [(Components.Dice_1, result.One, -9), (Components.Dice_2, result.Other, 7)];
        foreach (var (die, face, angle) in dice)
        {
            SetSprite(die, $"die_{face}");
            if (GetGameObject(die) is not { } node) continue;
            (node.LocalAngles, node.LocalScale) = (new(0, 0, angle), new(1.25f));
            Tween.Scale(node, 1, 0.2f);
        }
        SetActive(Components.Prize, true);
        SetSprite(Components.Sprite_FX_13, result.Icon);
        SetText(Components.Label_FX_12, $"+{result.Won:N0}");
        Say(result.One + result.Other >= Lucky ? "UI_DICE_TALK_LUCK" : result.One + result.Other <= 4 ? "UI_DICE_TALK_POOR"
            : "UI_DICE_TALK_FAIR");
        HidesStocks = false;
        PublicSoundMethod.PlayResource(_cards.First(card => card.Icon == result.Icon).Good);
        Refresh();
    }

    void End() => _result = null;

    /// <summary>The dice lie still at once, or the next throw can follow.</summary>
    void Skip()
    {
        if (_result is not { } result) return;
        if (_beats >= Tumble) End();
        else
        {
            _beats = Tumble;
            Settle(result);
        }
    }

    void UseFreeThrow() =>
        Ask(b => b.GS_ITEM_USE_REQ(UseItem: b.USE_ITEM(GAMBLING_FREE_DICEITEM_KIND, 1,
            Inventory.Instance.GetItemKindNum(GAMBLING_FREE_DICEITEM_KIND))));
}
