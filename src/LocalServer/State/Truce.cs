namespace GaleHarbour.Server;

/// <summary>The beginning or the end of a truce.</summary>
public sealed class Truce : Stored
{
    public long Id, At;
    public ePROTECTION_LOG_TYPE Cause;
    /// <summary>What began it; of a truce that allies gave, its seconds.</summary>
    public int Item;
    /// <summary>Where its lord broke it, and against whom.</summary>
    public int X, Y;
    public string Whose = "";
}
