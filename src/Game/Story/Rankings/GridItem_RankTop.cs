namespace GaleHarbour;

/// <summary>One of the first three, who stand above all others.</summary>
public sealed class GridItem_RankTop : GridItem_RankDetail
{
    static readonly Color[] _medals = [new(1, 0.82f, 0.3f, 1), new(0.82f, 0.86f, 0.92f, 1), new(0.87f, 0.58f, 0.36f, 1)];

    protected override void Show(RankerPlace place)
    {
        base.Show(place);
        if (Node.Find("Medal")?.Get<Sprite>() is { } medal) medal.Color = _medals[(place.Place - 1) % _medals.Length];
    }
}
