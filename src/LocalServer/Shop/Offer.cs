using static GaleHarbour.Things;

namespace GaleHarbour.Server;

public enum Shelf { Shop = 1, Stores = 2, Free = 3, Cellar = 20, Mail = 30, Specials = 1000, Points = 10000 }

/// <summary>A package that the web shop sells. Its name and its gold stand in the table of packages.</summary>
/// <param name="Price">Hundredths of a crown; on the shelf for points so many points.</param>
/// <param name="Page">Packages with the same number share a page, each with a tab.</param>
/// <param name="Limit">How often it can be bought in a week; 0 for any number.</param>
public sealed record Offer(int Kind, Shelf Shelf, int Price, (int Kind, int Count)[] Items, string Picture = "", int Page = 0,
    int Limit = 0)
{
    const int PointsForCrown = 10, Crown = 100, Week = 7 * OneDay, Monday = 4 * OneDay, SpecialsAtOnce = 2;

    public static readonly Offer[] All =
    [
        new(1, Shelf.Shop, 100, [(PurseOfBread, 2), (PurseOfWood, 2)], "chest", 1),
        new(2, Shelf.Shop, 200, [(PurseOfBread, 4), (PurseOfWood, 4)], "chest", 1),
        new(3, Shelf.Shop, 300, [(Hourglass60, 1)], "chest", 1),
        new(4, Shelf.Shop, 500, [(SackOfBread, 1), (SackOfWood, 1)], "crane", 2),
        new(5, Shelf.Shop, 800, [(SackOfBread, 1), (SackOfWood, 1), (Hourglass60, 1)], "crane", 2),
        new(6, Shelf.Shop, 1000, [(SackOfBread, 1), (SackOfWood, 1), (GoodDraught, 1)], "crane", 2),
        new(11, Shelf.Specials, 200, [(MasonsHourglass60, 4), (SackOfWood, 1)], "mason", Limit: 1),
        new(12, Shelf.Specials, 200, [(ScholarsHourglass60, 4), (PurseOfSilver, 2)], "scholar", Limit: 1),
        new(13, Shelf.Specials, 100, [(SackOfBread, 1), (SackOfWood, 1), (SmallDraught, 1)], "larder", Limit: 1),
        new(14, Shelf.Specials, 200, [(ShipwrightsHourglass60, 4), (SackOfWood, 1)], "yard", Limit: 1),
        new(21, Shelf.Points, 10, [(PurseOfBread, 2)], "larder"),
        new(22, Shelf.Points, 40, [(Hourglass60, 1)], "mason"),
        new(23, Shelf.Points, 150, [(HarbourmastersChest, 1)], "chest"),
        new(31, Shelf.Stores, 100, [(SackOfBread, 2), (SmallDraught, 1)], "larder"),
        new(32, Shelf.Stores, 100, [(SackOfWood, 2), (MasonsHourglass60, 1)], "crane"),
        new(33, Shelf.Stores, 100, [(SmallDraught, 1), (GoodDraught, 1)], "chest"),
        new(34, Shelf.Stores, 200, [(Hourglass60, 5)], "mason"),
        new(35, Shelf.Stores, 100, [(PurseOfSilver, 8)], "chest"),
        new(41, Shelf.Cellar, 100, [(LargerCup, 1), (Hogshead, 2)], "larder"),
        new(42, Shelf.Cellar, 100, [(Hogshead, 3), (SmallDraught, 1)], "larder"),
        new(51, Shelf.Mail, 100, [(SackOfBread, 1), (SackOfWood, 1), (SmallDraught, 1)], "larder"),
        new(52, Shelf.Mail, 100, [(SackOfWood, 2), (MasonsHourglass60, 1)], "crane"),
        new(53, Shelf.Mail, 100, [(PurseOfSilver, 8)], "chest"),
        new(61, Shelf.Free, 0, [(PurseOfBread, 2), (PurseOfWood, 2), (SmallDraught, 1)], "larder"),
    ];

    public static Offer? Of(int kind) => Array.Find(All, offer => offer.Kind == kind);

    public NrShopPackageInfo Row => TableShopPackageInfo.Instance.Get(Kind)!;
    public int Gold => Row.In_Gold;
    /// <summary>What comes along for the next time.</summary>
    public int Points => Shelf == Shelf.Points ? 0 : Price / Crown * PointsForCrown;

    /// <summary>How much more it holds than its price buys in gold, in per cent.</summary>
    public int More => Price == 0 || Shelf == Shelf.Points ? 0
        : (int)((Gold + Items.Sum(item => ValueOf(item.Kind) * item.Count)) * 100 / ShopDesk.GoldFor(Price) - 100);

    static long ValueOf(int item) => TableShopResourceInfo.Instance.Get(item)?.itemPrice
        ?? TableShopStaminaInfo.Instance.GetByItemKind(item)?.itemPrice ?? TableItemInfo.Instance.Get(item)?.GoldPrice ?? 0;

    /// <summary>When this week began.</summary>
    public static long ThisWeek => (LocalServer.Now - Monday) / Week * Week + Monday;
    public static long NextWeek => ThisWeek + Week;

    /// <summary>Two of the specials are there for a week, then the next two.</summary>
    public bool IsOut
    {
        get
        {
            if (Shelf != Shelf.Specials) return true;
            Offer[] specials = [.. All.Where(offer => offer.Shelf == Shelf.Specials)];
            var first = (int)(ThisWeek / Week * SpecialsAtOnce % specials.Length);
            return (Array.IndexOf(specials, this) - first + specials.Length) % specials.Length < SpecialsAtOnce;
        }
    }
}
