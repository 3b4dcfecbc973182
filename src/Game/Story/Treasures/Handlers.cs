namespace GaleHarbour;

// Treasures: pieces go into them, and make them grow.
public sealed partial class NrReceiveGame
{
    void GS_TREASURE_USE_ACK(Fb.GS_TREASURE_USE_ACK ack)
    {
        if (ack.Result != 0) return;
        if (ack.UseItem is { } used)
            foreach (var piece in Bag.TreasureInven.GetTreasures().ToArray())
                if (piece.Kind >= used.FromItemKind && piece.Kind <= used.ToItemKind
                    && TableItemInfo.Instance.Get(piece.Kind)?.IsTreasureSetItem(used.SetItemkind) == true)
                    Bag.TreasureInven.UseTreasure(piece.Kind);
        if (ack.GetItem is { } grown)
            foreach (var (kind, total) in grown.GiveItemKind.Zip(grown.GiveItemCnt))
                if (kind > 0) Bag.SetItemNum(ItemTrace.None, kind, total);
        TreasureSet.TakeEffect();
        Territory.PushBuildingUpdated(KIND_BUILD_REPOSITORIUM);
    }
}
