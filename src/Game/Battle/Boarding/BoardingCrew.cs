namespace GaleHarbour;

/// <summary>The crews of one side in a boarding, and the figures that stand for them.</summary>
public sealed class BoardingCrew(CombatUser before, CombatUser after)
{
    readonly List<(int Kind, int Before, int After)> _troops =
    [
        .. Crews(before).GroupBy(unit => unit.m_Kind).Select(kind => (kind.Key, kind.Sum(unit => unit.m_Count),
            Crews(after).Where(unit => unit.m_Kind == kind.Key).Sum(unit => unit.m_Count))),
    ];
    readonly List<StateAnim> _standing = [];
    int _figures;

    static IEnumerable<CombatUnit> Crews(CombatUser side) => side.m_ListShips.SelectMany(ship => ship.m_ListUnits);

    int Before => _troops.Sum(troops => troops.Before);
    float Lost => 1 - (float)_troops.Sum(troops => troops.After) / Math.Max(1, Before);

    /// <summary>How many there are of each kind when so much of the fight is over, and how many there were.</summary>
    public IEnumerable<(int Kind, int Now, int Most)> Left(float done) =>
        _troops.Select(troops => (troops.Kind, troops.Before + (int)((troops.After - troops.Before) * done), troops.Before));

    /// <param name="share">Whom of the crew it stands for, from 0 to 1: each kind is seen as often as it is aboard.</param>
    public void Add(Node scene, Vector3 at, float turn, float share)
    {
        var rest = share * Before;
        var kind = _troops.Find(troops => (rest -= troops.Before) < 0).Kind;
        if (kind == 0) return;
        var figure = Assets.Load<Node>($"Char/3D_Prefabs/T_Troops_Pirate_Teir{PublicMethod.GetUnitModelKind(kind):D2}_Move")!.Clone(scene);
        figure.SetLayerDeep(Layers.Default);
        (figure.LocalPos, figure.LocalAngles, figure.On) = (at, new(0, turn, 0), true);
        if (figure.GetBelow<StateAnim>() is not { } moves) return;
        moves.Play("Attack", 0, Random.Shared.NextSingle());
        moves.Ended += state =>
        {
            if (state == "Attack") moves.Play(state);
        };
        _standing.Add(moves);
        _figures++;
    }

    /// <summary>So many lie on the deck as the crews have lost by now.</summary>
    public void Fall(float done)
    {
        while (_standing.Count > MathF.Ceiling(_figures * (1 - done * Lost)))
        {
            var next = Random.Shared.Next(_standing.Count);
            _standing[next].Play("Die");
            _standing.RemoveAt(next);
        }
    }

    /// <summary>Whoever is left cheers.</summary>
    public void End()
    {
        Fall(1);
        foreach (var moves in _standing) moves.Play($"Victory 0{Random.Shared.Next(1, 3)}", 0, Random.Shared.NextSingle());
    }
}
