using System.Collections;

namespace GaleHarbour;

/// <summary>The fire at a port, told again: the ships before the wall, whose guns answer until it falls.</summary>
public sealed class R_F_Fire : BattleScene
{
    const float Opening = 2.4f, Rolling = 0.6f, Last = 1.6f, Gap = 1.25f, Deep = 1.15f, WallAt = -3.1f;
    const int InRank = 4;

    /// <summary>Along the wall, where its guns stand.</summary>
    static readonly float[] _guns = [1, -0.8f, 1.5f, -2.2f, 2.5f, 3];

    /// <summary>Where it falls and burns when a third of it is gone, then another, then all.</summary>
    static readonly Vector3[] _fires = [new(-1.1f, 0.4f, -3.7f), new(1.2f, 0.45f, -3.8f), new(-2, 0.4f, -3.6f)];
    static readonly PuffRecipe[] _fire = [PuffRecipe.Fire, PuffRecipe.FireGlow, PuffRecipe.Embers, PuffRecipe.BlackSmoke];

    /// <summary>The port's troops on the wall, who are an eighth of a ship high.</summary>
    const float Small = 0.125f, Walk = 0.55f;
    const int Garrison = 20;

    readonly List<BattleUnit> _garrison = [];
    N3DFReplayRampartDlg? _N3DFReplayRampartDlg;
    FortressFireRecord _record = null!;
    int _burning;
    bool _ownPort;

