namespace GaleHarbour;

/// <summary>What the adviser's talks give at the present castle level: five resources and an item, each once.</summary>
public sealed class StoryRewardList
{
    readonly List<QuestReward> _rewards = [];
    /// <summary>Those that are still to be had.</summary>
    readonly List<int> _rewardIndices = [];

    public void Init(int castleLevel)
    {
        Clear();
        if (TableStoryQuestRewardInfo.Instance.Get(castleLevel) is not { } row) return;
        _rewards.AddRange([new((int)eRESOURCE_TYPE.eBREAD, row.Bread), new((int)eRESOURCE_TYPE.eWOOD, row.Wood),
            new((int)eRESOURCE_TYPE.eIRONMINE, row.Iron),
            new((int)eRESOURCE_TYPE.eSILVERMINE, row.Silver), new((int)eRESOURCE_TYPE.eGOLDMINE, row.Gold), row.reward]);
    }

    /// <param name="taken">By reward.</param>
    public void Update(IReadOnlyList<bool> taken)
    {
        _rewardIndices.Clear();
        for (var i = 0; i < _rewards.Count; i++)
            if (_rewards[i].Quantity > 0 && !taken[i]) _rewardIndices.Add(i);
    }

    /// <summary>So many of this level the player has; each of his talks gives one.</summary>
    public int Given => _rewards.Count(reward => reward.Quantity > 0) - _rewardIndices.Count;
    public bool HasReward => _rewardIndices.Count > 0;

    /// <summary>Draws one; -1 when nothing is left.</summary>
    public int SelectIndexRandomly() => _rewardIndices.Count == 0 ? -1 : _rewardIndices[Random.Shared.Next(_rewardIndices.Count)];
    public QuestReward? GetStoryReward(int index) => _rewards.ElementAtOrDefault(index);

    public void Clear()
    {
        _rewards.Clear();
        _rewardIndices.Clear();
    }
}
