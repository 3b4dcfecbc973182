using System.Collections;

namespace GaleHarbour;

/// <summary>A table that others can refer to.</summary>
public interface IKeyed
{
    ICollection Keys { get; }

    /// <summary>How many rows had the key of an earlier one.</summary>
    int Repeated { get; }
}
