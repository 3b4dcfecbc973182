namespace GaleHarbour.Server;

/// <summary>A parcel that waits for its player; a day later it is gone.</summary>
public sealed class AllyPresent
{
    public long Id, From, At;
    /// <summary>The item that it looks like; the larger, the more is in it.</summary>
    public int Kind;
}
