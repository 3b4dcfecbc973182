namespace GaleHarbour;

/// <summary>A static value with one copy in each world.</summary>
/// <param name="lent">A world that starts from another reads the other's value as long as it has none of its own: for tables that are
/// loaded once.</param>
public sealed class PerWorld<T>(Func<T> make, bool lent = false)
{
    sealed class Box
    {
        public T Value = default!;
    }

    readonly int _slot = Slots.Next();

    public ref T Value => ref (World.Now.Get(_slot, lent) is Box own ? own : Make(World.Now)).Value;

    Box Make(World world)
    {
        lock (world)   // background jobs share their client's world
        {
            if (world.Get(_slot, lent) is Box made) return made;
            var box = new Box();
            box.Value = make();
            world.Set(_slot, box);   // only now: a maker that fails is tried again
            return box;
        }
    }
}

static class Slots
{
    static int _last;

    public static int Next() => Interlocked.Increment(ref _last);
}
