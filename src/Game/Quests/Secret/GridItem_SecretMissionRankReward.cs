namespace GaleHarbour;

/// <summary>What a place, or several, brings when the orders end.</summary>
public sealed class GridItem_SecretMissionRankReward : Row<NrNewSecretMissionRankRewardInfo>
{
    public enum Components
    {
        Label_Rank, Label_Least, Button_Item1, Button_Item2, Button_Item3, Button_Item4, Sprite_Item1, Sprite_Item2, Sprite_Item3,
        Sprite_Item4, Label_Item1, Label_Item2, Label_Item3, Label_Item4,
    }

    ItemButtons _items = null!;

    protected override void BindEvents() =>
        _items = new(this, Components.Button_Item1, Components.Sprite_Item1, Components.Label_Item1, most: 4);

    protected override void Show(NrNewSecretMissionRankRewardInfo row)
    {
        SetText(Components.Label_Rank, row._rankMin == row._rankMax ? string.Format(Text("UI_EVENT_RANK"), row._rankMin)
            : string.Format(Text("UI_EVENT_RANKS"), row._rankMin, row._rankMax));
        SetText(Components.Label_Least, string.Format(Text("UI_FESTIVAL_EVENT_RANKING_MIN_01"), row._rankrankPointMin));
        _items.Show([.. row._listRewardItems.Select(item => new Item(item.itemKind, item.itemCnt))]);
        Node.Get<Cell>()?.Lay();
    }
}
