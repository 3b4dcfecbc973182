using System.Text;
using System.Text.Json;

namespace GaleHarbour;

/// <summary>Reads the records that stand in the texts of mails.</summary>
static class MailJson
{
    /// <summary>Null for a text that is no record.</summary>
    public static T? Read<T>(string text) where T : class
    {
        if (!text.StartsWith('{')) return null;
        try
        {
            return WebJson.Read<T>(Encoding.UTF8.GetBytes(text));
        }
        catch (JsonException e)
        {
            NDebug.LogError($"A mail cannot be read. {e.Message}, json : {text}");
            return null;
        }
    }

    /// <summary>A text whose places do not fit what is to be filled in stays as it is: one such mail must not close the mailbox.</summary>
    public static string Fill(string format, object[] values)
    {
        try
        {
            return string.Format(format, values);
        }
        catch (FormatException)
        {
            return format;
        }
    }
}
