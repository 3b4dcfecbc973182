namespace GaleHarbour;

/// <summary>Asks the server to send a fleet out.</summary>
/// <param name="Move">The first leg of the voyage.</param>
/// <param name="Value">What the command needs to know besides the place.</param>
public readonly record struct FieldOrder(eFIELD_COMMAND_TYPE Command, eFIELD_MOVE_GOTO Move, int X, int Y, bool AutoBattle = false,
    params long[] Value)
{
    /// <summary>The server reads as many numbers in each list.</summary>
    const int Slots = 10;

    /// <param name="ships">None for those that the player does not choose himself, such as scouts.</param>
    public void Send(params long[] ships) => SendBytes(For(ships));

    /// <summary>The order for these ships, for whoever waits until they have left.</summary>
    public Func<FlatBufferBuilder, Request<Fb.GS_FIELD_COMMAND_REQ, Fb.GS_FIELD_COMMAND_ACK>> For(long[] ships)
    {
        var (order, sea) = (this, User.Instance.Field_Type);
        return b => b.GS_FIELD_COMMAND_REQ(User.Instance.Field_StoryID(sea), (sbyte)order.Command, MoveType: (sbyte)order.Move,
            ShipIDX: Ten(ships), StartX: User.Instance.Field_Pos_X(sea), StartY: User.Instance.Field_Pos_Y(sea),
            EndX: order.X, EndY: order.Y, Value: Ten(order.Value), Paths: [], AutoBattle: order.AutoBattle);
    }

    public static long[] Ten(IEnumerable<long> numbers) => [.. numbers.Concat(new long[Slots]).Take(Slots)];
}
