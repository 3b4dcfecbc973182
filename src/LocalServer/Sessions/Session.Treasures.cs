/*
 * Turns found pieces into treasure experience and treasure levels into buffs. A treasure's
 * experience is the count under its own kind in Me.Items; GS_TREASURE_USE_REQ raises it, and
 * LevelOf reads it whenever TreasureBuffs is asked, so no level is stored here.
 */
namespace GaleHarbour.Server;

/// <summary>Pieces that the player has found go into the treasures of their set, and make them grow.</summary>
public sealed partial class Session
{
    /// <summary>
    /// The level depends on the repositorium's row as well as on experience; a treasure not yet
    /// held counts as 0.
    /// </summary>
    int LevelOf(NrTreasureDataInfo treasure) => treasure.GetLevelIn(Me.House(KIND_BUILD_REPOSITORIUM)?.Row,
        Me.Items.GetValueOrDefault(treasure.treasureKind));

    /// <summary>A set is as strong as its weakest treasure.</summary>
    int LevelOf(NrTreasureCollectionInfoData set) =>
        set.TreasurePosition.Min(kind => TableTreasureInfo.Instance.Get(kind) is { } treasure ? LevelOf(treasure) : 0);

    IEnumerable<BuffUnit> TreasureBuffs() => TableTreasureInfo.Instance.GetTreasureSets().Values.SelectMany(set => set.Values)
        .SelectMany(treasure => treasure.MakeBuffs(Me.Uid, OfUser, LevelOf(treasure)));

    void GS_TREASURE_USE_REQ(Fb.GS_TREASURE_USE_REQ request)
    {
        var set = request.SetItemKind;
        // Copied to an array, because the loop below changes Me.Items.
        NrItemDataInfo[] pieces =
            [.. Me.Items.Keys.Select(kind => TableItemInfo.Instance.Get(kind)).OfType<NrItemDataInfo>()
                .Where(item => item.IsTreasureSetItem(set))];
        var result = Judge(set < 1 || pieces.Length == 0 ? R_FAIL_PRODUCT_CONDITION_ITEM : R_OK);
        HashSet<int> grown = [];
        foreach (var piece in result == 0 ? pieces : [])
        {
            // All pieces of a kind are used at once: 3 pieces worth 10 give 30 before the buff.
            var treasure = (int)piece.itemvalue1;
            Me.Items[treasure] = Me.Items.GetValueOrDefault(treasure)
                + (int)Buffed(piece.itemvalue2 * Me.Items[piece.itemKind], eBUFF_STAT_KIND.TREASURE_EXPERIENCE);
            Me.Items.Remove(piece.itemKind);
            grown.Add(treasure);
        }
        // Sent on failure too; without pieces both ends of the range are 0.
        Send(b => b.GS_TREASURE_USE_ACK(result,
            b.TREASURE_USEITEM(set, pieces.Select(piece => piece.itemKind).DefaultIfEmpty().Min(),
                pieces.Select(piece => piece.itemKind).DefaultIfEmpty().Max()),
            b.TREASURE_GETITEM(grown, grown.Select(kind => (int)Me.Items[kind]))));
        if (result != 0) return;
        SendPowers();
        Count(eEVENTCONDITION_TYPE.ACQUIRE_TREASURE, 0, grown.Count);
    }
}
