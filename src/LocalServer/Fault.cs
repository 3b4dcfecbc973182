namespace GaleHarbour.Server;

/// <summary>What goes wrong with one kind of message.</summary>
/// <param name="Result">A request is refused with this result.</param>
/// <param name="Drop">It gets lost.</param>
/// <param name="Delay">An answer comes so many seconds late.</param>
/// <param name="Twice">An answer comes twice.</param>
/// <param name="Cut">Where an answer should be sent, the connection ends.</param>
public sealed record Fault(int Result = 0, bool Drop = false, float Delay = 0, bool Twice = false, bool Cut = false)
{
    public static readonly Fault None = new();
}
