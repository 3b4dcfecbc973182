/*
 * Stages the boarding of ship by ship for MeleeScene, which runs the course of the fight in Play.
 * Make builds the crews of one group, sets the attackers' direction in _way, places the other
 * ships in the distance and lines both crews up; Arrive then swings the first attackers across on
 * ropes. Way is handed to CrewFight as the route between two places, so that men who change decks
 * use the planks. MakeVictory shares only Set with Make and goes straight to the cheering.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The boarding, told again: two decks lashed together, the viewer's on the left. The attackers come on ropes and over planks.
/// </summary>
public sealed class R_S_Combat : MeleeScene
{
    /// <summary>
    /// Plank is the height of a plank above the deck. PlankEnd and Foot are distances from the
    /// midline along x: where the plank ends, and where one steps down from it.
    /// </summary>
    const float Deck = 2.6f, Plank = 0.88f, PlankEnd = 1.8f, Foot = 2.2f;

    /// <summary>
    /// The z of the two planks. The raised places in _pairs lie at these same values, so whoever
    /// fights up there stands on a plank.
    /// </summary>
    static readonly float[] _planks = [-3.6f, 2.4f];

    /// <summary>Where pairs fight: across the decks, above them, and along them.</summary>
    static readonly Vector3[] _pairs =
    [
        .. ((Vector3[])
        [
            new(-3.9f, 0, -3.8f), new(0, Plank, -3.6f), new(-4.6f, 0, 0.4f), new(-2.4f, 0, 0.2f), new(0, Plank, 2.4f), new(2.4f, 0, -1.6f),
            new(3.4f, 0, 1.8f), new(4.6f, 0, -3.6f), new(-3.2f, 0, 3.6f), new(2.6f, 0, 4.8f), new(-5, 0, 6), new(5, 0, 5.4f),
            new(-5.3f, 0, -2.2f),
            new(-2.3f, 0, -2.4f), new(-2.8f, 0, 1.8f), new(2.4f, 0, 0.4f), new(4.9f, 0, 0), new(2.5f, 0, -4.9f), new(-2.3f, 0, 5.4f),
        ]).Select(place => place + new Vector3(0, Deck, 0)),
    ];

    static readonly FilmShot
        _alongside = new(new(-9.5f, 7.2f, -11.5f), new(0.4f, 4.6f, 0), new(-7.4f, 6.4f, -10), new(0.6f, 4.4f, 0), 46, 2.4f),
        _over = new(new(3.6f, 3.9f, -8.6f), new(0.2f, 5, 0), new(3.2f, 3.8f, -7.6f), new(0, 4.6f, 0), 50, 2.2f);

    static readonly FilmShot[] _fights =
    [
        new(new(-5.2f, 7.6f, -10.4f), new(0, 3.7f, 0.2f), new(-4.2f, 7, -9.4f), new(0, 3.7f, 0.2f), 46, 3),
        new(new(2.9f, 4.7f, -8), new(-0.4f, 3.7f, -2.6f), new(2, 4.5f, -7.6f), new(-0.4f, 3.7f, -2.6f), 38, 2.6f),
        new(new(6.4f, 7.2f, -9.4f), new(-0.3f, 3.5f, 0), new(5, 6.7f, -9), new(-0.3f, 3.5f, 0), 46, 2.8f),
        new(new(-6, 4.6f, -7), new(-2.6f, 3.5f, -0.6f), new(-5.2f, 4.4f, -6.6f), new(-2.6f, 3.5f, -0.6f), 40, 2.6f),
        new(new(-0.6f, 12.5f, -7.4f), new(0, 2.8f, 0.2f), new(0.6f, 11.4f, -6.8f), new(0, 2.8f, 0.2f), 46, 2.8f),
        new(new(-1.6f, 4.6f, -8.4f), new(0.5f, 3.7f, -2.6f), new(-0.6f, 4.4f, -7.8f), new(0.5f, 3.7f, -2.6f), 38, 2.6f),
    ];

    /// <summary>Along x, or against it: where the attackers go.</summary>
    int _way = 1;

    protected override BattleReplayDlg.FIGHT_TYPE Title => BattleReplayDlg.FIGHT_TYPE.SEA_COMBAT;
    protected override IReadOnlyList<Vector3> Pairs => _pairs;
    protected override IReadOnlyList<FilmShot> Fights => _fights;
    protected override FilmShot Winners => new(new(-6, 6, -9.4f), new(0, 3.6f, 0), new(-4.6f, 5.2f, -8.4f), new(0, 3.6f, 0), 44, 4);
    protected override (Vector3 At, FilmShot Seen) Lord => (new(-3.4f, Deck, -6.9f),
        new(new(-5.6f, 4.2f, -10.7f), new(-3.1f, 4.9f, -6), new(-2.4f, 4, -10.8f), new(-3.2f, 4.9f, -6), 44, 4));

    /// <param name="group">The ships whose crews are seen.</param>
    public static R_S_Combat Make(Node root, Battle battle, SeaCombatRecord before, int group, BattleReplayDlg hud)
    {
        var made = Set(root, battle, hud);
        // A group index beyond the list gives an empty list, so that side simply has no crew here.
        List<CombatShip> Of(CombatUser side) => side.m_GroupList.ElementAtOrDefault(group) ?? [];
        made.Crews = new(made.Node, battle.attackMe, Of(before.Attacker).SelectMany(ship => ship.m_ListUnits),
            Of(before.Defender).SelectMany(ship => ship.m_ListUnits),
            before.Dead.ElementAtOrDefault(group) ?? new([], []), Way);
        // Must be set before LineUp, which mirrors both rows by it. With 1 the attackers stand at
        // negative x and move towards positive x.
        made._way = battle.attackMe ? 1 : -1;
        // The ships of the group are taken out, since their crews are the ones fighting in front.
        made.PlaceOthers(before.Attacker.m_ListShips.Except(Of(before.Attacker)), own: battle.attackMe);
        made.PlaceOthers(before.Defender.m_ListShips.Except(Of(before.Defender)), own: !battle.attackMe);
        made.LineUp();
        made.Eye.Film(_alongside);
        return made;
    }

    void LineUp()
    {
        const int Waiting = 9;
        // Nine men in two staggered columns. With _way 1 the attackers stand at x -2.4 and -3.6,
        // the defenders at 2.9 and 4; with -1 the signs change over.
        Vector3[] Row(float x, float deep) =>
            [.. Enumerable.Range(0, Waiting).Select(i => new Vector3(_way * (x + i % 2 * deep), Deck, -4.7f + i * 1.3f))];
        foreach (var unit in Crews.Muster(0, Row(-2.4f, -1.2f), _way * 90)) unit.Shout();
        Crews.Muster(1, Row(2.9f, 1.1f), _way * -90);
    }

    /// <summary>The attackers after a victory without a boarding, aboard their first ship.</summary>
    public static R_S_Combat MakeVictory(Node root, Battle battle, BattleReplayDlg hud)
    {
        var made = Set(root, battle, hud);
        made.Cheer(battle);
        return made;
    }

    static R_S_Combat Set(Node root, Battle battle, BattleReplayDlg hud)
    {
        var made = Load<R_S_Combat>(root, battle, hud);
        made.Fleet.Air.Reach = 60;
        return made;
    }

    /// <summary>The rest of the fleets lies further off.</summary>
    void PlaceOthers(IEnumerable<CombatShip> ships, bool own)
    {
        var side = own ? -1 : 1;
        const int Most = 3;
        const float Size = 13;
        foreach (var (i, ship) in ships.Take(Most).Index())
        {
            var far = Assets.Load<Node>("Background/Replay/Prefabs/" + ship.ModelName())!.Clone(Node);
            // The first ship of the viewer's side lies at x -9, the first of the other side at 17,
            // because the whole arrangement is shifted by 4. Each further one lies 15 further out
            // and 14 deeper.
            far.LocalPos = new(side * (13 + i * 15) + 4, 0, 46 + i * 14);
            far.LocalAngles = new(0, side * 70 - 10, 0);
            far.LocalScale = new(Size);
            var dyes = new ParamSet();
            ShipDyeController.Fill(dyes, ship.m_SailPainting);
            // Of the two sets of sails, Sails0 is shown on the viewer's own ships and Sails1 on
            // the others; a model that lacks one is left as it is.
            for (var sails = 0; sails < 2; sails++)
                if (far.Find("Sails" + sails) is { } cloth) (cloth.On, cloth.Get<MeshShow>()!.Overrides) = ((sails == 0) == own, dyes);
            far.On = true;
        }
    }

    /// <summary>Whoever changes decks takes the next plank.</summary>
    static IEnumerable<Vector3> Way(Vector3 from, Vector3 to)
    {
        // Half the height of a plank is the border: a place at 3.48 counts as up on it, one on the
        // deck at 2.6 does not.
        bool up = from.Y > Deck + Plank / 2, goal = to.Y > Deck + Plank / 2;
        // Two places on the same deck need no detour, and the goal is the only point returned.
        if (up || goal || from.X * to.X < 0)
        {
            // Whoever stands on a plank, or wants to get onto one, is bound to its z; between
            // decks the plank nearest to the start is taken. From (-3.9, 2.6, -3.8) to (2.4, 2.6,
            // 0.4) that is z -3.6, and the way leads over x -2.2, -1.8, 1.8 and 2.2 before it
            // turns to the goal.
            var z = up ? from.Z : goal ? to.Z : _planks.MinBy(plank => Math.Abs(plank - from.Z));
            var side = Math.Sign(from.X);
            // Climbing up is left out for those already above, and climbing down for those who
            // stay there; from one plank place to another both are left out.
            if (!up)
            {
                yield return new(side * Foot, Deck, z);
                yield return new(side * PlankEnd, Deck + Plank, z);
            }
            if (!goal)
            {
                // The side of the goal decides where to step down, so a man in the middle of a
                // plank can leave it either way.
                var end = Math.Sign(to.X);
                yield return new(end * PlankEnd, Deck + Plank, z);
                yield return new(end * Foot, Deck, z);
            }
        }
        yield return to;
    }

    protected override IEnumerator Arrive()
    {
        const int Flying = 7;
        Eye.Film(_alongside);
        Sound("SFX_B_Charge");
        var places = Enumerable.Range(0, Flying).Select(i => new Vector3(0, Deck, -5.4f + i * 1.7f)).ToList();
        // Since 3 and 7 have no common divisor, i * 3 % 7 gives 0, 3, 6, 2, 5, 1, 4: seven
        // different values from 0 to 3.3, with neighbours never next to each other in order.
        foreach (var (i, unit) in Crews.Muster(0, places, _way * 90).Index())
            unit.Node.Add<RopeSwing>().Begin(new(_way * 0.3f, Deck + 9, places[i].Z), _way, i * 3 % Flying * 0.55f);
        yield return Pause(_alongside.Seconds);
        if (Hud.IsSkipped) yield break;
        // The shot is laid out for attackers who go along x, so it is mirrored when they come from
        // the other side.
        Eye.Film(_way > 0 ? _over : _over.Mirrored);
        yield return Pause(_over.Seconds);
    }
}
