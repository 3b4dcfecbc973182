using System.Numerics;

namespace GaleHarbour.Art;

/// <summary>
/// Where everything stands in the home port. Places are written as the player sees them: first to the right, then into
/// the distance, from the middle of the quay; the ground is at height 0, the water a little lower.
/// </summary>
static class PortPlan
{
    public const float Water = -0.75f;

    /// <summary>Plates with a building that belongs there: number, place, size of the paved yard, building kind.</summary>
    public static readonly (int Plate, float Right, float Far, float Yard, int Kind)[] Fixed =
    [
        (1, 0, 19, 6.4f, 1), (2, -8.5f, 8, 3.6f, 6), (3, -14.5f, -2.2f, 3.7f, 7), (4, 0, -2.6f, 3.4f, 8), (5, 8.5f, 8, 3.6f, 9),
        (6, -8.5f, 15.5f, 3.6f, 10), (7, 15.5f, 8, 3.6f, 13),
        (8, 9.5f, 22, 3.6f, 14), (9, 22.5f, -4, 3, 15), (10, 10.5f, -1.2f, 4.4f, 16), (11, -9.5f, 23, 3.6f, 17),
        (12, -22.5f, 15.5f, 3.6f, 18), (13, -15.5f, 8, 3.6f, 19), (14, 15.5f, 15.5f, 3.6f, 20), (15, -22.5f, 1.5f, 3.6f, 21),
        (16, -15.5f, 15.5f, 3.6f, 22), (17, 8.5f, 15.5f, 3.6f, 23), (18, -16.5f, 23, 3.6f, 24), (19, -22.5f, 8, 3.6f, 25),
        (20, 17.8f, -2.6f, 3, 53), (21, 3.8f, 5.4f, 1.7f, 54), (22, 22.5f, 15.5f, 3.6f, 63),
    ];

    /// <summary>Plates of what comes and goes: a wreck on the beach, baggage on the quay, presents before the embassy.</summary>
    public static readonly (int Plate, float Right, float Far, float Height)[] Finds = [(50, 20.4f, -7.3f, -0.7f), (51, -9.4f, -2.2f, 0),
        (52, -5.2f, 14.4f, 0)];

    /// <summary>
    /// Plates 23 to 49: fields behind the town, in rows of six, the nearest first. Plates from 53 on
    /// stand between two fields that a forest covers.
    /// </summary>
    public static Vector2 Field(int plate) => plate >= 53 ? (Field((plate - 42) * 2 + 1) + Field((plate - 42) * 2 + 2)) / 2
        : new(((plate - 23) % 6 - 2.5f) * 7, 32 + (plate - 23) / 6 * 6.6f);

    /// <summary>Berths 1 to 21, in rows of five before the quay, the middle of each row first.</summary>
    public static Vector2 Berth(int number) => new(Outward[(number - 1) % 5] * 10, -13 - (number - 1) / 5 * 9.5f);

    /// <summary>Berths 101 to 110, for ships of which there is only one.</summary>
    public static Vector2 OuterBerth(int number) => new(Outward[(number - 101) % 5] * 11, -62 - (number - 101) / 5 * 11);

    /// <summary>
    /// The way of a raider, 1 to 5, as it is when the dock has all its berths: from the right, each on a line of its own through the free
    /// water between the ordinary berths, of which 13 can be taken, and the outer ones, whose high sails hide what lies close behind.
    /// </summary>
    public static (float Right, float Far)[] Raid(int number)
    {
        float line = float.Lerp(Berth(13).Y - 8.5f, OuterBerth(101).Y + 10, (number - 1) / 4f);
        return [(60, line), (26, line), (((float[])[5.5f, -1.5f, 12.5f, -1.5f, 5.5f])[number - 1], line)];
    }

    /// <summary>Where the ships of visiting navigators drop anchor: an ordinary one and a famous one.</summary>
    public static readonly Vector2[] Guests = [new(-27, -13), new(-27, -22)];

    static readonly int[] Outward = [0, 1, -1, 2, -2];

