/*
 * Lays the paired ship groups of both fleets side by side and settles which pair is to be seen.
 * Make places the ships, hangs the signs and fills _groups; Play then waits for a choice and
 * closes in on the result. Tap and Play both go through Choose, which writes _chosen, and Group
 * gives 0 until that has happened.
 */
using System.Collections;

namespace GaleHarbour;

/// <summary>Before a boarding: the ships lie alongside in their groups, and the player chooses whose crews he wants to see.</summary>
public sealed class GroupMatch : BattleScene
{
    const float Flight = 1.6f, Waits = 3, Closing = 0.7f, Gap = 2.1f, Side = 0.58f, Deep = 0.85f;

    /// <summary>
    /// Group is the index in m_GroupList. It is kept because a pair without a sign is left out
    /// here, so positions in this list can differ from it.
    /// </summary>
    readonly List<(int Group, Vector3 At, N3DReplayViewDlg Sign, int Crew)> _groups = [];
    int _chosen = -1;

    /// <summary>The group to be seen.</summary>
    public int Group => Math.Max(0, _chosen);

    public static GroupMatch Make(Node root, Battle battle, SeaCombatRecord before, BattleReplayDlg hud)
    {
        var made = Load<GroupMatch>(root, battle, hud, nameof(R_S_Fire));
        var (left, right) = battle.attackMe ? (before.Attacker, before.Defender) : (before.Defender, before.Attacker);
        for (var i = 0; i < Math.Min(left.m_GroupList.Count, right.m_GroupList.Count); i++)
        {
            // Integer division fans the pairs out from the middle: i = 0, 1, 2, 3 gives 0, -2.1,
            // 2.1, -4.2.
            var along = (i % 2 == 0 ? 1 : -1) * ((i + 1) / 2) * Gap;
            made.Place(left.m_GroupList[i], true, along);
            made.Place(right.m_GroupList[i], false, along);
            made.Eye.Reach = Math.Max(made.Eye.Reach, Math.Abs(along));
            var crew = left.m_GroupList[i].Concat(right.m_GroupList[i]).Sum(ship => ship.GetUnitCount());
            Vector3 at = new(0, 0.35f, along);
            var sign = UIFormManager.Instance.InstantiateUIForm3D<N3DReplayViewDlg>(nameof(N3DReplayViewDlg), made.Node, made.Camera);
            if (sign == null) continue;
            sign.InitGroup(made.Camera, at);
            made._groups.Add((i, at, sign, crew));
        }
        made.Fleet.Air.Reach = 14 + made.Eye.Reach;
        made.ShowPlates(false);
        made.LookAtVictor();
        return made;
    }

    void Place(List<CombatShip> ships, bool own, float along)
    {
        foreach (var (i, ship) in ships.Index())
        {
            var node = Add(ship, own, 0).Node;
            var side = own ? -1 : 1;
            // The first ship lies 0.58 from the midline; the second and third share the next row
            // at 1.43, shifted by 0.4 and -0.4 along z.
            node.LocalPos = new(side * (Side + (i + 1) / 2 * Deep), 0, along + (i == 0 ? 0 : i % 2 == 0 ? -0.4f : 0.4f));
            node.LocalAngles = new(0, side * -7, 0);
        }
    }

    public override void LookAtVictor()
    {
        Eye.Cut("Cam_S_FireScene_Match", new(-1, 0.6f, 0));
        Eye.Sail("Cam_S_FireScene_Match", Flight);
    }

    /// <summary>Time runs only while the player does not look around. Whoever does not choose sees the largest fight.</summary>
    public override IEnumerator Play()
    {
        Sound("SFX_E_WaterSplash");
        yield return Pause(Flight);
        if (_groups.Count > 1)
        {
            Hud.OfferChoice(true);
            for (float left = Waits; left > 0 && _chosen < 0 && !Hud.IsSkipped; left -= Eye.IsPushed ? 0 : Clock.Delta) yield return null;
            Hud.OfferChoice(false);
        }
        // MaxBy throws on an empty sequence of tuples, so the first pair steps in when none is in
        // view.
        if (_chosen < 0 && _groups.Count > 0)
            Choose(_groups.Where(group => Sees(group.At)).DefaultIfEmpty(_groups[0]).MaxBy(group => group.Crew).Group);
        foreach (var group in _groups)
            if (group.Group != _chosen) group.Sign.Node.On = false;
            else Eye.Sail("Cam_S_FireScene_Match", Closing, group.At with { Y = -2.6f } + new Vector3(1.6f, 0, 1));
        yield return Pause(Closing);
    }

    /// <summary>
    /// Z must be positive, because a point behind the camera can still project into the range from
    /// 0 to 1.
    /// </summary>
    bool Sees(Vector3 place) => Camera.WorldToView(place) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    protected override void Tap(BattleShip? ship, Vector2 touch)
    {
        const float Finger = 90;
        if (_groups.Count == 0 || _chosen >= 0) return;
        // A tapped ship counts as the point on the midline at its own z and at sign height, so a
        // ship in an outer row still leads to its pair.
        var at = ship is { } hit ? Camera.WorldToScreen(hit.Node.Pos with { X = 0, Y = 0.35f }) : new(touch, 0);
        var next = _groups.MinBy(group => Away(group.At));
        if (Away(next.At) > Finger / UiRoot.PixelSize) return;
        PublicSoundMethod.PlayClickCommon();
        Choose(next.Group);

        float Away(Vector3 place) => Camera.WorldToScreen(place) is var seen ? Vector2.Distance(new(seen.X, seen.Y), new(at.X, at.Y)) : 0;
    }

    void Choose(int group)
    {
        _chosen = group;
        foreach (var one in _groups) one.Sign.ActiveOn(one.Group == group);
    }
}
