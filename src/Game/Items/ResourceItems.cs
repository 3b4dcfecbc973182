namespace GaleHarbour;

/// <summary>Orders that lack bread, wood or silver are paid with packs from the bag: these are used first, then the order goes out.</summary>
public static class ResourceItems
{
    sealed class Waiting
    {
        public Action? Order;
    }

    static readonly PerWorld<Waiting> _waiting = new(() => new());

    public static bool Has(GameLogic.Resources.ASSET need) => User.Instance is var user && user.IsEnoughBread(need.bread) && user.IsEnoughWood(need.wood) && user.IsEnoughSilver(need.silver);

    /// <summary>Whether the player may pay so, and has what it takes.</summary>
    public static bool Cover(GameLogic.Resources.ASSET need) =>
        GameFramework.Instance.IsContentStateOn(GameFramework.CONTENT_ASSET_ITEM_AUTO_USE) && User.Instance.CheckMultiUseResourceItemsAuto(need.bread, need.wood, need.silver);

    /// <summary>Asks the player; false when packs do not help.</summary>
    /// <param name="order">Runs when the packs have been used. It checks again whether all is there.</param>
    public static bool Offer(GameLogic.Resources.ASSET need, bool immediate, Action order)
    {
        if (!Cover(need)) return false;
        PublicSoundMethod.PlayClickCommon();
        PublicUIMethod.SetMessageBox(Text("NOTICE_RESOURCE_ITEM_AUTO_USE_TITLE"), Text("NOTICE_RESOURCE_ITEM_AUTO_USE"), Text("UI_COMMON_CONFIRM_CHECK"), () =>
        {
            PublicSoundMethod.PlayClickCommon();
            var (user, items) = (User.Instance, new List<ITEM_INFO>());
            user.CalculateNeedAsset(items, need.bread - user.Bread, need.wood - user.Wood, need.silver - user.Silver);
            _waiting.Value.Order = order;
            user.SendResourceItemMultiUse(items, need.bread, need.wood, need.silver, immediate);
        });
        return true;
    }

    /// <summary>The server has answered: the order that waited goes on, or is forgotten.</summary>
    internal static void Used(bool done)
    {
        var order = _waiting.Value.Order;
        _waiting.Value.Order = null;
        if (done) order?.Invoke();
    }
}
