namespace GaleHarbour.Tests;

public class TextTests
{
    [Theory]
    [InlineData("abc", "610062006300", "abc", "abc")]
    [InlineData("", "", "", "")]
    [InlineData("항구", "6dd56cad", "항구", "항구")]
    [InlineData("a\0b\0\0", "6100000062000000" + "0000", "a\0b", "a\0b\0\0")]
    public void Text_travels_as_utf16_with_a_zero_at_the_end(string text, string hex, string trimmed, string whole)
    {
        var bytes = TKString.StringBytes(text);
        Assert.Equal(hex + "0000", Convert.ToHexStringLower(bytes));
        Assert.Equal((trimmed, whole), (TKString.BytesString(bytes), TKString.BytesStringDiscard0(bytes)));
    }

    [Fact]
    public void An_absent_text_is_empty_and_one_of_odd_length_is_cut()
    {
        Assert.Equal(("", ""), (TKString.BytesString(null), TKString.BytesStringDiscard0(null)));
        Assert.Equal("a", TKString.BytesString(new byte[] { 0x61, 0, 0x62 }));
    }

    [Fact]
    public void A_name_buffer_cuts_long_names_and_keeps_its_rest()
    {
        var name = new char[8];
        TKString.StringChar("long names", name);
        Assert.Equal("long nam", TKString.NEWString(name));
        TKString.StringChar("", name);
        TKString.StringChar("ab\0", name);
        Assert.Equal(("ab", "ab\0g nam"), (TKString.NEWString(name), new string(name)));
    }
}
