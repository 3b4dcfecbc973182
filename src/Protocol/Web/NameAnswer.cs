namespace GaleHarbour;

/// <summary>
/// Answers a <see cref="NameQuestion"/>: 1 when the name is known, 2 when it is not, 3 when none is, as the harbours' file is damaged.
/// </summary>
public sealed class NameAnswer
{
    public const int Known = 1, New = 2, Lost = 3;

    public int Result;
}
