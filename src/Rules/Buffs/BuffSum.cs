/*
 * Asks each part in turn and adds up the figures, so holders can be reckoned together without
 * attaching their tables to a group. A part passed twice counts twice, unlike in a group.
 */
namespace GaleHarbour;

/// <summary>The buffs of several holders, put together for one reckoning.</summary>
public sealed class BuffSum(params IStatBuff[] parts) : IStatBuff((int)eBUFFTABLE_STYLE.BUFFTABLE_GROUP)
{
    public override bool Contains(int kind, bool checkCompatible = true) => Array.Exists(parts, part => part.Contains(kind, checkCompatible));

    public override bool GetFigure(int kind, out UNITVALUE figure, BuffPredicator? pred = null, bool checkCompatible = true)
    {
        figure = default;
        foreach (var part in parts)
            if (part.GetFigure(kind, out var some, pred, checkCompatible)) figure += some;
        return !figure.zero;
    }
}
