namespace GaleHarbour;

/// <summary>A few things side by side, each with its picture and how many; a tap tells more of it.</summary>
public sealed class ItemButtons
{
    readonly BoundPart _part;
    readonly Enum _button, _picture, _count;
    readonly int _most;
    IReadOnlyList<Item> _items = [];

    /// <param name="button">The first of them; the others follow in the enumeration, their pictures and counts likewise.</param>
    public ItemButtons(BoundPart part, Enum button, Enum picture, Enum count, int most)
    {
        _part = part;
        _button = button;
        _picture = picture;
        _count = count;
        _most = most;
        for (var i = 0; i < most; i++)
        {
            var slot = i;
            part.BindButton(Controls.Next(button, i), () =>
            {
                if (_items.ElementAtOrDefault(slot) is { } item && TableItemInfo.Instance.Get(item.kind) is { } row)
                    PublicUIMethod.ShowItemDetails(row, item.num);
            });
        }
    }

    public void Show(IReadOnlyList<Item> items)
    {
        _items = items;
        for (var i = 0; i < _most; i++)
        {
            var row = items.ElementAtOrDefault(i) is { } item ? TableItemInfo.Instance.Get(item.kind) : null;
            _part.SetActive(Controls.Next(_button, i), row != null);
            if (row == null) continue;
            _part.SetSprite(Controls.Next(_picture, i), row.atlasName, row.itemIcon);
            _part.SetText(Controls.Next(_count, i), PublicUIMethod.CountText(row.itemKind, items[i].num));
        }
    }
}
