namespace GaleHarbour;

/// <summary>Asks web servers, such as that of the web shop.</summary>
public static class HttpRequest
{
    static readonly PerWorld<bool> _changed = new(() => false);

    /// <summary>Another language was chosen since the shop's packages were last put together.</summary>
    public static bool GChangeLandCode { get => _changed.Value; set => _changed.Value = value; }

    /// <summary>Asks which shop windows open by themselves.</summary>
    public static void RequestPopupStore(int group) => Pending.Do();
    /// <summary>Asks for the shop's packages.</summary>
    public static void RequestProductInfo(bool IsTryAgain, bool IsInit) => Pending.Do();
}
