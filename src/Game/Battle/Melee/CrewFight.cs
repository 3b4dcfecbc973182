namespace GaleHarbour;

/// <summary>
/// Two crews hand to hand, and the figures that stand for them: each kind is seen as often as there are many of it, and falls as they do.
/// </summary>
public sealed class CrewFight
{
    /// <summary>They fall in so many waves.</summary>
    public const int Waves = 24;

    sealed class Troops(int kind, int before)
    {
        public readonly int Kind = kind, Before = before;
        public int Left = before, Figures;
        public readonly List<BattleUnit> Standing = [];
    }

    readonly Node _scene;
    readonly Func<Vector3, Vector3, IEnumerable<Vector3>> _way;
    readonly List<Troops>[] _sides;
    readonly (int Kind, int Count)[][] _dead;
    readonly int _own;
    readonly NrMonsterDataInfo? _brood;
    int _wave;

    /// <param name="attackMe">Whether the viewer attacks.</param>
    /// <param name="dead">In the order in which they fall.</param>
    /// <param name="way">How one gets from a place to another.</param>
    /// <param name="brood">The monster whose brood defends it; people do without one.</param>
    public CrewFight(Node scene, bool attackMe, IEnumerable<CombatUnit> attackers, IEnumerable<CombatUnit> defenders, MeleeDead dead,
        Func<Vector3, Vector3, IEnumerable<Vector3>> way, NrMonsterDataInfo? brood = null)
    {
        _scene = scene;
        _way = way;
        _own = attackMe ? 0 : 1;
        _brood = brood;
        _sides = [Kinds(attackers), Kinds(defenders)];
        _dead =
        [
            [.. dead.combatDeadDataList.Select(pair => (pair.combatAttDeadCnt.kind, (int)pair.combatAttDeadCnt.deadCount))],
            [.. dead.combatDeadDataList.Select(pair => (pair.combatDefDeadCnt.kind, (int)pair.combatDefDeadCnt.deadCount))],
        ];

        static List<Troops> Kinds(IEnumerable<CombatUnit> units) =>
            [.. from unit in units group unit.m_Count by unit.m_Kind into kind where kind.Sum() > 0 orderby kind.Key select new Troops(kind.Key, kind.Sum())];
    }

    /// <summary>The viewer's side, which stands on the left.</summary>
    public IEnumerable<(string Picture, int Now, int Most)> Own => Left(_own);
    public IEnumerable<(string Picture, int Now, int Most)> Others => Left(1 - _own);
    public IEnumerable<(string Picture, int Now, int Most)> Defenders => Left(1);
    IEnumerable<(string, int, int)> Left(int side) =>
        _sides[side].Select(troops => (PictureOf(side, troops.Kind), troops.Left, troops.Before));

    string PictureOf(int side, int kind) => side == 1 && _brood is { } monster ? TableMonsterInfo.GetSpriteName(monster.MonsterKind)
        : PublicUIMethod.GetUnitSpriteName(kind);

    BattleUnit? Make(int side, int kind, Vector3 at, float turn) =>
        BattleUnit.Make(_scene, kind, side == _own, at, turn, side == 1 ? _brood : null);

    IEnumerable<BattleUnit> Standing(int side) => _sides[side].SelectMany(troops => troops.Standing);

    /// <summary>Two before each other at each place; the viewer's looks along x.</summary>
    public void Pair(IReadOnlyList<Vector3> places)
    {
        var kinds = new[] { Deal(_sides[0], places.Count), Deal(_sides[1], places.Count) };
        for (var i = 0; i < places.Count; i++)
        {
            var turn = i * 37 % 50 - 25;
            var apart = Vector3.Transform(new(BattleUnit.Reach / 2, 0, 0), Quaternion.CreateFromYawPitchRoll(turn / 57f, 0, 0));
            var (one, other) = (Stand(_own, places[i] - apart, 90 + turn), Stand(1 - _own, places[i] + apart, turn - 90));
            if (one != null && other != null) one.playAttackAni(other);

            BattleUnit? Stand(int side, Vector3 at, float to)
            {
                if (kinds[side].Count <= i) return null;
                var troops = kinds[side][i];
                var unit = Make(side, troops.Kind, at, to);
                if (unit == null) return null;
                troops.Standing.Add(unit);
                troops.Figures++;
                return unit;
            }
        }
    }

