namespace GaleHarbour;

/// <summary>Asks before a ship is sold that collectors want, and shows what they give for her.</summary>
public sealed class SellShipDlg : UIForm
{
    public enum Components
    {
        Label_Title, Label_Description, Button_No, Button_Sell, Item1, Item2, Item3, Sprite_ItemIcon1, Sprite_ItemIcon2, Sprite_ItemIcon3,
        Label_Item1, Label_Item2, Label_Item3, Label_Num1, Label_Num2, Label_Num3,
    }

    const int Most = 3;

    Action _sell = null!;

    public override void BindUIEvents() => BindButton(Components.Button_Sell, () =>
    {
        Close();
        _sell();
    });

    public static void OpenFor(Ship ship, string question, Action sell)
    {
        if (UIFormManager.Instance.GetUIForm<SellShipDlg>() is not { } form) return;
        form._sell = sell;
        form.Open();
        form.SetText(Components.Label_Description, question);
        var yields = TableShipInfo.Instance.Get(ship.shipKind, 1)?.collectionGrades.FindLast(grade => grade.Grade == ship.CollectionGrade)
            ?.Items ?? [];
        for (var i = 0; i < Most; i++)
        {
            var item = i < yields.Count ? TableItemInfo.Instance.Get(yields[i].kind) : null;
            form.SetActive(Components.Item1 + i, item != null);
            if (item == null) continue;
            form.SetSprite(Components.Sprite_ItemIcon1 + i, item.itemIcon);
            form.SetText(Components.Label_Item1 + i, Text(item.itemName));
            form.SetText(Components.Label_Num1 + i, $"x{yields[i].count}");
        }
        form.Node.Get<Cell>()?.Lay();
    }
}
