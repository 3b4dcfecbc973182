namespace GaleHarbour;

/// <summary>What a table does with a second row of the same key.</summary>
public enum Duplicates
{
    /// <summary>The load ends with an error.</summary>
    Refuse,
    KeepFirst,
    Replace,
}
