namespace GaleHarbour.Server;

/// <summary>The report of a battle, zipped as it is sent.</summary>
public sealed class KeptBattle : Stored
{
    public long Id;
    /// <summary>In bytes, when it is unzipped.</summary>
    public int Size;
    public byte[] Report = [];
}
