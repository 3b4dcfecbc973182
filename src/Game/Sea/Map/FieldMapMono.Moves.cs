using System.Collections;

namespace GaleHarbour;

// Isles that move, and monsters that die or leave: seen, not just replaced.
public sealed partial class FieldMapMono
{
    /// <summary>The isles that are on their way.</summary>
    internal readonly List<BuildingMove> Moves = [];

    public void MoveIsle(Fb.GS_FIELD_WINDOW_ISLE_MOVE_BROADCASTING_NFY nfy) =>
        Carry(FieldObjBuilder.Isle(fieldType, nfy.Isle!, false), nfy.FromCellX, nfy.FromCellY);

    /// <summary>Out to the place that it attacks, or home again.</summary>
    public void MoveAssaultIsle(Fb.GS_FIELD_WINDOW_ASSAULT_ISLE_BROADCASTING_NFY nfy)
    {
        var isle = FieldObjBuilder.Isle(fieldType, nfy.Isle!, true);
        if (nfy.Assault)
        {
            fManager.AddFieldObjectInstance(isle);
            BuildingMove.Begin(this, isle, new(nfy.CellX, 0, nfy.CellY), new(isle.x, 0, isle.y), BuildingMove.Trip.Out);
        }
        else
        {
            Remove(isle.x, isle.y, isle.uid);
            BuildingMove.Begin(this, isle, new(isle.x, 0, isle.y), new(nfy.CellX, 0, nfy.CellY), BuildingMove.Trip.Home);
        }
    }

    public void MoveStoryIsle(Fb.GS_FIELD_WINDOW_STORY_MOVE_BROADCASTING_NFY nfy)
    {
        if (FieldObjBuilder.StoryIsle(fieldType, nfy.StoryIsle!) is not { } isle) return;
        if (isle.uid == User.Instance.UID) (User.Instance.Story.m_story_Pos_X, User.Instance.Story.m_story_Pos_Y) = (isle.x, isle.y);
        Carry(isle, nfy.FromCellX, nfy.FromCellY);
    }

    /// <param name="side">Where it comes from, as on the keys for numbers; 5 and what is no key: it has always been there.</param>
    public void AddStoryIsle(FieldObjBuilder isle, int side)
    {
        const int Away = 30;
        fManager.AddFieldObjectInstance(isle);
        if (side is < 1 or > 9 or 5) return;
        var (x, y) = (isle.x + Away * ((side - 1) % 3 - 1), isle.y + Away * ((side - 1) / 3 - 1));
        BuildingMove.Begin(this, isle, new(Math.Clamp(x, 1, fMap.MAP_CELL_SIZE - 2), 0, Math.Clamp(y, 1, fMap.MAP_CELL_SIZE - 2)),
            new(isle.x, 0, isle.y), BuildingMove.Trip.Move);
    }

    /// <summary>Lifts an isle out of the sea, and sets it down elsewhere.</summary>
    void Carry(FieldObjBuilder isle, short fromX, short fromY)
    {
        Remove(fromX, fromY, isle.uid);
        fManager.AddFieldObjectInstance(isle);
        BuildingMove.Begin(this, isle, new(fromX, 0, fromY), new(isle.x, 0, isle.y), BuildingMove.Trip.Move);
    }

    void Remove(int x, int y, long uid)
    {
        if (fManager.GetFieldObject(x, y) is { } there && there.foBuild.uid == uid) fManager.DelFieldObjectIntance(x, y);
    }

    void EndMoves()
    {
        while (Moves.Count > 0) Moves[^1].End();
    }

    // ---- monsters that go; another may have come to their place meanwhile

    public void RemoveWorldBoss(int x, int y) =>
        Remove(x, y, boss => boss.WorldBossDie(), 0.5f, boss => boss._AttachWorldBossDieEffect(), 0.8f);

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
        if (Node.OnInScene && fManager.GetFieldObject(x, y) is { reserveRemove: false } thing)
            Run(Leave(thing, first, wait, then, secondWait));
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
