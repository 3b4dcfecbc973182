namespace GaleHarbour.Engine;

/// <summary>A component that cameras draw.</summary>
public abstract class Drawable : Component
{
    /// <summary>The space it fills in the world; cameras that do not see it leave it out.</summary>
    public abstract Box Bounds { get; }

    /// <summary>True when a camera saw it in the last frame.</summary>
    public bool IsSeen { get; private set; }

    internal int Place = -1;    // in the painter's list
    internal uint Number;       // in order of appearance; decides between equals
    internal bool SeenNow;

    /// <summary>Adds what this camera is to draw.</summary>
    protected internal abstract void Draw(DrawList list);

    protected override void TurnedOn() => Painter.Add(this);

    protected override void TurnedOff()
    {
        Painter.Remove(this);
        SeenNow = false;
        Report();
    }

    internal void Report()
    {
        var seen = SeenNow;
        SeenNow = false;
        if (seen == IsSeen) return;
        IsSeen = seen;
        for (var i = 0; i < Node.Parts.Count; i++)   // by hand: a node that is switched off hears no messages
            if (Node.Parts[i] is ISeen listener)
                if (seen) listener.OnSeen();
                else listener.OnUnseen();
    }
}
