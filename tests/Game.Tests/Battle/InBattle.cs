namespace GaleHarbour.Tests;

/// <summary>A world in which the rules of battle have their built-in numbers, and troops of five kinds are known.</summary>
public abstract class InBattle : IDisposable
{
    readonly World.Back _world = new World().Enter();

    protected InBattle()
    {
        for (var kind = 1; kind <= 5; kind++) TableBarrackInfo.Instance.Add(new() { Kind = kind });
    }

    public void Dispose() => _world.Dispose();
}
