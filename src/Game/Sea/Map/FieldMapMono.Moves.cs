using System.Collections;

namespace GaleHarbour;

// Isles that move, and monsters that die or leave: seen, not just replaced.
public sealed partial class FieldMapMono
{
    const float VoyageSeconds = 1.8f, VoyageHeight = 1.6f;

    public void MoveIsle(Fb.GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY nfy) =>
        Carry(FieldObjBuilder.Isle(fieldType, nfy.Isle!, false), nfy.FromCellX, nfy.FromCellY, null);

    /// <summary>Out to the place that it attacks, or home again.</summary>
    public void MoveAssaultIsle(Fb.GS_FIELD_WINDOW_ASSAULT_ISLE_BROADCASTING_NFY nfy)
    {
        var isle = FieldObjBuilder.Isle(fieldType, nfy.Isle!, true);
        if (nfy.Assault) Carry(isle, nfy.CellX, nfy.CellY, null);
        else Carry(isle, isle.x, isle.y, (nfy.CellX, nfy.CellY));
    }

    public void MoveStoryIsle(Fb.GS_FIELD_WINDOW_STORY_MOVE_BROADCASTING_NFY nfy)
    {
        if (FieldObjBuilder.StoryIsle(fieldType, nfy.StoryIsle!) is not { } isle) return;
        if (isle.uid == User.Instance.UID) (User.Instance.m_story_Pos_X, User.Instance.m_story_Pos_Y) = (isle.x, isle.y);
        Carry(isle, nfy.FromCellX, nfy.FromCellY, null);
    }

    /// <summary>Lifts an isle out of the sea, and sets it down elsewhere.</summary>
    /// <param name="home">Where it goes when the record tells of the place that it leaves: there it lies in its owner's own record.</param>
    void Carry(FieldObjBuilder isle, short fromX, short fromY, (short X, short Y)? home)
    {
        if (fManager.GetFieldObject(fromX, fromY) is { } before && before.foBuild.uid == isle.uid) fManager.DelFieldObjectIntance(fromX, fromY);
        if (home is var (x, y))
        {
            if (fManager.GetFieldObject(x, y) is { } deserted)
                deserted.UpdateState(deserted.foBuild with { assalutState = AssalutState.None, cell = deserted.foBuild.cell with { assault = false } });
            return;
        }
        if (fManager.AddFieldObjectInstance(isle) is not { } moved || !Node.OnInScene) return;
        var (from, to) = (new Vector3(fromX, 0, fromY), moved.Node.Pos);
        if (Vector3.Distance(from, to) > fMap.BLOCK_CELL_SIZE) return;   // from beyond the horizon it is simply there: what is far off is dropped
        moved.Node.Pos = from;
        Tween.Jump(moved.Node, to, VoyageHeight, 1, VoyageSeconds, local: false).Ease(Ease.InOutSine);
    }

    // ---- monsters that go; another may have come to their place meanwhile

    public void RemoveWorldBoss(int x, int y) => Remove(x, y, boss => boss.WorldBossDie(), 0.5f, boss => boss._AttachWorldBossDieEffect(), 0.8f);

    public void RemoveMonsterAfter(int x, int y) => Remove(x, y, monster =>
    {
        monster.Node.GetBelow<MonsterAniController>()?.SetTrigger(new(null, MonsterAniController.State.Die));
        monster._AttachMonsterDieEffect();
    }, 1.4f);

    public void UnsummonMonster(int x, int y) => Remove(x, y, monster => monster._AttachRaidMonsterUnSummonEffect(), 0.2f);
    public void MoveOutMonster(int x, int y) =>
        Remove(x, y, monster => monster.WorldBossMoveOut(), 0.8f, monster => monster._AttachRaidMonsterUnSummonEffect(), 0.2f);

    void Remove(int x, int y, Action<FieldObject> first, float wait, Action<FieldObject>? then = null, float secondWait = 0)
    {
        if (Node.OnInScene && fManager.GetFieldObject(x, y) is { reserveRemove: false } thing) Run(Leave(thing, first, wait, then, secondWait));
    }

    IEnumerator Leave(FieldObject thing, Action<FieldObject> first, float wait, Action<FieldObject>? then, float secondWait)
    {
        var left = thing.foBuild;
        thing.reserveRemove = true;
        first(thing);
        yield return Wait.Sec(wait);
        if (then != null && Ok(thing) && thing.reserveRemove)
        {
            then(thing);
            yield return Wait.Sec(secondWait);
        }
        fManager.DeleteReserveFieldObjectCreation(left.uid);
        if (fManager.GetFieldObject(left.x, left.y) is { reserveRemove: true }) fManager.DelFieldObjectIntance(left.x, left.y);
    }
}
