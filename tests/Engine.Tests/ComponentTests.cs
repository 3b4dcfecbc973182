/*
 * Checks when the hooks of a component run, what happens when one throws or undoes its own cause,
 * and whom messages reach. Witness writes each hook with its node's name into a list that belongs
 * to the current world, and Heard returns that list as one string and empties it. Each comparison
 * therefore covers only what happened since the last call of Heard, and the order of the words is
 * the order of the hooks.
 */
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class ComponentTests : InWorld
{
    static readonly PerWorld<List<string>> _heard = new(() => []);

    /// <summary>Tells which of its hooks run.</summary>
    sealed class Witness : Component
    {
        void Hear(string hook) => _heard.Value.Add($"{Node.Name}.{hook}");
        protected override void Created() => Hear("Created");
        protected override void TurnedOn() => Hear("On");
        protected override void FirstFrame() => Hear("First");
        protected override void Step() => Hear("Step");
        protected override void Frame() => Hear("Frame");
        protected override void Animate() => Hear("Animate");
        protected override void LateFrame() => Hear("Late");
        protected override void TurnedOff() => Hear("Off");
        protected override void Destroyed() => Hear("Destroyed");
    }

    static string Heard()
    {
        var all = string.Join(' ', _heard.Value);
        _heard.Value.Clear();
        return all;
    }

    /// <summary>
    /// Created and On come with Add, before a frame runs. The first frame has no Step, the second
    /// has one ahead of Frame. First is not repeated after switching off and on. Destroy waits: the
    /// node still counts as alive until the coming frame, whose hooks run before Off and Destroyed.
    /// That frame has length 0, so no Step mixes in.
    /// </summary>
    [Fact]
    public void Hooks_run_in_their_order()
    {
        var a = new Node("a");
        var part = a.Add<Witness>();
        Assert.Equal("a.Created a.On", Heard());

        Frames(2, Clock.StepDelta);
        Assert.Equal("a.First a.Frame a.Animate a.Late a.Step a.Frame a.Animate a.Late", Heard());

        part.Enabled = false;
        Frames();
        part.Enabled = true;
        a.On = false;
        a.On = true;
        Assert.Equal("a.Off a.On a.Off a.On", Heard());

        a.Destroy();
        Assert.True(Ok(a) && Ok(part));
        Frames(1, 0);
        Assert.Equal("a.Frame a.Animate a.Late a.Off a.Destroyed", Heard());
        Assert.False(Ok(a) || Ok(part));
    }

    /// <summary>
    /// The row is on itself, but under a form that is off, so it waits. A component that was never
    /// created is not told of its destruction either.
    /// </summary>
    [Fact]
    public void A_component_is_created_when_its_node_is_first_switched_on_in_the_scene()
    {
        var form = new Node("form") { On = false };
        var row = new Node("row", form);
        row.Add<Witness>();
        Frames();
        Assert.Equal("", Heard());

        form.On = true;
        Assert.Equal("row.Created row.On", Heard());

        var never = new Node("never") { On = false };
        never.Add<Witness>();
        never.DestroyNow();
        Assert.Equal("", Heard());
    }

    /// <summary>Switches its node off, or destroys it, as soon as it is switched on.</summary>
    sealed class Spoiler : Component
    {
        /// <summary>
        /// Set by the test before the node is switched on, since the hook reads it at that moment.
        /// </summary>
        public static readonly PerWorld<bool> Destroys = new(() => false);
        protected override void TurnedOn()
        {
            if (Destroys.Value) Node.DestroyNow();
            else Node.On = false;
        }
    }

    /// <summary>
    /// Witness stands before Spoiler and so hears On first. Spoiler then takes the node away while
    /// it is being switched on, and the kid, whose turn would come later, hears nothing at all. The
    /// two frames show that no First or Frame follows.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hook_may_undo_what_called_it(bool destroys)
    {
        Spoiler.Destroys.Value = destroys;
        var root = new Node("root") { On = false };
        root.Add<Witness>();
        root.Add<Spoiler>();
        new Node("kid", root).Add<Witness>();

        root.On = true;
        Frames(2);
        Assert.Equal(destroys ? "root.Created root.On root.Off root.Destroyed" : "root.Created root.On root.Off", Heard());
        Assert.Equal(!destroys, root.Alive);
    }

    sealed class Faulty : Component
    {
        protected override void Frame() => throw new InvalidOperationException("torn sail");
    }

    /// <summary>
    /// The faulty node is made first, yet the good one still gets its frame. After 100 faults in
    /// all, seven are logged; the next would be the 128th.
    /// </summary>
    [Fact]
    public void A_fault_in_one_component_is_logged_and_the_others_go_on()
    {
        new Node("bad").Add<Faulty>();
        new Node("good").Add<Witness>();
        Frames(1, 0);
        Assert.Contains("good.Frame", Heard());
        Assert.Contains("Faulty on bad", Assert.Single(Logged));
        Frames(99);
        Assert.Equal(7, Logged.Count);   // the 1st, 2nd, 4th … 64th time
    }

    interface IHail { void Hail(string by); }
    /// <summary>
    /// Collects the letters, so that By tells which messages came and in what order.
    /// </summary>
    sealed class Crew : Component, IHail
    {
        public string By = "";
        public void Hail(string by) => By += by;
    }

    /// <summary>
    /// Tell stays on the deck, TellUp takes in the ship, TellDown the boat, and both include the
    /// deck itself. The mate is disabled and still hears all four. The boat is switched off before
    /// "d", so the boy has only "c".
    /// </summary>
    [Fact]
    public void Messages_reach_every_component_that_has_the_method()
    {
        var ship = new Node("ship");
        var deck = new Node("deck", ship);
        var boat = new Node("boat", deck);
        var captain = ship.Add<Crew>();
        var mate = deck.Add<Crew>();
        var boy = boat.Add<Crew>();
        mate.Enabled = false;

        deck.Tell<IHail>(c => c.Hail("a"));
        deck.TellUp<IHail>(c => c.Hail("b"));
        deck.TellDown<IHail>(c => c.Hail("c"));
        deck.Tell<IDisposable>(c => c.Dispose());   // nobody: no error
        boat.On = false;
        deck.TellDown<IHail>(c => c.Hail("d"));
        Assert.Equal(("b", "abcd", "c"), (captain.By, mate.By, boy.By));
    }
}
