namespace PROTOCOL.COMMON;

/// <summary>What made a lord's side better in a battle: a stat, and by how much.</summary>
public sealed class JsonBuff
{
    public int Kind, Value;
    /// <summary>In hundredths of a percent.</summary>
    public double Percentage;
}
