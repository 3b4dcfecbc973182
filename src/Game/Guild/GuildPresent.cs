namespace GaleHarbour;

/// <summary>Presents from members of the guild that wait for the player.</summary>
public sealed class GuildPresent : NrTSingleton<GuildPresent>
{
    readonly List<GuildPresentItem> m_PresentItems = [];

    GuildPresent() { }

    /// <summary>What the server has announced; the list comes only when it is asked for.</summary>
    public int TotalCount { get; set; }

    /// <summary>In the server's order.</summary>
    public IReadOnlyList<GuildPresentItem> GetGuildPresents() => m_PresentItems;
    public GuildPresentItem? GetItem(long idx) => m_PresentItems.Find(item => item.Idx == idx);
    public int GetItemCount() => m_PresentItems.Count;
    public int GetStateItemCount(bool open) => m_PresentItems.Count(item => item.IsOpen == open);

    /// <summary>What has waited too long is gone.</summary>
    /// <returns>False when nothing was.</returns>
    public bool DropOld() => m_PresentItems.RemoveAll(item => item.Left == 0) > 0;

    public void Clear() => m_PresentItems.Clear();
    public void Add(GuildPresentItem item) => m_PresentItems.Add(item);
    public void Delete(long idx)
    {
        if (GetItem(idx) is { } item) m_PresentItems.Remove(item);
    }
}
