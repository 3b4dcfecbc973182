namespace GaleHarbour.Server;

/// <summary>What players have done to a thing of the sea: what is left of it, and when it is whole again.</summary>
public sealed class Used : Stored
{
    public long Left, WholeAt;
}
