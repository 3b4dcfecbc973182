namespace GaleHarbour;

/// <summary>A pooled object that wants to know when it leaves and when it comes back.</summary>
public interface IPoolable
{
    void OnAcquire();
    void OnRelease();
}
