namespace GaleHarbour.Server;

/// <summary>The bag.</summary>
public sealed partial class Session
{
    void GS_ITEM_USE_REQ(Fb.GS_ITEM_USE_REQ request)
    {
        var (kind, count) = (request.UseItem?.ItemKind ?? 0, request.UseItem?.ItemNum ?? 0);
        var result = Judge(Refusal.None);
        if (result == 0) result = Use(kind, count);
        var troops = result == 0 && TableItemInfo.Instance.Get(kind) is { itemUseType: (int)eITEM_USE_TYPE.ARMY_VALUE } item ? item.itemvalue1 : 0;
        Send(b => Fb.GS_ITEM_USE_ACK.CreateGS_ITEM_USE_ACK(b, result, Fb.ITEM.CreateITEM(b, kind, result == 0 ? count : 0), CurAsset: Stocks(b),
            CurGiveUnit: troops == 0 ? default : Fb.GS_ITEM_USE_ACK.CreateCurGiveUnitVector(b, [Fb.UNIT.CreateUNIT(b, troops, Me.Troops.GetValueOrDefault(troops))])));
    }

    /// <summary>Uses several resource packs at once, to pay for the order that follows.</summary>
    void GS_RESOURCE_ITEM_MULTI_USE_REQ(Fb.GS_RESOURCE_ITEM_MULTI_USE_REQ request)
    {
        var (result, atOnce) = (Judge(Refusal.None), request.ImmediateComplete);
        var kinds = new int[request.UseItemLength];
        for (var i = 0; i < kinds.Length; i++)
        {
            var used = request.GetUseItem(i);
            kinds[i] = used.ItemKind;
            if (result == 0) result = Use(used.ItemKind, used.ItemCount);
        }
        Send(b => Fb.GS_RESOURCE_ITEM_MULTI_USE_ACK.CreateGS_RESOURCE_ITEM_MULTI_USE_ACK(b, result,
            Fb.GS_RESOURCE_ITEM_MULTI_USE_ACK.CreateCurItemVector(b, Items(b, kinds)), Stocks(b), atOnce));
    }

    void GS_NEWITEM_DELETE_REQ(Fb.GS_NEWITEM_DELETE_REQ request)
    {
        var kinds = new int[request.ItemKindLength];
        for (var i = 0; i < kinds.Length; i++) kinds[i] = request.GetItemKind(i);
        Send(b => Fb.GS_NEWITEM_DELETE_ACK.CreateGS_NEWITEM_DELETE_ACK(b, 0, Fb.GS_NEWITEM_DELETE_ACK.CreateItemKindVector(b, kinds)));
    }

    /// <summary>"/item 2400 5" gives five of that kind: the quickest way to try something.</summary>
    void GS_CHAT_REQ(Fb.GS_CHAT_REQ request)
    {
        if (TKString.BytesString(request.GetChatStringBytes()).Split(' ') is not ["/item", var item, var number] || !int.TryParse(item, out var kind) || !int.TryParse(number, out var count)
            || count < 1 || TableItemInfo.Instance.Get(kind) == null) return;
        if (Gain(kind, count)) SendStocks();
        else Send(b => Fb.GS_GM_USERITEM_SEND_NFY.CreateGS_GM_USERITEM_SEND_NFY(b, kind, ItemCount: (int)Me.Items[kind]));
    }

    int Use(int kind, long count)
    {
        if (TableItemInfo.Instance.Get(kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE } item) return Refusal.Unknown;
        if (count < 1 || Me.Items.GetValueOrDefault(kind) < count) return Refusal.Item;
        var gain = item.itemvalue2 * count;
        switch ((eITEM_USE_TYPE)item.itemUseType)
        {
            case eITEM_USE_TYPE.RESOURCE_VALUE: Gain(item.itemvalue1, gain); break;
            case eITEM_USE_TYPE.ARMY_VALUE: Me.Troops[item.itemvalue1] = (int)Math.Min(int.MaxValue, Me.Troops.GetValueOrDefault(item.itemvalue1) + gain); break;
            default: return Refusal.Unknown;
        }
        Count(eEVENTCONDITION_TYPE.USE_ITEM, kind, count);
        Me.Items[kind] -= count;
        return Refusal.None;
    }

    /// <summary>How many the player has of these kinds.</summary>
    Offset<Fb.ITEM>[] Items(FlatBufferBuilder b, IEnumerable<int> kinds) => [.. kinds.Select(kind => Fb.ITEM.CreateITEM(b, kind, Me.Items.GetValueOrDefault(kind)))];

    Offset<Fb.ASSET> Stocks(FlatBufferBuilder b) => Fb.ASSET.CreateASSET(b, Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold);
}
