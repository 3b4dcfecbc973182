namespace GaleHarbour;

/// <summary>A picture that a server offers, with what is said of it, and the picture itself once it is there.</summary>
public sealed class _ImageInfo
{
    public long end_time, current_time, idx;
    public string image_path = "", image_path2 = "", gserver = "", title = "", url = "";
    public int platform, frequency_time;
    public bool frequency;
    public Texture? realImageTexture1, realImageTexture2;

    /// <summary>Notices of some sorts are known by a word in their title or link.</summary>
    public bool CheckNotice(string key) => title.ToLowerInvariant().Contains(key) || url.Contains(key);
}
