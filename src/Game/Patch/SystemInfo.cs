using GaleHarbour;

namespace NPatch;

/// <summary>What the patch server says of itself.</summary>
sealed class SystemInfo
{
    /// <summary>Each level has a file of its own.</summary>
    const int MostLevels = 100;

    public int maxPatchLevel, defaultPatchLevel, timeoutLimitSec = 60, retryTerm = 10;
    /// <summary>The version of the data that ships with the client.</summary>
    public float defaultVersion;
    /// <summary>There are packs that come first, and packs for each language.</summary>
    public bool usePrepack, uselangpack;
    /// <summary>The server knows each file of the final version.</summary>
    public bool useFileVerifier;

    /// <summary>How often something is asked for before it counts as lost.</summary>
    public int Tries => Math.Max(1, timeoutLimitSec / retryTerm);

    public static SystemInfo Read(NDataReader text)
    {
        var info = new SystemInfo();
        text.BeginSection("[SystemInfo]");
        text.ReadKeyData("maxPatchLevel", ref info.maxPatchLevel);
        text.ReadKeyData("defaultPatchLevel", ref info.defaultPatchLevel);
        text.ReadKeyData("timeoutLimitSec", ref info.timeoutLimitSec);
        text.ReadKeyData("retryTerm", ref info.retryTerm);
        info.retryTerm = Math.Clamp(info.retryTerm, 1, 600);
        if (text.ReadKeyDataNoException("fullversion", ref info.defaultVersion)) info.defaultVersion--;
        else text.ReadKeyData("defaultVersion", ref info.defaultVersion);
        if (text.BeginSection("[option]"))
        {
            text.ReadKeyDataNoException("usePrepack", ref info.usePrepack);
            text.ReadKeyDataNoException("uselangpack", ref info.uselangpack);
            text.ReadKeyDataNoException("useFileVerifier", ref info.useFileVerifier);
        }
        var sound = info.maxPatchLevel is >= 0 and <= MostLevels && info.defaultPatchLevel is >= 0 and <= MostLevels;
        return sound ? info : throw new InvalidDataException("Its patch levels make no sense");
    }
}
