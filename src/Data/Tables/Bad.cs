namespace GaleHarbour;

/// <summary>What a word does where a list cell needs a number.</summary>
public enum Bad
{
    /// <summary>It ends the load with an error that names the cell.</summary>
    Ends,
    Skips,
    /// <summary>It counts as 0, and so does an empty place: the others keep their positions.</summary>
    IsZero,
}
