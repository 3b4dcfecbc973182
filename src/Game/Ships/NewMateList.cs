using System.Text.Json;

namespace GaleHarbour;

/// <summary>Navigators whom the players of this machine have not looked at yet.</summary>
public sealed class NewMateList
{
    public readonly record struct NewMate(long UserID, int MateKind);

    const string Key = "ShipMateNewMark";
    static readonly JsonSerializerOptions _fields = new() { IncludeFields = true };

    public List<NewMate> data = [];

    static NewMateList Load()
    {
        try
        {
            return Prefs.GetText(Key) is { Length: > 0 } text ? JsonSerializer.Deserialize<NewMateList>(text, _fields) ?? new() : new();
        }
        catch (JsonException)
        {
            return new();   // marks are no loss
        }
    }

    void Save() => Prefs.Set(Key, JsonSerializer.Serialize(this, _fields));

    public static void Add(int kind)
    {
        var list = Load();
        list.data.Add(new(User.Instance.UID, kind));
        list.Save();
    }

    /// <summary>The kinds that are new to this player.</summary>
    public static HashSet<int> Mine => [.. Load().data.Where(mark => mark.UserID == User.Instance.UID).Select(mark => mark.MateKind)];

    public static void Forget()
    {
        var list = Load();
        if (list.data.RemoveAll(mark => mark.UserID == User.Instance.UID) > 0) list.Save();
    }
}