    /// <summary>Points that walkers, boats and scenes look up.</summary>
    public static readonly (string Name, float Right, float Far, float Turn)[] Points =
    [
        ("SpawnPoint_MyLord", 2.6f, 2.6f, 200), ("SpawnPoint_Officer1", -5, 2.3f, 180), ("SpawnPoint_Officer2", -1.2f, 2.6f, 170),
        ("SpawnPoint_Officer3", -3.4f, 2.6f, 190),
        ("SpawnPoint_GuildMember1", -5, 11.8f, 0), ("SpawnPoint_GuildMember2", 4.6f, 12, 0), ("SpawnPoint_GuildMember3", 0, 4.6f, 0),
        ("SpawnPoint_GuildMaster1", 1.5f, 11.5f, 0), ("SpawnPoint_GuildMaster2", -1.5f, 11.5f, 0),
        ("SpawnPoint_Training1", -3.2f, 9.4f, 170), ("SpawnPoint_Training2", -2.1f, 9, 180), ("SpawnPoint_Training3", -2.7f, 8, 190),
        ("SpawnPoint_TroopsPlaceRoot", -29.5f, 5.6f, 0), ("SpawnPoint_TroopsPlace1", -29, 5.6f, 90),
        ("SpawnPoint_TroopsPlace2", -31, 5.8f, 90), ("SpawnPoint_TroopsPlace3", -33, 5.8f, 90),
        ("Point_DockEast", 5, -16.8f, 0), ("Point_DockWest", -5, -16.8f, 0), ("Point_BoatEast", 4, -18.2f, 0),
        ("Point_BoatWest", -4, -18.2f, 0), ("Point_BoatEast2", 5, -18.2f, 0), ("Point_BoatWest2", -5, -18.2f, 0),
        ("Point_Cave_Water", 33, -14, 0), ("Point_Cave_Boat", 26.5f, -8, 0), ("NavMesh_WaterToGround1", -4.6f, -4.4f, 0),
        ("NavMesh_WaterToGround2", 5.4f, -4.4f, 0), ("NavMesh_WaterToGround11", 26, -4.6f, 0),
        ("Point_Hospital", -15.5f, 5, 0), ("Point_Pub", -8.5f, 5, 0), ("Point_POWCamp", -22.5f, 12.4f, 0), ("Point_Dock", 0, 0.4f, 0),
        ("Point_TroopPlace", -28, 4.8f, 0),
        ("Point_MealPlace", -22.5f, 5, 0), ("Point_Forge", -15.5f, 12.2f, 0), ("Point_BoomHouse", -16.5f, 19.6f, 0),
        ("Point_WeaponPlace", -26.6f, 2.6f, 0), ("Point_Pub_MyLord", -7.5f, 4.6f, 0), ("Point_Pub_Marsh", -9, 4.4f, 0),
        ("Point_Pub_Rook", -10.2f, 4.6f, 0), ("Point_Camp_MyLord", -0.2f, 2.6f, 180),
        ("Point_Pub_Rook_Jump", -10.8f, 5, 0), ("Point_4ShipWreck_MyLord", 20.3f, -4, 0), ("Point_4ShipWreck_Marsh", 19.7f, -4.3f, 0),
        ("SpawnPoint_Statue", -4.2f, 6.4f, 180), ("SpawnPoint_Marsh", -1.4f, 3.4f, 180), ("SpawnPoint_Rook", -3, 3.8f, 160),
        ("Waypoint_01", 0, 11.8f, 0), ("Waypoint_02", -12, 11.8f, 0), ("Waypoint_03", 12, 11.8f, 0), ("Waypoint_04", -12, 4.2f, 0),
        ("Waypoint_05", 12, 4.2f, 0), ("Waypoint_06", 0, 3.2f, 0),
    ];

    /// <summary>The troops' camp: its middle, and the fires with places around them, up to three at each.</summary>
    public static readonly Vector2 Camp = new(-32.5f, 6);
    public static readonly Vector2[] Fires = [new(-29.2f, 8.8f), new(-29.2f, 1.2f), new(-35.8f, 9.2f), new(-35.8f, 1.8f)];
    public const float CampRadius = 9;
    /// <summary>Where the racks with arms stand, in rows towards the sea.</summary>
    public static readonly Vector2 Arms = new(-29.5f, -0.6f);

    /// <summary>Where people walk along the water, and the piers that can be reached on foot.</summary>
    public static IEnumerable<Vector2> Quay => Enumerable.Range(-19, 35).Select(right => new Vector2(right, Shore(right) + 0.35f));
    public static readonly float[] Piers = [-5, 5, 15];
    public const float PierEnd = -17.2f;

    /// <summary>The lamps along the quay, beside the yards.</summary>
    public static IEnumerable<Vector2> Lamps =>
        ((float[])[-18, -10.7f, -6, 0, 6, 12]).Select(right => new Vector2(right, Shore(right) + 1.6f));

    /// <summary>Where troops board the ship at a berth: on the pier beside it, or at the end of that pier.</summary>
    public static Vector2 Gangway(int number) => Berth(number) is var berth && berth.X < -15 ? new(-18.4f, Shore(-18.4f) + 0.35f)
        : new(berth.X > 0 ? berth.X - 5 : berth.X < 0 ? berth.X + 5 : -5, MathF.Max(berth.Y + 1, PierEnd + 0.4f));

