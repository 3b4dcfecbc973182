using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>A small store that is there while the castle has certain levels.</summary>
/// <param name="Name">A text key.</param>
/// <param name="Chest">What there is for who buys everything.</param>
/// <param name="Seconds">How long it stays for a player who has seen it; 0 for as long as the castle's level allows.</param>
public sealed record SpecialStore(int Kind, string Name, string Icon, int FromCastle, int ToCastle, int[] Packages,
    (int Kind, int Count)[] Chest, long Seconds = 0)
{
    public static readonly SpecialStore[] All =
    [
        new(1, "SPECIAL_STORE_FOUNDERS", "gift", 3, 12, [31, 32, 33], [(HarbourmastersChest, 1), (PurseOfGold, 5)]),
        new(2, "SPECIAL_STORE_FAIR", "tent", 13, 40, [34, 35], [], 3 * OneDay),
    ];
}
