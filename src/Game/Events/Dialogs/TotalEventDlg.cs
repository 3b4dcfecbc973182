namespace GaleHarbour;

/// <summary>The page of one running event, below the strip of its group.</summary>
public abstract class TotalEventDlg : UIForm
{
    /// <summary>How the page of each event looks; the others have none.</summary>
    static readonly Dictionary<eUITYPE_COMBINE_EVENT, eCOMBINE_EVENT_TYPE[]> _pages = new()
    {
        [eUITYPE_COMBINE_EVENT.TYPE_BANNER] =
        [
            eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD, eCOMBINE_EVENT_TYPE.EVENT_DECREASE_RESEARCH,
                eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_FAST_GROW, eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_SHIP_OF_THE_LINE,
            eCOMBINE_EVENT_TYPE.EVENT_BUILD_UPGRADE_FEVER, eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON,
        ],
    };

    public CombineEventData? EventData { get; private set; }

    protected abstract Enum RemainTime { get; }

    /// <summary>Opens the page of an event; null when nobody has made one for its type.</summary>
    public static TotalEventDlg? OpenCombineEventUI(CombineEventData data)
    {
        if (!_pages[eUITYPE_COMBINE_EVENT.TYPE_BANNER].Contains(data.EventType))
        {
            PublicUIMethod.ShowAlarmERROR_NOT_DEVELOPMENT_CONTENTS();
            return null;
        }
        var page = UIFormManager.Instance.OpenUIForm<TotalEvent4Dlg>();
        page?.SetCombineEventData(data.EventID);
        return page;
    }

    /// <summary>The way back leads out of the whole list.</summary>
    public override void Init() => ignoreDeviceEsc = true;

    public virtual void SetCombineEventData(int eventID)
    {
        EventData = User.Instance.GetCombineEvent(eventID);
        if (EventData == null)
        {
            UIFormManager.Instance.FindUIForm<TotalEventListDlg>()?.Close();
            return;
        }
        CancelCall(UpdateRemainTime);
        Call(UpdateRemainTime, 0, 1);
        var seen = $"CombineNew_{User.Instance.UID}_{eventID}";
        if (!Prefs.Has(seen)) Prefs.Set(seen, 1);
        UIFormManager.Instance.FindUIForm<MainTopDlg>()?.UpdateCombineEventUI(false);
    }

    void UpdateRemainTime()
    {
        if (EventData is not { } data) return;
        if (ServerClock.Utc <= data.EndTime)
            SetText(RemainTime,
                string.Format(Text("UI_EVENT_TIME_PROGRESSING"), PublicMethod.TimeToString(ServerClock.UtcLeft(data.EndTime))));
        else if (ServerClock.Utc <= data.RewardEnd)
            SetText(RemainTime, string.Format(Text("UI_EVENT_TIME_GIFT"), PublicMethod.TimeToString(ServerClock.UtcLeft(data.RewardEnd))));
    }

    /// <summary>What the event is about.</summary>
    protected void OnClick_Button_Question()
    {
        if (EventData?.HelpKey.Split(';') is [var title, var body])
            BaseQuestion2Dlg.OpenBaseQuestion2Dlg(Text(title), Text(body), "Atlas_Totalevent", EventData.IconImageName);
    }
}
