namespace GaleHarbour;

/// <summary>A text of the game in a mail: written out, or the key of one, and what is filled in.</summary>
public class JsonSystemContents
{
    public int IsTextKey;
    public string Text = "";
    public List<JsonMailParam> Params = [];

    public string Say()
    {
        var text = IsTextKey switch { 0 => Text, 1 => Text(Text), _ => "" };
        return Params.Count == 0 ? text : MailJson.Fill(text, [.. Params]);
    }
}
