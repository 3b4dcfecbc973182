using static GaleHarbour.GameDefine.eCOMBINE_EVENT_TYPE;
using static GaleHarbour.GameDefine.eUITYPE_COMBINE_EVENT;

namespace GaleHarbour;

/// <summary>The page of one running event, below the strip of its group.</summary>
public abstract class TotalEventDlg : UIForm
{
    /// <summary>How the page of each kind of event looks; the others have none.</summary>
    static readonly Dictionary<eUITYPE_COMBINE_EVENT, eCOMBINE_EVENT_TYPE[]> _pages = new()
    {
        [TYPE_PAYBACK] =
        [
            EVENT_PAYBACK_RESOURCE, EVENT_PAYBACK_BLOOD_GOLD, EVENT_PAYBACK_MONSTER_HUNT, EVENT_PAYBACK_ESSENCE_SEA,
            EVENT_PAYBACK_ENHANCE_STONE,
            EVENT_PAYBACK_MAMMOTH_GIALION, EVENT_PAYBACK_BLUEPRINT,
        ],
        [TYPE_RANKING] =
        [
            EVENT_CASTLE_LEVEL, EVENT_FIGHT_POWER, EVENT_GET_SHOP_POINT, EVENT_USE_SHOP_POINT, EVENT_USE_BLOOD_GOLD,
            EVENT_EQUIPMENT_UPGRADE,
            EVENT_MONSTER_HUNT_RANKER, EVENT_UNIQUE_SHIP_LEVELUP, EVENT_KING_OF_RESERACH, EVENT_CASTLE_OF_IMPREGNABILITY, EVENT_ONLY_SHIP,
            EVENT_POWERFUL_EQUIPMENT, EVENT_FOR_THE_MATE, EVENT_HUNTER_OF_BEST, EVENT_DEFEAT_EMPIRE, EVENT_ATTACK_EMPIRE,
            EVENT_MERGE_SERVER_GROWTH,
            EVENT_ATTACK_MERCHANT,
        ],
        [TYPE_BANNER] =
        [
            EVENT_DECREASE_BUILD, EVENT_DECREASE_RESEARCH, EVENT_PURCHASE_FAST_GROW, EVENT_PURCHASE_SHIP_OF_THE_LINE,
            EVENT_BUILD_UPGRADE_FEVER,
            EVENT_DECREASE_PIRATE_WEAPON,
        ],
        [TYPE_PEPEAT_POINT] = [EVENT_COLLECT_SHOP_POINT, EVENT_REPEAT_PURCHASE_POINT, EVENT_USE_ITEM],
        [TYPE_PEPEAT_IMMEDIATE] = [EVENT_REPEAT_PURCHASE_IMMEDIATE],
    };

    public static eUITYPE_COMBINE_EVENT GetUIType_CombineEvent(eCOMBINE_EVENT_TYPE type) =>
        _pages.FirstOrDefault(page => page.Value.Contains(type)).Key;

    /// <summary>Its rewards are in the mail as soon as they are reached.</summary>
    public static bool ComesByItself(eCOMBINE_EVENT_TYPE type) =>
        GetUIType_CombineEvent(type) == TYPE_PAYBACK && type != EVENT_PAYBACK_MAMMOTH_GIALION;

    public CombineEventData? EventData { get; private set; }

    protected abstract Enum RemainTime { get; }
    /// <summary>Where the event's picture goes.</summary>
    protected virtual Enum? Banner => null;

    /// <summary>Opens the page of an event once all that it shows is there.</summary>
    /// <param name="opened">Is given the page; null when there is none.</param>
    public static void OpenCombineEventUI(CombineEventData data, Action<TotalEventDlg?> opened)
    {
        void Fail() => opened(null);
        var ranked = GetUIType_CombineEvent(data.EventType) == TYPE_RANKING;
        if (!data.isLoaded) Ask(b => b.GS_COMBINE_COMP_DATA_REQ(data.EventID), _ => Follow(), Fail);
        else Follow();

        void Follow()
        {
            if (ranked) User.Instance.Events.GetEventRanking(data).AskAnew(Open, Fail);
            else Open();
        }

        void Open()
        {
            TotalEventDlg? page = GetUIType_CombineEvent(data.EventType) switch
            {
                TYPE_PAYBACK => UIFormManager.Instance.OpenUIForm<TotalEvent2Dlg>(),
                TYPE_RANKING => UIFormManager.Instance.OpenUIForm<TotalEvent3Dlg>(),
                TYPE_BANNER => UIFormManager.Instance.OpenUIForm<TotalEvent4Dlg>(),
                TYPE_PEPEAT_POINT => UIFormManager.Instance.OpenUIForm<TotalEvent6Dlg>(),
                TYPE_PEPEAT_IMMEDIATE => UIFormManager.Instance.OpenUIForm<TotalEvent7Dlg>(),
                _ => null,
            };
            if (page == null) PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
            page?.SetCombineEventData(data.EventID);
            opened(page);
        }
    }

