namespace GaleHarbour;

/// <summary>The ranking of a season, what it will bring, and who was first in those before.</summary>
public abstract class SeasonRanking : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Label_MyRank, Label_ResetTime, Button_RankReward, On_Reward, Button_Ranking, On_Rank,
        Button_HallofFame, On_Fame, Grid_Goods, Ranking, Grid_Top, Grid_RankDetailList, Grid_LordList,
    }

    const int Top = 3;

    static readonly (Components On, Components Page)[] _pages =
        [(Components.On_Reward, Components.Grid_Goods), (Components.On_Rank, Components.Ranking),
            (Components.On_Fame, Components.Grid_LordList)];

    Rows<RankerPlace> _top = null!, _others = null!;
    Rows<RankPrize> _rewards = null!;
    Rows<GridItem_LordList_BattleInfo> _fame = null!;

    /// <summary>What is ranked; its list is kept with the other rankings.</summary>
    protected abstract RankSet Set { get; }
    /// <summary>What the places bring: from the first to the last of them.</summary>
    protected abstract IEnumerable<(int Best, int Worst, IEnumerable<RewardItem> Items)> Rewards { get; }
    /// <summary>Between seasons it begins with what the next one will bring.</summary>
    protected virtual bool Runs => true;
    protected abstract string MyRank { get; }
    protected abstract string TimeLeft { get; }
    protected abstract void AskRanking(Action done);
    protected abstract void AskFame(Action<IEnumerable<GridItem_LordList_BattleInfo>> done);

    public override void BindUIControls()
    {
        _top = BindList<GridItem_RankTop, RankerPlace>(Components.Grid_Top);
        _others = BindList<GridItem_RankDetail, RankerPlace>(Components.Grid_RankDetailList);
        _rewards = BindList<GridItem_TotalEventRankReward, RankPrize>(Components.Grid_Goods);
        _fame = BindList<GridItem_LordList_Battle, GridItem_LordList_BattleInfo>(Components.Grid_LordList);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_RankReward, ShowRewards);
        BindButton(Components.Button_Ranking, () => AskRanking(ShowRanking));
        BindButton(Components.Button_HallofFame, ShowFame);
    }

    void ShowRewards()
    {
        Turn(Components.Grid_Goods);
        _rewards.SetData(Rows(Rewards, Set.Ranking.MyRank));
    }

    protected void ShowFame() => AskFame(first =>
    {
        Turn(Components.Grid_LordList);
        _fame.SetData(first);
    });

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text(Set.Name));
        ShowRanking();
        if (!Runs) ShowRewards();
        Call(Tick, 0, 1);
    }

    /// <param name="mine">The player's own place; what it brings is marked.</param>
    public static IEnumerable<RankPrize> Rows(IEnumerable<(int Best, int Worst, IEnumerable<RewardItem> Items)> rewards, int mine) =>
        rewards.Select(reward =>
            new RankPrize(reward.Best, reward.Worst, [.. reward.Items.Select(item => new Item(item.itemKind, item.itemCnt))], mine));

    void Tick() => SetText(Components.Label_ResetTime, TimeLeft);

    void ShowRanking()
    {
        Turn(Components.Ranking);
        SetText(Components.Label_MyRank, MyRank);
        var places = RankerPlace.Of(Set).ToList();
        _top.SetData(places.Take(Top));
        _others.SetData(places.Skip(Top));
    }

    void Turn(Components to)
    {
        foreach (var (on, page) in _pages)
        {
            SetActive(on, page == to);
            SetActive(page, page == to);
            if (FindControl<InfinityGrid>(page) is { } list) list.View.Node.On = page == to;
        }
        Node.Get<Cell>()?.Lay();
    }
}
