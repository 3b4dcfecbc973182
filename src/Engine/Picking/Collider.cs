namespace GaleHarbour.Engine;

/// <summary>A shape that rays and touches find; where it is, nothing is held back by it.</summary>
public abstract class Collider : Component
{
    /// <summary>Tells its node, through <see cref="ITouched"/>, when another collider begins to touch it.</summary>
    [Template] public bool Contact;

    Box _bounds;
    int _measured = -1;

    internal int Place = -1;   // in the picker's list

    /// <summary>The upright box around it in the world.</summary>
    public Box Bounds
    {
        get
        {
            if (_measured != Node.WorldVersion) (_measured, _bounds) = (Node.WorldVersion, Own.Moved(Node.World));
            return _bounds;
        }
    }

    /// <summary>The box around it in its node's own space.</summary>
    protected abstract Box Own { get; }

    /// <summary>
    /// Where a ray of the node's own space first meets the shape; the ray's direction may have any length, the result counts in it.
    /// </summary>
    protected internal abstract float? Meet(Vector3 from, Vector3 along, out Vector3 normal);

    /// <summary>The point of the shape nearest to one of the node's own space; the point itself inside.</summary>
    protected internal abstract Vector3 Nearest(Vector3 point);

    /// <summary>Call it after changing the shape.</summary>
    protected void Changed() => _measured = -1;

    protected override void TurnedOn() => Picker.Add(this);
    protected override void TurnedOff() => Picker.Remove(this);
}
