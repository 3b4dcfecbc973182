/*
 * Stages the boarding by a monster for MeleeScene, which runs the course of the fight in Play.
 * Make builds the crews of one group, lets the beast rise and lines the attackers up on deck;
 * Arrive, called from Play, then sends the brood over the rail. Rise keeps the beast's animation
 * in _monster, and Over uses it at the end to let the beast go down. MakeVictory takes a shorter
 * way: it only shows the cheering crew, without a beast.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>The boarding by a monster, told again: it rises beside the ship, and its brood climbs over the rail.</summary>
public sealed class R_S_Brood : MeleeScene
{
    /// <summary>
    /// Deck is a height, while Rail is the distance of the rail from the middle of the ship along
    /// x.
    /// </summary>
    const float Deck = 2.6f, Rail = 3.1f, Size = 11;

    static readonly Vector3[] _pairs =
    [
        .. ((Vector2[])
        [
            new(0, -3.8f), new(1.5f, 0.2f), new(-0.7f, 1.2f), new(0.7f, 3.6f), new(1.6f, -2.2f), new(-1.4f, -2.2f), new(-1.1f, 6),
            new(1.6f, 5.4f),
            new(-1.2f, 3), new(1.1f, 1.9f), new(1.2f, -5.6f), new(-1, -5.4f), new(0.2f, -0.9f),
        ]).Select(place => new Vector3(place.X, Deck, place.Y)),
    ];

    static readonly FilmShot
        _rises = new(new(-7.4f, 6.2f, -13), new(4.4f, 4.2f, 2.4f), new(-6, 5.8f, -11.4f), new(4, 4.4f, 2), 48, 3),
        _climbs = new(new(-4.6f, 7.4f, -10), new(2.4f, 3.4f, 0.4f), new(-4, 7, -9.2f), new(2.2f, 3.4f, 0.4f), 46, 2.4f);

    static readonly FilmShot[] _fights =
    [
        new(new(-5.4f, 7, -10.6f), new(1.4f, 3.9f, 0.8f), new(-4.6f, 6.6f, -9.8f), new(1.4f, 3.9f, 0.8f), 48, 3),
        new(new(-2.6f, 4.5f, -8.2f), new(0.8f, 3.6f, -2), new(-1.8f, 4.4f, -7.8f), new(0.8f, 3.6f, -2), 40, 2.6f),
        new(new(-7, 5.6f, -5.4f), new(2.4f, 3.8f, 1.4f), new(-6.4f, 5.4f, -4.6f), new(2.4f, 3.8f, 1.4f), 46, 2.8f),
        new(new(0.6f, 4.4f, -9.4f), new(0.4f, 3.6f, -2), new(0, 4.3f, -9), new(0.4f, 3.6f, -2), 40, 2.6f),
        new(new(-4, 11, -8.4f), new(1.4f, 2.9f, 0.6f), new(-3, 10.4f, -8), new(1.4f, 2.9f, 0.6f), 46, 2.8f),
        new(new(-3.4f, 4.6f, -8), new(0.6f, 3.7f, -1.6f), new(-2.6f, 4.4f, -7.4f), new(0.6f, 3.7f, -1.6f), 40, 2.6f),
    ];

    /// <summary>
    /// Stays null after MakeVictory, or if the beast has no StateAnim; Over then does nothing.
    /// </summary>
    StateAnim? _monster;

    protected override BattleReplayDlg.FIGHT_TYPE Title => BattleReplayDlg.FIGHT_TYPE.SEA_COMBAT;
    protected override IReadOnlyList<Vector3> Pairs => _pairs;
    protected override IReadOnlyList<FilmShot> Fights => _fights;
    protected override FilmShot Winners => new(new(-5.2f, 5.8f, -9.6f), new(0.8f, 3.7f, 0), new(-4, 5, -8.8f), new(0.6f, 3.7f, 0), 46, 4);
    protected override (Vector3 At, FilmShot Seen) Lord => (new(0, Deck, -6.9f),
        new(new(-2.2f, 4.2f, -10.9f), new(0.3f, 4.9f, -6), new(1, 4, -11), new(0.2f, 4.9f, -6), 44, 4));

    /// <param name="group">The ships whose crews are seen.</param>
    public static R_S_Brood Make(Node root, Battle battle, SeaCombatRecord before, int group, NrMonsterDataInfo monster,
        BattleReplayDlg hud)
    {
        var made = Load<R_S_Brood>(root, battle, hud);
        made.Fleet.Air.Reach = 60;
        // A group index beyond the list gives no units instead of an exception, and the list of
        // the dead below falls back in the same way.
        IEnumerable<CombatUnit> Of(CombatUser side) =>
            (side.m_GroupList.ElementAtOrDefault(group) ?? []).SelectMany(ship => ship.m_ListUnits);
        made.Crews = new(made.Node, battle.attackMe, Of(before.Attacker), Of(before.Defender),
            before.Dead.ElementAtOrDefault(group) ?? new([], []), (_, to) => [to], monster);
        made.Rise(monster);
        // Ten men in two staggered columns, at x -1.9 and -1, turned towards the side where the
        // beast comes up. Crews must exist by now.
        foreach (var unit in made.Crews.Muster(0,
            [.. Enumerable.Range(0, 10).Select(i => new Vector3(-1.9f + i % 2 * 0.9f, Deck, -5.4f + i * 1.15f))], 90)) unit.Shout();
        made.Eye.Film(_rises);
        return made;
    }

    /// <summary>After a victory by gunfire nothing comes aboard.</summary>
    public static R_S_Brood MakeVictory(Node root, Battle battle, BattleReplayDlg hud)
    {
        var made = Load<R_S_Brood>(root, battle, hud);
        made.Fleet.Air.Reach = 60;
        made.Cheer(battle);
        return made;
    }

    /// <summary>It comes up beside the ship, and strikes at her again and again.</summary>
    void Rise(NrMonsterDataInfo monster)
    {
        const float Depth = -9, Seconds = 1.8f;
        var beast = Assets.Load<Node>($"Background/Replay/Prefabs/R_Beast_{monster.Look}")!.Clone(Node);
        beast.LocalPos = new(10.4f, Depth, 5);
        beast.LocalAngles = new(0, -110, 0);
        beast.LocalScale = new(Size);
        beast.On = true;
        // OutBack carries the beast a little above the surface before it settles at 0.
        Tween.Move(beast, beast.LocalPos with { Y = 0 }, Seconds).Ease(Ease.OutBack);
        _monster = beast.GetBelow<StateAnim>(true);
        if (_monster is not { } moves) return;
        // The end of one move starts the next, an attack in one case of three and a parry
        // otherwise. "Die" is left out, so the beast stays down once Over has played it. The
        // handler is attached before the first move, so that the end of that one is heard too.
        moves.Ended += state =>
        {
            if (state != "Die") moves.Play(Random.Shared.Next(3) == 0 ? "Attack" : "Parry");
        };
        moves.Play("Attack");
        // The beast itself is still deep down at this moment, so the splash takes its x and z but
        // a height just above the water.
        var at = Node.ToWorld(beast.LocalPos with { Y = 0.1f });
        foreach (var recipe in (PuffRecipe[])[PuffRecipe.Column, PuffRecipe.Spray, PuffRecipe.Rings]) Fleet.Air.Throw(recipe, at, 9, 0.3f);
    }

    protected override IEnumerator Arrive()
    {
        Eye.Film(_rises);
        Sound("SFX_B_ColumnWater");
        yield return Pause(_rises.Seconds);
        if (Hud.IsSkipped) yield break;

        Eye.Film(_climbs);
        Sound("SFX_B_Charge");
        const int Climbers = 12;
        // The climbers wait outside the rail, at x 4.1, in three heights: 1, 0.3 and -0.4.
        var below = Enumerable.Range(0, Climbers).Select(i => new Vector3(Rail + 1, Deck - 1.6f - i % 3 * 0.7f, -5.4f + i * 0.95f));
        foreach (var (i, unit) in Crews.Muster(1, [.. below], -90).Index())
        {
            var z = unit.Node.LocalPos.Z;
            // The first point lies above the rail, so that they go over it and not through the
            // side. The second man goes from (4.1, 0.3, -4.45) over (3.1, 3.45, -4.45) to (1.1,
            // 2.6, -4.45).
            unit.Run([new(Rail, Deck + 0.85f, z), new(1.9f - i % 2 * 0.8f, Deck, z)]);
        }
        yield return Pause(_climbs.Seconds);
    }

    /// <summary>A monster that has lost goes down.</summary>
    protected override void Over(bool won)
    {
        // Play passes true when no defender is left, and the beast fights on the defenders' side.
        if (won) _monster?.Play("Die");
    }
}
