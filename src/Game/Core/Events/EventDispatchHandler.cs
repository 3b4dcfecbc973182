namespace GaleHarbour;

/// <summary>Passes an event on at once, inside the call that pushes it.</summary>
public sealed class EventDispatchHandler<T> where T : notnull
{
    /// <summary>All callbacks of one id, in the order of their last attach.</summary>
    sealed class InternalListener : IEventDispatchListener<T>
    {
        public OnEventDispatchDelegate<T>? callback;

        public T[] dispatchEventIDs => [];
        public void OnEventDispatched(T eventID, IEventDispatchParam? param) => callback?.Invoke(eventID, param);
    }

    readonly Dictionary<T, ListenerList<IEventDispatchListener<T>>> m_listeners = new(8);
    readonly ListenerList<IEventDispatchListener<T>> m_wholeListeners = new();

    /// <summary>False when nobody listens to this very id; those who listen to everything are called all the same.</summary>
    public bool InvokeEvent(T eventID, IEventDispatchParam? param)
    {
        Call(m_wholeListeners, eventID, param);
        if (!m_listeners.TryGetValue(eventID, out var list)) return false;
        Call(list, eventID, param);
        return true;
    }

    public bool InvokeEvent(IEventDispatchParam<T>? parameter) => parameter != null && InvokeEvent(parameter.invokeID, parameter);

    public void AttachListener(IEventDispatchListener<T>? listener)
    {
        if (listener == null) return;
        foreach (var id in listener.dispatchEventIDs) ListOf(id).Add(listener);
    }

    public void AttachListener(OnEventDispatchDelegate<T>? callback, T[]? eventIDs)
    {
        if (callback == null || eventIDs == null) return;
        foreach (var id in eventIDs) Attach(ListOf(id), callback);
    }

    public void AttachWholeListener(IEventDispatchListener<T>? listener)
    {
        if (listener != null) m_wholeListeners.Add(listener);
    }

    public void AttachWholeListener(OnEventDispatchDelegate<T>? callback)
    {
        if (callback != null) Attach(m_wholeListeners, callback);
    }

    public void DetachListener(IEventDispatchListener<T>? listener)
    {
        if (listener == null) return;
        foreach (var list in m_listeners.Values) list.Remove(listener);
    }

    public void DetachListener(OnEventDispatchDelegate<T>? callback)
    {
        foreach (var list in m_listeners.Values) Detach(list, callback);
    }

    public void DetachWholeListener(IEventDispatchListener<T>? listener)
    {
        if (listener != null) m_wholeListeners.Remove(listener);
    }

    public void DetachWholeListener(OnEventDispatchDelegate<T>? callback) => Detach(m_wholeListeners, callback);

    public void Reset()
    {
        m_listeners.Clear();
        m_wholeListeners.Clear();
    }

    ListenerList<IEventDispatchListener<T>> ListOf(T id)
    {
        if (!m_listeners.TryGetValue(id, out var list)) m_listeners[id] = list = new();
        return list;
    }

    static void Call(ListenerList<IEventDispatchListener<T>> list, T eventID, IEventDispatchParam? param) =>
        list.Each(static (listener, told) => listener.OnEventDispatched(told.eventID, told.param), (eventID, param));

    static void Attach(ListenerList<IEventDispatchListener<T>> list, OnEventDispatchDelegate<T> callback)
    {
        var wrapper = Wrapper(list);
        if (wrapper == null) list.Add(wrapper = new());
        wrapper.callback -= callback;
        wrapper.callback += callback;
    }

    static void Detach(ListenerList<IEventDispatchListener<T>> list, OnEventDispatchDelegate<T>? callback)
    {
        if (Wrapper(list) is { } wrapper) wrapper.callback -= callback;
    }

    static InternalListener? Wrapper(ListenerList<IEventDispatchListener<T>> list) =>
        (InternalListener?)list.Find(static (listener, _) => listener is InternalListener, 0);
}
