namespace GaleHarbour;

/// <summary>Something on the sea map that can be selected.</summary>
public sealed class FieldObject
{
    /// <summary>Takes the selected one off the map, because the server no longer knows it.</summary>
    public static void RemoveCurrent() => Pending.Do();
}
