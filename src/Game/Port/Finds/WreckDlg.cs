namespace GaleHarbour;

/// <summary>What was saved from a wreck: hands who were still aboard, and things.</summary>
public sealed class WreckDlg : UIForm
{
    public enum Components
    {
        Label_Title, Crew, Sprite_Portraites01, Label_CrewNum, Item, Sprite_Item01, Label_ItemName, Item2, Sprite_Item02, Label_ItemName2,
        Back_Collider, Button_Confirm,
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, Take);
        BindButton(Components.Back_Collider, Take);
    }

    public void SetData(IReadOnlyList<Item> troops, IReadOnlyList<Item> things)
    {
        SetActive(Components.Crew, troops.Count > 0);
        if (troops.Count > 0 && TableBarrackInfo.Instance.Get(troops[0].kind) is { } row)
        {
            SetPortrait_Pirate(Components.Sprite_Portraites01, row.Kind);
            SetText(Components.Label_CrewNum, $"{Text(row.Name)} × {troops[0].num:N0}");
        }
        Show(things.ElementAtOrDefault(0), Components.Item, Components.Sprite_Item01, Components.Label_ItemName);
        Show(things.ElementAtOrDefault(1), Components.Item2, Components.Sprite_Item02, Components.Label_ItemName2);
        Node.Get<Cell>()?.Lay();
    }

    void Show(Item? thing, Components line, Components icon, Components name)
    {
        var row = thing == null ? null : TableItemInfo.Instance.Get(thing.kind);
        SetActive(line, row != null);
        if (row == null) return;
        SetSprite(icon, row.atlasName, row.itemIcon);
        SetText(name, $"{Text(row.itemName)} × {thing!.num:N0}");
    }

    void Take()
    {
        TellLesson(Components.Button_Confirm);
        PublicSoundMethod.PlayUseItemSound();
        Close();
    }
}