    /// <summary>Streets, as rows of corners; houses and trees keep clear of them.</summary>
    public static readonly (float Right, float Far)[][] Streets =
    [
        [(-26, 4.1f), (-12, 4.1f), (0, 3.4f), (12, 4.1f), (20, 4.1f), (22.5f, 0)], [(-26, 11.8f), (0, 11.8f), (24, 11.8f)],
        [(0, -1), (0, 12)], [(-12, 4.1f), (-12, 19.3f)], [(12, 4.1f), (12, 18.6f)], [(12, 18.6f), (14, 20.6f), (14, 28.6f)],
        [(-19, 19.3f), (-21, 21.4f), (-21, 28.6f)],
        [(-19, 4.1f), (-19, 19.3f), (-12, 19.3f)], [(19, 4.1f), (19, 11.8f)], [(-22, 28.6f), (22, 28.6f)], [(0, 28.6f), (0, 70)],
        [(-14, 28.6f), (-14, 70)], [(14, 28.6f), (14, 70)], [(-14.5f, 1), (-14.5f, 4)],
        [(-5, -4), (-5, 3.8f)], [(5, -4), (5, 3.8f)], [(13.2f, -4), (13.6f, -1.8f), (15.4f, 1.2f), (15.6f, 4.1f)],
        [(22.5f, 0), (25.6f, -1), (26, -4.4f)], [(-26, 4.1f), (-28.6f, 5.4f), (-32.5f, 5.8f), (-36.5f, 5.8f)],
        [(-19, 4.1f), (-18.4f, 0.6f), (-18.6f, -4)], [(22.5f, 0), (20.9f, -1.8f), (20, -4.2f)],
    ];

    static readonly float Half = MathF.Sqrt(0.5f);

    /// <summary>The camera looks along the ground's diagonal, so right is (1, -1) and far is (1, 1).</summary>
    public static Vector3 At(float right, float far, float height = 0) => new((right + far) * Half, height, (far - right) * Half);
    public static Vector3 At(Vector2 place, float height = 0) => At(place.X, place.Y, height);
    public static Vector2 Seen(Vector3 p) => new((p.X - p.Z) * Half, (p.X + p.Z) * Half);

    /// <summary>The tents around a fire, behind it and at its sides, with the room that each needs.</summary>
    public static (Vector2 At, float Size)[] Tents(Vector2 fire) =>
        [(fire + new Vector2(0, 2.1f), 1.25f), (fire + new Vector2(2, 0.8f), 1.25f), (fire + new Vector2(-2, 0.8f), 1.25f)];

    /// <summary>How far a place is from the nearest street.</summary>
    public static float ToStreet(Vector2 place) => (place - OnStreet(place)).Length();

    /// <summary>The nearest place on a street.</summary>
    public static Vector2 OnStreet(Vector2 place)
    {
        var best = new Vector2(1e6f);
        foreach (var street in Streets)
            for (int i = 1; i < street.Length; i++)
            {
                Vector2 a = new(street[i - 1].Right, street[i - 1].Far), b = new(street[i].Right, street[i].Far), along = b - a;
                float t = Math.Clamp(Vector2.Dot(place - a, along) / along.LengthSquared(), 0, 1);
                if ((place - a - along * t).LengthSquared() < (place - best).LengthSquared()) best = a + along * t;
            }
        return best;
    }

    /// <summary>The shore: land begins there; it bends into bays and capes.</summary>
    public static float Shore(float right) =>
        -4.6f + 0.5f * MathF.Sin(right * 0.21f) - 2.2f * Ramp(MathF.Abs(right), 20, 30) + 9 * Ramp(MathF.Abs(right), 29, 44);

    /// <summary>The height of the ground: level in the town, hills around it, sand under water.</summary>
    public static float Ground(Vector2 p)
    {
        float inland = p.Y - Shore(p.X);
        if (inland < 0) return MathF.Max(-3, inland * 0.55f - 0.1f);
        float rim = MathF.Max(Ramp(MathF.Abs(p.X), 27, 40), Ramp(p.Y, 75, 90)) * Ramp(inland, 2, 12);
        float wave = MathF.Sin(p.X * 0.33f + p.Y * 0.21f) + MathF.Sin(p.Y * 0.37f - p.X * 0.17f) + MathF.Sin(p.X * 0.9f) * 0.35f;
        rim *= Ramp((p - Camp).Length(), CampRadius - 1, CampRadius + 5);
        return Ramp(inland, 0, 0.9f) * 0.1f - 0.1f + rim * (4.2f + 1.7f * wave);
    }

    public static float Ramp(float x, float from, float to)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
