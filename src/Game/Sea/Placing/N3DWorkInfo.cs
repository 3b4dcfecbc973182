namespace GaleHarbour;

/// <summary>What a <see cref="N3DWorkInfoDlg"/> is for.</summary>
public sealed record N3DWorkInfo(N3DWorkInfoDlg.WorkInfoFlag Flag)
{
    /// <summary>While a cannon tower turns, and while it loads, in seconds of the server's clock.</summary>
    public (long Start, long End) Rotates, Loads;
    /// <summary>Fires the cannon tower.</summary>
    public Action? Launch;
}
