namespace GaleHarbour;

/// <summary>The dots below a list of pages: as many as there are pages, one of them lit.</summary>
public static class PageBeads
{
    public const int Most = 20;

    /// <param name="page">From 0; pages beyond the last bead light that one.</param>
    public static void Show(BoundPart form, int pages, int page)
    {
        for (var i = 1; i <= Most; i++)
        {
            form.GetGameObject($"Sprite_Black{i}")?.On = pages > 1 && i <= pages;
            form.GetGameObject($"Sprite_On{i}")?.On = pages > 1 && i == Math.Min(page + 1, Most);
        }
        form.Node.Get<Cell>()?.Lay();
    }
}
