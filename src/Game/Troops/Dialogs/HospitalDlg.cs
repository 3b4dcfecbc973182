using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The wounded, and what it costs to cure them.</summary>
public sealed class HospitalDlg : UIForm
{
    public enum Components
    {
        Grid_Watchlist, Button_ImmCare, Button_Care, Button_Return, Label_Wounded, Label_Alarm, Label_Time, Label_Bread_1, Label_Wood_1, Label_Silver_1, Label_ImmCare, Label_GoldNum, Label_Care,
    }

    InfinityGrid _wounded = null!;
    RequireToProduce _cost;
    long _gold;

    static Hospital Hospital => User.Instance.Hospital_;
    static long Building => Territory.Instance.GetBuildInfo(KIND_BUILD_HOSPITAL)?.i64IDX ?? 0;

    /// <summary>Asks the server who is hurt, and opens the dialog when there is anybody.</summary>
    public static void Visit() => Ask(b => b.GS_HOSPITAL_GET_REQ(), _ =>
    {
        if (Hospital.IsAbleCure())
        {
            UIFormManager.Instance.OpenUIForm<HospitalDlg>();
            return;
        }
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_HOSPITAL_MESSAGE_NO_INJURED_TROOP"));
    });

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        Refresh();
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _wounded = GetControl<InfinityGrid>(Components.Grid_Watchlist);
        _wounded.Init<GridItem_HospitalUnit>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Care, () => Cure(immediate: false));
        BindButton(Components.Button_ImmCare, () => Cure(immediate: true));
    }

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Care, Text("UI_HOSPITAL_BUTTON_CURE"));
        SetText(Components.Label_ImmCare, Text("UI_HOSPITAL_BUTTON_CURE_BY_CASH"));
        Fill();
    }

    IEnumerable<GridItem_HospitalUnitInfo> Rows => _wounded.DataList.Cast<GridItem_HospitalUnitInfo>();

    /// <summary>Of each kind as many are chosen as the stocks can pay for.</summary>
    internal void Fill()
    {
        var rows = GridItem_HospitalUnitInfo.Of(Hospital.Units.Select(unit => (unit.Key, unit.Value.Hurt)), Refresh);
        foreach (var row in rows)
        {
            var (can, cannot) = (0, row.crewCount + 1);
            while (cannot - can > 1)
                if ((can + cannot) / 2 is var some && CanPay(CostOf((row.Unit, some)))) can = some;
                else cannot = some;
            row.actionCount = can;
        }
        SetActive(Components.Label_Alarm, rows.Count == 0);
        _wounded.SetData(rows);
        Refresh();
    }

    static RequireToProduce CostOf(params IEnumerable<(NrBarrackDataInfo Unit, int Count)> troops)
    {
        var rate = TableConstData.Instance.CONST_HOSPITAL_RESOURCE_RATE_PER_CURE * 0.0001;
        var cost = new RequireToProduce();
        foreach (var (unit, n) in troops)
            cost = new(cost.bread + unit.HireBread * rate * n, cost.wood + unit.HireWood * rate * n, cost.iron + unit.HireIron * rate * n, cost.silver + unit.HireSilver * rate * n, cost.timeSec + unit.CureTime * n);
        BuffAssistant.CalcToProduceHospitalCure(ref cost);
        return cost;
    }

    static bool CanPay(RequireToProduce cost) => User.Instance is var user && user.IsEnoughBread(cost.Bread) && user.IsEnoughWood(cost.Wood) && user.IsEnoughSilver(cost.Silver);
    GameLogic.Resources.ASSET Needed => new() { bread = _cost.Bread, wood = _cost.Wood, silver = _cost.Silver };
    static bool IsRebuilt => Territory.Instance.GetWorkInfoByTargetIDX(Building) is { COMMANDTYPE: (byte)eCOMMAND_TYPE.EXTEND_TYPE };

    public override void Refresh()
    {
        var (user, chosen) = (User.Instance, Rows.Sum(row => row.actionCount));
        _cost = CostOf(Rows.Select(row => (row.Unit, row.actionCount)));
        var packs = ResourceItems.Cover(Needed);
        _gold = packs ? user.CalcNeedGoldFromMyAssets(0, 0, 0, 0, _cost.TimeSec) : user.CalcNeedGoldFromMyAssets(_cost.Bread, _cost.Wood, _cost.Iron, _cost.Silver, _cost.TimeSec);
        SetText(Components.Label_Wounded, string.Format(Text("UI_HOSPITAL_CURRENT_INJURED_TROOP_COUNT_FORMAT"), PublicUIMethod.ThousandSeparateString(chosen), PublicUIMethod.ThousandSeparateString(Hospital.GetTotalNotCureUnit())));
        foreach (var (label, need, held) in ((Components, long, long)[])[(Components.Label_Bread_1, _cost.Bread, user.Bread), (Components.Label_Wood_1, _cost.Wood, user.Wood), (Components.Label_Silver_1, _cost.Silver, user.Silver)])
        {
            SetText(label, PublicUIMethod.GetUnitizedString(need));
            SetTextColor(label, held < need ? Theme.Bad : Theme.Ink);
        }
        SetText(Components.Label_GoldNum, _gold, true);
        SetText(Components.Label_Time, PublicMethod.TimeToString(_cost.TimeSec));
        Grey(Components.Button_Care, chosen == 0 || IsRebuilt || !packs && !CanPay(_cost));
        Grey(Components.Button_ImmCare, chosen == 0 || IsRebuilt);
    }

    void Cure(bool immediate)
    {
        var chosen = Rows.Where(row => row.actionCount > 0).ToList();
        if (chosen.Count == 0 || IsRebuilt) return;
        if (immediate && !User.Instance.IsEnoughGold(_gold))
        {
            PublicUIMethod.WarningEnoughGold(true, _gold);
            return;
        }
        if (!Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(Building))
        {
            Close();
            return;
        }
        if (!CanPay(_cost))
        {
            if (ResourceItems.Offer(Needed, immediate, () => Cure(immediate))) return;
            if (!immediate)
            {
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NOT_ENOUGH_RESOURCE"));
                return;
            }
        }
        PublicSoundMethod.PlaySelectBuilding(KIND_BUILD_HOSPITAL);
        SendBytes(b => b.GS_WORK_HOSPITAL_SET_REQ(Building, _cost.Bread, _cost.Wood, _cost.Iron, _cost.Silver,
            ImmediatelyComplete: (sbyte)(immediate ? 1 : 0), UnitKind: chosen.Select(row => row.Unit.Kind),
            UnitCount: chosen.Select(row => row.actionCount), Asset: b.ASSET(User.Instance.Bread, User.Instance.Wood, 0,
            User.Instance.Silver, User.Instance.Gold)));
        TellLesson(Components.Button_Care);
        Close();
    }
}
