using System.Text.RegularExpressions;

namespace GaleHarbour;

/// <summary>Corrections of items, constants and texts that the game server hands out; they are kept, and applied after each load.</summary>
public sealed partial class RTPatch : Component
{
    /// <summary>Seconds over which the clients spread their requests, after the first few.</summary>
    const float WaitRequestSec = 30, WaitAtLeast = 3;

    static readonly PerWorld<RTPatch?> _instance = new(() => null);

    string? _text;
    long _announced;

    public static RTPatch Instance
    {
        get
        {
            if (OrNull(_instance.Value) is { } made) return made;
            var node = new Node("@RTPatch");
            node.KeepAcrossScenes();
            return _instance.Value = node.Add<RTPatch>();
        }
    }

    /// <summary>Each server has corrections of its own; the player's own one has none.</summary>
    static string? FilePath => App.DataDir is { } folder && !KestroURL.IsOwnServer
        ? Path.Combine(folder, $"rtpatch_data {Uri.EscapeDataString(KestroURL.S3URL)}.txt") : null;

    string Text => _text ??= Read();

    /// <summary>Which corrections the client has; 0 is none.</summary>
    public long version =>
        Form().Match(Text) is { Success: true } patch && long.TryParse(patch.Groups[1].ValueSpan, out var number) ? number : 0;

    /// <summary>A number, then for each file its name and its rows: 'common_item_info.txt' &amp;[Table] … $</summary>
    [GeneratedRegex(@"^\s*([+-]?\d+)\s*(?:'([^']*)'\s*&([^$]*)\$\s*)*$")]
    private static partial Regex Form();

    /// <summary>The server says which corrections are in force: newer ones are asked for, withdrawn ones undone.</summary>
    public void CheckVersion(long svrVersion, bool changeLan)
    {
        if (svrVersion != 0)
        {
            if (!changeLan && version >= svrVersion) return;
            _announced = svrVersion;
            if (!IsCalling(Request)) Call(Request, WaitAtLeast + WaitRequestSec * System.Random.Shared.NextSingle());
            return;
        }
        CancelCall(Request);
        if (version == 0) return;
        Keep("");
        TableTextLoader.LoadTextList();
        DataLoad.LoadConstants();
        TableFile.For<TableItemInfo>().Load();
    }

    void Request() => SendBytes(b => b.GS_RT_PATCH_FILE_REQ(Version: _announced));

    public void SaveRTPatchData(string text)
    {
        Keep(text);
        ApplyRTPatchData();
    }

    public void ApplyRTPatchData()
    {
        if (Text == "") return;
        var patch = Form().Match(Text);
        if (!patch.Success) Log.Error("The game server's corrections of the game data make no sense, so none is used.");
        foreach (var (name, rows) in patch.Groups[2].Captures.Zip(patch.Groups[3].Captures))
        {
            try
            {
                Apply(name.Value, rows.Value);
            }
            catch (Exception e) when (e is TableException or FormatException or InvalidDataException)
            {
                Log.Error($"The game server's correction of {name.Value} cannot be read: {e.Message}");
            }
        }
    }

    static void Apply(string name, string rows)
    {
        if (name.Contains("common_const_info.txt")) TableConstData.Instance.RTPatch(rows);
        else if (name.Contains("common_item_info.txt"))
            NDataGenericLoader.RTPatch(rows, TableItemInfo.Instance, () => new NrItemDataInfo());
        else if (!name.Contains("language/") || name.Contains(Language.Instance.GetLanguageFolder()))
            NTextManager.Instance.LoadTextGroupFromContext(NTextManager.DEFAULT_GROUP, rows);
    }

    void Keep(string text)
    {
        _text = text;
        try
        {
            if (FilePath is { } path) SafeFile.Write(path, text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The corrections of the game data hold until the game ends only: {e.Message}");
        }
    }

    static string Read()
    {
        try
        {
            return File.Exists(FilePath) ? File.ReadAllText(FilePath).TrimEnd('\0') : "";   // older ones end so
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The corrections of the game data are asked for again: {e.Message}");
            return "";
        }
    }
}
