using System.Runtime.InteropServices;

namespace GaleHarbour;

/// <summary>Gathers changes by id and delivers them all together, once a frame.</summary>
public sealed class EventUpdateHandler<T> where T : notnull
{
    public readonly record struct EventParam(T id, long flags);

    /// <summary>A callback in the place of a listener; used again once it is detached.</summary>
    sealed class InternalListener : IEventUpdateListener<T>
    {
        public OnEventUpdateDelegate<T>? callback;
        public T[] ID_MINE = [];

        public T[] updateEventIDs => ID_MINE;
        public void OnEventUpdated(Dictionary<T, long> changes) => callback?.Invoke(changes);
    }

    readonly Dictionary<T, long> m_updatedEvents = new(32);
    readonly ListenerList<IEventUpdateListener<T>> m_listeners = new();
    readonly ListenerList<IEventUpdateListener<T>> m_wholeListeners = new();
    readonly List<InternalListener> m_interanlListeners = new(8);
    T m_alwaysUpdateStateID = default!;
    bool m_alwaysUpdate;

    /// <summary>Drops what is pending instead of delivering it.</summary>
    public bool skipUpdate;

    /// <summary>An id whose listeners are called in every frame; the default value turns this off.</summary>
    public T definedIDToAlwaysUpdate
    {
        get => m_alwaysUpdateStateID;
        set
        {
            m_alwaysUpdateStateID = value;
            m_alwaysUpdate = !EqualityComparer<T>.Default.Equals(value, default);
        }
    }

    public void RegisterEvent(T eventID, long flags) =>
        CollectionsMarshal.GetValueRefOrAddDefault(m_updatedEvents, eventID, out _) |= flags;

    public void RegisterEvents(params EventParam[] events)
    {
        foreach (var (id, flags) in events) RegisterEvent(id, flags);
    }

    public bool ContainsEvent(T eventID) => m_updatedEvents.ContainsKey(eventID);

    public void InvokeAllEvents()
    {
        if (m_alwaysUpdate) RegisterEvent(m_alwaysUpdateStateID, 0);
        if (!skipUpdate && m_updatedEvents.Count > 0)
        {
            m_wholeListeners.Each(Tell, m_updatedEvents);
            m_listeners.Each(static (listener, changes) =>
            {
                foreach (var id in listener.updateEventIDs)
                    if (changes.ContainsKey(id))
                    {
                        Tell(listener, changes);
                        return;
                    }
            }, m_updatedEvents);
        }
        m_updatedEvents.Clear();
    }

    public void AttachListener(IEventUpdateListener<T>? listener)
    {
        if (listener != null) m_listeners.Add(listener);
    }

    public void AttachWholeListener(IEventUpdateListener<T>? listener)
    {
        if (listener != null) m_wholeListeners.Add(listener);
    }

    public void AttachListener(OnEventUpdateDelegate<T>? callback, T[]? eventIDs)
    {
        if (eventIDs is { Length: > 0 }) Attach(m_listeners, callback, eventIDs);
    }

    public void AttachWholeListener(OnEventUpdateDelegate<T>? callback) => Attach(m_wholeListeners, callback, null);

    public void DetachListener(IEventUpdateListener<T>? listener)
    {
        if (listener != null) m_listeners.Remove(listener);
    }

    public void DetachWholeListener(IEventUpdateListener<T>? listener)
    {
        if (listener != null) m_wholeListeners.Remove(listener);
    }

    public void DetachListener(OnEventUpdateDelegate<T>? callback) => Detach(m_listeners, callback);

    public void DetachWholeListener(OnEventUpdateDelegate<T>? callback) => Detach(m_wholeListeners, callback);

    public void ResetAllStates() => m_updatedEvents.Clear();

    public void ClearAllListener()
    {
        m_listeners.Clear();
        m_wholeListeners.Clear();
        foreach (var wrapper in m_interanlListeners) wrapper.callback = null;
    }

    public void Reset()
    {
        ResetAllStates();
        ClearAllListener();
    }

    void Attach(ListenerList<IEventUpdateListener<T>> list, OnEventUpdateDelegate<T>? callback, T[]? ids)
    {
        if (callback == null || Find(list, callback) != null) return;
        var wrapper = m_interanlListeners.Find(free => free.callback == null);
        if (wrapper == null) m_interanlListeners.Add(wrapper = new());
        wrapper.callback = callback;
        if (ids != null) wrapper.ID_MINE = [.. ids];
        list.Add(wrapper);
    }

    static void Detach(ListenerList<IEventUpdateListener<T>> list, OnEventUpdateDelegate<T>? callback)
    {
        if (callback == null || Find(list, callback) is not { } wrapper) return;
        list.Remove(wrapper);
        wrapper.callback = null;
    }

    /// <summary>One dialog's error must not keep the news from the others, frame after frame.</summary>
    static void Tell(IEventUpdateListener<T> listener, Dictionary<T, long> changes)
    {
        try
        {
            listener.OnEventUpdated(changes);
        }
        catch (Exception e)
        {
            Loop.Report(e);
        }
    }

    static InternalListener? Find(ListenerList<IEventUpdateListener<T>> list, OnEventUpdateDelegate<T> callback) =>
        (InternalListener?)list.Find(static (listener, wanted) => listener is InternalListener own && own.callback == wanted, callback);
}