    public static R_F_Fire Make(Node root, Battle battle, FortressFireRecord record, BattleReplayDlg hud)
    {
        var made = Load<R_F_Fire>(root, battle, hud);
        made._record = record;
        foreach (var (i, ship) in OwnFirst(record.Attacker).Index())
        {
            var (rank, at) = (i / InRank, i % InRank);
            var node = made.Add(ship, battle.attackMe, i).Node;
            var abreast = Math.Min(InRank, record.Attacker.m_ListShips.Count - rank * InRank);
            node.LocalPos = new((at - (abreast - 1) / 2f) * Gap + rank % 2 * 0.5f * Gap, 0, 0.3f + rank * Deep + at % 2 * 0.25f);
            node.LocalAngles = new(0, 90, 0);
        }
        made._ownPort = !battle.attackMe;
        hud.SetShips(made.shipListDic.Values);
        hud.SetPort(record.Defender, made._ownPort);
        made.Man(record.Defender, own: made._ownPort);
        made._N3DFReplayRampartDlg =
            UIFormManager.Instance.InstantiateUIForm3D<N3DFReplayRampartDlg>(nameof(N3DFReplayRampartDlg), made.Node, made.Camera);
        made._N3DFReplayRampartDlg?.initTotal(made.Camera, new(0, 1.35f, WallAt), record.Defender.m_Wall.m_maxDurability);
        made.rampartGage(record.Defender.m_Wall, atOnce: true);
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

    /// <summary>Each kind is seen as often as there are many of it.</summary>
    void Man(CombatUser port, bool own)
    {
        var all = Math.Max(1, port.GetTerritoryUnitCount());
        var kinds = port.m_ListUnits.SelectMany(unit => Enumerable.Repeat(unit.m_Kind, Math.Max(1, Garrison * unit.m_Count / all)));
        foreach (var (i, kind) in kinds.Take(port.GetTerritoryUnitCount() > 0 ? Garrison : 0).Index())
            if (BattleUnit.Make(Node, kind, own, new((i % 2 == 0 ? 1 : -1) * (0.66f + i / 2 * 0.19f), Walk, WallAt - 0.25f), 0) is { } unit)
            {
                unit.Node.LocalScale *= Small;
                _garrison.Add(unit);
            }
    }

    /// <summary>Over the heads of the garrison one sees the fleet come in.</summary>
    IEnumerator Approach()
    {
        const float Far = 3.2f;
        FilmShot over = new(new(-1.9f, 0.9f, -4.5f), new(-1.2f, 0.66f, -3.2f), new(-1.6f, 0.85f, -4.3f), new(-0.9f, 0.64f, -3), 44,
            Opening + 0.6f);
        Eye.Film(over);
        foreach (var ship in shipListDic.Values)
        {
            var there = ship.Node.LocalPos;
            ship.Node.LocalPos = there - ship.Node.Forward * Far;
            Tween.Move(ship.Node, there, Opening * 1.6f).Ease(Ease.OutSine);
        }
        foreach (var unit in _garrison) unit.Shout();
        yield return Pause(over.Seconds);
        LookAtVictor();
        yield return Pause(Opening / 2);
    }

    public override IEnumerator Play()
    {
        Hud.Announce(BattleReplayDlg.FIGHT_TYPE.LAND_FIREFIGHT);
        _N3DFReplayRampartDlg?.Show(false);
        yield return Approach();
        _N3DFReplayRampartDlg?.Show(true);
        ShowPlates(true);
        Hud.ShowBattle(true);
        foreach (var (i, turn) in _record.Turns.Index())
        {
            Hud.setTurnGage(i + 1, _record.Turns.Count);
            if (!Hud.IsSkipped) yield return Fire(turn);
            EndTurn(turn);
        }
        WasSkipped = Hud.IsSkipped;
        if (!_record.IsDecided)   // now they land
            foreach (var ship in shipListDic.Values)
                if (!ship.IsSunk) Tween.Move(ship.Node, ship.Node.LocalPos + ship.Node.Forward * 2.5f, 2 * Last).Ease(Ease.InSine);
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
        SoundOfGun(from);
        Fleet.Fire(from + new Vector3(0, 0.12f, -0.2f), to, null, BulletTime, () =>
        {
            Sound("SFX_B_Explosion", to);
            ShowNumber(to with { Y = 0.9f }, hit, 0, false);
        });
    }

    void FireAtShip(BattleShip ship, FortressShip told, float along)
    {
        Vector3 gun = new(along, 0.62f, WallAt + 0.1f), aim = ship.Node.Pos + new Vector3(0, 0.16f, -0.1f);
        var way = Vector3.Normalize(aim - gun);
        Fleet.Air.Throw(PuffRecipe.Flash, gun, gun + way * 0.12f, way);
        Fleet.Air.Throw(PuffRecipe.GunSmoke, gun, gun, way);
        SoundOfGun(gun);
        Fleet.Fire(gun, aim, ship.Look, BulletTime, () =>
        {
            Sound("SFX_B_ShipHit", ship.Node.Pos);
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
        Hud.SetPort(port, _ownPort);
        rampartGage(wall, atOnce: false);
        var left = (float)port.GetTerritoryUnitCount() / Math.Max(1, port.m_OriUnitCount);
        var standing = _garrison.FindAll(unit => !unit.IsDead);
        foreach (var unit in standing.Skip((int)MathF.Ceiling(left * _garrison.Count))) unit.playDieAni();
    }

    /// <summary>With each third that is lost a piece of the wall comes down.</summary>
    /// <param name="atOnce">It has fallen before.</param>
    void rampartGage(CombatWall wall, bool atOnce)
    {
        _N3DFReplayRampartDlg?.setSliderValue(wall.m_curDurability);
        var gone = wall.m_maxDurability < 1 ? 1 : 1 - (float)wall.m_curDurability / wall.m_maxDurability;
        for (; _burning < _fires.Length && gone * _fires.Length > _burning + 0.99f; _burning++)
        {
            foreach (var recipe in _fire) Fleet.Air.Throw(recipe, _fires[_burning], 1.1f);
            if (Node.Find($"T_Rampart_0{_burning + 1}_off") is { } rubble) rubble.On = true;
            foreach (var unit in _garrison)
                if (Math.Abs(unit.Node.LocalPos.X - _fires[_burning].X) < 0.6f)
                {
                    unit.playDieAni();
                    Tween.Move(unit.Node, unit.Node.LocalPos with { Y = 0 }, 0.8f).Ease(Ease.InQuad);
                }
            if (Node.Find($"T_Rampart_0{_burning + 1}_on") is not { } standing) continue;
            if (atOnce || Hud.IsSkipped) standing.On = false;
            else
            {
                const float Seconds = 0.9f, Deep = 5;
                Tween.Move(standing, standing.LocalPos - new Vector3(0, Deep, 0), Seconds).Ease(Ease.InQuad).OnDone(() =>
                    standing.On = false);
                Tween.Turn(standing, new(-14, 0, 4), Seconds);
                for (var i = -1; i <= 1; i++)
                    foreach (var recipe in (PuffRecipe[])[PuffRecipe.Dust, PuffRecipe.Splinter, PuffRecipe.Dust])
                        Fleet.Air.Throw(recipe, _fires[_burning] + new Vector3(i * 0.35f, -0.1f, 0.4f), 2.2f, (i + 1) * 0.12f);
                Sound("SFX_B_Explosion");
            }
        }
    }
}
