using System.Collections;

namespace GaleHarbour;

// Where the camera looks, and helpers for nodes of the scene.
public static partial class PublicMethod
{
    public static IEnumerator CoSetTargetCameraPos(int buildingKind, float delay, bool visibleMenu) => Pending.Value(Done());
    public static IEnumerator CoSetRookCameraPos() => Pending.Value(Done());
    public static IEnumerator CoSetMyLordCameraPos() => Pending.Value(Done());
    /// <summary>Moves the camera onto the player's building of that kind and may open its menu.</summary>
    public static void SetTargetCameraPos(int buildingKind, float delay, bool visibleMenu, bool ImmediatevisibleMenu) => Pending.Do();

    public static bool TryGetValue_CamControlStock(Node go, out Vector3 targetPosition, out Vector3 vOffset, out float zoomValue)
    {
        (targetPosition, vOffset, zoomValue) = (default, default, default);
        return Pending.Value<bool>();
    }

    public static void VisibleHeadUpIcon(Node go, bool value) => Pending.Do();
    public static Node? FindHeadup(Node root) => root.Find("DM_Headup");

    public static void SetActiveChild(Node parent, string childName, bool value)
    {
        if (parent.Find(childName) is { } child) child.On = value;
    }

    /// <summary>Whether the player may take a close look at the port's ships.</summary>
    public static void EnableTerritoryShipCamera(bool value)
    {
        if (OrNull(TerritoryController.Instance)?.Node.Get<CamController_TerritoryShip>() is { } look) look.Enabled = value;
    }

    /// <summary>Some place on the walkable ground around a point.</summary>
    public static bool RandomPointOnNavMesh(Vector3 center, float range, out Vector3 result, WalkArea areaMask)
    {
        var (turn, away) = (Random.Shared.NextSingle() * MathF.Tau, MathF.Sqrt(Random.Shared.NextSingle()) * range);
        result = default;
        return WalkMesh.Now?.Nearest(center + new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn)) * away, 1000, areaMask, out result, out _) ?? false;
    }

    static IEnumerator Done()
    {
        yield break;
    }
}
