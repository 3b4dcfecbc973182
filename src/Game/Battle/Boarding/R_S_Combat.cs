using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The boarding, told again: two decks lashed together, and figures on them that stand for the crews. As large a share of them falls
/// as of the crews.
/// </summary>
public sealed class R_S_Combat : BattleScene
{
    const float Opening = 2, Fight = 9, Last = 2.5f, Clash = 0.25f, Deck = 2.6f, Reach = 0.55f;

    /// <summary>Where pairs fight: across the decks, above them, and along them.</summary>
    static readonly Vector3[] _pairs =
    [
        new(-3.9f, 0, -3.8f), new(0, 0.88f, -3.6f), new(-4.6f, 0, 0.4f), new(-2, 0, 0.2f), new(0, 0.88f, 2.4f), new(2.4f, 0, -1.6f),
        new(3.4f, 0, 1.8f), new(4.6f, 0, -3.6f), new(-3.2f, 0, 3.6f), new(2.6f, 0, 4.8f), new(-5, 0, 6), new(5, 0, 5.4f), new(-5.3f, 0, -2.2f),
        new(-1.9f, 0, -2.4f), new(-2.8f, 0, 1.8f), new(2.2f, 0, 0.4f), new(4.9f, 0, 0), new(2.4f, 0, -4.6f), new(-1.8f, 0, 5.4f),
    ];

    /// <summary>The viewer's first.</summary>
    BoardingCrew[] _crews = [];

    public static R_S_Combat Make(Node root, Battle battle, SeaCombatRecord before, BattleReplayDlg hud)
    {
        var made = Load<R_S_Combat>(root, battle, hud);
        made.Fleet.Air.Reach = 40;
        made._crews = [new(before.Attacker, battle.Attacker), new(before.Defender, battle.Defender)];
        if (!battle.attackMe) Array.Reverse(made._crews);
        foreach (var (i, place) in _pairs.Index())
            foreach (var (side, crew) in made._crews.Index())
            {
                float turn = i * 37 % 50 - 25, share = (i + 0.5f) / _pairs.Length;
                var apart = Vector3.Transform(new(side == 0 ? -Reach : Reach, Deck, 0), Quaternion.CreateFromYawPitchRoll(turn / 57, 0, 0));
                crew.Add(made.Node, place + apart, (side == 0 ? 90 : -90) + turn, share);
            }
        made.ShowCrews(0);
        made.LookAtVictor();
        return made;
    }

    void ShowCrews(float done) => Hud.SetCrews(_crews[0].Left(done), _crews[1].Left(done));

    public override void LookAtVictor()
    {
        Eye.Cut("Cam_S_Combat", new(0.7f, 0.3f, 0.9f));
        Eye.Sail("Cam_S_Combat", Fight);
    }

    public override IEnumerator Play()
    {
        Hud.Announce(BattleReplayDlg.FIGHT_TYPE.SEA_COMBAT);
        yield return Pause(Opening);
        Hud.ShowBattle(true);
        var clash = 0f;
        for (var time = 0f; time < Fight && !Hud.IsSkipped; time += Clock.Delta)
        {
            foreach (var crew in _crews) crew.Fall(time / Fight);
            ShowCrews(time / Fight);
            Hud.setTurnGage(1 + (int)time, (int)Fight);
            if ((clash -= Clock.Delta) < 0)
            {
                clash = Clash;
                Fleet.Air.Throw(PuffRecipe.Spark, _pairs[Random.Shared.Next(_pairs.Length)] + new Vector3(0, Deck + 0.9f, 0), 0.9f);
                Sound("SFX_B_Strike");
            }
            yield return null;
        }
        foreach (var crew in _crews) crew.End();
        ShowCrews(1);
        yield return Pause(Last);
        Hud.ShowBattle(false);
    }
}
