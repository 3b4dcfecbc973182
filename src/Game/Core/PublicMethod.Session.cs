namespace GaleHarbour;

// Leaving the game, logging out, and the device.
public static partial class PublicMethod
{
    /// <summary>Leaves the servers and begins anew with the login.</summary>
    public static void RestartGame()
    {
        Connector.Instance.Stop();
        NetFB.Instance?.Quit();
        CAutoRelogin.Instance.OnReloginFailed();
    }

    /// <summary>Leaves the publisher's platform, too.</summary>
    public static void AuthRestartGame()
    {
        Pending.Do();
        RestartGame();
    }

    public static void LogoutAndRestartGame() => Pending.Do();
    public static void WithdrawAndRestartGame() => Pending.Do();
    public static void GameExit() => App.Quit();

    public static string GetIP() => Pending.Value("");

    /// <summary>Reads the first entry of a zip archive into the buffer.</summary>
    public static void UnzipStream(byte[] bytes, ref byte[] buf, int maxSize) => Pending.Do();
}
