using System.Text.Json;

namespace GaleHarbour.Engine;

/// <summary>Texts by key, kept in one file of the data folder; without a folder they last as long as the world.</summary>
sealed class Store(string fileName, bool secret = false)
{
    static readonly JsonSerializerOptions _layout = new() { WriteIndented = true };

    SortedDictionary<string, string>? _values;
    string? _folder;
    bool _changed, _unreadable, _unwritable;

    SortedDictionary<string, string> Values
    {
        get
        {
            if (_values == null || _folder != App.DataDir) Read();
            return _values!;
        }
    }

    public string? this[string key]
    {
        get => Values.GetValueOrDefault(key);
        set
        {
            if (value == this[key]) return;
            if (value == null) Values.Remove(key);
            else Values[key] = value;
            _changed = true;
        }
    }

    /// <summary>What was kept could not be read, and is lost to the player.</summary>
    public bool IsAnew { get; private set; }

    public string[] Texts => [.. Values.Values];

    public void Clear()
    {
        _changed |= Values.Count > 0;
        Values.Clear();
    }

    public void Write()
    {
        if (!_changed || _folder == null || _unreadable) return;
        var path = Path.Combine(_folder, fileName);
        try
        {
            SafeFile.Write(path, JsonSerializer.Serialize(_values, _layout), secret);
            _changed = _unwritable = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!_unwritable) Log.Error($"{path} cannot be written, so changes are lost when the game ends: {e.Message}");
            _unwritable = true;   // said once, though it is tried again every few seconds
        }
    }

    void Read()
    {
        if (_values != null) Write();
        _values = new(StringComparer.Ordinal);
        _folder = App.DataDir;
        _changed = false;
        _unreadable = false;
        if (_folder == null) return;
        var path = Path.Combine(_folder, fileName);
        try
        {
            if (!File.Exists(path)) return;
            // Read member by member: a whole dictionary at once keeps the first picture waiting.
            using var text = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var member in text.RootElement.EnumerateObject())
                if (member.Value.GetString() is { } value) _values[member.Name] = value;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)   // the second: what stands there is no text
        {
            SetAside(path, e.Message);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _unreadable = true;   // what stands there is better than what would replace it
            Log.Error($"{path} cannot be read: the game starts with defaults and leaves it as it is. {e.Message}");
        }
    }

    void SetAside(string path, string why)
    {
        IsAnew = true;
        try
        {
            Log.Error($"{path} is damaged ({why}): kept as {SafeFile.SetAside(path)}, and the game starts with defaults");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _unreadable = true;
            Log.Error($"{path} is damaged ({why}) and cannot be moved away: {e.Message}");
        }
    }
}
