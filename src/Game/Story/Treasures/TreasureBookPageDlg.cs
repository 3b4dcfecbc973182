using System.Collections;

namespace GaleHarbour;

/// <summary>A page of the book: the treasures of one set. Pieces that the player has found go into them as soon as it is open.</summary>
public sealed class TreasureBookPageDlg : UIForm
{
    public enum Components { Button_Return, Label_SetName, Label_Contents, Button_LeftScroll, Button_RightScroll, Label_Page,
        Grid_TreasureBook }

    const float First = 0.3f, Apart = 0.4f;

    List<TreasureSet> _sets = [];
    int _page;
    Rows<NrTreasureDataInfo> _treasures = null!;

    TreasureSet Set => _sets[_page];

    public static void OpenPage(int setKind)
    {
        if (UIFormManager.Instance.OpenUIForm<TreasureBookPageDlg>() is not { } book) return;
        book._sets = TreasureSet.All;
        book.Turn(Math.Max(0, book._sets.FindIndex(set => set.Kind == setKind)));
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _treasures = BindList<GridItem_Treasure, NrTreasureDataInfo>(Components.Grid_TreasureBook);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_LeftScroll, () => Turn(_page - 1));
        BindButton(Components.Button_RightScroll, () => Turn(_page + 1));
    }

    void Turn(int page)
    {
        _page = Math.Clamp(page, 0, _sets.Count - 1);
        SetText(Components.Label_SetName, Set.Name);
        SetText(Components.Label_Contents, Text(Set.Row.TreasureSetComment));
        SetText(Components.Label_Page, $"{_page + 1}/{_sets.Count}");
        Grey(Components.Button_LeftScroll, _page == 0);
        Grey(Components.Button_RightScroll, _page == _sets.Count - 1);
        _treasures.SetData(Set.Treasures);
        if (!Set.HasPieces) return;
        var shown = Set;
        Ask(b => b.GS_TREASURE_USE_REQ(shown.Kind), ack =>
        {
            HashSet<int> grown = [.. ack.GetItem?.GiveItemKind ?? default];
            if (Alive && Set == shown) Run(LightUp(grown));
        });
    }

    /// <summary>One treasure after the other shows that it has grown.</summary>
    IEnumerator LightUp(HashSet<int> grown)
    {
        yield return Wait.Sec(First);
        foreach (var row in _treasures.Grid.Rows.OfType<GridItem_Treasure>()
            .Where(row => grown.Contains(row.Record.treasureKind)).ToArray())
        {
            row.Grow();
            yield return Wait.Sec(Apart);
        }
    }
}
