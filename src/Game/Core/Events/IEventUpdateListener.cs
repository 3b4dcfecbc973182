namespace GaleHarbour;

/// <summary>Takes the queued changes of a frame; the map is the bus's own and is emptied after the delivery.</summary>
public delegate void OnEventUpdateDelegate<T>(Dictionary<T, long> changedStates) where T : notnull;

/// <summary>Hears, once a frame, what changed of the ids it names.</summary>
public interface IEventUpdateListener<T> where T : notnull
{
    T[] updateEventIDs { get; }
    void OnEventUpdated(Dictionary<T, long> changes);
}

public abstract class EventUpdateListenerBase<T> : IEventUpdateListener<T> where T : notnull
{
    public virtual T[] updateEventIDs => [];
    public abstract void OnEventUpdated(Dictionary<T, long> changes);
}
