using System.Collections;

namespace GaleHarbour;

/// <summary>Has the server look for something on the sea map, and shows the player where it lies.</summary>
public sealed class CamController_FieldObjectFinder : NrTSingleton<CamController_FieldObjectFinder>
{
    public enum OBJECT_FIND_TARGET { MONSTER, RESOURCE, ADMC, ALLY_ISLE, ALLY_DEPOT, MERMAID_ISLE, TOWER_OF_CALLENGE, NOTORIOUS_PIRATE,
        HARBOUR, RIVAL_BUILDING }

    const float StageBy = 20, Arrives = 0.2f, Glide = 0.3f, GlideBy = 5, ShownBy = 30, RingStays = 3;

    static readonly Dictionary<eMONSTER_CATEGORY, int[]> _kinds = new()
    {
        [eMONSTER_CATEGORY.MONSTER_MONSTER] = [1, 100], [eMONSTER_CATEGORY.MONSTER_MERCHANT] = [10000, 20000],
        [eMONSTER_CATEGORY.MONSTER_RAID] = [2001, 2300], [eMONSTER_CATEGORY.MONSTER_MERMAIDISLE_RAID] = [3001, 3030],
    };

    CamController_FieldObjectFinder() { }

    /// <summary>The first and the last kind of a sort; none for one that has no kinds.</summary>
    public static int[] KindsOf(eMONSTER_CATEGORY category) => _kinds.GetValueOrDefault(category, []);

    /// <summary>The callback is told the cell, or that there is none.</summary>
    public void Find(OBJECT_FIND_TARGET objectType, short level, eMONSTER_CATEGORY category, Action<bool, short, short>? found)
    {
        var kinds = objectType == OBJECT_FIND_TARGET.MONSTER ? KindsOf(category) : [];
        Ask(b => b.GS_WATCHTOWER_SEARCH_SET_REQ((int)objectType, kinds, level), ack => found?.Invoke(true, ack.CellX, ack.CellY),
            () => found?.Invoke(false, -1, -1));
    }

    /// <summary>Goes to the sea map and glides to a cell; a ring may mark what lies there.</summary>
    /// <param name="seen">What follows when the player sees the marked thing.</param>
    public void Focus(short cellX, short cellY, bool useGuideArrow, Action<FieldObject>? seen = null) =>
        GameMain.Instance.Run(Show(new(cellX, 0, cellY), useGuideArrow, seen));

    IEnumerator Show(Vector3 cell, bool marks, Action<FieldObject>? seen)
    {
        if (!GameMain.IsFieldStage)
        {
            if (!User.Instance.CheckCanMoveToField()) yield break;
            PublicUIMethod.BlockInputSecondary(true);
            GameMain.Instance.ChangeStage(typeof(FieldStage));
            yield return Wait.Until(() => GameMain.IsFieldStage, StageBy);
            yield return Wait.Sec(0.5f);
            PublicUIMethod.BlockInputSecondary(false);
        }
        if (!GameMain.IsFieldStage || GameCameraController.Instance is not { } rig
            || rig.GetCamComponent(GameCameraController.CamComponentType.Field) is not { } sea) yield break;

        var (before, arrived) = (sea.ControllStock, false);
        sea.ControllStock = before with { _moveSmoothTime = Arrives, _zoomSmoothTime = Arrives };
        PublicUIMethod.BlockInput(true);
        rig.SetTargetPos(GameCameraController.CamComponentType.Field, cell, Glide, true, () => arrived = true);
        // The player may leave the map on the way, or somebody else take the camera: its tuning and the input come back all the same.
        yield return Wait.Until(() => arrived || !GameMain.IsFieldStage, GlideBy);
        PublicUIMethod.BlockInput(false);
        sea.ControllStock = sea.ControllStock with { _moveSmoothTime = before._moveSmoothTime, _zoomSmoothTime = before._zoomSmoothTime };
        if (!marks) yield break;
        // The map around a far place is still on its way.
        FieldObject? there = null;
        yield return Wait.Until(() => !GameMain.IsFieldStage
            || (there = FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject((int)cell.X, (int)cell.Z)) != null, ShownBy);
        if (!GameMain.IsFieldStage || there == null) yield break;
        there.AttachGuideRingEffect(RingStays);
        seen?.Invoke(there);
    }
}
