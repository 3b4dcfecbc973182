namespace GaleHarbour;

/// <summary>One lord in the details of a battle, and what of his the player looks at.</summary>
/// <param name="isRecon">Scouts have seen him: nobody has fought yet.</param>
public sealed class GridItem_BattleDetailNItem(BATTLE_RESULT user, bool isEnemy, bool isRecon) : InfinityGridItemInfo
{
    public enum TABS { SOLDIER, SHIP, NAVIGATOR, BUFF }

    /// <summary>What fights for itself: a ship with her crew, or the wall with the troops behind it.</summary>
    public sealed record Post(string Name, string Picture, int Level, int Left, int Most, List<JsonUnit> Troops, JsonShip? Ship);

    public readonly BATTLE_RESULT User = user;
    public readonly bool IsEnemy = isEnemy, IsRecon = isRecon;
    public readonly List<Post> Posts = [.. WallOf(user), .. user.Ships.Select(ship => Of(ship, user))];

    public int Chosen;
    public TABS Tab;

    static Post Of(JsonShip ship, BATTLE_RESULT user) =>
        new(ship.ShownName(user), ship.Picture(user), ship.ShipLevel, ship.Durability, ship.MaxDurability,
            ship.Freights, ship);

    static IEnumerable<Post> WallOf(BATTLE_RESULT user)
    {
        if (user.GetWall() is { } wall)
            yield return new(Text("BUILDING_KIND_16_NAME"), "wall", wall.Level, wall.Durability, user.Wall.MaxDurability, user.Units, null);
        else if (user.Units.Count > 0) yield return new(Text("UI_MAIL_SCOUT_TYPE_CITY"), "castle", 0, 0, 0, user.Units, null);
    }
}
