/*
 * Checks how StateAnim, Puppet and KeyClips play keyed clips, report events and ends, and start
 * afresh after pooling or cloning. Tests build small figures, let time pass with Frames and read
 * the outcome. A default frame lasts 1/32 s, as 40 of them bring a state of 0.5 s to 2.5 rounds;
 * the frame counts below rest on that, and some hit a moment exactly.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class AnimationTests : InWorld
{
    sealed class Ear : Component, IClipEvent
    {
        public readonly List<string> Heard = [];
        public void OnClipEvent(string name, string value) => Heard.Add(name + value);
    }

    /// <summary>
    /// "Gun" is the name of the node that the keys move, so Ship must give it a child of that name.
    /// The gun is at 4 halfway and at 2 at the end.
    /// </summary>
    static readonly KeyClip _attack = new KeyClip("Attack", 1)
        .Keys("Gun", KeyClip.Channel.Pos, Ease.Linear, (0, default), (0.5f, new(4, 0, 0)), (1, new(2, 0, 0)))
        .Event(0, "Aim").Event(0.5f, "Fire", "12");

    /// <summary>
    /// Shared by the tests, each with its own StateAnim. Idle comes first and is where a figure
    /// begins; the null lets "Shoot" lead to Attack without naming a state to come from.
    /// </summary>
    static readonly StateGraph _graph = new StateGraph()
        .Add("Idle", 0.5f, loop: true)
        .Add("Attack", 1, clip: _attack)
        .Add("Die", 1.5f)
        .When(null, "Attack", "Shoot").Then("Attack", "Idle")
        .When("Idle", "Die", "Dead");

    static (Node Ship, Node Gun, StateAnim Anim, Ear Ear) Ship()
    {
        var ship = new Node("Ship");
        var gun = new Node("Gun", ship);
        var anim = ship.Add<StateAnim>();
        anim.Graph = _graph;
        return (ship, gun, anim, ship.Add<Ear>());
    }

    /// <summary>
    /// The loop of Idle reports no end, Die reports one and stays at 1. At double speed four frames
    /// make 0.25 s of Attack, where the gun is halfway to 4; four more reach 0.5 and "Fire".
    /// Playing from 1 places the gun at once, without a frame.
    /// </summary>
    [Fact]
    public void A_state_runs_shows_its_clip_tells_its_events_and_stays_at_its_end()
    {
        var (_, gun, anim, ear) = Ship();
        var ended = new List<string>();
        anim.Ended += ended.Add;
        Frames(40);
        Assert.Equal(("Idle", true, 2.5f), (anim.Now().Name, anim.Now().Loop, anim.Now().Progress));

        anim.Play("Die");
        Assert.Equal(0, anim.Now().Progress);
        Frames(64);
        Assert.Equal(("Die", 1f), (anim.Now().Name, anim.Now().Progress));
        Assert.Equal(["Die"], ended);

        anim.Speed = 2;
        anim.Play("Attack");
        Frames(4);
        Assert.Equal(2, gun.LocalPos.X, 1e-3f);
        Assert.Equal(["Aim"], ear.Heard);
        Frames(4);
        Assert.Equal(["Aim", "Fire12"], ear.Heard);
        anim.Play("Attack", at: 1);
        Assert.Equal(2, gun.LocalPos.X);
    }

    /// <summary>
    /// 33 frames outlast the one second of Attack. Were the trigger still set, the figure would go
    /// from Idle straight into Attack again.
    /// </summary>
    [Fact]
    public void Triggers_count_once_and_bools_as_long_as_they_are_set()
    {
        var (_, _, anim, _) = Ship();
        Frames();
        anim.Fire("Shoot");
        Frames();
        Assert.Equal("Attack", anim.Now().Name);
        Frames(33);
        Assert.Equal("Idle", anim.Now().Name);
        anim.SetBool("Dead", true);
        Frames();
        Assert.Equal("Die", anim.Now().Name);
    }

    /// <summary>
    /// Progress is 1 without a frame having run, and the name is logged once.
    /// </summary>
    [Fact]
    public void An_unknown_state_counts_as_ended_so_that_nobody_waits_for_it()
    {
        var (_, _, anim, _) = Ship();
        anim.Play("Vanish");
        Assert.Equal(("Vanish", 1f), (anim.Now().Name, anim.Now().Progress));
        Assert.Contains("Vanish", Assert.Single(Logged));
    }

    /// <summary>
    /// Switching off and on clears both the state and the bool. A "Dead" left over would lead the
    /// copy from Idle to Die in its first frame.
    /// </summary>
    [Fact]
    public void A_pooled_figure_begins_anew()
    {
        var (ship, _, anim, _) = Ship();
        anim.Play("Die");
        anim.SetBool("Dead", true);
        Frames(64);
        ship.On = false;
        ship.On = true;
        Assert.Equal(("Idle", false), (anim.Now().Name, anim.GetBool("Dead")));

        var copy = ship.Clone().Get<StateAnim>()!;
        Frames();
        Assert.Equal("Idle", copy.Now().Name);
    }

    /// <summary>
    /// The second Data replaces the first figure, hence the single child, which takes the puppet's
    /// layer. The puppet loops a clip that does not loop itself: 40 frames are 1.25 s, with hits at
    /// 0.25, 0.75 and 1.25, the last on the final frame. A clone has one figure too, not a second
    /// beside the copied one.
    /// </summary>
    [Fact]
    public void A_puppet_changes_its_figure_and_reports_its_events()
    {
        PuppetData Smith(string name)
        {
            var figure = new Node(name) { On = false };
            _ = new Node("Arm", figure);
            var work = new KeyClip("Work", 0.5f).Keys("Arm", KeyClip.Channel.Angles, Ease.Linear, (0, default), (0.5f, new(0, 0, 90)))
                .Event(0.25f, "Hit");
            return new(name, figure, work);
        }
        var puppet = new Node("Portrait") { Layer = 7 }.Add<Puppet>();
        var hits = 0;
        puppet.Event += name => hits += name == "Hit" ? 1 : 0;
        puppet.Data = Smith("Old");
        puppet.Data = Smith("Young");
        Frames(40);
        Assert.Equal((3, "Work", 7), (hits, puppet.Animation, Assert.Single(puppet.Node.Kids).Layer));

        var copy = puppet.Node.Clone().Get<Puppet>()!;
        Assert.Single(copy.Node.Kids);
        copy.Play("Work", loop: false);
        Frames(40);
        Assert.True(copy.Ended);
        Assert.Equal(90, copy.Node.Find("Arm")!.LocalAngles.Z, 0.01f);
    }

    /// <summary>
    /// Without a name the first clip plays; its three rounds in 48 frames report no end. "Open"
    /// lasts 16 frames, so it still plays after 15. The empty name in its keys means the node
    /// itself, and Sample takes seconds: 0.25 of 0.5 gives half the scale.
    /// </summary>
    [Fact]
    public void Clips_play_by_name_to_their_end_or_round_and_round()
    {
        var node = new Node();
        var ear = node.Add<Ear>();
        var clips = node.Add<KeyClips>();
        clips.Clips.Add(new KeyClip("Blink", 0.5f, loop: true).Event(0.25f, "Off"));
        clips.Clips.Add(new KeyClip("Open", 0.5f).Keys("", KeyClip.Channel.Scale, Ease.Linear, (0, default), (0.5f, Vector3.One)));
        var ended = "";
        clips.Ended += name => ended += name;

        clips.Play();
        Frames(48);
        Assert.Equal(["Off", "Off", "Off"], ear.Heard);
        clips.Play("Open");
        Assert.Equal(Vector3.Zero, node.LocalScale);
        Frames(15);
        Assert.True(clips.IsPlaying);
        Frames(1);
        Assert.Equal((false, "Open", Vector3.One), (clips.IsPlaying, ended, node.LocalScale));
        clips.Sample("Open", 0.25f);
        Assert.Equal(0.5f, node.LocalScale.X, 1e-3f);
    }
}
