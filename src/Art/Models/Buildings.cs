/*
 * Holds the recipes for modelling the port's buildings, in tables keyed by building kind. A recipe
 * is a delegate that draws into the Clay it is handed, so nothing is modelled until a caller runs
 * it and takes the mesh from that Clay. Full joins a building's recipe with that of its stock.
 * Smoke and turning parts are kept apart under the same numbers, so moving a chimney or a mill
 * means changing those tables too. The helpers return the Clay they were given so that calls can
 * be chained, and they share its random numbers, so the order of calls affects tones and uneven
 * shapes.
 */
using System.Numerics;
using static GaleHarbour.Art.Palette;

namespace GaleHarbour.Art;

/// <summary>The buildings of the port, each told apart by its outline. A plate is about five units wide.</summary>
static class Buildings
{
    /// <summary>
    /// Bare colour names that are not declared here, such as Stone and Bark, come from Palette
    /// through the static using above.
    /// </summary>
    static readonly Color Plaster = Color.Hex("EBDDBF"), Blue = Color.Hex("3F7FA3"), Green = Color.Hex("55866A"),
        Ochre = Color.Hex("D9A860"), Tile = Color.Hex("B9533A"), Rock = Color.Hex("8D8F92"), Sand = Color.Hex("E2CF9F");

