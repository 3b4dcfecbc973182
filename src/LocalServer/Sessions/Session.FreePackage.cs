namespace GaleHarbour.Server;

/// <summary>One package a week costs nothing. The shop's button says so, and nothing opens by itself.</summary>
public sealed partial class Session
{
    const int FreeFromCastle = 6, NothingFree = 1;

    static readonly Offer _free = Array.Find(Offer.All, offer => offer.Shelf == Shelf.Free)!;

    /// <summary>The week whose package the client has heard of.</summary>
    long _freeTold;

    /// <summary>It is worth as much to a grown harbour.</summary>
    IEnumerable<(int Kind, int Count)> FreeItems => _free.Items.Select(item => Grown(item.Kind, item.Count));

    bool MayTakeFree => Castle.Level >= FreeFromCastle && Me.Shopping.FreeOf < Offer.ThisWeek;

    void OfferFreely()
    {
        if (_freeTold == Offer.ThisWeek || !MayTakeFree) return;
        _freeTold = Offer.ThisWeek;
        Send(b => b.GS_SHOP_REWARD_REFRESH_NFY(Account.Uid, FreePackage(b)));
    }

    Offset<Fb.SHOP_PACKAGE_ITEM> FreePackage(FlatBufferBuilder b) => b.SHOP_PACKAGE_ITEM(_free.Kind, _free.Kind,
        VecItemInfo: FreeItems.Select(item => b.ITEM(item.Kind, item.Count)), EndTime: Offer.NextWeek,
        BannerImage: $"{_server.Places.Web}/plat/shop/{_free.Picture}.jpg", Title: NameOf(_free.Kind),
        SubText: NTextManager.Instance.GetText(_free.Row.SubText));

    void GS_SHOP_PACKAGE_LIST_GET_REQ(Fb.GS_SHOP_PACKAGE_LIST_GET_REQ request) => Send(b =>
        b.GS_SHOP_PACKAGE_LIST_GET_ACK(MayTakeFree ? 0 : NothingFree, MayTakeFree ? [FreePackage(b)] : []));

    void GS_SHOP_REWARD_REQ(Fb.GS_SHOP_REWARD_REQ request)
    {
        var result = Judge(MayTakeFree ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0)
        {
            Me.Shopping.FreeOf = Offer.ThisWeek;
            foreach (var item in FreeItems) Gain(item.Kind, item.Count);
            var best = FreeItems.MaxBy(item => TableItemInfo.Instance.Get(item.Kind)?.grade ?? 0);
            Chat.Say(Chat.All, Myself, "", $"{best.Kind}&{best.Count}", eCHAT_TYPE.CHATTYPE_FREEPACKAGE_GET);
        }
        Send(b => b.GS_SHOP_REWARD_ACK(result, Stocks(b), result == 0 ? FreeItems.Select(item => b.ITEM(item.Kind, item.Count)) : []));
        Send(b => b.GS_SHOP_REWARD_REFRESH_NFY(Account.Uid, Result: MayTakeFree ? 0 : NothingFree));
    }
}
