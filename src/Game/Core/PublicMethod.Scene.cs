using System.Collections;

namespace GaleHarbour;

// Where the camera looks, and helpers for nodes of the scene.
public static partial class PublicMethod
{
    const float MenuAfterMove = 0.8f;

    /// <summary>Goes to the port, to the player's building of that kind, and may open its menu.</summary>
    public static IEnumerator CoSetTargetCameraPos(int buildingKind, float delay, bool visibleMenu)
    {
        if (LeaveForPort()) yield return null;
        SetTargetCameraPos(buildingKind, delay, visibleMenu, true);
    }

    public static IEnumerator CoSetRookCameraPos(string icon = "item_Navigator_Invitation") =>
        CoVisit(static () => OrNull(TerritoryUnit_Rook.Instance), icon);
    public static IEnumerator CoSetMyLordCameraPos() => CoVisit(static () => OrNull(TerritoryUnit_MyLord.Instance), "icon_DeathSea");

    /// <summary>Goes to somebody in the port and points out a button of their menu.</summary>
    static IEnumerator CoVisit(Func<Component?> find, string icon)
    {
        if (LeaveForPort()) yield return null;
        if (find() is not { Node: var who } || !Ok(GameCameraController.Instance)) yield break;
        GameCameraController.Instance.SetTargetPos(GameCameraController.CamComponentType.Territory, who.Pos);
        who.Tell<IClicked>(clicked => clicked.OnClick());
        yield return Wait.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true });
        UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>()?.ShowEffect(icon);
    }

    static bool LeaveForPort()
    {
        if (GameMain.IsTerritoryStage) return false;
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        return true;
    }

    /// <summary>Moves the camera onto the player's building of that kind and may open its menu.</summary>
    public static void SetTargetCameraPos(int buildingKind, float delay, bool visibleMenu, bool ImmediatevisibleMenu)
    {
        if (TerritoryController.Instance?.GetBuildingController_ByKind(buildingKind) is not { } building
            || !Ok(GameCameraController.Instance)) return;
        Tween.After(delay, () =>
        {
            if (Ok(building))
                GameCameraController.Instance.SetTargetPos(GameCameraController.CamComponentType.Territory, building.Node.Pos);
        }, building.Node).RealTime();
        if (visibleMenu) Tween.After(delay + (ImmediatevisibleMenu ? 0 : MenuAfterMove), () =>
        {
            if (Ok(building)) building.Node.Tell<IClicked>(clicked => clicked.OnClick());
        }, building.Node).RealTime();
    }

    /// <summary>Shows or hides all that floats over a model and burns on it.</summary>
    public static void VisibleHeadUpIcon(Node go, bool value)
    {
        foreach (var holder in (ReadOnlySpan<string>)["DM_Headup", "DM_FX"])
            foreach (var kid in go.Find(holder)?.Kids ?? []) kid.On = value;
    }

    public static Node? FindHeadup(Node root) => root.Find("DM_Headup");

    public static void SetActiveChild(Node parent, string childName, bool value)
    {
        if (parent.Find(childName) is { } child) child.On = value;
    }

    /// <summary>Whether the player may take a close look at the port's ships.</summary>
    public static void EnableTerritoryShipCamera(bool value)
    {
        if (TerritoryController.Instance?.Node.Get<CamController_TerritoryShip>() is { } look) look.Enabled = value;
    }

    /// <summary>Some place on the walkable ground around a point.</summary>
    public static bool RandomPointOnNavMesh(Vector3 center, float range, out Vector3 result, WalkArea areaMask)
    {
        result = default;
        return WalkMesh.Now?.Random(center, range, areaMask, Random.Shared.NextSingle, out result) ?? false;
    }

    /// <summary>Whether a cell lies on the sea that all players share; its far edge counts.</summary>
    public static bool IsValidCoordPosition(int x, int y) => x is >= 0 and <= SeaChart.Side && y is >= 0 and <= SeaChart.Side;
}
