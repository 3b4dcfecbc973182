namespace GaleHarbour;

/// <summary>The game's event bus: queued changes are told once a frame, dispatched events at once.</summary>
public sealed class GameEventController : NrTSingleton<GameEventController>
{
    readonly EventUpdateHandler<eGameEvent> m_updater = new();
    readonly EventDispatchHandler<eGameEvent> m_dispatcher = new();

    int _telling;

    GameEventController() { }

    /// <summary>What runs now answers an event, and nothing that the player has just asked for.</summary>
    public bool IsTelling => _telling > 0;

    public eGameEvent allEvent { set => PushEvent(value, 0, null); }
    public eGameEvent updatedEvent { set => PushUpdatedEvent(value, 0); }
    public eGameEvent dispatchedEvent { set => PushDispatchedEvent(value, null); }

    public void PushUpdatedEvent(eGameEvent eventID, long updateFlags) => m_updater.RegisterEvent(eventID, updateFlags);

    public void PushDispatchedEvent(eGameEvent eventID, IEventDispatchParam? dispatchParam)
    {
        _telling++;
        try
        {
            m_dispatcher.InvokeEvent(eventID, dispatchParam);
        }
        finally
        {
            _telling--;
        }
    }

    public void PushEvent(eGameEvent eventID, long updateFlags, IEventDispatchParam? dispatchParam)
    {
        PushUpdatedEvent(eventID, updateFlags);
        PushDispatchedEvent(eventID, dispatchParam);
    }

    /// <summary>Delivers the queued changes; the main object calls it in every frame.</summary>
    public void UpdateEvent()
    {
        _telling++;
        try
        {
            m_updater.InvokeAllEvents();
        }
        finally
        {
            _telling--;
        }
    }

    public void AttachUpdateListener(IEventUpdateListener<eGameEvent>? listener) => m_updater.AttachListener(listener);
    public void AttachUpdateListener(OnEventUpdateDelegate<eGameEvent>? callback, eGameEvent[]? eventIDs) =>
        m_updater.AttachListener(callback, eventIDs);
    public void DetachUpdateListener(IEventUpdateListener<eGameEvent>? listener) => m_updater.DetachListener(listener);
    public void DetachUpdateListener(OnEventUpdateDelegate<eGameEvent>? callback) => m_updater.DetachListener(callback);

    public void AttachDispatchListener(IEventDispatchListener<eGameEvent>? listener) => m_dispatcher.AttachListener(listener);
    public void AttachDispatchListener(OnEventDispatchDelegate<eGameEvent>? callback, eGameEvent[]? eventIDs) =>
        m_dispatcher.AttachListener(callback, eventIDs);
    public void DetachDispatchListener(IEventDispatchListener<eGameEvent>? listener) => m_dispatcher.DetachListener(listener);
    public void DetachDispatchListener(OnEventDispatchDelegate<eGameEvent>? callback) => m_dispatcher.DetachListener(callback);

    public void Reset()
    {
        m_dispatcher.Reset();
        m_updater.Reset();
    }
}
