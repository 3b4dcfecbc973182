namespace GaleHarbour;

/// <summary>Takes an event in the moment it is pushed.</summary>
public delegate void OnEventDispatchDelegate<T>(T eventID, IEventDispatchParam? param) where T : notnull;

/// <summary>Hears at once of the events it names; the names are read when it is attached.</summary>
public interface IEventDispatchListener<T> where T : notnull
{
    T[] dispatchEventIDs { get; }
    void OnEventDispatched(T eventID, IEventDispatchParam? param);
}

public abstract class EventDispatchListenerBase<T> : IEventDispatchListener<T> where T : notnull
{
    public virtual T[] dispatchEventIDs => [];
    public virtual void OnEventDispatched(T eventID, IEventDispatchParam? param) { }
}
