/*
 * Lists event quests from the server and plays a stamp on those completed since the player last
 * looked. Visit and each matching game event ask for the list and pass it to Show, which opens the
 * dialog if needed, sorts and fills the rows, and plans the stamps. The kinds already stamped are
 * held in _stamped and saved per player, so they outlive the dialog.
 */
namespace GaleHarbour;

/// <summary>The event quests: those that run, then those that are done, then those that are over.</summary>
public sealed class EventMissionDlg : UIForm
{
    public enum Components { Button_Return, Label_Event_Explanation, Grid_Event }

    /// <summary>
    /// Serves as filter and as sort key: a state not named here is left out of the list, and the
    /// position gives the order, with PROCESSING at 0 first.
    /// </summary>
    static readonly EventMission.States[] _order = [EventMission.States.PROCESSING, EventMission.States.REWARDED,
        EventMission.States.EXPIRE];

    Rows<EventMission> _missions = null!;
    /// <summary>Quests whose stamp the player has seen.</summary>
    HashSet<int> _stamped = [];

    static string StampKey => $"RewardedEventMission_{User.Instance.UID}";

    /// <summary>Opens with the list, which comes first.</summary>
    public static void Visit() => Ask(b => b.GS_EVENT_MISSION_LIST_GET_REQ(),
        ack => UIFormManager.Instance.GetUIForm<EventMissionDlg>()?.Show(ack.ItemList.Select(EventMission.Of)));

    public override void BindUIControls()
    {
        _missions = BindList<GridItem_EventMission, EventMission>(Components.Grid_Event);
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        // The value is a set of bits; only a change that carries Events_Mission is worth a new
        // request.
        if (!Visible || (changes[eGameEvent.EventsUpdated] & (long)eGameEvent.Events_Mission) == 0) return;
        Ask(b => b.GS_EVENT_MISSION_LIST_GET_REQ(), ack =>
        {
            if (Visible) Show(ack.ItemList.Select(EventMission.Of));   // the player may have closed it meanwhile
        });
    }

    void Show(IEnumerable<EventMission> missions)
    {
        // Read before Open, which changes Visible. It decides whether the saved stamps are loaded
        // and whether the list goes to its start.
        var opens = !Visible;
        if (opens)
        {
            Open();
            // Parts that are not numbers become 0 and drop out, so "12&&15" gives 12 and 15, and
            // an empty text gives none.
            _stamped = [.. Prefs.GetText(StampKey, "").Split('&').Select(kind => int.TryParse(kind, out var number) ? number : 0)
                .Where(kind => kind > 0)];
        }
        // ToList fixes the result: the source is lazy and would build its missions anew on each
        // pass.
        var all = missions.Where(mission => _order.Contains(mission.State)).OrderBy(mission => Array.IndexOf(_order, mission.State))
            .ThenBy(mission => mission.Order).ToList();
        _missions.SetData(all, toStart: opens);
        User.Instance.Events.Init_EventMissionPrefs();
        PublicUIMethod.RefreshCombineEventUI();

        // The stamps follow one another: three new ones come after 0.5, 1 and 1.5 seconds.
        var delay = 0f;
        foreach (var mission in all.Where(mission => mission.State == EventMission.States.REWARDED
            && !_stamped.Contains(mission.EventKind)))
            Tween.After(delay += 0.5f, () => Stamp(mission), this);
        // Replaced only after the loop, which still needs the old set. It is saved before the
        // stamps have played, and kinds no longer in the list drop out.
        _stamped = [.. all.Where(mission => mission.IsPaid).Select(mission => mission.EventKind)];
        Prefs.Set(StampKey, string.Join('&', _stamped));
    }

    void Stamp(EventMission mission)
    {
        _missions.ScrollIntoView(mission);
        _missions.Grid.Rows.OfType<GridItem_EventMission>().FirstOrDefault(row => row.Record == mission)?.Stamp();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        // Stops the stamps still waiting, which were started with this dialog as their owner.
        Tween.Kill(this);
    }
}
