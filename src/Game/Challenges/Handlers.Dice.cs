namespace GaleHarbour;

// The dice of the gambling house.
public sealed partial class NrReceiveGame
{
    internal static string AskedForGold => $"GAMBLE_DICE_FREE_CHECK_{User.Instance.UID}";

    static void DiceChanged() => Territory.PushBuildingUpdated(GameDefine.KIND_BUILD_GAMBLINGHOUSE);

    /// <summary>A new day: the player is asked again before he plays for gold.</summary>
    void GS_GAMBLE_INIT_ACK(Fb.GS_GAMBLE_INIT_ACK ack)
    {
        if (ack.Result != 0) return;
        var dice = User.Instance.GambleData;
        dice.Init();
        (dice.DiceFreeCount, dice.DicePlayCount) = (ack.DiceFreeCount, 0);
        Prefs.Set(AskedForGold, 0);
        DiceChanged();
    }

    void GS_GAMBLE_UPDATE_ACK(Fb.GS_GAMBLE_UPDATE_ACK ack)
    {
        if (ack.Result != 0) return;
        var dice = User.Instance.GambleData;
        dice.DiceFreeCount = ack.DiceFreeCount;
        dice.DicePlayCount = ack.DicePlayCount;
        dice.DiceLastFreeGetTime = ack.DiceLastFreeGetTime;
        DiceChanged();
    }

    void GS_GAMBLE_DICE_PLAY_ACK(Fb.GS_GAMBLE_DICE_PLAY_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            if (ack.Result == R_FAIL_ITEMUSE_MAX_RESOURCE) MessageBoxDlg.Open_ResourceCapacityLimit();
            return;
        }
        var (player, dice) = (User.Instance, User.Instance.GambleData);
        if (dice.DiceLastPlayTime < dice.DiceLastFreeGetTime
            || dice.DiceLastFreeGetTime < 1) dice.DiceLastFreeGetTime = ack.GambleLastPlayTime;
        dice.DiceFreeCount = ack.FreeCount;
        dice.DicePlayCount = ack.PlayCount;
        dice.DiceLastPlayTime = ack.GambleLastPlayTime;
        switch ((eRESOURCE_TYPE)ack.ItemKind)
        {
            case eRESOURCE_TYPE.eBREAD:
                player.assets.Add(eAsset.Bread, ack.ItemCountAdd);
                dice.DiceGoldPlayCount_Bread = ack.GoldPlayCount;
                break;
            case eRESOURCE_TYPE.eWOOD:
                player.assets.Add(eAsset.Wood, ack.ItemCountAdd);
                dice.DiceGoldPlayCount_Wood = ack.GoldPlayCount;
                break;
            case eRESOURCE_TYPE.eSILVERMINE:
                player.assets.Add(eAsset.Silver, ack.ItemCountAdd);
                dice.DiceGoldPlayCount_Silver = ack.GoldPlayCount;
                break;
        }
        player.assets.Set(eAsset.Gold, ack.GoldCur);
        DiceChanged();
    }
}