    /// <summary>Some of a crew before the fight, all looking the same way.</summary>
    public List<BattleUnit> Muster(int side, IReadOnlyList<Vector3> places, float turn) =>
    [
        .. from one in places.Zip(Deal(_sides[side], places.Count))
           let unit = Make(side, one.Second.Kind, one.First, turn)
           where unit != null
           select unit,
    ];

    /// <summary>Which kind stands at which place: each at least once, all of them mixed.</summary>
    static List<Troops> Deal(List<Troops> side, int places)
    {
        var all = side.Sum(troops => (float)troops.Before);
        var shares = side.ConvertAll(troops => (Troops: troops, Count: Math.Max(1, (int)(troops.Before / all * places))));
        for (var sum = shares.Sum(share => share.Count); sum != places && shares.Count > 0 && places >= shares.Count;)
        {
            var more = sum < places ? 1 : -1;
            var most = shares.IndexOf(shares.MaxBy(share => more > 0 ? share.Troops.Before / all / share.Count : share.Count));
            shares[most] = shares[most] with { Count = shares[most].Count + more };
            sum += more;
        }
        var dealt = shares.SelectMany(share => Enumerable.Range(0, share.Count).Select(i => (share.Troops, At: (i + 0.5f) / share.Count)))
            .OrderBy(one => one.At).Select(one => one.Troops);
        return [.. dealt.Take(places)];
    }

    /// <summary>The next of them fall, and whoever has lost his enemy looks for another.</summary>
    public void NextWave()
    {
        if (_wave < Waves) _wave++;
        for (var side = 0; side < 2; side++) Fall(side);
        Regroup();
    }

    void Fall(int side)
    {
        var due = _dead[side].Sum(dead => dead.Count) * _wave / Waves;
        foreach (var troops in _sides[side]) troops.Left = troops.Before;
        foreach (var (kind, count) in _dead[side])
        {
            var fallen = Math.Min(due, count);
            due -= fallen;
            if (_sides[side].Find(troops => troops.Kind == kind) is { } hit) hit.Left = Math.Max(0, hit.Left - fallen);
        }
        foreach (var troops in _sides[side])
            while (troops.Standing.Count > (troops.Left == 0 ? 0
                : Math.Max(1, (troops.Figures * troops.Left + troops.Before / 2) / troops.Before)))
            {
                var next = Random.Shared.Next(troops.Standing.Count);
                troops.Standing[next].playDieAni();
                troops.Standing.RemoveAt(next);
            }
    }

    void Regroup()
    {
        for (var side = 0; side < 2; side++)
            foreach (var unit in Standing(side))
            {
                if (unit.Foe is { IsDead: false }) continue;
                unit.cancelTarget();
                var enemies = Standing(1 - side).ToList();
                if (enemies.Count == 0) continue;
                var free = enemies.FindAll(enemy => enemy.Foe is not { IsDead: false });
                var at = unit.Node.LocalPos;
                var foe = (free.Count > 0 ? free : enemies).MinBy(enemy => Vector3.DistanceSquared(enemy.Node.LocalPos, at))!;
                var to = foe.Node.LocalPos;
                var back = at - to with { Y = at.Y };
                unit.otherTarget(foe,
                    _way(at, to + Vector3.Normalize(back.LengthSquared() < 0.01f ? Vector3.UnitZ : back) * BattleUnit.Reach));
            }
    }

    /// <summary>Somebody who fights, for the sparks and the noise.</summary>
    public BattleUnit? AnyFighter()
    {
        var fighters = Standing(0).Concat(Standing(1)).Where(unit => unit.IsFighting).ToList();
        return fighters.Count == 0 ? null : fighters[Random.Shared.Next(fighters.Count)];
    }

    /// <summary>Whoever is left alone cheers; two who both hold out let go of each other.</summary>
    public void End()
    {
        _wave = Waves;
        Fall(0);
        Fall(1);
        var (ours, theirs) = (Standing(0).ToList(), Standing(1).ToList());
        foreach (var unit in ours.Concat(theirs))
            if (ours.Count == 0 || theirs.Count == 0) unit.victoryPlay();
            else unit.playIdle();
    }

    /// <summary>Clears the place for another picture.</summary>
    public void Leave()
    {
        foreach (var unit in _scene.AllBelow<BattleUnit>()) unit.Node.Destroy();
    }
}
