namespace GaleHarbour;

/// <summary>A text of the game in a mail: written out, or the key of one, and what is filled in.</summary>
public class JsonSystemContents
{
    /// <summary>Beyond it, the text is about a trade city.</summary>
    const int City = 100;

    public int IsTextKey;
    public string Text = "";
    public List<JsonMailParam> Params = [];

    /// <summary>Null when the city that it is about is unknown.</summary>
    public string? Say()
    {
        if (IsTextKey > City)
            return TableTradeCityInfo.Instance.Get(IsTextKey - City) is { } city ? MailJson.Fill(Text(Text), [Text(city.Name)]) : null;
        var text = IsTextKey switch { 0 => Text, 1 => Text(Text), _ => "" };
        return Params.Count == 0 ? text : MailJson.Fill(text, [.. Params]);
    }
}
