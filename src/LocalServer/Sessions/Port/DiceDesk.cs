namespace GaleHarbour.Server;

/// <summary>The dice of the Crow Next Inn.</summary>
sealed class DiceDesk : Desk
{
    internal const int MostFreeThrows = 20;
    const int DiceGameKind = 1;

    /// <summary>None before the house has opened.</summary>
    NrGambleDiceDataInfo? DicePrizes =>
        Me.House(GameDefine.KIND_BUILD_GAMBLINGHOUSE) is { IsOpen: true } house ? TableGambleDiceInfo.Instance.Get(house.Level) : null;

    /// <summary>Throws are given as time goes by.</summary>
    DiceGame Game()
    {
        var game = Me.Dice;
        if (DicePrizes is { } prizes && game.Free < prizes.FreeCount && LocalServer.Now - game.LastFree >= GAMBLE_DICE_FREE_GET_TIME)
            (game.Free, game.LastFree) = (prizes.FreeCount, LocalServer.Now);
        return game;
    }

    internal Offset<Fb.GAMBLE_DATA> Told(FlatBufferBuilder b)
    {
        var game = Game();
        return b.GAMBLE_DATA(game.LastThrow, game.LastFree, DiceFreeCount: game.AllFree, DicePlayCount: game.Throws,
            DiceGoldPlayCountBread: game.Paid[1], DiceGoldPlayCountWood: game.Paid[2], DiceGoldPlayCountIron: game.Paid[3],
            DiceGoldPlayCountSilver: game.Paid[4]);
    }

    /// <summary>The client forgets its counts at the answer, so only a new day is told.</summary>
    void GS_GAMBLE_INIT_REQ(Fb.GS_GAMBLE_INIT_REQ request)
    {
        const int SameDay = -1;
        var game = Game();
        (var told, game.Day) = (game.Day, Me.Day);
        Send(b => b.GS_GAMBLE_INIT_ACK(told == Me.Day ? SameDay : 0, game.AllFree));
    }

    void GS_GAMBLE_FREE_ADD_CHECK_REQ(Fb.GS_GAMBLE_FREE_ADD_CHECK_REQ request) => SendThrows();

    void SendThrows()
    {
        var game = Game();
        Send(b => b.GS_GAMBLE_UPDATE_ACK(0, game.AllFree, game.Throws, DiceLastFreeGetTime: game.LastFree));
    }

    internal void TakeFreeThrows(int item, short count)
    {
        if (Me.Dice.Throws >= TableGamblingHouseInfo.Instance.Get(DiceGameKind)?.MaxPlayCount)
        {
            At<BagDesk>().Refuse(item, ItemResult.NoMoreDice);
            return;
        }
        Spend(item, count);
        Me.Dice.Own += count;
        At<BagDesk>().Used(item, count, []);
        Push(SendThrows);
    }

    void GS_GAMBLE_DICE_PLAY_REQ(Fb.GS_GAMBLE_DICE_PLAY_REQ request)
    {
        var (game, rules, prizes, good) = (Game(), TableGamblingHouseInfo.Instance.Get(DiceGameKind), DicePrizes,
            request.ItemKind);
        var pip = prizes == null ? 0 : (eRESOURCE_TYPE)good switch
        {
            eRESOURCE_TYPE.eBREAD => prizes.BonusBread, eRESOURCE_TYPE.eWOOD => prizes.BonusWood, eRESOURCE_TYPE.eSILVERMINE =>
                prizes.BonusSilver, _ => 0,
        };
        var result = Judge(pip == 0 || rules == null ? R_FAIL_COMMON_WRONG_REQ : game.Throws >= rules.MaxPlayCount ? R_FAIL_BUILD_CONDITION
            : R_OK);
        var price = result != 0 || game.AllFree > 0 ? 0 : rules!.CostBase + rules.CostAdd * game.Paid[good];
        if (result == 0) result = Pay(new(Gold: price));
        if (result != 0)
        {
            Send(b => b.GS_GAMBLE_DICE_PLAY_ACK(result, [], good));
            return;
        }
        if (game.AllFree == 0) game.Paid[good]++;
        else if (game.Free == 0) game.Own--;
        else if (game.Free-- == prizes!.FreeCount) game.LastFree = LocalServer.Now;   // from now on the next one is on its way
        (game.Throws, game.LastThrow) = ((short)(game.Throws + 1), LocalServer.Now);
        sbyte[] dice = [(sbyte)Server.Chance.Next(1, 7), (sbyte)Server.Chance.Next(1, 7)];
        long won = pip * (dice[0] + dice[1]);
        var held = (eRESOURCE_TYPE)good switch
        {
            eRESOURCE_TYPE.eBREAD => Me.Bread += won, eRESOURCE_TYPE.eWOOD => Me.Wood += won, _ => Me.Silver += won,
        };
        Count(eEVENTCONDITION_TYPE.GAMBLE, 0, 1);
        Send(b => b.GS_GAMBLE_DICE_PLAY_ACK(0, dice, ItemKind: good, ItemCountCur: held, ItemCountAdd: won, FreeCount: game.AllFree,
            PlayCount: game.Throws, GoldPlayCount: game.Paid[good], GoldCost: price, GoldCur: Me.Gold, GambleLastPlayTime: game.LastThrow,
            OnPress: request.OnPress, RepeatCount: request.RepeatCount));
    }
}
