namespace GaleHarbour;

/// <summary>Blessings for a ship: each is cast for gold, and then kept or left.</summary>
[Form(NoSwipe = true)]
public sealed class MeridiaDlg2 : ShipDialog
{
    public enum Components
    {
        Button_Return, Sprite_Question, Label_ShipName, View_Ship, Label_Point0, Conversion, Label_Large_Point, Grid_Stat,
            Label_Guarantee_Token, Label_MeridiaExcludeCnt, Basic, Button_MeridiaToken, Label_GoldNumber_Token_01, Tokens,
            Label_MeridiaToken, Button_Maintain, Button_Change,
    }

    Rows<GridItem_BlessingInfo> _stats = null!;
    /// <summary>The last blessing took candles: when there are none left, he is asked before gold pays for all of it.</summary>
    bool _hadCandles;

    /// <summary>How many stats may be left out, by what the blessings add already.</summary>
    static int MayExclude(double total)
    {
        var rules = TableConstData.Instance;
        return ((int[])[rules.CONST_SHIP_BLESSING_EXCLUDE_COUNT_COND_1, rules.CONST_SHIP_BLESSING_EXCLUDE_COUNT_COND_2,
            rules.CONST_SHIP_BLESSING_EXCLUDE_COUNT_COND_3, rules.CONST_SHIP_BLESSING_EXCLUDE_COUNT_COND_4]).Count(least => total >= least);
    }

    public override void BindUIControls() => _stats = BindList<GridItem_Blessing, GridItem_BlessingInfo>(Components.Grid_Stat);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_MeridiaToken, OnClick_Blessing_Set);
        BindButton(Components.Button_Maintain, () => Answer(b => b.GS_SHIP_BLESSING_GAMBLE_CLEAR_REQ(Ship!.shipUID)));
        BindButton(Components.Button_Change, () => Answer(b => b.GS_SHIP_BLESSING_APPLY_REQ(Ship!.shipUID)));
        BindButton(Components.Sprite_Question,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_SHIP_BUTTON_BLESSING"), Text("UI_SHIP_BLESSING_HELP"), "icon_Blessing"));
    }

    static (long Gold, long Tokens) Price(Ship ship) =>
        NrShipBlessingDataInfo.WithTokens(ship.GetBlessingGold(),
            Inventory.Instance.GetTicket(eTICKET_TYPE.TICKET_MERIDIA_TOKEN)?.num ?? 0);

    public override void Refresh()
    {
        if (!Visible || Ship is not { } ship) return;
        var (total, rolled) = (ship.GetBlessingValuesForPercent(), ship.GetGambleValuesForPercent());
        var (waits, may) = (rolled > 0, MayExclude(total));
        if (ship.m_lstExcludeIndex.Count > may) ship.m_lstExcludeIndex.Clear();
        var (gold, tokens) = Price(ship);
        GetControl<ModelView>(Components.View_Ship).Show(ship);
        SetText(Components.Label_ShipName, ship.GetShipName_n_Kind("\n"));
        SetText(Components.Label_Point0, $"+{total:#,0.#}%");
        SetText(Components.Label_Large_Point, $"+{rolled:#,0.#}%");
        SetText(Components.Label_Guarantee_Token, $"{ship.GetBlessingMinAmount()}% ~ {ship.GetBlessingMaxAmount()}%");
        SetText(Components.Label_MeridiaExcludeCnt, string.Format(Text("UI_BLESSING_EXCEPT_COUNT"), may));
        SetText(Components.Label_GoldNumber_Token_01, gold, true);
        SetText(Components.Label_MeridiaToken, tokens, true);
        SetActive(Components.Tokens, tokens > 0);
        SetActive(Components.Label_MeridiaExcludeCnt, may > 0 && !waits);
        SetActive(Components.Conversion, waits);
        SetActive(Components.Basic, !waits);
        SetActive(Components.Button_MeridiaToken, !waits);
        SetActive(Components.Button_Maintain, waits);
        SetActive(Components.Button_Change, waits);
        Node.Get<Cell>()?.Lay();
        _stats.SetData(AllStats.Where(stat => stat.Stat != eSTAT_SHIP.STAT_SHIP_CABIN)
            .Select(stat =>
                new GridItem_BlessingInfo((int)stat.Stat, Text(stat.Text), stat.Icon, stat.Value(ship), ship.GetBlessingShares(stat.Stat))
            {
                MayExclude = may > 0 && !waits && NrShipBlessingDataInfo.IsBlessed(stat.Stat),
                IsExcluded = ship.m_lstExcludeIndex.Contains((int)stat.Stat),
            }).ToList(), toStart: false);
    }

    /// <summary>Leaves a stat out of the next blessing, or takes it in again.</summary>
    public void ToggleExcludeBuff(int stat)
    {
        if (Ship is not { } ship) return;
        var excluded = ship.m_lstExcludeIndex;
        if (!excluded.Remove(stat))
        {
            if (excluded.Count >= MayExclude(ship.GetBlessingValuesForPercent()))
            {
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_BLESSING_EXCEPT_OVER"));
                return;
            }
            excluded.Add(stat);
        }
        Refresh();
    }

    void OnClick_Blessing_Set()
    {
        if (Ship is not { } ship) return;
        var (gold, candles) = Price(ship);
        if (!User.Instance.IsEnoughGold(gold)) PublicUIMethod.WarningEnoughGold(gold);
        else if (_hadCandles && candles == 0)
            UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"), Text("UI_BLESSING_CANDLES_OVER"), gold,
                eRESOURCE_TYPE.eGOLDMINE, Text("UI_SHIP_BUTTON_BLESSING"), () => Bless(ship, gold, candles));
        else Bless(ship, gold, candles);
    }

    void Bless(Ship ship, long gold, long candles)
    {
        _hadCandles = candles > 0;
        PublicSoundMethod.PlayBuyGold();
        Ask(b => b.GS_SHIP_BLESSING_GAMBLE_SET_REQ(ship.shipUID, ship.m_BlessedCount, gold, ship.m_lstExcludeIndex));
    }

    void Answer<T, TAnswer>(Func<FlatBufferBuilder, Request<T, TAnswer>> request) where T : Table, IMessage where TAnswer : Table, IMessage
    {
        if (Ship is not { } ship || ship.GetGambleValuesForPercent() <= 0) return;
        Ask(request);
    }
}
