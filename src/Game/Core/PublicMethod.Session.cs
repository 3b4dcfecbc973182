using System.IO.Compression;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace GaleHarbour;

// Leaving the game, logging out, and the device.
public static partial class PublicMethod
{
    const string LastLoginType = "lastLoginType";

    /// <summary>Leaves the servers and begins anew with the login.</summary>
    public static void RestartGame()
    {
        Connector.Instance.Stop();
        NetFB.Instance?.Quit();
        CAutoRelogin.Instance.OnReloginFailed("the sign-in begins anew");
    }

    /// <summary>Leaves the publisher's platform, too; a refusal there does not keep the player.</summary>
    public static void AuthRestartGame()
    {
        var wait = Waiting.Begin();
        Kestro.Auth.Logout(_ =>
        {
            wait.End();
            ForgetPlatformLogin();
            RestartGame();
        });
    }

    /// <summary>The player logs out: the next start asks for the password.</summary>
    public static void LogoutAndRestartGame()
    {
        ClearShop();
        CAutoRelogin.Instance.UseFullLoading = true;
        User.Instance.AllClear();
        Kestro.User.LocalUser = null;
        LoginStageWorker.Instance.ForgetLogin();
        RestartGame();
    }

    /// <summary>The server has accepted that the player leaves for good.</summary>
    public static void WithdrawAndRestartGame()
    {
        ClearShop();
        ForgetPlatformLogin();
        LoginStageWorker.Instance.ForgetLogin();
        RestartGame();
    }

    static void ForgetPlatformLogin()
    {
        SocialManager.Instance.SaveLogoutFlag();
        Prefs.Set(LastLoginType, 0);
        Prefs.Flush();
    }

    static void ClearShop()
    {
        var user = User.Instance;
        GameMain.Instance.ReleaseSpecialWeatherFx();
        user.ForgetHarbour();
        user.PackageShop.Drop();
        user.IsTutorialReplay = false;
        user.IsLoginShopOpen = false;
        user.IsLoginPackageShopOpen = false;
        user.IsShopOpenDataGet = false;
        user.IsPrevStoryStage = false;
        user.ShopStatus = 0;
        user.PackageShop.SetFree(null);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    /// <summary>Whether something is meant for this device: 0 is for every one, the others name stores and systems.</summary>
    public static bool CheckPlatform(int platform) => platform is 0 or 1;

    public static void GameExit() => App.Quit();

    /// <summary>The device's address in its network; empty without one.</summary>
    public static string GetIP() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(card => card is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback })
        .SelectMany(card => card.GetIPProperties().UnicastAddresses)
        .FirstOrDefault(own => own.Address.AddressFamily == AddressFamily.InterNetwork)?.Address.ToString() ?? "";

    /// <summary>Reads the first entry of a zip archive into the buffer.</summary>
    /// <returns>How many bytes it has brought.</returns>
    public static int UnzipStream(byte[]? bytes, ref byte[] buf, int maxSize)
    {
        if (bytes == null || buf == null) return 0;
        using var zip = new ZipArchive(new MemoryStream(bytes, writable: false));
        using var entry = zip.Entries[0].Open();
        return entry.ReadAtLeast(buf.AsSpan(0, Math.Min(maxSize, buf.Length)), maxSize, throwOnEndOfStream: false);
    }
}
