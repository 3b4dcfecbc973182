namespace GaleHarbour;

/// <summary>
/// The plates of the sea fire: on each eight places a side in two ranks, the second in the gaps of the first.
/// All ships share the balls.
/// </summary>
public sealed class FireFleet
{
    const int Ranks = 2, InRank = 4;
    const float Lane = 1.25f, Deep = 1.05f, Gap = 1.25f, PLAT_SIDE_GAB = 5;

    public const int PerPlate = Ranks * InRank;

    readonly List<FireBall> _balls = [];
    readonly Node _root;

    public readonly Puffs Air;
    /// <summary>By side, the viewer's first, and place.</summary>
    public readonly Dictionary<(int Side, int Place), FightingShip> Ships = [];

    public FireFleet(Node root)
    {
        _root = root;
        Air = new Node("Air", root).Add<Puffs>();
        Air.ToSun = FireLight.ToSun;
    }

    /// <summary>The first four places of a plate lie in its front rank.</summary>
    public static Vector3 Place(int side, int place)
    {
        int rank = place % PerPlate / InRank, at = place % InRank;
        var along = (at - 1.5f) * Gap + (rank == 1 ? 0.5f : 0) * Gap + (side == 0 ? -0.1f : 0.2f);
        return new((side == 0 ? -1 : 1) * (Lane + rank * Deep), 0, along + Middle(place / PerPlate));
    }

    /// <summary>The first plate lies in the middle, the next ones beyond it to either side by turns.</summary>
    static float Middle(int plate) => (plate % 2 == 0 ? 1 : -1) * ((plate + 1) / 2) * PLAT_SIDE_GAB;

    /// <param name="look">The model of a ship, or of a monster.</param>
    public FightingShip Add(int side, int place, string look)
    {
        var node = Assets.Load<Node>("Background/Replay/Prefabs/" + look)!.Clone(_root);
        node.LocalPos = Place(side, place);
        node.LocalAngles = new(0, side == 0 ? 4 : -5, 0);
        var ship = node.Add<FightingShip>();
        ship.Air = Air;
        node.On = true;
        ship.Paint(side);
        return Ships[(side, place)] = ship;
    }

    /// <summary>A broadside: the ball leaves with the first flash, and hits or falls short.</summary>
    public void Fire(FightingShip from, FightingShip to, bool hits, float seconds = 0.8f, Action? lands = null)
    {
        Vector3 aim = to.Node.Pos + new Vector3(0, 0.16f, 0), way = Vector3.Normalize(aim - from.Node.Pos);
        from.Fire(aim);
        var start = from.Node.Pos + way * 0.25f + new Vector3(0, 0.1f, 0);
        Ball().Fly(start, hits ? aim - way * 0.14f : aim with { Y = 0 } - way * 0.62f, hits ? to : null, seconds, lands,
            trail: from.IsBeast ? PuffRecipe.Jet : PuffRecipe.Trail);
    }

    /// <summary>From the guns of a ship to a wall, or the other way round.</summary>
    public void Fire(Vector3 from, Vector3 to, FightingShip? target, float seconds, Action lands) =>
        Ball().Fly(from, to, target, seconds, lands, PuffRecipe.Trail, ashore: target == null);

    /// <summary>Brings down at once whatever is still in the air.</summary>
    public void LandAll()
    {
        foreach (var ball in _balls) ball.Land();
    }

    FireBall Ball()
    {
        foreach (var ball in _balls)
            if (!ball.IsFlying) return ball;
        var node = Assets.Load<Node>("Background/Replay/Prefabs/R_Ball")!.Clone(_root);
        node.On = true;
        var made = node.Add<FireBall>();
        made.Air = Air;
        _balls.Add(made);
        return made;
    }
}