    /// <summary>The way back leads out of the whole list.</summary>
    public override void Init() => ignoreDeviceEsc = true;

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible && EventData != null) Refresh();
    }

    public virtual void SetCombineEventData(int eventID)
    {
        EventData = User.Instance.Events.Find(eventID);
        if (EventData == null)
        {
            UIFormManager.Instance.FindUIForm<TotalEventListDlg>()?.Close();
            return;
        }
        if (Banner is { } banner) EventPicture.Show(GetControl<Picture>(banner), EventData.BackImageName, EventData.ImageVer);
        CancelCall(UpdateRemainTime);
        Call(UpdateRemainTime, 0, 1);
        if (Prefs.Has(EventBook.SeenKey(eventID))) return;
        Prefs.Set(EventBook.SeenKey(eventID), 1);
        PublicUIMethod.RefreshCombineEventUI();
    }

    /// <summary>Shows the event as it stands now.</summary>
    public override void Refresh()
    {
        base.Refresh();
        if (EventData != null && User.Instance.Events.Find(EventData.EventID) is { } now) EventData = now;
    }

    protected virtual void UpdateRemainTime()
    {
        if (EventData is not { } data) return;
        if (ServerClock.Utc <= data.EndTime)
            SetText(RemainTime,
                string.Format(Text("UI_EVENT_TIME_PROGRESSING"), PublicMethod.TimeToString(ServerClock.UtcLeft(data.EndTime))));
        else if (ServerClock.Utc <= data.RewardEnd)
            SetText(RemainTime, string.Format(Text("UI_EVENT_TIME_GIFT"), PublicMethod.TimeToString(ServerClock.UtcLeft(data.RewardEnd))));
        else SetText(RemainTime, Text("UI_EVENT_TIME_OVER"));
    }

    /// <summary>What the event is about.</summary>
    protected void OnClick_Button_Question()
    {
        if (EventData is { } data)
            BaseQuestion2Dlg.OpenBaseQuestion2Dlg(Text(data.HelpKey.Split(';')[0]), HelpOf(data), "Atlas_Totalevent", data.IconImageName);
    }

    public static string HelpOf(CombineEventData data) => PublicUIMethod.WithOpening(Text(data.HelpKey.Split(';')[^1])
        .Replace("{0}", PublicUIMethod.GetString_CombineCondition(data.EventType, data.EventValues.ElementAtOrDefault(2)))
        .Replace("{1}", EventAim.Names(data.EventType, data.TargetValues)), data.OpenCastleLevel);

    /// <summary>All of its rewards were taken as often as they can be.</summary>
    protected bool IsSpent => EventData is { MaxRepeatCnt: > 0 and not 9999 } data && data.CurRepeatCnt >= data.MaxRepeatCnt;

    /// <summary>How often the event's package was bought, and whether that is as often as it goes.</summary>
    protected (int Times, bool IsAll) Bought()
    {
        if (EventData is not { } data) return default;
        var times = User.Instance.Events.Get_RewardCountByPackageKind(data.EventID, (int)data.TargetValues.FirstOrDefault());
        return (times, data.MaxRepeatCnt is > 0 and not 9999 && times >= data.MaxRepeatCnt);
    }

    const float ShopAnswers = 5;

    double _askedShop = float.MinValue;

    /// <summary>Whether the shop may still bring the packages of the event.</summary>
    protected bool AwaitsShop => Clock.RealNow < _askedShop + ShopAnswers;

    /// <summary>The shop tells what is in the event's packages; the page shows it when it comes.</summary>
    protected void AskForPackages()
    {
        if (EventData is not { } data) return;
        _askedShop = Clock.RealNow;
        User.Instance.KestroShop.AskForPurse();
        HttpRequest.RequestEventPackageInfo([.. data.TargetValues.Select(kind => (int)kind)], false);
        CancelCall(RefreshShown);
        Call(RefreshShown, ShopAnswers + 0.1f);
    }

    void RefreshShown()
    {
        if (Visible && EventData != null) Refresh();
    }

    /// <summary>Some points are earned in the shop; the pages of these events lead there.</summary>
    protected void ShowWayToShop(Enum button)
    {
        SetActive(button, GameFramework.Instance.ShopStatus && User.EnableShop()
            && EventData?.EventType is EVENT_GET_SHOP_POINT or EVENT_USE_SHOP_POINT or EVENT_COLLECT_SHOP_POINT
                or EVENT_REPEAT_PURCHASE_POINT);
        Node.Get<Cell>()?.Lay();
    }

    protected void BindWayToShop(Enum button) => BindButton(button, GoToShop);
    protected static void GoToShop() => UIFormManager.Instance.FindUIForm<MainTopDlg>()?.Open_Package_Store();

    /// <summary>The rewards on the way, for the page's bar.</summary>
    /// <param name="coming">Points that the page offers right now.</param>
    protected void ShowSteps(PointGauge gauge, long coming = 0)
    {
        if (EventData is not { } data) return;
        var rewards = User.Instance.Events.Get_CombineEventRewardList(data.EventID, eCOMBINE_REWARD_TYPE.TYPE_NORMAL);
        string Say(long count) => PublicUIMethod.GetString_CombineCondition(data.EventType, count);
        var comesByItself = ComesByItself(data.EventType);
        gauge.Show([.. rewards.Select((reward, i) => new PointStep(i == 0 ? 0 : rewards[i - 1].Condition[0], reward.Condition[0],
            Say(reward.Condition[0]),
            reward.RewardItems, reward.RewardState == 1 || comesByItself && data.CurCount >= reward.Condition[0] ? PointStep.States.Taken
                : data.CurCount >= reward.Condition[0] ? PointStep.States.Reached
            : PointStep.States.Open, () => Ask(b => b.GS_COMBINE_COMP_REWARD_REQ(data.EventID, reward.RewardID))) { IsShownFirst = true })],
            data.CurCount, count => Text("UI_FESTIVAL_EVENT_MY_POINTS", Say(count))
                + (coming > 0 ? $" (+{Say(coming)})" : ""));
    }
}
