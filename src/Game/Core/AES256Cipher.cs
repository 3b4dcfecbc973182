using System.Security.Cryptography;
using System.Text;

namespace GaleHarbour;

/// <summary>
/// Texts as hexadecimal cipher text and back, with the key of the build settings. That is 16 bytes
/// long, so this is AES-128 in spite of the name.
/// </summary>
public static class AES256Cipher
{
    /// <returns>Empty when it cannot be done; the log says why.</returns>
    public static string AES256Encrypt(string Input) =>
        Try(Input, (aes, iv) => Convert.ToHexStringLower(aes.EncryptCbc(Encoding.UTF8.GetBytes(Input), iv)));

    /// <inheritdoc cref="AES256Encrypt"/>
    public static string AES256Decrypt(string Input) =>
        Try(Input, (aes, iv) => Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromHexString(Input), iv)));

    /// <summary>Characters outside ASCII count as question marks.</summary>
    public static string MD5Hash(string str) => Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(str)));

    static string Try(string input, Func<Aes, byte[], string> work)
    {
        var settings = NBuildSettings.Instance.GetApplier<BS_Cipher>();
        try
        {
            using var aes = Aes.Create();
            aes.Key = Convert.FromHexString(settings.key);
            return work(aes, Convert.FromHexString(settings.iv));
        }
        catch (Exception e) when (e is CryptographicException or FormatException)
        {
            NDebug.LogError(e.Message);
            return "";
        }
    }
}
