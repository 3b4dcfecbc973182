namespace GaleHarbour;

/// <summary>One plate of the sea fire: eight places a side in two ranks, the second in the gaps of the first, and a few balls that all ships share.</summary>
public sealed class FireFleet
{
    const int Ranks = 2, InRank = 4, Balls = 16;
    const float Lane = 1.25f, Deep = 1.05f, Gap = 1.25f;

    readonly List<FireBall> _balls = [];
    readonly Node _root;

    public readonly Puffs Air;
    /// <summary>The viewer's ships first; a place is empty where the side has no more.</summary>
    public readonly FightingShip?[,] Ships = new FightingShip?[2, Ranks * InRank];

    public FireFleet(Node root)
    {
        _root = root;
        Air = new Node("Air", root).Add<Puffs>();
        Air.ToSun = FireLight.ToSun;
    }

    /// <summary>Places 0 to 3 lie in the front rank.</summary>
    public static Vector3 Place(int side, int place)
    {
        int rank = place / InRank, at = place % InRank;
        return new((side == 0 ? -1 : 1) * (Lane + rank * Deep), 0, (at - 1.5f) * Gap + (rank == 1 ? 0.5f : 0) * Gap + (side == 0 ? -0.1f : 0.2f));
    }

    public FightingShip Add(int side, int place, int kind)
    {
        var node = Assets.Load<Node>($"Background/Replay/Prefabs/R_Ship_{kind:D2}")!.Clone(_root);
        node.LocalPos = Place(side, place);
        node.LocalAngles = new(0, side == 0 ? 4 : -5, 0);
        var ship = node.Add<FightingShip>();
        ship.Air = Air;
        node.On = true;
        ship.Paint(side);
        return Ships[side, place] = ship;
    }

    /// <summary>A broadside: the ball leaves with the first flash, and hits or falls short.</summary>
    public void Fire(FightingShip from, FightingShip to, bool hits)
    {
        Vector3 aim = to.Node.Pos + new Vector3(0, 0.16f, 0), way = Vector3.Normalize(aim - from.Node.Pos);
        from.Fire(aim);
        Ball().Fly(from.Node.Pos + way * 0.25f + new Vector3(0, 0.1f, 0), hits ? aim - way * 0.14f : aim with { Y = 0 } - way * 0.62f, hits ? to : null);
    }

    FireBall Ball()
    {
        foreach (var ball in _balls)
            if (!ball.IsFlying) return ball;
        if (_balls.Count == Balls) return _balls[0];
        var node = Assets.Load<Node>("Background/Replay/Prefabs/R_Ball")!.Clone(_root);
        node.On = true;
        var made = node.Add<FireBall>();
        made.Air = Air;
        _balls.Add(made);
        return made;
    }
}
