namespace GaleHarbour;

// Leaving the game, logging out, and the device.
public static partial class PublicMethod
{
    public static void RestartGame() => Pending.Do();
    public static void AuthRestartGame() => Pending.Do();
    public static void LogoutAndRestartGame() => Pending.Do();
    public static void WithdrawAndRestartGame() => Pending.Do();
    public static void GameExit() => Pending.Do();

    public static string GetIP() => Pending.Value("");

    /// <summary>Reads the first entry of a zip archive into the buffer.</summary>
    public static void UnzipStream(byte[] bytes, ref byte[] buf, int maxSize) => Pending.Do();
}
