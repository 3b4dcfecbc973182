using System.Collections;

namespace GaleHarbour;

/// <summary>The fire at a port, told again: the ships before the wall, whose guns answer until it falls.</summary>
public sealed class R_F_Fire : BattleScene
{
    const float Opening = 2.4f, Rolling = 0.6f, Last = 1.6f, Gap = 1.25f, Deep = 1.15f, WallAt = -3.1f;
    const int InRank = 4;

    /// <summary>Along the wall, where its guns stand.</summary>
    static readonly float[] _guns = [1, -0.8f, 1.5f, -2.2f, 2.5f, 3];

    /// <summary>Where it burns when a third of it is gone, then another, then all.</summary>
    static readonly Vector3[] _fires = [new(-1.5f, 0.45f, -3.5f), new(1.1f, 0.7f, -4.3f), new(0.2f, 0.5f, -3.4f)];
    static readonly PuffRecipe[] _fire = [PuffRecipe.Fire, PuffRecipe.FireGlow, PuffRecipe.Embers, PuffRecipe.BlackSmoke];

    FortressFireRecord _record = null!;
    int _burning;

    public static R_F_Fire Make(Node root, Battle battle, FortressFireRecord record, BattleReplayDlg hud)
    {
        var made = Load<R_F_Fire>(root, battle, hud);
        made._record = record;
        foreach (var (i, ship) in record.Attacker.m_ListShips.Index())
        {
            var (rank, at) = (i / InRank, i % InRank);
            var node = made.Add(ship, battle.attackMe, i).Node;
            node.LocalPos = new((at - 1.5f) * Gap + rank % 2 * 0.5f * Gap, 0, 0.3f + rank * Deep + at % 2 * 0.25f);
            node.LocalAngles = new(0, 90, 0);
        }
        hud.SetShips(made.shipListDic.Values);
        hud.SetPort(record.Defender);
        made.ShowPlates(false);
        made.LookAtVictor();
        return made;
    }

    public override void LookAtVictor()
    {
        HideWrecks();
        Vector3 back = new(0, 0.2f, 0.8f * Math.Max(0, (shipListDic.Count - 1) / InRank - 1));
        Eye.Cut("Cam_F_Fire", back + new Vector3(1, 0.4f, 0.6f));
        Eye.Sail("Cam_F_Fire", Opening + 1, back);
    }

    public override IEnumerator Play()
    {
        Hud.Announce(BattleReplayDlg.FIGHT_TYPE.LAND_FIREFIGHT);
        yield return Pause(Opening);
        ShowPlates(true);
        Hud.ShowBattle(true);
        foreach (var (i, turn) in _record.Turns.Index())
        {
            Hud.setTurnGage(i + 1, _record.Turns.Count);
            if (!Hud.IsSkipped) yield return Fire(turn);
            EndTurn(turn);
        }
        yield return Pause(Last);
        Hud.ShowBattle(false);
        ShowPlates(false);
    }

    /// <summary>The ships fire one after the other, and in between the wall.</summary>
    IEnumerator Fire(FortressTurn turn)
    {
        var hits = new Queue<int>(turn.WallHits);
        foreach (var (i, told) in turn.Ships.Index())
        {
            if (Hud.IsSkipped) break;
            var ship = shipListDic[told.Uid];
            if (told.Gunpowder > 0 && hits.TryDequeue(out var hit)) FireAtWall(ship, hit);
            if (told.Damage > 0 || told.Dead.Count > 0) FireAtShip(ship, told, _guns[i % _guns.Length]);
            yield return Pause(Rolling / turn.Ships.Count);
        }
        yield return Pause(BulletTime + 0.7f);
        Fleet.LandAll();
    }

    void FireAtWall(BattleShip ship, int hit)
    {
        var from = ship.Node.Pos;
        Vector3 to = new(from.X + (Random.Shared.NextSingle() - 0.5f) * 0.8f, 0.25f + Random.Shared.NextSingle() * 0.3f, WallAt);
        ship.Look.Fire(to);
        SoundOfGun();
        Fleet.Fire(from + new Vector3(0, 0.12f, -0.2f), to, null, BulletTime, () =>
        {
            Sound("SFX_B_Explosion");
            ShowNumber(to with { Y = 0.9f }, hit, 0, false);
        });
    }

    void FireAtShip(BattleShip ship, FortressShip told, float along)
    {
        Vector3 gun = new(along, 0.62f, WallAt + 0.1f), aim = ship.Node.Pos + new Vector3(0, 0.16f, -0.1f);
        var way = Vector3.Normalize(aim - gun);
        Fleet.Air.Throw(PuffRecipe.Flash, gun, gun + way * 0.12f, way);
        Fleet.Air.Throw(PuffRecipe.GunSmoke, gun, gun, way);
        SoundOfGun();
        Fleet.Fire(gun, aim, ship.Look, BulletTime, () =>
        {
            Sound("SFX_B_WoodBreak");
            var hit = new DamageMeFireData { m_decHPShip = told.Damage };
            hit.m_deadUnit.AddRange(told.Dead);
            ship.shipDamege(hit);
        });
    }

    void EndTurn(FortressTurn turn)
    {
        foreach (var told in turn.Ships) shipListDic[told.Uid].EndTurn(told.Durability, told.Gunpowder > 0 ? 1 : 0, 0, Rules.NeedGunpowder);
        var (wall, port) = (_record.Defender.m_Wall, _record.Defender);
        wall.m_curDurability = turn.WallDurability;
        foreach (var dead in turn.DeadTroops)
            if (port.m_ListUnits.Find(unit => unit.m_Kind == dead.kind) is { } unit)
                unit.m_Count = Math.Max(0, unit.m_Count - dead.deadCount);
        Hud.SetPort(port);
        var gone = wall.m_maxDurability < 1 ? 0 : 1 - (float)wall.m_curDurability / wall.m_maxDurability;
        for (; _burning < _fires.Length && gone * _fires.Length > _burning + 0.99f; _burning++)
            foreach (var recipe in _fire) Fleet.Air.Throw(recipe, _fires[_burning], 1.1f);
    }
}
