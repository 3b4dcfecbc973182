namespace GaleHarbour;

/// <summary>
/// Orders that lack bread, wood or silver are paid with packs from the bag: these are used first, then the order goes out.
/// </summary>
public static class ResourceItems
{
    sealed class Waiting
    {
        public Action? Order;
    }

    static readonly PerWorld<Waiting> _waiting = new(() => new());

    /// <summary>Whether the player may pay so, and has what it takes.</summary>
    public static bool Cover(OrderPrice price) =>
        GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_ASSET_ITEM_AUTO_USE)
            && User.Instance.CheckMultiUseResourceItemsAuto(price.Bread, price.Wood, price.Silver);

    /// <summary>Asks the player whether to use them.</summary>
    /// <param name="order">Runs when the packs have been used. It checks again whether all is there.</param>
    public static void Offer(OrderPrice price, bool immediate, Action order)
    {
        PublicSoundMethod.PlayClickCommon();
        PublicUIMethod.SetMessageBox(Text("NOTICE_RESOURCE_ITEM_AUTO_USE_TITLE"), Text("NOTICE_RESOURCE_ITEM_AUTO_USE"),
            Text("UI_COMMON_USE"), () =>
        {
            PublicSoundMethod.PlayClickCommon();
            var (user, items) = (User.Instance, new List<ITEM_INFO>());
            user.CalculateNeedAsset(items, price.Bread - user.Bread, price.Wood - user.Wood, price.Silver - user.Silver);
            _waiting.Value.Order = order;
            user.SendResourceItemMultiUse(items, price.Bread, price.Wood, price.Silver, immediate);
        });
    }

    /// <summary>The server has answered: the order that waited goes on, or is forgotten.</summary>
    internal static void Used(bool done)
    {
        var order = _waiting.Value.Order;
        _waiting.Value.Order = null;
        if (done) order?.Invoke();
    }
}
