namespace GaleHarbour.Server;

/// <summary>An order to the port, and what has become of it.</summary>
/// <param name="Item">The first item that the client names, or 0.</param>
sealed record Order(eCOMMAND_TYPE Type, int Kind, int Count, short Plate = 0, bool AtOnce = false, int CostGold = 0, long ShipId = 0,
    int Item = 0, int Level = 0)
{
    public Order(Fb.GS_COMMAND_REQ request)
        : this((eCOMMAND_TYPE)request.CommandType, request.Kind, request.Cnt, request.PosIndex, request.ImmediateComplete != 0,
        request.CostGold, request.ShipID, request.CurrentItem.Count > 0 ? request.CurrentItem[0].ItemKind : 0, request.Level)
    {
        foreach (var item in request.CraftMaterialItem) Materials.Add(item.ItemKind);
    }

    /// <summary>What the client puts into a craft, by slot.</summary>
    public readonly List<int> Materials = [];

    /// <summary>The work that was begun or changed.</summary>
    public Work? Work;
    /// <summary>Kinds of items of which the player has another number now.</summary>
    public readonly List<int> Changed = [];
    /// <summary>Troops that were taken into the order, at most two kinds.</summary>
    public readonly List<(int Kind, int Count)> Taken = [];
}
