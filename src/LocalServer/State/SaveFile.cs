using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace GaleHarbour.Server;

/// <summary>The file that keeps the servers' state. It is written whole or not at all, and the one before stays beside it.</summary>
public sealed class SaveFile(string path)
{
    readonly string _path = BehindLinks(path);
    byte[] _saved = [];
    /// <summary>Letters of all languages stand there as they are, not as six signs each.</summary>
    static readonly StateJson _written = new(new(StateJson.Default.Options) { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });
    bool _wasRead;

    /// <summary>There was a state, and nothing of it can be read; so at each start until somebody has begun anew.</summary>
    public bool Lost { get; private set; }

    public string Folder { get; } = Path.GetDirectoryName(Path.GetFullPath(path))!;

    string Before => _path + ".before";
    string Damaged => _path + ".damaged";

    /// <summary>
    /// The state, or that of a moment before when its file is damaged or gone. Nothing is thrown away: damaged files are kept.
    /// </summary>
    public State Read()
    {
        foreach (var file in (string[])[_path, Before])
        {
            if (!File.Exists(file)) continue;
            if (Parse(file) is not { } state)
            {
                KeepDamaged(file);
                Lost = true;
                continue;
            }
            if (file == Before)
            {
                Log.Warning($"The port is as it was a moment before {_path} was lost");
                File.Move(Before, _path);   // a copy would be taken for sound again, should it prove damaged later
            }
            (_wasRead, Lost) = (true, state.Players.Count == 0 && File.Exists(Damaged));
            return state;
        }
        return new();
    }

    /// <summary>What was read makes no sense after all: its file counts as damaged, too.</summary>
    /// <returns>Whether anything was read, so that the next try finds something else.</returns>
    public bool Refuse(Exception why)
    {
        if (!_wasRead) return false;
        Log.Error($"The state makes no sense: {why}");
        KeepDamaged(_path);
        (_wasRead, Lost) = (false, true);
        return true;
    }

    /// <summary>Writes what has changed since the last time.</summary>
    /// <param name="lived">Until then all has happened that was due.</param>
    /// <exception cref="IOException">There is no room, or no way to the file.</exception>
    /// <exception cref="UnauthorizedAccessException">The file may not be written.</exception>
    public void Write(State state, DateTime lived)
    {
        state.SavedAt = new DateTimeOffset(lived).ToUnixTimeSeconds();
        state.SavedByClock = DateTimeOffset.UtcNow.ToUnixTimeSeconds() - (LocalServer.Now - state.SavedAt);
        var text = Text(state);
        if (BehindTimes(text).SequenceEqual(BehindTimes(_saved))) return;
        if (File.Exists(_path) && new FileInfo(_path).IsReadOnly)   // which keeps nobody from replacing it
            throw new UnauthorizedAccessException($"{_path} is read-only");
        var fresh = _path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_path))!);
        using (var file = new FileStream(fresh, OwnerOnly()))
        {
            file.Write(text);
            file.Flush(true);   // on the disk before it takes the old one's place, or a power cut may leave it empty
        }
        if (File.Exists(_path)) File.Replace(fresh, _path, Before);
        else File.Move(fresh, _path);
        _saved = text;
    }

    /// <summary>All but the times of saving, which stand first and always change.</summary>
    static ReadOnlySpan<byte> BehindTimes(ReadOnlySpan<byte> text) => text[Math.Max(0, text.IndexOf("\"Version\""u8))..];

    /// <summary>Where the server that keeps this file is found.</summary>
    public static string? AddressIn(string path)
    {
        try
        {
            return Parse(path)?.Ports.Web is > 0 and var port ? $"http://127.0.0.1:{port}" : null;
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <returns>Nothing when the file is damaged, or says nothing.</returns>
    static State? Parse(string file)
    {
        try
        {
            var text = File.ReadAllBytes(file);
            var state = HasGaps(text) ? Whole(text).Deserialize(StateJson.Default.State)
                : JsonSerializer.Deserialize(text, StateJson.Default.State);
            return state?.Players is { } players && (players.Count > 0 || state.SavedAt > 0) ? state : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Nobody writes lists with empty entries, and whoever goes through one would stop there.</summary>
    static bool HasGaps(ReadOnlySpan<byte> text)
    {
        var reader = new Utf8JsonReader(text);
        var isNamed = false;
        while (reader.Read())
        {
            if (reader.TokenType == JsonTokenType.Null && !isNamed) return true;
            isNamed = reader.TokenType == JsonTokenType.PropertyName;
        }
        return false;
    }

    static JsonNode? Whole(ReadOnlySpan<byte> text)
    {
        var all = JsonNode.Parse(text);
        Close(all);
        return all;

        static void Close(JsonNode? node)
        {
            if (node is JsonArray list)
            {
                list.RemoveAll(entry => entry == null);
                foreach (var entry in list) Close(entry);
            }
            else if (node is JsonObject record)
                foreach (var (_, value) in record) Close(value);
        }
    }

    void KeepDamaged(string file)
    {
        var kept = Damaged;
        for (var i = 2; File.Exists(kept); i++) kept = $"{Damaged}{i}";
        File.Move(file, kept);
        Log.Error($"{file} is damaged: it is kept as {kept}");
    }

    static byte[] Text(State state) => JsonSerializer.SerializeToUtf8Bytes(state, _written.State);

    /// <summary>The file holds login keys and hashes of passwords.</summary>
    static FileStreamOptions OwnerOnly()
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }

    /// <summary>A player may keep the file elsewhere and have a link here: then that one is written, and the link stays.</summary>
    static string BehindLinks(string path) =>
        new FileInfo(path) is { LinkTarget: not null } link ? link.ResolveLinkTarget(true)!.FullName : path;
}
