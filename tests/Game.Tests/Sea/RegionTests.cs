using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class RegionTests
{
    /// <summary>Squares as "x y side", lines as their corners from the lowest left one on.</summary>
    [Theory]
    [InlineData("10 20 3", "10 23, 13 23, 13 20, 10 20")]
    // One line around both, and its top is one stretch
    [InlineData("0 0 3; 2 0 2", "0 3, 3 3, 3 2, 4 2, 4 0, 0 0")]
    [InlineData("0 0 2; 2 2 2", "0 2, 2 2, 2 4, 4 4, 4 2, 2 2, 2 0, 0 0")]                          // they touch in a corner
    [InlineData("0 0 1; 5 5 1", "0 1, 1 1, 1 0, 0 0 | 5 6, 6 6, 6 5, 5 5")]
    // With a hole
    [InlineData("0 0 2; 2 0 2; 0 2 2; 3 2 2; 2 3 2", "0 4, 2 4, 2 5, 4 5, 4 4, 5 4, 5 2, 4 2, 4 0, 0 0 | 3 2, 3 3, 2 3, 2 2")]
    public void Lines_run_around_all_that_is_claimed(string squares, string lines)
    {
        var claims = squares.Split("; ").Select(square => square.Split(' ').Select(int.Parse).ToArray())
            .Select(n => new AllianceWaters.Claim(n[0], n[1], n[2]));
        Assert.Equal(lines,
            string.Join(" | ", RegionOutline.Around(claims).Select(line => string.Join(", ", line.Select(at => $"{at.X} {at.Y}")))));
    }

    [Fact]
    public void Waters_show_while_a_building_claims_them()
    {
        using var client = new TestClient();
        client.Expect("There is no model");
        client.EnterSea("captain");
        var sea = FieldMapManager.Get(FieldType.PVP)!;
        User.Instance.GUILDID = 7;
        int Lines() => sea.Node.AllBelow<BezierOutlineRenderer>().Count(line => line.isAlly);
        void Build(int kind, int level, short x) =>
            sea.fManager.AddFieldObjectInstance(new(FieldType.PVP, Occupancy.GuildBuild_2x2, x, 400) { uid = 7, ndtKind = kind,
                level = level });

        Build(GameDefine.KIND_BUILD_GUILD_FORTRESS, 1, 405);
        Build(GameDefine.KIND_BUILD_GUILD_BUOY, 0, 414);   // not finished: a line of its own
        client.Run(0.5f);
        Assert.Equal(2, Lines());
        Build(GameDefine.KIND_BUILD_GUILD_BUOY, 1, 414);
        client.Run(0.5f);
        Assert.Equal(1, Lines());
        sea.fManager.DelFieldObjectIntance(405, 400);
        sea.fManager.DelFieldObjectIntance(414, 400);
        client.Run(0.5f);
        Assert.Equal(0, Lines());
    }

    [Fact]
    public void A_monster_has_its_own_sign_where_a_fortress_was_seen_before()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var sea = FieldMapManager.Get(FieldType.PVP)!;
        FieldObject Put(Occupancy what, int kind, KIND_OBJ model) => sea.fManager.AddFieldObjectInstance(
            new(FieldType.PVP, what, 403, 403) { uid = 7, ndtKind = kind, level = 1, title = "Anna",
                realKind = KindId.GetKindValue(model) })!;

        Put(Occupancy.GuildBuild_2x2, GameDefine.KIND_BUILD_GUILD_FORTRESS, (KIND_OBJ)GameDefine.KIND_BUILD_GUILD_FORTRESS);
        client.Run(1);
        sea.fManager.DelFieldObjectIntance(403, 403);
        var monster = Put(Occupancy.Monster, 1, KIND_OBJ.S_Boat_1);
        client.Run(1);
        Assert.IsType<MonsterNamePlate>(Assert.Single(monster.Node.AllBelow<INamePlate>()));
    }
}
