using System.Globalization;

namespace NPatch;

/// <summary>One zip that the patch server offers.</summary>
/// <param name="Division">Counts down over the zips of a step; the last is 1.</param>
sealed record Pack(string Name, string MD5, long UnzipSize, long ZipSize, int Division)
{
    /// <summary>The name without its part number and extension.</summary>
    public string Title =>
        Path.GetFileNameWithoutExtension(Name).ToLowerInvariant() is var name && name.LastIndexOf(',') is > 0 and var comma
        ? name[..comma] : name;

    /// <summary>The version to which it leads, as in "1_2[0],1.zip"; on the server it lies in the folder of that name.</summary>
    public float EndVersion =>
        float.TryParse(Path.GetFileNameWithoutExtension(Name).Split('_')[^1].Split(',', '[', '(')[0], NumberStyles.Float,
            CultureInfo.InvariantCulture, out var version) ? version : 0;
}
