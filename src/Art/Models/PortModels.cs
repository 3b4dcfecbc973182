/*
 * Builds the node trees of port buildings, ships, weapon racks, gift boxes, woods and visiting
 * ships. Each public method takes a template name and returns a fresh root node, or null when the
 * name is not one it handles. Sizes, anchors, touch boxes and state graphs are set at once, while
 * the shapes are handed over as delegates that run only when a mesh is first needed, so each size
 * must be given by hand. Building calls Stock and Locks for the kinds that need them, and Guest
 * borrows its hulls from Ship. Clips reach nodes by a path from the node that carries the
 * StateAnim, so a child's name and the paths in its clips must change together.
 */
using System.Numerics;
using GaleHarbour.Engine;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>Templates of the port's buildings and docked ships, with the places that the game looks for in them.</summary>
static class PortModels
{
    /// <summary>Thin smoke of a cooking fire.</summary>
    static readonly FxRecipe Hearth = FxRecipe.Smoke with { Rate = 9, Life = (2.2f, 3.4f), Size = (0.28f, 0.5f), Speed = (0.5f, 0.8f),
        Spread = 12, Radius = 0.06f, From = Color.Hex("E6E8EA3C"), To = Color.Hex("F4F6F800") };
    /// <summary>
    /// Turns the building table round, from name to kind, ignoring case. ToDictionary throws on a
    /// repeated key, so two buildings whose names differ only in case would make the first use of
    /// this class fail.
    /// </summary>
    static readonly Dictionary<string, int> Kinds = Buildings.All.ToDictionary(b => b.Value.Name, b => b.Key,
        StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Puts together what all kinds share, then adds the extras of the one kind in the switch. The
    /// anchors and the scaffold hang on the root, while the model, smoke, wheel and boards hang on
    /// Center, so a clip that moves Center carries these along and leaves the anchors in place.
    /// </summary>
    public static Node? Building(string name)
    {
        if (!Kinds.TryGetValue(name, out int kind)) return null;
        var (_, height, model) = Buildings.All[kind];
        // The footprint, from which the touch box, anchors and model bounds follow. With the usual
        // 5.2, DM_LV stands at -2.13 on x and z, and Enter_Waypoints at -2.86 on z.
        float wide = kind switch { 1 or 16 => 8.6f, 51 => 2.4f, _ => 5.2f };
        // The box is 0.8 of the height and centred at 0.4 of it, so it reaches from the ground to
        // four fifths of the building. Kind 16 is 8.6 wide but only 3 deep.
        var root = new Node(name).Touch(new(0, height * 0.4f, 0), new(wide, height * 0.8f, kind == 16 ? 3 : wide))
            .Anchors(("DM_FX", 0, height * 0.45f, 0), ("DM_FX_Bottom", 0, 0.05f, 0), ("DM_Headup", 0, height, 0),
                ("DM_CastleInfo", 0, height * 0.5f, 0), ("DM_LV", -wide * 0.41f, 1.1f, -wide * 0.41f),
                ("Enter_Waypoints", 0, 0, -wide * 0.55f));
        var center = root.Child("Center");
        center.Child("Model").Shows(new(wide + 2, height + 2, wide + 2), height / 2, model);
        if (Buildings.Stocks.TryGetValue(kind, out var stock))
        {
            var size = new Vector3(wide + 2, 4, wide + 2);
            // Little may be null, and then there is no Deco_Normal node to find; Deco_Action
            // exists for each kind in Stocks and starts switched off.
            if (stock.Little is { } little) root.Child("Deco_Normal").Shows(size, 1, little);
            root.Child("Deco_Action").Shows(size, 1, stock.Much).On = false;
        }
        if (Buildings.Smoke.TryGetValue(kind, out var chimney))
            (new Node("Smoke", center) { LocalPos = chimney }).Add<Fx>().Recipe = Hearth;
        if (Buildings.Turning.TryGetValue(kind, out var wheel))
        {
            // The axle holds the offset and the wheel sits at its origin, so the clip needs to
            // turn only the wheel's angles. One round goes from 0 to 360 degrees, which are the
            // same pose, so the loop shows no jump.
            var axle = new Node("Axle", center) { LocalPos = wheel.At };
            axle.Child("Wheel").Shows(new(4), 0, wheel.Model);
            axle.Add<StateAnim>().Graph = new StateGraph().Add("Turn", wheel.Round, true,
                new KeyClip("Turn", wheel.Round, true).Keys("Wheel", KeyClip.Channel.Angles, Ease.Linear, (0, default),
                    (wheel.Round, new(0, 0, 360))));
        }

        if (Buildings.Lockable.Contains(kind)) center.Locks();
        root.Shaded(wide * 0.5f + height * 0.62f, model);
        var scaffold = root.Child("T_BuildForm_Lv")
            .Shows(new(wide + 1, height, wide + 1), height / 2, c => c.Scaffold(wide * 0.92f, height * 0.62f));
        scaffold.On = false;
        switch (kind)
        {
            case 1: root.Anchors(("DM_Effect_PowerUp", 0, 6, 0), ("DM_FX_Fire01", -2.9f, 5, -2.9f), ("DM_FX_Fire02", 2.9f, 5, -2.9f),
                ("DM_FX_Fire03", 0, 4.6f, -2.6f), ("DM_FX_Fire04", -2.6f, 4.6f, 0), ("DM_FX_Fire05", 0.5f, 7, 0.5f)); break;
            // Both building stages, the ribs and then the full body of ship 2, stand exactly at
            // DM_Ship and start switched off. Move the three together, or the ship will jump
            // between stages.
            case 7:
                root.Anchors(("DM_Ship", -0.3f, 0.4f, -0.7f));
                foreach (var (stage, shape) in ((string, Action<Clay>)[])[("T_Ship_build_01", c => c.Ribs(Ships.Of(2))),
                    ("T_Ship_build_02", c => c.Body(Ships.Of(2)))])
                    root.Child(stage, -0.3f, 0.4f, -0.7f).Shows(new(2.4f, 3, 6), 0.6f, shape).On = false;
                break;
            // The slate has a touch box of its own, apart from the building's, so a tap on it can
            // be told from one on the house.
            case 13:
                root.Child("Slate", 1.9f, 0, -3.3f).Touch(new(0, 0.9f, 0), new(1.5f, 1.9f, 0.7f)).Shows(new(2.4f, 2.6f, 2.4f), 1, c =>
                {
                    c.Beam(new(-0.62f, 0, -0.2f), new(-0.5f, 1.75f, 0.05f), 0.1f, Wood)
                        .Beam(new(0.62f, 0, -0.2f), new(0.5f, 1.75f, 0.05f), 0.1f, Wood)
                        .Beam(new(0, 0, 0.5f), new(0, 1.6f, 0.05f), 0.09f, Bark)
                        .Box(0, 0.6f, -0.08f, 1.3f, 1.05f, 0.1f, Plank).Box(0, 0.68f, -0.12f, 1.12f, 0.89f, 0.1f, Night);
                    // Four rows of writing, at heights 1.4, 1.2, 1.0 and 0.8; the odd rows are
                    // 0.36 wide instead of 0.5, so that they look like uneven lines.
                    for (var i = 0; i < 4; i++)
                        c.Box(-0.16f, 1.4f - i * 0.2f, -0.17f, 0.5f - i % 2 * 0.14f, 0.06f, 0.02f, Sail)
                            .Box(0.36f, 1.4f - i * 0.2f, -0.17f, 0.18f, 0.06f, 0.02f, Flame);
                });
                break;
            case 21: center.Child("Stock").Stock(); break;
            case 25:
                root.Child("MealUnit").Shows(new(wide + 2, 3, wide + 2), 1, c =>
                {
                    // The index staggers the row by 0.1 in depth and gives the soldiers the
                    // numbers 1 to 4.
                    foreach (var (i, x) in ((float[])[-0.6f, 0.1f, 0.8f, 1.6f]).Index())
                        c.At(x - 0.2f, 0, -2.5f + i % 2 * 0.1f, 180, t => Figures.Soldier(t, i + 1));
                }).On = false;
                break;
            case 55:
                // This graph sits on the root and moves Center. Idle begins and ends in the same
                // pose so that it loops smoothly, and it also keys the position at zero, the
                // channel that break lowers to -3.2. No transition leads out of break, so the
                // sunken state lasts until another is asked for.
                root.Add<StateAnim>().Graph = new StateGraph().Add("Idle", 3, true,
                    new KeyClip("Idle", 3, true).Keys("Center", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-1, 0, -1.5f)),
                        (1.5f, new(1, 0, 1.5f)), (3, new(-1, 0, -1.5f)))
                        .Keys("Center", KeyClip.Channel.Pos, Ease.Linear, (0, default)))
                    .Add("break", 1.5f, false,
                        new KeyClip("break", 1.5f).Keys("Center", KeyClip.Channel.Angles, Ease.InQuad, (0, default), (0.25f, new(5, 0, -6)),
                            (0.5f, new(-4, 0, 6)), (1.5f, new(26, 0, 48)))
                        .Keys("Center", KeyClip.Channel.Pos, Ease.InQuad, (0, default), (0.5f, new(0, -0.1f, 0)),
                            (1.5f, new(0, -3.2f, 0))));
                break;
            // Anchors has already made DM_LV above, which the null-forgiving Find relies on. The
            // usual corner, -2.13, is replaced by one closer to the middle.
            case 54: root.Find("DM_LV")!.LocalPos = new(-0.9f, 0.4f, -0.9f); break;
            case 16:
                root.Find("DM_LV")!.LocalPos = new(-0.5f, 1.1f, -1.4f);   // a wall has no corner in front
                root.Anchors(("DM_FX_Fire01", -2.4f, 2.6f, 0), ("DM_FX_Fire02", 0, 2.6f, 0), ("DM_FX_Fire03", 2.4f, 2.6f, 0),
                    ("DM_Turret_1", -1.9f, 2.5f, -0.6f), ("DM_Turret_2", 1.9f, 2.5f, -0.6f), ("DM_Turret_3", 0, 2.5f, -0.6f),
                    ("T_Rampart_01_on", 0, 0, 0), ("T_Rampart_01_off", 0, 0, 0));
                break;
        }
        return root;
    }

    /// <summary>One torpedo lies there, two, or a pile of four.</summary>
    static void Stock(this Node stock)
    {
        (float Y, float Z)[][] piles = [[(0.72f, -1.6f)], [(0.72f, -0.9f)], [(1.16f, -1.5f), (1.16f, -1)]];
        // The index becomes part of the node name, and the clips below find the piles by the same
        // names.
        foreach (var (i, pile) in piles.Index())
            stock.Child($"Pile{i}").Shows(new(5, 3, 5), 1, c => { foreach (var (y, z) in pile) c.Torpedo(y, z); });
        var graph = new StateGraph();
        // States add up: idle01 shows the first pile, idle02 the first two and idle03 all three,
        // which makes one, two and four torpedoes.
        for (int shown = 1; shown <= piles.Length; shown++)
        {
            var clip = new KeyClip($"idle{shown:D2}", 0);
            // Each clip sets each pile, on or off, so a state looks the same whichever one came
            // before it.
            for (int i = 0; i < piles.Length; i++)
                clip.Keys($"Pile{i}", KeyClip.Channel.On, Ease.Linear, (0, new(i < shown ? 1 : 0, 0, 0)));
            graph.Add(clip.Name, 0, false, clip);
        }
        stock.Add<StateAnim>().Graph = graph;
    }

    /// <summary>Boards bar the two sides that are seen, with a padlock at their corner; the states of the centre take them off.</summary>
    static void Locks(this Node center)
    {
        // Falls is the length of the Open clip and the moment when both boards lie flat; Far is
        // the distance of the boards from the centre.
        const float Falls = 1.3f, Far = 2.5f;
        Vector3 corner = new(-Far - 0.3f, 1.1f, -Far - 0.3f), quarter = new(0, 45, 0);
        // The node stands at the foot of the boards, so turning it about x tips them over their
        // lower edge.
        center.Child("Front", 0, 0, -Far).Shows(new(6, 3, 1.5f), 1, c => c.Boards());
        // The quarter turn is made inside the mesh and not on the node, whose angles stay zero at
        // rest and are free for the fall about z.
        center.Child("Side", -Far).Shows(new(1.5f, 3, 6), 1, c => c.At(0, 0, 0, 90, t => t.Boards()));
        center.Child("Padlock", corner.X, corner.Y, corner.Z).Shows(new(2, 2.4f, 2), 0.6f, c => c.Padlock());

        string[] parts = ["Front", "Side", "Padlock"];
        // Makes a pose without motion, for Idle with the parts hidden and for Lock with them
        // shown. It resets the angles of all parts and the position of the padlock, because Open
        // leaves the boards tipped and the padlock on the ground.
        KeyClip Still(string name, bool locked)
        {
            var clip = new KeyClip(name, 0).Keys("Padlock", KeyClip.Channel.Pos, Ease.Linear, (0, corner));
            foreach (var part in parts)
                clip.Keys(part, KeyClip.Channel.On, Ease.Linear, (0, new(locked ? 1 : 0)))
                    .Keys(part, KeyClip.Channel.Angles, Ease.Linear, (0, part == "Padlock" ? quarter : default));
            return clip;
        }
        // The padlock shakes about its 45 degrees until 0.48 s, then drops outwards until 0.9 s.
        // The front tips from 0.6 s and the side from 0.7 s, before the padlock is down, and both
        // end at 1.3 s.
        var open = new KeyClip("Open", Falls)
            .Keys("Padlock", KeyClip.Channel.Angles, Ease.InOutSine, (0, quarter), (0.12f, new(0, 45, 16)), (0.24f, new(0, 45, -16)),
                (0.36f, new(0, 45, 10)), (0.48f, quarter))
            .Keys("Padlock", KeyClip.Channel.Pos, Ease.InQuad, (0.48f, corner), (0.9f, corner + new Vector3(-0.6f, -3, -0.6f)))
            .Keys("Front", KeyClip.Channel.Angles, Ease.InQuad, (0.6f, default), (Falls, new(-86, 0, 0)))
            .Keys("Side", KeyClip.Channel.Angles, Ease.InQuad, (0.7f, default), (Falls, new(0, 0, 86)));
        // Unlock starts at 1, so a new building rests in Idle without boards. Setting it to 0
        // leads to Lock; setting it back to 1 plays Open once, which ends in Idle.
        center.Add<StateAnim>().Graph = new StateGraph().Param("Unlock", 1).Add("Idle", 0, false, Still("Idle", false))
            .Add("Lock", 0, false, Still("Lock", true)).Add("Open", Falls, false, open)
            .When("Lock", "Open", "Unlock").Then("Open", "Idle").When("Idle", "Lock", "Unlock", 0);
    }

    /// <summary>A rack of pikes, swords or muskets, or a cannon, as they stand beside the camp.</summary>
    public static Node? Arms(string name)
    {
        if (!name.StartsWith("T_WeaponCradle_")) return null;
        var kind = Names.Number(name);
        return new Node(name).Touch(new(0, 0.6f, 0), new(1.2f, 1.2f, 1)).Shows(new(1.6f, 2.4f, 1.6f), 0.8f, c =>
        {
            // The cannon needs no rack, so the model ends here. Its third ball lies 0.18 higher,
            // upon the other two.
            if (kind == 4)
            {
                c.Cannon(0, 0, 0, 45, 0.9f).Ball(0.5f, 0, -0.4f, 0.12f, Iron).Ball(0.7f, 0, -0.3f, 0.12f, Iron)
                    .Ball(0.6f, 0.18f, -0.35f, 0.12f, Iron);
                return;
            }
            c.Beam(new(-0.55f, 0, 0), new(-0.55f, 0.9f, 0), 0.1f, Wood).Beam(new(0.55f, 0, 0), new(0.55f, 0.9f, 0), 0.1f, Wood)
                .Beam(new(-0.6f, 0.75f, 0), new(0.6f, 0.75f, 0), 0.08f, Plank).Box(0, 0, 0, 1.2f, 0.1f, 0.5f, Wood);
            // Four weapons at x -0.36, -0.12, 0.12 and 0.36, each leaning from its foot at z -0.22
            // to its head at 0.12, across the rail at height 0.75.
            for (var i = 0; i < 4; i++)
            {
                var x = -0.36f + i * 0.24f;
                Vector3 foot = new(x, 0.08f, -0.22f), head = new(x, kind == 1 ? 1.9f : 1.25f, 0.12f);
                // Kind 1 is a long wooden shaft with a steel point, 2 a thick steel blade with a
                // brass guard, 3 a bark-coloured stock with an iron barrel over its upper 55
                // percent. Another number gives short plain shafts.
                c.Beam(foot, head, kind == 2 ? 0.09f : 0.06f, kind == 2 ? Steel : kind == 3 ? Bark : Wood);
                if (kind == 1) c.Tube(x, 1.85f, 0.12f, 0.06f, 0, 0.28f, Steel, 4);
                if (kind == 2) c.Box(x, 0.3f, -0.16f, 0.2f, 0.05f, 0.06f, Brass);
                if (kind == 3) c.Beam(Vector3.Lerp(foot, head, 0.45f), head, 0.05f, Iron);
            }
        });
    }

    /// <summary>Presents before the embassy: a box with a bow, another two beside it, and a heap upon them.</summary>
    public static Node? Presents(string name)
    {
        // Each name holds only its own boxes, but the places share one origin, so the sets fit
        // together when they stand at the same spot. Numbers other than 1 and 2 give the heap.
        if (!name.StartsWith("T_GiftBox_")) return null;
        (float X, float Y, float Z, float Size, float Turn, Color Paper, Color Band)[] boxes = Names.Number(name) switch
        {
            1 => [(0, 0, 0, 1.15f, 20, Red, Gold)],
            2 => [(1.25f, 0, 0.15f, 0.8f, -15, Sea, Sail), (-1.2f, 0, 0.3f, 0.9f, 40, Leaf, Flame)],
            _ =>
            [
                (0.15f, 1.1f, 0.1f, 0.7f, 55, Violet, Gold), (-0.5f, 0, -1.1f, 0.6f, 10, Orange, Sail),
                (0.7f, 0, -1, 0.5f, 70, Sky, Red), (1.3f, 0.76f, 0.2f, 0.45f, 30, Wine, Gold),
            ],
        };
        return new Node(name).Touch(new(0, 0.8f, 0), new(3.4f, 1.8f, 3)).Shows(new(5, 4, 5), 1, c =>
        {
            // A box is shaped at unit size and then scaled. Its lid ends at 0.94, so the first
            // present, of size 1.15, is 1.08 high and the heap's upper box rests on it at 1.1;
            // likewise 0.8 gives 0.75, under the box at 0.76.
            foreach (var (x, y, z, size, turn, paper, band) in boxes)
                c.At(x, y, z, turn, t => t
                    .Box(0, 0, 0, 1, 0.72f, 1, paper).Box(0, 0.72f, 0, 1.1f, 0.22f, 1.1f, paper * new Color(0.86f, 0.86f, 0.86f))
                    .Box(0, 0, 0, 0.2f, 0.96f, 1.12f, band).Box(0, 0, 0, 1.12f, 0.96f, 0.2f, band)
                    .Ball(-0.16f, 1.02f, 0, 0.15f, band, 0.8f).Ball(0.16f, 1.02f, 0, 0.15f, band, 0.8f), size);
        });
    }

    /// <summary>A wood that covers two fields side by side.</summary>
    public static Node? Forest(string name)
    {
        const float Side = 5.8f;
        if (!name.StartsWith("T_GroundPlate_")) return null;
        var root = new Node(name).Touch(new(0, 1.6f, 0), new(8.6f, 3.2f, 8.6f))
            .Anchors(("DM_Headup", 0, 4.6f, 0), ("DM_CastleInfo", 0, 3, 0), ("DM_FX", 0, 0.4f, 0));
        // The chain has moved on to the Trees child, so Parent at its end brings back the root,
        // which holds the touch box and anchors.
        return root.Child("Trees").Shows(new(12, 6, 12), 2, c =>
        {
            foreach (float right in (float[])[-3.5f, 3.5f])
                c.In(Matrix4x4.CreateTranslation(PortPlan.At(right, 0)), t =>
                {
                    t.Taper(0, -0.1f, 0, Side, 0.3f, Side, 0.97f, 0.97f, Moss);
                    // The steps are -2.1, -0.7, 0.7 and 2.1, so each field gets 16 trees; the
                    // limit of 2.2 leaves room for float rounding. Shifted by up to 0.4, a trunk
                    // stays within 2.5 of the middle, inside the ground's half side of 2.9.
                    for (float x = -2.1f; x < 2.2f; x += 1.4f)
                        for (float z = -2.1f; z < 2.2f; z += 1.4f)
                            t.Tree(x + t.Chance(-0.4f, 0.4f), z + t.Chance(-0.4f, 0.4f), t.Chance(0.7f, 1.15f), 0.15f);
                });
        }).Parent;
    }

    /// <summary>Ships look larger beside the houses.</summary>
    const float PortSize = 1.2f;
    /// <summary>
    /// One material shared by the foam of the ships made here, so a change to it shows on all of
    /// them.
    /// </summary>
    static readonly Material White = new(Shader.Alpha) { Queue = 2310, TwoSided = true };

    /// <summary>The small ship of a navigator who comes to visit, that of a famous one, and the courses that they sail.</summary>
    public static Node? Guest(string name)
    {
        const float Comes = 7, Turns = 2.5f, OpenSea = -70;
        if (!name.StartsWith("T_Ship_Mate_")) return null;
        // Only the name ending in ani holds the courses; the others are plain ships. The new name
        // is set after Ship returns, because Ship picks the hull by the number in the name it is
        // given, and the state names keep that number, 02 or 06.
        if (name != "T_Ship_Mate_ani")
        {
            var ship = Ship(name.EndsWith('1') ? "T_Ship_02" : "T_Ship_06")!;
            ship.Name = name;
            return ship;
        }
        var root = new Node(name);
        var courses = new StateGraph();
        foreach (var (number, place) in PortPlan.Guests.Index())
        {
            // The far point shares the x of the mooring on the plan, so the course is a straight
            // line. The headings differ by 180 degrees.
            Vector3 moored = PortPlan.At(place, PortPlan.Water), far = PortPlan.At(place.X, OpenSea, PortPlan.Water),
            landwards = new(0, 45, 0), seawards = new(0, 225, 0);
            var (arrives, leaves) = ($"Mate_in_{number + 1:00}", $"Mate_out_{number + 1:00}");
            // The empty path means the node that carries the StateAnim, so whatever hangs below it
            // sails along. The first guest has Mate_in_01 and Mate_out_01; no transitions join
            // them, so the caller picks the state.
            courses.Add(arrives, Comes, false, new KeyClip(arrives, Comes)
                .Keys("", KeyClip.Channel.Pos, Ease.OutQuad, (0, far), (Comes, moored))
                .Keys("", KeyClip.Channel.Angles, Ease.Linear, (0, landwards)));
            // The ship turns on the spot for 2.5 s and then sails for 7 s, 9.5 s in all. The
            // second position key repeats the mooring, or the ship would drift off while turning.
            courses.Add(leaves, Comes + Turns, false, new KeyClip(leaves, Comes + Turns)
                .Keys("", KeyClip.Channel.Angles, Ease.InOutSine, (0, landwards), (Turns, seawards))
                .Keys("", KeyClip.Channel.Pos, Ease.InQuad, (0, moored), (Turns, moored), (Comes + Turns, far)));
        }
        root.Add<StateAnim>().Graph = courses;
        return root;
    }

    /// <summary>Ship templates T_Ship_NN, and the unique ones.</summary>
    public static Node? Ship(string name)
    {
        if (!Names.Has(name, "Ship_") || Names.Has(name, "build Shipyard Launching Wreck Mate")) return null;
        int kind = Names.Number(name);
        // The range is checked before the 300 is added for unique ships: U_ with number 3 uses
        // hull 303, but its states are still named with 03.
        if (kind is < 1 or > 16) return null;
        var hull = Ships.Of(name.StartsWith("U_") ? kind + 300 : kind).Scaled(PortSize);
        float half = hull.Length / 2, tall = hull.Length * 0.8f;

        var root = new Node(name).Anchors(("DM_FX", 0, 0.8f, 0), ("DM_FX_Bottom", 0, 0.02f, 0), ("DM_FX_Move", 0, 0.03f, half),
            ("DM_CastleInfo", 0, tall * 0.6f, 0), ("DM_Headup", 0, tall + 0.6f, 0), ("DM_LV", 0, 0.3f, -half),
            ("T_Ship_Shadow", 0, 0.01f, 0));
        root.Touch(new(0, tall * 0.45f, 0), new(hull.Beam * 1.9f, tall, hull.Length * 1.15f));
        var body = root.Child("T_Ship_Root");
        var crew = body.Child("SpawnRoot");
        // The second figure is a share of the hull's length, from 0 to 1. At 0.3 the sailor stands
        // 0.2 lengths from the middle, on the deck height of that point, and faces 210 degrees;
        // the factor 700 merely gives the three different headings.
        foreach (var (sailor, x, along) in ((string, float, float)[])[("Sailor01", 0.2f, 0.3f), ("Sailor02", -0.2f, 0.52f),
            ("Sailor03", 0.16f, 0.68f)])
            crew.Child(sailor, x * hull.Beam, Ships.Deck(hull, along), (along - 0.5f) * hull.Length).LocalAngles = new(0, along * 700, 0);
        Vector3 size = new(hull.Beam * 2.4f, tall * 2, hull.Length * 1.5f);
        // Hull, set sails and furled sails are separate nodes so that the clips can swap the sails
        // without touching the hull.
        body.Child("Hull").Shows(size, 1, c => { c.Shade = 0; c.Body(hull).Rig(hull); });
        body.Child("Sails").Shows(size, 1, c => { c.Shade = 0; c.Cloth(hull); });
        body.Child("Furled").Shows(size, 1, c => { c.Shade = 0; c.FurledCloth(hull); }).On = false;

        root.Shaded(half + tall * 0.6f, c => c.Body(hull).Rig(hull).Cloth(hull), 0.34f);
        // Foam hangs on the root and not on T_Ship_Root, so it stays on the water while the hull
        // rolls, drops or swells. Ships.Foam gives a finished mesh, so MeshData is filled directly
        // instead of through Shows, which works with Clay.
        var foam = root.Child("Foam", 0, 0.1f, 0).Add<MeshShow>();
        (foam.Mesh, foam.Shared) = (new MeshData(Box.Around(default, new(hull.Beam * 2, 0.1f, hull.Length * 1.4f)),
            () => Ships.Foam(hull)) { Name = name + " foam" }, White);

        // The base of each state: it shows either the set or the furled sails, and foam unless the
        // state is Air. Since each clip sets all three, none depends on what the last state left.
        KeyClip Clip(string state, float length, bool loop, bool sails) => new KeyClip(state, length, loop)
            .Keys("T_Ship_Root/Sails", KeyClip.Channel.On, Ease.Linear, (0, new(sails ? 1 : 0, 0, 0)))
            .Keys("T_Ship_Root/Furled", KeyClip.Channel.On, Ease.Linear, (0, new(sails ? 0 : 1, 0, 0)))
            .Keys("Foam", KeyClip.Channel.On, Ease.Linear, (0, new(state == "Air" ? 0 : 1, 0, 0)));
        // Adds a roll of 2 degrees to either side and a rise and fall, with the foam widening at
        // half time. Each channel ends as it began, so the clip can loop.
        KeyClip Rock(KeyClip clip) => clip
            .Keys("T_Ship_Root", KeyClip.Channel.Angles, Ease.InOutSine, (0, new(-0.8f, 0, -2)), (clip.Length / 2, new(0.8f, 0, 2)),
                (clip.Length, new(-0.8f, 0, -2)))
            .Keys("T_Ship_Root", KeyClip.Channel.Pos, Ease.InOutSine, (0, default), (clip.Length * 0.25f, new(0, 0.07f, 0)),
                (clip.Length * 0.75f, new(0, -0.05f, 0)), (clip.Length, default))
            .Keys("Foam", KeyClip.Channel.Scale, Ease.InOutSine, (0, new(1)), (clip.Length / 2, new(1.14f, 1, 1.05f)),
                (clip.Length, new(1)));
        // Falls from a height of 4, dips 0.3 below the water at 60 percent of the time and comes
        // up to rest; for the landing of 0.8 s the dip is at 0.48 s.
        KeyClip Drop(KeyClip clip) => clip.Keys("T_Ship_Root", KeyClip.Channel.Pos, Ease.InQuad, (0, new(0, 4, 0)),
            (clip.Length * 0.6f, new(0, -0.3f, 0)), (clip.Length, default));
        KeyClip Swell(KeyClip clip) => clip.Keys("T_Ship_Root", KeyClip.Channel.Scale, Ease.OutBack, (0, Vector3.One),
            (clip.Length / 2, new(1.12f)), (clip.Length, Vector3.One));

        string number = $"{kind:D2}";
        // The time of one rocking depends on the kind, from 3.4 to 4.6 s, so that different ships
        // do not move in step: kind 7 takes 4 s.
        float wave = 3.4f + kind % 5 * 0.3f;
        // Sail_Off switches between the two idle states, which share one length and motion. Air
        // and T_Ship_Animation loop and have no transitions, so they are entered and left only on
        // request.
        var graph = new StateGraph()
            .Add($"T_Ship_{number}_Idle", wave, true, Rock(Clip("Idle", wave, true, true)))
            .Add($"T_Ship_{number}_Sail_Off_Idle", wave, true, Rock(Clip("Off", wave, true, false)))
            .Add("T_Ship_Animation", wave, true, Rock(Clip("Guest", wave, true, true)))
            .Add("T_Ship_Air", 1.2f, true, Clip("Air", 1.2f, true, true)
                .Keys("T_Ship_Root", KeyClip.Channel.Pos, Ease.InOutSine, (0, new(0, 1.6f, 0)), (0.6f, new(0, 1.9f, 0)),
                    (1.2f, new(0, 1.6f, 0)))).Add("T_Ship_Landing", 0.8f, false, Drop(Clip("Landing", 0.8f, false, true)))
            .Add("T_ShipUpgrade_Animation", 2, false, Swell(Clip("Upgrade", 2, false, true)))
            .Add("T_Assign_Animation", 1.5f, false, Swell(Clip("Assign", 1.5f, false, true)))
            .Param("Sail_Off").Param("Crew").When($"T_Ship_{number}_Idle", $"T_Ship_{number}_Sail_Off_Idle", "Sail_Off")
            .When($"T_Ship_{number}_Sail_Off_Idle", $"T_Ship_{number}_Idle", "Sail_Off", 0);
        // The states that play once lead back to Idle with sails set; if Sail_Off is on, the
        // transition above then goes on to the furled one.
        foreach (var ended in (string[])["T_Ship_Landing", "T_ShipUpgrade_Animation", "T_Assign_Animation"])
            graph.Then(ended, $"T_Ship_{number}_Idle");
        root.Add<StateAnim>().Graph = graph;
        return root;
    }
}
