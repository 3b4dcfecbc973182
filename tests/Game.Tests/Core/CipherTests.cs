namespace GaleHarbour.Tests;

public class CipherTests
{
    [Fact]
    public void Texts_are_read_back_and_damaged_ones_are_none()
    {
        using var _ = new World().Enter();
        // As other programs make it with that key
        Assert.Equal("d31fe32646b09319bd58df8f92014e14", AES256Cipher.AES256Encrypt("Windward ⛵"));
        Assert.Equal("Windward ⛵", AES256Cipher.AES256Decrypt("d31fe32646b09319bd58df8f92014e14"));
        Assert.Equal("", AES256Cipher.AES256Decrypt("c0ffee"));
        Assert.Equal("942bccf8d3b4506e55433e9219175384", AES256Cipher.MD5Hash("galé"));
    }
}