    /// <summary>By building kind: the model's name, the height at which its name plate hangs, and its shape.</summary>
    public static readonly Dictionary<int, (string Name, float Height, Action<Clay> Model)> All = new()
    {
        [1] = ("T_Catle_01", 9.5f, c =>
        {
            // The front of a building lies towards negative z, where doors and steps are placed.
            // The plinth is 1 high, so the keep starts at y 1 and its 3.2 of wall end at 4.2, the
            // height given to all four rows of merlons.
            c.Taper(0, 0, 0, 8.4f, 1, 8.4f, 0.94f, 0.94f, Rock).Box(0, 1, 0, 5.6f, 3.2f, 5.6f, Stone)
                .Merlons(0, 4.2f, -2.7f, 5.6f, true, Stone * Town.Bright).Merlons(-2.7f, 4.2f, 0, 5.6f, false, Stone * Town.Bright)
                .Merlons(0, 4.2f, 2.7f, 5.6f, true, Stone).Merlons(2.7f, 4.2f, 0, 5.6f, false, Stone);
            // The inner keep ends at 4.2 + 2.4 = 6.6, where the roof begins. Its peak is at 8.8,
            // and the flag starts at 8.6 so that its foot is sunk in the roof.
            c.Box(0.5f, 4.2f, 0.5f, 3.2f, 2.4f, 3.2f, Plaster).Hip(0.5f, 6.6f, 0.5f, 3.2f, 2.2f, 3.2f, Blue, 0.3f)
                .Flag(0.5f, 8.6f, 0.5f, 1.5f, Red);
            // Tower is given no height for its foot, so the frame raised by 1 is what puts the
            // towers on the plinth. The back right one is taller than the rest.
            foreach (var (x, z, h) in ((float, float, float)[])[(-2.9f, -2.9f, 4.4f), (2.9f, -2.9f, 4.4f), (-2.9f, 2.9f, 4.4f),
                (2.9f, 2.9f, 5.6f)]) c.At(0, 1, 0, 0, t => t.Tower(x, z, 0.95f, h, Stone, Blue, 2.1f));
            // The keep's wall face is at z -2.8, the frame's at -2.95 and the door's at -3.02.
            // Each stands a little before the one behind it, or it would be hidden.
            c.Box(0, 1, -2.85f, 1.9f, 2.2f, 0.2f, Rock).Box(0, 1, -2.92f, 1.3f, 1.8f, 0.2f, Bark)
                .Taper(0, 0, -4.4f, 2, 1, 2.2f, 1, 0.2f, Rock);
            foreach (float at in (float[])[-0.9f, 0.5f, 1.9f]) c.Window(at, 5, -1.1f, false).Window(at, 5, -1.1f, true);
            foreach (float at in (float[])[-1.8f, 1.8f])
                c.Window(at, 2.6f, -2.8f, false).Window(at, 2.6f, -2.8f, true).Box(at, 1.7f, -2.86f, 0.7f, 0.3f, 0.14f, Red);
        }),
        [2] = ("TBuildingDistillery", 5.4f, c =>
        {
            // The soil for the crop that Rows plants. It spans x -2.35 to 0.35 and z -2.25 to
            // 0.05, while the plants stand at x -2 to -0.02 and z -2 to -0.2, so the two must move
            // together.
            c.Taper(-1, -0.02f, -1.1f, 2.7f, 0.08f, 2.3f, 1, 1, Bark * Town.Bright);
            // The mill tower, whose roof is a Tube with a top of 0 and so a cone. Its sails are in
            // Turning at z -0.3; the roof's edge reaches 0.9 - 1.05 = -0.15, which leaves them
            // room to turn.
            c.Tube(1, 0, 0.9f, 1.25f, 0.85f, 3, Plaster, 8).Tube(1, 3, 0.9f, 1.05f, 0, 1.3f, Tile, 8)
                .At(1, 0, 0.9f, 0, t => t.Door(0, -1.1f, 0.9f)).Window(1, 2, 0, false);
            c.House(-1.5f, 1.5f, 1.8f, 1.2f, 1.6f, Ochre, Tile, 0.9f).Ball(2.2f, 0, -1.4f, 0.55f, Straw, 0.8f)
                .Ball(1.4f, 0, -1.9f, 0.42f, Straw, 0.8f);
        }),
        [3] = ("TBuildingLumberMill", 4.2f, c =>
        {
            // The posts are shifted by 0.6 in z to stand under the roof, which is centred there.
            // The roof gets no wall colour, so its gable ends stay open. The saw blade comes from
            // Turning: its centre at 0.95 and radius of 0.62 sink it through the table top at
            // 0.75.
            foreach (var (x, z) in Corners(1.5f, 1.2f)) c.Box(x, 0, z + 0.6f, 0.22f, 2.2f, 0.22f, Bark);
            c.Gable(0, 2.2f, 0.6f, 3, 1.1f, 2.4f, Green, 0.35f).Box(0, 0, 0.6f, 2.4f, 0.75f, 0.9f, Wood);
            c.Box(2.1f, 0, 1, 0.9f, 0.22f, 1.8f, Plank).Box(2.1f, 0.24f, 1, 0.9f, 0.22f, 1.8f, Plank);
            c.Tree(-2.3f, 2, 0.7f).Tree(2.3f, 2.4f, 0.6f);
        }),
        [4] = ("TBuildingIronMine", 4.2f, c => c.Mine()),
        [5] = ("TBuildingSilverMine", 4.2f, c => c.Mine()),
        [6] = ("TBuildingPub", 6.2f, c =>
        {
            // The smoke for this chimney is set by hand in Smoke, at the same x 1.5 and z 1.2.
            c.House(0.4f, 0.5f, 3.8f, 2.9f, 3, Plaster, Tile, 1.7f).House(-1.5f, -0.9f, 1.7f, 1.9f, 2, Ochre, Tile, 1.1f)
                .Chimney(1.5f, 3.4f, 1.2f, 1.6f).Flag(-2.3f, 0, -2.1f, 3.2f, Red);
            c.Barrel(1.5f, -1.7f).Barrel(2.05f, -1.5f).Barrel(1.76f, -1.6f, 0.7f).Box(0.9f, 2.25f, -1.35f, 0.1f, 0.1f, 0.8f, Bark)
                .Box(0.9f, 1.6f, -1.6f, 0.1f, 0.62f, 0.62f, Gold);
            // The steel point starts at 1.65, just under the shaft's end at 1.7, so that no gap
            // shows between them.
            foreach (float x in (float[])[2.3f, 2.6f])
                c.Beam(new(x, 0, -2.2f), new(x + 0.1f, 1.7f, -1.9f), 0.08f, Bark).Tube(x + 0.1f, 1.65f, -1.9f, 0.07f, 0, 0.3f, Steel, 5);
        }),
        [7] = ("TBuildingShipYard", 5.2f, c =>
        {
            c.Box(0.1f, 0, -0.1f, 4.8f, 0.3f, 3.8f, Plank).House(1.9f, 1.8f, 2.2f, 1.9f, 1.6f, Blue * Town.Bright, Tile, 1);
            for (int i = 0; i < 6; i++)
            {
                // The half width of the hull at this rib. It is greatest near i = 2.4 and shrinks
                // to both ends: 0.44 at i = 0, 0.70 at i = 2 and 0.41 at i = 5.
                float x = -1.9f + i * 0.62f, wide = 0.75f - MathF.Abs(i - 2.4f) * 0.13f;
                // Two timbers spread from the keel to either side. The third carries the rib on up
                // to y 2, on the front side only.
                c.Beam(new(x, 0.5f, -0.7f), new(x, 1.4f, -0.7f - wide), 0.12f, Wood)
                    .Beam(new(x, 0.5f, -0.7f), new(x, 1.4f, -0.7f + wide), 0.12f, Wood)
                    .Beam(new(x, 1.4f, -0.7f - wide), new(x, 2, -0.7f - wide * 1.05f), 0.1f, Wood);
            }
            c.Beam(new(-2.3f, 0.5f, -0.7f), new(1.5f, 0.5f, -0.7f), 0.2f, Bark)
                .Beam(new(-1.9f, 1.4f, -1.2f), new(1.2f, 1.4f, -1.15f), 0.09f, Wood).Crane(-1.9f, 1.5f, 20)
                .Logs(2.2f, -1.7f, 0.2f, 1.3f, 2);
        }),
        [8] = ("T_Dock_01", 4.6f, c =>
        {
            c.Box(0, 0, 0, 4.8f, 0.35f, 3.6f, Plank);
            for (int i = 0; i < 7; i++) c.Box(-2.1f + i * 0.7f, 0.35f, 0, 0.05f, 0.02f, 3.6f, Bark);
            foreach (var (x, z) in Corners(2.3f, 1.7f)) c.Tube(x, 0, z, 0.18f, 0.16f, 0.9f, Bark, 7);
            // The goods and the hut are drawn as if on the ground and lifted together onto the
            // deck, whose top is at 0.35. The crane stays outside this frame because it brings a
            // lift of its own.
            c.Crane(-1.3f, 0.6f, -35).At(0, 0.35f, 0, 0,
                t => t.Crate(1.2f, -0.6f, 0, 0.9f).Crate(1.9f, 0.5f, 0, 0.7f, -20).Crate(1.3f, -0.5f, 0.9f, 0.6f, 30).Barrel(0.2f, -1.2f)
                    .Barrel(-0.3f, -1.1f).House(1.4f, 1.1f, 1.5f, 1.2f, 1, Ochre, Blue, 0.7f));
        }),
        [9] = ("TBuildingDepot", 4.8f, c =>
        {
            c.House(0, 0.4f, 4.2f, 2.1f, 3, Ochre, Green, 1.5f).Box(0, 0, -1.12f, 1.8f, 1.8f, 0.16f, Bark)
                .Box(0, 0, -1.2f, 0.1f, 1.8f, 0.1f, Brass);
            // The third crate starts at 0.85, the size of the first, and so rests on top of it.
            c.Crate(-1.7f, -1.7f, 0, 0.85f).Crate(-0.85f, -1.8f, 0, 0.65f, -8).Crate(-1.6f, -1.7f, 0.85f, 0.55f, 25).Sacks(1.6f, -1.7f)
                .Barrel(0.9f, -1.75f);
        }),
        [10] = ("T_Embassy_01", 4.6f, c =>
        {
            // The dome is a whole ball with its lower half hidden in the drum. It is 2 * 1.18 *
            // 0.85 = 2.0 high from its foot at 2.7, so its middle is at 3.7, just above the drum's
            // top at 3.6, and its peak at 4.7. The flag at 4.5 is thus rooted in it.
            c.Box(0, 0, 0.2f, 4.2f, 0.5f, 3.6f, Stone).Box(0, 0.5f, 0.5f, 3.4f, 2.2f, 2.6f, Plaster)
                .Box(0, 2.7f, 0.2f, 3.9f, 0.3f, 3.3f, Stone).Tube(0, 3, 0.5f, 1.2f, 1.15f, 0.6f, Plaster, 12)
                .Ball(0, 2.7f, 0.5f, 1.18f, Blue, 0.85f, 0, 12).Flag(0, 4.5f, 0.5f, 1.3f, Gold);
            for (int i = 0; i < 5; i++) c.Tube(-1.6f + i * 0.8f, 0.5f, -1.15f, 0.16f, 0.14f, 2.2f, White, 8);
            c.At(0, 0.5f, 0, 0, t => t.Door(0, -0.8f)).Flag(-2.2f, 0, -1.9f, 3, Blue).Flag(2.2f, 0, -1.9f, 3, Green)
                .Taper(0, 0, -1.9f, 1.8f, 0.5f, 0.9f, 1, 0.3f, Stone);
        }),
        [13] = ("TBuildingWareHouse", 5, c =>
        {
            c.House(-0.9f, 0.4f, 1.9f, 2.8f, 3.2f, Tile * Town.Bright, Slate, 1.1f, false, 90)
                .House(1.1f, 0.4f, 1.9f, 2.8f, 3.2f, Ochre, Slate, 1.1f, false, 90);
            c.Box(0.1f, 0, -1.05f, 1.5f, 1.7f, 0.3f, Bark).Box(0.1f, 3, -1.3f, 0.14f, 0.14f, 1, Bark)
                .Beam(new(0.1f, 3, -1.7f), new(0.1f, 1.5f, -1.7f), 0.04f, Straw).Crate(0.1f, -1.7f, 0.9f, 0.6f).Sacks(-1.6f, -1.6f)
                .Crate(1.8f, -1.6f, 0, 0.8f);
        }),
        [14] = ("TBuildingRepositorium", 5.4f, c =>
        {
            c.Tube(0, 0, 0.3f, 2.2f, 2.1f, 0.5f, Stone, 8).Tube(0, 0.5f, 0.3f, 1.7f, 1.6f, 1.9f, Plaster, 8)
                .Tube(0, 2.4f, 0.3f, 1.95f, 1.95f, 0.3f, Brass, 8).Ball(0, 1.95f, 0.3f, 1.75f, Gold, 0.75f, 0, 10)
                .Ball(0, 4.3f, 0.3f, 0.25f, Red);
            // The turn of -90 degrees about x lays the tube down so that its top, the only end
            // Tube closes, faces the front. The turn must come before the shift, or the shift
            // would be turned as well. The plate starts at z -1.5, the face of the iron door.
            c.Tube(0, 0.5f, -1.3f, 0.02f, 0.02f, 0.01f, Gold).Box(0, 0.5f, -1.35f, 1.3f, 1.6f, 0.3f, Iron)
                .In(Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 1.3f, -1.5f),
                    t => t.Tube(0, 0, 0, 0.42f, 0.42f, 0.1f, Gold, 8));
            c.Crate(-1.8f, -1.5f, 0, 0.6f).Ball(1.7f, 0, -1.5f, 0.5f, Gold, 0.5f, 0.12f).Ball(2, 0, -1.1f, 0.35f, Gold, 0.5f, 0.12f);
        }),
        [15] = ("T_WatchTower_01", 9, c =>
        {
            // The rock's foot is below ground and its top at about 1.28, so the tower that begins
            // at 0.8 is bedded in it.
            c.Ball(0, -0.7f, 0, 2.2f, Rock, 0.45f, 0.12f, 9);
            // Each ring's top radius, 1.03 - i * 0.12, equals the foot radius of the next, so the
            // wall runs on without a step. Five rings of 1.2 from 0.8 end at 6.8, where the
            // gallery starts.
            for (int i = 0; i < 5; i++)
                c.Tube(0, 0.8f + i * 1.2f, 0, 1.15f - i * 0.12f, 1.03f - i * 0.12f, 1.2f, i % 2 == 0 ? White : Red, 12);
            // Each part stands on the one below: the gallery ends at 6.8 + 0.18 = 6.98, and the
            // lamp at 6.98 + 0.9 = 7.88, where the roof begins.
            c.Tube(0, 6.8f, 0, 0.95f, 0.95f, 0.18f, Iron, 12).Glowing(l => l.Tube(0, 6.98f, 0, 0.5f, 0.5f, 0.9f, Flame, 8))
                .Tube(0, 7.88f, 0, 0.78f, 0, 0.8f, Red, 10).At(0, 0.8f, 0, 0, t => t.Door(0, -1.15f, 0.8f))
                .House(-1.5f, 0.9f, 1.3f, 1.1f, 1.1f, Plaster, Tile, 0.7f);
        }),
        [16] = ("T_Rampart_01", 5.6f, c =>
        {
            c.Box(0, 0, 0, 7.6f, 2.5f, 1.5f, Stone).Merlons(0, 2.5f, -0.55f, 7.6f, true, Stone * Town.Bright)
                .Merlons(0, 2.5f, 0.55f, 7.6f, true, Stone).Box(0, 0, -0.72f, 2, 2, 0.2f, Rock).Box(0, 0, -0.8f, 1.5f, 1.7f, 0.16f, Bark);
            foreach (float x in (float[])[-3.8f, 3.8f]) c.Tower(x, 0, 1.05f, 3.3f, Stone, Tile, 1.5f);
            c.Cannon(-1.9f, 2.5f, 0, 0, 0.9f).Cannon(1.9f, 2.5f, 0, 0, 0.9f).Box(-1.7f, 1, -0.78f, 0.6f, 1.1f, 0.06f, Red)
                .Box(1.7f, 1, -0.78f, 0.6f, 1.1f, 0.06f, Red);
        }),
        [17] = ("T_Royalsociety_01", 6.8f, c =>
        {
            // The telescope starts inside the dome, whose middle is at 3.6 and peak at 4.8, and
            // leaves it to the front left, narrowing to 0.75 of its width.
            c.House(0, 0.6f, 3.6f, 2.4f, 2.6f, Plaster, Blue, 1.2f).Tube(-1.4f, 0, -0.8f, 1.25f, 1.15f, 3.4f, Stone, 12)
                .Ball(-1.4f, 2.4f, -0.8f, 1.2f, Green, 1, 0, 12).Beam(new(-1.4f, 4.1f, -0.8f), new(-2.3f, 5.3f, -1.7f), 0.42f, Brass, 0.75f)
                .Window(-1.4f, 1.6f, -2, false);
            c.Tube(1.9f, 0, -1.6f, 0.5f, 0.3f, 0.6f, Stone, 8).Ball(1.9f, 0.6f, -1.6f, 0.42f, Sea).Chimney(1.3f, 2.8f, 1.2f, 1.2f);
        }),
        [18] = ("TBuildingPOWCamp", 4.6f, c =>
        {
            // Nine posts at steps of 0.5 run from -2 to 2 along each side. The front and left rows
            // are 0.2 lower than the back and right ones.
            for (int i = 0; i < 9; i++)
            {
                float at = -2 + i * 0.5f;
                c.Taper(at, 0, -2, 0.3f, 1.5f, 0.3f, 0.7f, 0.7f, Wood).Taper(-2, 0, at, 0.3f, 1.5f, 0.3f, 0.7f, 0.7f, Wood)
                    .Taper(at, 0, 2, 0.3f, 1.7f, 0.3f, 0.7f, 0.7f, Bark).Taper(2, 0, at, 0.3f, 1.7f, 0.3f, 0.7f, 0.7f, Bark);
            }
            // The legs of the lookout, which is centred on x 1.1, z 1.1. Their feet stand 1.3
            // times as far out as their tops, 0.78 against 0.6, and their tops end inside the
            // floor that starts at 2.9.
            foreach (var (x, z) in Corners(0.6f, 0.6f))
                c.Beam(new(x * 1.3f + 1.1f, 0, z * 1.3f + 1.1f), new(x + 1.1f, 3, z + 1.1f), 0.16f, Bark);
            c.Box(1.1f, 2.9f, 1.1f, 1.7f, 0.5f, 1.7f, Plank).Hip(1.1f, 4, 1.1f, 1.5f, 0.8f, 1.5f, Slate);
            foreach (var (x, z) in Corners(0.6f, 0.6f)) c.Box(x + 1.1f, 3.4f, z + 1.1f, 0.12f, 0.7f, 0.12f, Bark);
            c.Cage(-0.9f, -0.6f).Cage(0.3f, -1);
        }),
        [19] = ("TBuildingHospital", 4.8f, c =>
        {
            c.House(0.6f, 0.7f, 3, 2.1f, 2.4f, White, Blue, 1.3f, false).Box(0.6f, 2.2f, -0.62f, 0.3f, 0.9f, 0.1f, Red)
                .Box(0.6f, 2.5f, -0.62f, 0.9f, 0.3f, 0.1f, Red).Tent(-1.7f, -1.2f, 1, Sail, Red).Tent(1.4f, -1.7f, 0.7f, Sail, Red);
            c.Box(-1.6f, 0.2f, 1, 0.7f, 0.14f, 1.5f, White).Box(-1.6f, 0, 1, 0.6f, 0.2f, 1.4f, Wood);
        }),
        [20] = ("TBuildingGamblingHouse", 5.8f, c =>
        {
            // The house's own roof is a mere 0.1 high because an upper storey stands on the walls
            // at y 2. That storey widens by 1.16 to the top, from 3 to 3.48, and the real roof
            // sits on it at 3.7.
            c.House(0, 0.4f, 3, 2, 2.6f, Violet * Town.Bright, Wine, 0.1f).Taper(0, 2, 0.4f, 3, 1.7f, 2.6f, 1.16f, 1.16f, Ochre)
                .Hip(0, 3.7f, 0.4f, 3.4f, 1.6f, 3, Wine, 0.3f).Window(-0.8f, 2.5f, -1.15f, false).Window(0.8f, 2.5f, -1.15f, false)
                .Window(0.4f, 2.5f, -1.75f, true);
            foreach (float x in (float[])[-1.3f, 0, 1.3f])
                c.Glowing(l => l.Ball(x, 1.7f, -1.5f, 0.2f, Red).Ball(x, 1.75f, -1.5f, 0.13f, Flame));
            // A die, drawn about its own middle and then turned by 20 degrees. The spots are 0.04
            // thick and centred on its faces, so 0.02 of each stands out: one spot in front, two
            // on the left.
            c.At(1.7f, 0, -1.7f, 20, t => t.Box(0, 0, 0, 0.8f, 0.8f, 0.8f, White).Box(0, 0.3f, -0.4f, 0.18f, 0.18f, 0.04f, Night)
                .Box(-0.4f, 0.15f, 0.2f, 0.04f, 0.16f, 0.16f, Night).Box(-0.4f, 0.5f, -0.2f, 0.04f, 0.16f, 0.16f, Night))
                .Flag(-1.9f, 0, -1.6f, 2.6f, Violet);
        }),
        [21] = ("TBuildingTorpedo", 4.4f, c =>
        {
            // The platform's top is at 0.3, the height from which Torpedo builds its trestles. A
            // change here must be made there too.
            c.House(0.8f, 1, 2.8f, 2, 2, Slate * Town.Bright, Iron, 1, false).Chimney(1.8f, 2.5f, 1.3f, 1.5f)
                .Box(-0.5f, 0, -1.2f, 3.4f, 0.3f, 1.6f, Plank);
        }),
        [22] = ("TBuildingForge", 5, c =>
        {
            // The last colour fills the gable ends, which would be open without it. The stack and
            // its cap end at 4.4, just under this kind's entry in Smoke at 4.5.
            c.Box(0.4f, 0, 0.8f, 3.2f, 2, 2.2f, Rock).Gable(0.4f, 2, 0.8f, 3.2f, 1.3f, 2.2f, Slate, 0.3f, Rock)
                .Taper(1.5f, 0, 1.3f, 1.3f, 4.2f, 1.3f, 0.7f, 0.7f, Tile).Box(1.5f, 4.2f, 1.3f, 1, 0.2f, 1, Night)
                .Glowing(l => l.Box(0.3f, 0.3f, -0.32f, 1.2f, 0.9f, 0.1f, Flame)).Box(0.3f, 0.1f, -0.34f, 1.5f, 0.25f, 0.14f, Night);
            c.Box(-1.3f, 0, -1.2f, 0.6f, 0.5f, 0.6f, Bark).Taper(-1.3f, 0.5f, -1.2f, 0.5f, 0.3f, 0.4f, 1.8f, 1, Iron).Barrel(0.6f, -1.5f)
                .Beam(new(1.4f, 0, -1.4f), new(1.5f, 1.2f, -1.2f), 0.1f, Steel)
                .Beam(new(1.7f, 0, -1.3f), new(1.6f, 1.1f, -1.1f), 0.1f, Steel);
        }),
        [23] = ("TBuildingWorkshop", 4.8f, c =>
        {
            // The wheel is turned to face left. The house's wall is at 0.3 - 1.7 = -1.4, so the
            // wheel at -1.45 clears it by 0.05.
            c.House(0.3f, 0.6f, 3.4f, 2.2f, 2.4f, Ochre, Green, 1.3f).Wheel(-1.45f, 1.5f, 0.3f, 0.9f, Plank, true)
                .Box(-1.5f, 0, -1.5f, 1.5f, 0.1f, 0.7f, Wood);
            foreach (var (x, z) in Corners(0.6f, 0.25f)) c.Box(x - 1.5f, 0, z - 1.5f, 0.12f, 0.7f, 0.12f, Bark);
            c.Box(-1.5f, 0.7f, -1.5f, 1.6f, 0.12f, 0.8f, Plank).Wheel(1.4f, 0.5f, -1.5f, 0.5f, Steel).Crate(0.5f, -1.5f, 0, 0.6f)
                .Chimney(1.2f, 2.7f, 1.1f, 1.1f);
        }),
        [24] = ("T_BoomHouse_01", 4.6f, c =>
        {
            c.Tube(0.8f, 0, 0.9f, 1.5f, 1.2f, 2.4f, Tile, 10).Tube(0.8f, 2.4f, 0.9f, 1.35f, 0.5f, 1.2f, Slate, 10)
                .Tube(0.8f, 3.6f, 0.9f, 0.4f, 0.35f, 0.8f, Tile, 8).Glowing(l => l.Box(0.2f, 0.2f, -0.45f, 0.9f, 0.8f, 0.3f, Flame))
                .House(-1.3f, 1.3f, 1.7f, 1.6f, 1.6f, Rock, Slate, 0.9f, false);
            c.Cannon(-1.4f, 0, -1.3f, 25, 1.3f).Cannon(0.4f, 0, -1.6f, -10, 1.1f);
            // Two rows of three balls. The division is between whole numbers, so i / 3 is 0 for
            // the first three and 1 for the rest: ball 4 lies at x 1.84, y 0.26, z -1.5. The step
            // of 0.26 is less than a ball's height of 0.36, so the upper row settles into the
            // lower.
            for (int i = 0; i < 6; i++) c.Ball(1.5f + i % 3 * 0.34f, i / 3 * 0.26f, -1.6f + i / 3 * 0.1f, 0.18f, Night);
        }),
        [25] = ("T_SupplyTent_01", 4.2f, c => c.Tent(0.3f, 0.7f, 1.8f, Sail, Orange).Tube(-1.4f, 0, -1.4f, 0.5f, 0.55f, 0.5f, Night, 9)
            .Tube(-1.4f, 0.5f, -1.4f, 0.46f, 0.46f, 0.05f, Orange, 9).Box(1.2f, 0.5f, -1.7f, 1.9f, 0.12f, 0.7f, Plank)
            .Box(1.2f, 0, -1.7f, 1.6f, 0.5f, 0.2f, Bark).Barrel(2.3f, -0.8f).Sacks(-2.1f, -0.4f)
            .Ball(0.8f, 0.62f, -1.7f, 0.18f, Bread, 0.7f).Ball(1.4f, 0.62f, -1.8f, 0.18f, Bread, 0.7f)
            .Ball(1.8f, 0.62f, -1.6f, 0.14f, Red)),
        [51] = ("T_FBstatue_01", 5.2f, c =>
        {
            // Two captains who shake hands.
            var bronze = new Color(0.56f, 0.43f, 0.3f);
            c.Box(0, 0, 0, 2.3f, 0.25f, 1.7f, Stone).Taper(0, 0.25f, 0, 1.9f, 1.05f, 1.25f, 0.86f, 0.86f, Stone)
                .Box(0, 1.3f, 0, 1.8f, 0.14f, 1.2f, Stone);
            // One pass for each captain. Whatever is multiplied by side is mirrored, so that the
            // two face each other's hands.
            foreach (var side in (int[])[-1, 1])
            {
                var x = side * 0.48f;
                // The legs start at 1.42, inside the plinth that ends at 1.44, and lean together
                // towards the hip, from 0.13 off the middle to 0.104.
                foreach (var leg in (float[])[-0.13f, 0.13f]) c.Beam(new(x + leg, 1.42f, 0), new(x + leg * 0.8f, 2.1f, 0), 0.2f, bronze);
                c.Taper(x, 1.95f, 0, 0.62f, 0.95f, 0.46f, 0.72f, 0.8f, bronze).Ball(x, 2.88f, 0, 0.21f, bronze);
                c.Taper(x, 3.16f, 0, 0.62f, 0.12f, 0.5f, 0.7f, 0.7f, bronze).Taper(x, 3.26f, 0, 0.34f, 0.16f, 0.3f, 0.8f, 0.8f, bronze);
                // The inner arm ends at a point that does not depend on side, so both hands meet
                // at x 0. The outer arm just hangs.
                c.Beam(new(x - side * 0.2f, 2.72f, -0.08f), new(0, 2.42f, -0.24f), 0.15f, bronze);
                c.Beam(new(x + side * 0.24f, 2.74f, 0), new(x + side * 0.4f, 2.1f, -0.04f), 0.15f, bronze);
            }
        }),
        [52] = ("T_SecondBaggage_01", 2.6f, c => c.Sacks(-0.5f, 0).Crate(0.7f, 0.3f, 0, 1).Crate(0.6f, 0.4f, 1, 0.7f, 30)
            .Barrel(1.3f, -0.8f).Sacks(0.2f, -1)),
        [53] = ("TDelegationShip_01", 6, c => c.Box(0, 0, 1.2f, 4.6f, 0.35f, 1.4f, Plank).Ship(Ships.Of(14), 0.62f, 0, -0.9f, 90)
            .At(0, 0.35f, 0, 0, t => t.Crate(-1.4f, 1.1f, 0, 0.7f).Sacks(0.3f, 1.1f).Flag(1.9f, 0, 1.3f, 2, Gold))),
        [54] = ("T_NoticeBoard_01", 2.8f, c =>
        {
            foreach (float x in (float[])[-0.9f, 0.9f]) c.Box(x, 0, 0, 0.2f, 2.1f, 0.2f, Bark);
            c.Box(0, 0.8f, 0, 1.9f, 1.1f, 0.12f, Plank).Gable(0, 2, 0, 1.9f, 0.4f, 0.5f, Tile, 0.15f);
            // The board's face is at z -0.06 and the sheets fill -0.095 to -0.065, so they never
            // share a plane with it.
            foreach (var (x, y, color) in ((float, float, Color)[])[(-0.55f, 1.2f, Paper), (0.05f, 1, White), (0.55f, 1.3f, Paper)])
                c.Box(x, y, -0.08f, 0.4f, 0.5f, 0.03f, color);
        }),
        [55] = ("T_ShipWreck", 3.6f, c =>
            c.In(Matrix4x4.CreateRotationZ(0.5f) * Matrix4x4.CreateRotationY(0.6f) * Matrix4x4.CreateTranslation(0, -0.3f, 0),
                t => t.Ship(Ships.Of(3) with { Masts = 0, Paint = Bark }, 0.7f, 0, 0, 0))
            .Beam(new(0.3f, 0, 0), new(1.6f, 2.6f, 0.6f), 0.16f, Bark).Crate(-1.8f, -1).Barrel(1.8f, -1.2f)),
        [63] = ("T_Cave", 4.4f, c =>
        {
            // The balls start below ground so that only their upper parts show as a hill: the
            // largest is 4.32 high from -1.4 and rises to about 2.9.
            c.Ball(0, -1.4f, 0.9f, 2.7f, Rock, 0.8f, 0.14f, 9).Ball(-1.8f, -0.6f, 0.3f, 1.3f, Rock, 0.9f, 0.16f)
                .Ball(1.9f, -0.6f, 0.4f, 1.2f, Rock, 0.9f, 0.16f);
            // The dark mouth narrows from 0.95 on either side to 0.63. The posts lean from 1 to
            // 0.66 to follow its edges, and stand at or before its face at z -2.
            c.Taper(0, 0, -1.55f, 1.9f, 1.9f, 0.9f, 0.66f, 1, Night).Beam(new(-1, 0, -2.05f), new(-0.66f, 1.9f, -2), 0.22f, Bark)
                .Beam(new(1, 0, -2.05f), new(0.66f, 1.9f, -2), 0.22f, Bark).Beam(new(-0.8f, 1.9f, -2), new(0.8f, 1.9f, -2), 0.24f, Bark)
                .Ball(1.1f, 1, -2.1f, 0.13f, Flame).Tree(1.8f, 1.4f, 0.6f, 1.6f);
        }),
    };

    /// <summary>What lies about while there is little to fetch, and while there is much.</summary>
    public static readonly Dictionary<int, (Action<Clay>? Little, Action<Clay> Much)> Stocks = new()
    {
        [2] = (c => c.Rows(0.12f, 0.22f, Moss), c => c.Rows(0.45f, 0.7f, Straw)),
        [3] = (c => c.Logs(-1.3f, -1.5f, 0.3f, 2.2f, 1), c => c.Logs(-1.3f, -1.5f, 0.3f, 2.2f, 3).Logs(1.7f, -1.4f, 0.26f, 1.8f, 2)),
        [4] = (null, c => c.Ore(Iron)),
        [5] = (null, c => c.Ore(Silver)),
        [13] = (null, c => c.Crate(-1.9f, -1.75f, 0, 0.8f).Crate(-1.85f, -1.75f, 0.8f, 0.6f, 20).Barrel(-1.05f, -1.8f).Sacks(0.9f, -2)
            .Crate(2.1f, -2.2f, 0, 0.7f, -12)),
    };

    /// <summary>A building as it stands when there is much to fetch.</summary>
    public static Action<Clay> Full(int kind) => c =>
    {
        // This runs when the returned action does, so an unknown kind throws there and not in the
        // call to Full.
        All[kind].Model(c);
        // Kinds without an entry have no stock to draw. Much is always given, while Little may be
        // null and must be checked by whoever runs it. The stock comes second, so its random
        // heights depend on how many numbers the building has used.
        if (Stocks.TryGetValue(kind, out var stock)) stock.Much(c);
    };

    /// <summary>
    /// Plants 6 rows of 7, each plant with a random height between least and most. The distillery
    /// calls it with 0.12 to 0.22 for a young crop and 0.45 to 0.7 for a ripe one.
    /// </summary>
    static Clay Rows(this Clay c, float least, float most, Color color)
    {
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 7; i++)
                c.Taper(-2 + i * 0.33f, 0, -2 + row * 0.36f, 0.26f, c.Chance(least, most), 0.2f, 0.5f, 0.5f,
                    row % 2 == 0 ? color : color * new Color(0.9f, 0.88f, 0.7f));
        return c;
    }

    static Clay Ore(this Clay c, Color ore)
    {
        // These lumps fill the cart that Mine draws. Its rim is at 0.75, and they reach from 0.6
        // to about 0.92, so they look heaped inside it. If the cart moves, these ranges must
        // follow.
        for (int i = 0; i < 5; i++) c.Ball(c.Chance(0.05f, 0.55f), 0.6f, c.Chance(-2.5f, -1.95f), 0.18f, ore, 0.9f, 0.2f, 6);
        // The rest lies on the ground about x -1.5, z -1.4, with random places and sizes.
        for (int i = 0; i < 7; i++)
            c.Ball(-1.5f + c.Chance(-0.6f, 0.5f), 0, -1.4f + c.Chance(-0.4f, 0.4f), c.Chance(0.16f, 0.32f), ore, 0.9f, 0.2f, 6);
        return c;
    }

    /// <summary>
    /// Takes half the width and half the depth, and gives the corners around the origin. Callers
    /// add the middle of their own part to each.
    /// </summary>
    static (float X, float Z)[] Corners(float x, float z) => [(-x, -z), (x, -z), (-x, z), (x, z)];

    /// <summary>Kinds that may stand locked until the port has grown.</summary>
    public static readonly HashSet<int> Lockable = [13, 17, 20, 21, 22, 23, 24, 53];

    /// <summary>A torpedo on its trestles, on the platform before the workshop.</summary>
    public static Clay Torpedo(this Clay c, float y, float z)
    {
        // y is the height of the torpedo's middle. The red head goes on from where the body ends
        // and narrows to a fifth of its width.
        c.Beam(new(-1.9f, y, z), new(0.6f, y, z), 0.46f, Iron).Beam(new(0.6f, y, z), new(1.1f, y, z), 0.46f, Red, 0.2f);
        // The trestles have a fixed height, from 0.3 to 0.55, so a torpedo with a half width of
        // 0.23 rests on them at y 0.78. One above 1 would float over them and gets none.
        return y > 1 ? c : c.Box(-1.2f, 0.3f, z, 0.2f, 0.25f, 0.5f, Bark).Box(0.1f, 0.3f, z, 0.2f, 0.25f, 0.5f, Bark);
    }

    /// <summary>Boards across one side of a yard.</summary>
    public static Clay Boards(this Clay c)
    {
        // The two planks laid over these posts cross near the middle. The second lies 0.04 further
        // forward, so its face is not level with the first where they meet.
        foreach (float x in (float[])[-2.3f, 2.3f]) c.Box(x, 0, 0, 0.3f, 1.9f, 0.3f, Bark);
        return c.Beam(new(-2.4f, 0.4f, -0.16f), new(2.4f, 1.4f, -0.16f), 0.34f, Plank)
            .Beam(new(-2.4f, 1.5f, -0.2f), new(2.4f, 0.5f, -0.2f), 0.34f, Wood);
    }

    public static Clay Padlock(this Clay c)
    {
        // Seven points on half an ellipse, 30 degrees apart: the first at x -0.42, y 0.95, the
        // fourth at the top, x 0, y 1.45, and the last at x 0.42. The ends are 0.05 inside the
        // body, whose top is at 1.
        Vector3[] bow = [.. Enumerable.Range(0, 7)
            .Select(i => new Vector3(-MathF.Cos(i * MathF.PI / 6) * 0.42f, 0.95f + MathF.Sin(i * MathF.PI / 6) * 0.5f, 0))];
        // Six beams join seven points, so i + 1 stays within the array.
        for (int i = 0; i < 6; i++) c.Beam(bow[i], bow[i + 1], 0.17f, Steel);
        return c.Taper(0, 0, 0, 1.3f, 1, 0.42f, 0.9f, 1, Brass).Box(0, 0.25f, -0.22f, 0.16f, 0.42f, 0.06f, Night)
            .Ball(0, 0.46f, -0.2f, 0.14f, Night);
    }

    /// <summary>A scaffold for a building site.</summary>
    public static Clay Scaffold(this Clay c, float w, float h)
    {
        // The ground plan is a square with side w, whatever the shape of the building inside.
        foreach (var (x, z) in Corners(w / 2, w / 2)) c.Box(x, 0, z, 0.14f, h, 0.14f, Plank);
        // A stage at 1 and at every 1.2 above, as long as it is below h: a height of 4 gets stages
        // at 1, 2.2 and 3.4, and one of 1 or less gets only the posts.
        for (float y = 1; y < h; y += 1.2f)
        {
            c.Box(0, y, -w / 2, w + 0.5f, 0.08f, 0.5f, Plank).Box(-w / 2, y, 0, 0.5f, 0.08f, w + 0.5f, Plank);
            // A brace on the front and one on the left, the sides that have boards. Each climbs 1
            // to its stage, so above the first it starts 0.2 over the stage below.
            c.Beam(new(-w / 2, y - 1, -w / 2), new(w / 2, y, -w / 2), 0.08f, Wood)
                .Beam(new(-w / 2, y - 1, w / 2), new(-w / 2, y, -w / 2), 0.08f, Wood);
        }
        return c;
    }

    /// <summary>
    /// Serves both mines. The kind of ore shows only through Stocks, so the cart is left empty
    /// here.
    /// </summary>
    static Clay Mine(this Clay c)
    {
        c.Ball(0.4f, -1.2f, 1, 2.4f, Rock, 0.85f, 0.15f, 9).Ball(-1.5f, -0.5f, 0.7f, 1.3f, Rock, 0.9f, 0.18f)
            .Taper(0.3f, 0, -1.15f, 1.5f, 1.6f, 0.8f, 0.8f, 1, Night);
        // The props stand at 0.3 - 0.75 and 0.3 + 0.75, the edges of the dark mouth at its foot,
        // and the lintel rests on them at 1.6.
        c.Box(-0.45f, 0, -1.6f, 0.2f, 1.6f, 0.2f, Bark).Box(1.05f, 0, -1.6f, 0.2f, 1.6f, 0.2f, Bark)
            .Box(0.3f, 1.6f, -1.6f, 1.9f, 0.22f, 0.26f, Bark);
        // The rails lie 0.3 to either side of the mouth's middle and run from z -2.9 to -1.1, so
        // their far ends vanish into it.
        foreach (float x in (float[])[0, 0.6f]) c.Box(x, 0.02f, -2, 0.07f, 0.07f, 1.8f, Iron);
        return c.Taper(0.3f, 0.25f, -2.2f, 0.7f, 0.5f, 0.9f, 1.25f, 1.15f, Wood).Tree(2, 1.8f, 0.6f);
    }

    /// <summary>
    /// Piles logs along x, with rows logs at the bottom and one fewer in each row above: 3 rows
    /// make 3 + 2 + 1 = 6 logs. With 0 nothing is drawn.
    /// </summary>
    public static Clay Logs(this Clay c, float x, float z, float r, float length, int rows)
    {
        // Each row is centred on z, so it lies half a log off the row below. The division by 2f
        // keeps that half: in the second of 3 rows the logs are at -r and +r, where whole numbers
        // would give 0 and 2r. Rows rise by 1.7r, slightly less than the 1.73r at which round logs
        // just touch, so no gap shows.
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < rows - row; i++)
                c.In(Matrix4x4.CreateRotationZ(-MathF.PI / 2) * Matrix4x4.CreateTranslation(x - length / 2, r + row * r * 1.7f,
                    z + (i - (rows - row - 1) / 2f) * r * 2),
                    t => t.Tube(0, 0, 0, r, r, length, Wood, 8).Tube(0, -0.02f, 0, r * 0.8f, r * 0.8f, 0.02f, Plank, 8));
        return c;
    }

    /// <summary>
    /// Two sacks on the ground and a third between them. It starts at 0.45, below the tops of the
    /// others at about 0.58 and 0.54, and so sinks in a little.
    /// </summary>
    public static Clay Sacks(this Clay c, float x, float z) =>
        c.Ball(x, 0, z, 0.36f, Sand, 0.8f).Ball(x + 0.55f, 0, z + 0.1f, 0.34f, Sand * new Color(0.93f, 0.9f, 0.85f), 0.8f)
            .Ball(x + 0.25f, 0.45f, z + 0.05f, 0.32f, Sand, 0.8f);

    /// <summary>
    /// The foot is fixed at 0.3, the top of the shipyard's deck; on the dock's deck at 0.35 the
    /// base is sunk by 0.05. The arm points to the front before the turn. The rope ends at 1.9,
    /// which is the crate's foot at 1.25 plus its size of 0.65.
    /// </summary>
    public static Clay Crane(this Clay c, float x, float z, float turn) => c.At(x, 0.3f, z, turn,
        t => t.Box(0, 0, 0, 0.9f, 0.3f, 0.9f, Bark).Beam(new(0, 0.3f, 0), new(0, 3, 0), 0.24f, Wood)
            .Beam(new(0, 2.5f, 0.4f), new(0, 3.9f, -1.9f), 0.18f, Wood).Beam(new(0, 1, 0), new(0, 3.2f, -0.9f), 0.12f, Bark)
        .Beam(new(0, 3.85f, -1.85f), new(0, 1.9f, -1.85f), 0.04f, Straw).Crate(0, -1.85f, 1.25f, 0.65f, 0));

    /// <summary>
    /// Drawn at a fixed size around the origin and scaled as a whole, so size is a factor: the
    /// foot's radius is 1.15 * size and the peak is at 1.7 * size.
    /// </summary>
    public static Clay Tent(this Clay c, float x, float z, float size, Color cloth, Color stripe) => c.At(x, 0, z, 0, t =>
    {
        // Ten panels of 36 degrees each. The number must stay even, or two panels of one colour
        // would meet where the circle closes.
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 10);
            var (sin2, cos2) = MathF.SinCos(MathF.Tau * (i + 1) / 10);
            Vector3 a = new(cos * 1.15f, 0, sin * 1.15f), b = new(cos2 * 1.15f, 0, sin2 * 1.15f), up = new(0, 0.75f, 0),
                top = new(0, 1.7f, 0);
            var color = i % 2 == 0 ? cloth : stripe;
            // The wall leans in by 3 per cent while the roof's edge is pushed out by 8, which
            // makes the eaves. The order of the points turns the faces outwards; reversed, they
            // would be seen only from inside.
            t.Quad(a, a * 0.97f + up, b * 0.97f + up, b, color).Tri(a * 1.08f + up, top, b * 1.08f + up, color);
        }
        // The middle of a panel faces the front, at 1.15 * cos 18 = 1.09 from the centre. The
        // doorway's face at 1.15 therefore stands just before the cloth.
        t.Taper(0, 0, -1.05f, 0.7f, 1, 0.2f, 0.3f, 1, Night).Flag(0, 1.6f, 0, 0.8f, stripe);
    }, size);

    static Clay Cage(this Clay c, float x, float z)
    {
        c.Box(x, 0, z, 0.9f, 0.12f, 0.9f, Bark).Box(x, 1, z, 0.95f, 0.12f, 0.95f, Iron);
        // Bars on the front and the left only, four to a side, from -0.39 to 0.39.
        for (int i = 0; i < 4; i++)
            c.Box(x - 0.39f + i * 0.26f, 0.1f, z - 0.4f, 0.06f, 0.9f, 0.06f, Iron)
                .Box(x - 0.4f, 0.1f, z - 0.39f + i * 0.26f, 0.06f, 0.9f, 0.06f, Iron);
        return c;
    }

    /// <summary>
    /// Tube builds upwards, so the first turn tips the wheel to face the front, and side then
    /// swings it to face left. The shift comes last so that x, y, z is the middle of its back.
    /// </summary>
    static Clay Wheel(this Clay c, float x, float y, float z, float r, Color color, bool side = false) =>
        c.In(Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateRotationY(side ? MathF.PI / 2 : 0)
            * Matrix4x4.CreateTranslation(x, y, z), t =>
    {
        t.Tube(0, 0, 0, r, r, 0.12f, color, 14).Tube(0, 0.12f, 0, r * 0.25f, r * 0.25f, 0.08f, Bark, 8);
        // The teeth are turned inside the tilted frame, where the upright axis is the axle. Each
        // is centred on the rim, so half of its 0.22 * r stands out.
        for (int i = 0; i < 10; i++) t.At(0, 0, 0, i * 36, q => q.Box(r, 0, 0, r * 0.22f, 0.12f, r * 0.2f, color));
    });

    /// <summary>Where smoke rises while somebody is at home.</summary>
    public static readonly Dictionary<int, Vector3> Smoke = new() { [6] = new(1.5f, 5.2f, 1.2f), [17] = new(1.3f, 4.2f, 1.2f),
        [21] = new(1.8f, 4.2f, 1.3f), [22] = new(1.5f, 4.5f, 1.3f), [23] = new(1.2f, 4, 1.1f), [24] = new(0.8f, 4.5f, 0.9f) };

    /// <summary>What turns about an axis that points at the beholder: its place, how long a round takes, and its shape.</summary>
    public static readonly Dictionary<int, (Vector3 At, float Round, Action<Clay> Model)> Turning = new()
    {
        [2] = (new(1, 2.9f, -0.3f), 9, c =>
        {
            // The model is centred on its axle, so half of it lies below y 0. Shading by height
            // would be fixed into the colours and go round with the sails. It must be switched off
            // before the first shape, because each face reads Shade as it is added.
            c.Shade = 0;
            // Each arm is drawn upright from the axle and then turned by a quarter more than the
            // last, with its cloth to one side of the pole.
            for (int i = 0; i < 4; i++)
                c.In(Matrix4x4.CreateRotationZ(MathF.PI / 2 * i),
                    t => t.Box(0, 0, 0, 0.1f, 1.9f, 0.1f, Bark).Box(0.24f, 0.35f, 0, 0.42f, 1.5f, 0.04f, Sail));
            // The foot is at minus the radius, which puts the hub's middle on the axis.
            c.Ball(0, -0.16f, -0.1f, 0.16f, Bark);
        }),
        [3] = (new(0.2f, 0.95f, 0.25f), 1.6f, c =>
        {
            c.Shade = 0;
            // Placed at the origin with its face to the front, so it spins about its own middle.
            c.Wheel(0, 0, 0, 0.62f, Steel);
        }),
    };
}
