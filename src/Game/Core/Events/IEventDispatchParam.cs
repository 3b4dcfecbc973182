namespace GaleHarbour;

/// <summary>What travels with a dispatched event.</summary>
public interface IEventDispatchParam
{
    void Reset();
}

/// <summary>A parameter that knows under which id it wants to be dispatched.</summary>
public interface IEventDispatchParam<T> : IEventDispatchParam
{
    T invokeID { get; }
}

public abstract class EventDispatchParam<T> : IEventDispatchParam<T>
{
    public abstract T invokeID { get; }
    public virtual void Reset() { }
}
