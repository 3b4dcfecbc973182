using Kestro;

namespace GaleHarbour;

/// <summary>The game's own questions to the device.</summary>
public static class HXRPlugin
{
    sealed class Network
    {
        public bool Reachable;
        public double Until = float.MinValue;
    }

    static readonly PerWorld<Network> _network = new(() => new());
    static readonly Native _native = new(nameof(HXRPlugin));

    /// <summary>Asked in every frame, so the device is asked once a second.</summary>
    public static bool IsNetworkReachable
    {
        get
        {
            var known = _network.Value;
            if (Clock.RealNow >= known.Until) (known.Reachable, known.Until) = (_native.Get<bool>("isNetworkReachable"), Clock.RealNow + 1);
            return known.Reachable;
        }
    }

    static readonly PerWorld<bool> _usesTracker = new(() => true);

    /// <summary>The publisher may hear which device this is. Once the server has ended that, it does not begin again.</summary>
    public static bool UseKestroTracker { get => _usesTracker.Value; set => _usesTracker.Value = value; }

    /// <summary>In bytes.</summary>
    public static long GetMemory() => _native.Get<long>("getProcessMemory");
    public static void CopyStringToClipboard(string text) => _native.Do("CopyStringToClipboard", text);
    public static string GetClipboardString() => _native.Get<string>("GetClipboardString") ?? "";
    public static bool HasClipboardString() => GetClipboardString() != "";
    public static bool IsGooglePlayServicesAvailable() => _native.Get<bool>("isGooglePlayServicesAvailable");
    public static bool IsPackageInDevice(string packageName) => _native.Get<bool>("isPackageInDevice", packageName);
    public static string GetAdvertisingID() => _native.Get<string>("getGAID") ?? "";
    public static string GetPushJson() => _native.Get<string>("getPushJson") ?? "";
    /// <summary>Hides an id that goes into the address of a web page.</summary>
    public static string encryptAES(string text) => _native.Get<string>("encAES", text) ?? "";
    public static float GetKeyboardHeight() => 0;
}
