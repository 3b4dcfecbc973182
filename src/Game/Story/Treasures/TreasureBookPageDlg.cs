using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The book's pages, a set of treasures each, turned by a swipe or an arrow. Pieces that the player has found go into them as soon as their
/// page is open.
/// </summary>
public sealed class TreasureBookPageDlg : UIForm
{
    public enum Components { Button_Return, Label_SetName, Label_Contents, Button_LeftScroll, Button_RightScroll, Label_Page,
        Grid_TreasureBook }

    const float First = 0.3f, Apart = 0.4f;

    int _page;
    Rows<TreasureSet> _pages = null!;

    public static void OpenPage(int setKind)
    {
        if (UIFormManager.Instance.OpenUIForm<TreasureBookPageDlg>() is not { } book) return;
        var sets = TreasureSet.All;
        book._pages.SetData(sets);
        book.Show(Math.Max(0, sets.FindIndex(set => set.Kind == setKind)));
        book._pages.Grid.JumpOnTarget(book._page);
    }

    public override void BindUIControls()
    {
        _pages = BindList<GridItem_TreasureBookPage, TreasureSet>(Components.Grid_TreasureBook);
        _pages.Grid.Turned += set =>
        {
            if (_pages.ToList().IndexOf((TreasureSet)set) is >= 0 and var page && page != _page) Show(page);
        };
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_LeftScroll, () => _pages.Grid.TurnTo(_page - 1));
        BindButton(Components.Button_RightScroll, () => _pages.Grid.TurnTo(_page + 1));
    }

    void Show(int page)
    {
        _page = page;
        var shown = _pages[page];
        SetText(Components.Label_SetName, shown.Name);
        SetText(Components.Label_Contents, Text(shown.Row.TreasureSetComment));
        SetText(Components.Label_Page, $"{page + 1}/{_pages.Count}");
        Grey(Components.Button_LeftScroll, page == 0);
        Grey(Components.Button_RightScroll, page == _pages.Count - 1);
        if (!shown.HasPieces) return;
        Ask(b => b.GS_TREASURE_USE_REQ(shown.Kind), ack =>
        {
            HashSet<int> grown = [.. ack.GetItem?.GiveItemKind ?? default];
            if (Alive && _pages[_page] == shown) Run(LightUp(grown));
        });
    }

    /// <summary>One treasure after the other shows that it has grown.</summary>
    IEnumerator LightUp(HashSet<int> grown)
    {
        yield return Wait.Sec(First);
        var page = _pages.Grid.Rows.OfType<GridItem_TreasureBookPage>().FirstOrDefault(row => row.Record == _pages[_page]);
        foreach (var row in page?.Treasures.Where(row => grown.Contains(row.Record.treasureKind)).ToArray() ?? [])
        {
            row.Grow();
            yield return Wait.Sec(Apart);
        }
    }
}
