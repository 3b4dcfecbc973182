/*
 * Stages the landing for MeleeScene, which runs the course of the fight in Play. Make builds the
 * crews from the record taken before the battle, lights the fires and sends the boats off, so they
 * are already under way while Play shows the title. Play then calls Arrive, which brings both
 * crews towards the middle, and afterwards pairs them at the places in _pairs. Crews must be set
 * before Play starts.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The landing, told again: boats come in over the surf, crews storm the beach, and the port's troops meet them before the breach.
/// </summary>
public sealed class R_F_Combat : MeleeScene
{
    /// <summary>The ground of the fight, and where the beach begins to rise to it.</summary>
    const float Ground = 1, Beach = -12.8f, Level = -5.6f, Shallow = -0.3f;
    const float BoatsFrom = -27, BoatsTo = -14.2f;

    /// <summary>
    /// The flat places are x and z, lifted to the height of the ground: (-0.4, -2.2) becomes (-0.4,
    /// 1, -2.2).
    /// </summary>
    static readonly Vector3[] _pairs =
    [
        .. ((Vector2[])
        [
            new(-0.4f, -2.2f), new(-3.4f, -1.4f), new(2.8f, -1), new(-6, 0.4f), new(5.8f, 0.2f), new(0.4f, 0.8f), new(-2.6f, 1.8f),
            new(3.2f, 2.2f), new(-5, 3),
            new(6.4f, 3.2f), new(0.6f, 3.6f), new(-1.8f, 5), new(3, 5.2f), new(-8, -1.6f), new(8.4f, -1.4f), new(-7.6f, 4.6f),
            new(5.4f, -3), new(-5.2f, -3.4f), new(1.4f, 6.8f),
        ]).Select(place => new Vector3(place.X, Ground, place.Y)),
    ];

    static readonly FilmShot
        _boats = new(new(-9.6f, 3.6f, -29), new(0.6f, 2.4f, -6), new(-8, 3, -24), new(0.8f, 2, -4), 44, 3.4f),
        _charge = new(new(7.2f, 2.3f, -12), new(-0.4f, 1.7f, -3), new(6, 2.2f, -10), new(-0.4f, 1.8f, -1), 46, 2.8f);

    /// <summary>
    /// The number of shots matters beyond the pictures: Play divides the waves of the fight among
    /// them and shows their count as the number of turns.
    /// </summary>
    static readonly FilmShot[] _fights =
    [
        new(new(-9.8f, 7.2f, -10), new(0, 1.4f, 1.6f), new(-8.4f, 6.6f, -9.2f), new(0, 1.4f, 1.6f), 46, 3),
        new(new(3.4f, 2.9f, -7), new(0, 2, 0), new(2.4f, 2.7f, -6.6f), new(0, 2, 0), 40, 2.6f),
        new(new(9.8f, 6.8f, -8.4f), new(-0.4f, 1.3f, 1.8f), new(8.4f, 6.3f, -8), new(-0.4f, 1.3f, 1.8f), 46, 2.8f),
        new(new(-6.8f, 2.9f, -6.6f), new(-2.6f, 1.9f, 0.6f), new(-5.8f, 2.8f, -6.4f), new(-2.6f, 1.9f, 0.6f), 42, 2.6f),
        new(new(-0.8f, 10.4f, -11), new(0, 1.2f, 1.8f), new(0.8f, 9.4f, -10.2f), new(0, 1.2f, 1.8f), 46, 2.8f),
        new(new(-1.8f, 2.8f, -7), new(0.8f, 2, 0), new(-0.6f, 2.7f, -6.4f), new(0.8f, 2, 0), 40, 2.6f),
    ];

    protected override BattleReplayDlg.FIGHT_TYPE Title => BattleReplayDlg.FIGHT_TYPE.LAND_COMBAT;
    protected override IReadOnlyList<Vector3> Pairs => _pairs;
    protected override IReadOnlyList<FilmShot> Fights => _fights;
    protected override FilmShot Winners =>
        new(new(-5.6f, 4.2f, -9.4f), new(0, 2.4f, 0.6f), new(-3.8f, 3.6f, -8.6f), new(0, 2.4f, 0.6f), 44, 4);
    protected override (Vector3 At, FilmShot Seen) Lord => (new(0, Ground, -5.8f),
        new(new(-2.6f, 2.5f, -10.4f), new(0.2f, 3.3f, -4.4f), new(1.4f, 2.3f, -10.4f), new(0.1f, 3.3f, -4.4f), 44, 4));

    public static R_F_Combat Make(Node root, Battle battle, LandingCombatRecord before, BattleReplayDlg hud)
    {
        var made = Load<R_F_Combat>(root, battle, hud);
        made.Fleet.Air.Reach = 90;
        // The last argument gives the way between two places. Here it is just the goal, as nothing
        // on the open ground has to be walked around.
        made.Crews = new(made.Node, battle.attackMe, before.Attacker.m_ListShips.SelectMany(ship => ship.m_ListUnits),
            before.Defender.m_ListUnits, before.Dead,
            (_, to) => [to]);
        foreach (var (place, size) in ((Vector3, float)[])[(new(-5.4f, 6.2f, 17), 5), (new(5.6f, 5.4f, 15), 4), (new(17, 5, 20), 7)])
            foreach (var recipe in (PuffRecipe[])[PuffRecipe.Fire, PuffRecipe.FireGlow, PuffRecipe.BlackSmoke])
                made.Fleet.Air.Throw(recipe, place, size);
        made.Row();
        made.Eye.Film(_boats);
        return made;
    }

    /// <summary>The boats are on their way from the first moment.</summary>
    void Row()
    {
        const float Seconds = 5.4f;
        // The second number is how far a boat lags. The lag shrinks to 0.3 of itself on the way
        // in: the boat with 1.8 starts at z -28.8 and stops at -14.74, still short of the beach at
        // -12.8.
        foreach (var (x, behind) in ((float, float)[])[(-4.6f, 0), (-0.4f, 1.8f), (4, 0.6f), (8, 2.6f)])
        {
            var boat = Assets.Load<Node>("Char/3D_Prefabs/Pirate_Boat")!.Clone(Node);
            (boat.LocalPos, boat.On) = (new(x, -0.05f, BoatsFrom - behind), true);
            Tween.Move(boat, boat.LocalPos with { Z = BoatsTo - behind * 0.3f }, Seconds).Ease(Ease.OutSine);
        }
    }

    protected override IEnumerator Arrive()
    {
        Eye.Film(_boats);
        Sound("SFX_E_WaterSplash");
        yield return Pause(_boats.Seconds);
        // On a skip nobody is mustered here; Play goes on to pair the crews and end the fight.
        if (Hud.IsSkipped) yield break;

        Eye.Film(_charge);
        Sound("SFX_B_Charge");
        // Fourteen places in three staggered ranks, at z -12.8, -11.7 and -10.6. They are given at
        // water height, so the loop lifts the men onto the slope before they run.
        foreach (var (i, unit) in Crews.Muster(0,
            [.. Enumerable.Range(0, 14).Select(i => new Vector3(-6 + i * 0.95f, Shallow, Beach + i % 3 * 1.1f))], 0).Index())
        {
            var at = unit.Node.LocalPos;
            unit.Node.LocalPos = at with { Y = Slope(at.Z) };
            // First to the top of the slope, then inwards: a man at x -6 ends at x -4.8, with z -1
            // or 0 by turns.
            unit.Run([new(at.X, Ground, Level), new(at.X * 0.8f, Ground, -1 + i % 2)]);
        }
        // The defenders start in two close rows of seven and fan out to x -6 up to 6.35. They halt
        // at z 2.4 or 3.4, which leaves a gap before the attackers.
        foreach (var (i, unit) in Crews.Muster(1,
            [.. Enumerable.Range(0, 14).Select(i => new Vector3(-2.6f + i % 7 * 0.9f, Ground, 8 + i / 7 * 1.6f))], 180).Index())
            unit.Run([new(-6 + i * 0.95f, Ground, 2.4f + i % 2)]);
        yield return Pause(_charge.Seconds);
    }

    /// <summary>
    /// Rises evenly between Beach and Level and is flat beyond them: halfway, at z -9.2, the height
    /// is 0.35.
    /// </summary>
    static float Slope(float z) => Shallow + (Ground - Shallow) * Math.Clamp((z - Beach) / (Level - Beach), 0, 1);
}
