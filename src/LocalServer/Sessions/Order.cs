namespace GaleHarbour.Server;

/// <summary>An order to the port, and what has become of it.</summary>
sealed class Order(Fb.GS_COMMAND_REQ request)
{
    public readonly eCOMMAND_TYPE Type = (eCOMMAND_TYPE)request.CommandType;
    public readonly int Kind = request.Kind, Count = request.Cnt, CostGold = request.CostGold;
    public readonly short Plate = request.PosIndex;
    public readonly bool AtOnce = request.ImmediateComplete != 0;
    public readonly long ShipId = request.ShipID;
    /// <summary>The first item that the client names, or 0.</summary>
    public readonly int Item = request.CurrentItemLength > 0 ? request.GetCurrentItem(0).ItemKind : 0;

    /// <summary>The work that was begun or changed.</summary>
    public Work? Work;
    /// <summary>Kinds of items of which the player has another number now.</summary>
    public readonly List<int> Changed = [];
    /// <summary>Troops that were taken into the order, at most two kinds.</summary>
    public readonly List<(int Kind, int Count)> Taken = [];
}
