namespace GaleHarbour;

/// <summary>Lends out effects from a pool and takes them back when their time is over.</summary>
public sealed class FXManager : Component
{
    static readonly PerWorld<FXManager?> _instance = new(() => null);

    public static FXManager Instance
    {
        get
        {
            if (OrNull(_instance.Value) is { } there) return there;
            var root = new Node("@FXManager");
            root.KeepAcrossScenes();
            return _instance.Value = root.Add<FXManager>();
        }
    }

    /// <summary>Without <paramref name="manageTimeLife"/> the caller gives the effect back. A negative layer keeps the template's.</summary>
    public Node? AcquireInstance(KIND_OBJ kind, Node? parent, Vector3 offset = default, Action<Node>? onReleaseCallback = null, Node? panelObject = null, int zOffset = 0, bool manageTimeLife = true, float time = 0, int specificLayerID = -1) => Pending.Value<Node>();
    /// <summary>Comes back after that time, or for 0 when its last particle has died.</summary>
    public Node? AcquireInstanceManaged(KIND_OBJ kind, Node? parent, float time, int specificLayerID = -1) => Pending.Value<Node>();
    public void ReleaseInstance(KIND_OBJ kind, Node? effect) => Pending.Do();
}
