namespace GaleHarbour.Server;

/// <summary>What the adviser gives to who listens to his stories: six things at each level of the castle, each once.</summary>
public sealed partial class Session
{
    const int StoryItem = 5;

    int _storiesTold;

    bool IsGiven(int gift) => (Me.StoryGifts >> gift & 1) != 0;

    void TellStories()
    {
        if (_storiesTold == Castle.Level) return;
        _storiesTold = Castle.Level;
        if (Me.StoryLevel != Castle.Level) (Me.StoryLevel, Me.StoryGifts) = (Castle.Level, 0);
        Send(b => b.GS_QUEST_STORY_GET_NFY(IsGiven(0), IsGiven(1), IsGiven(2), IsGiven(3), IsGiven(4), IsGiven(5)));
    }

    void GS_QUEST_STORY_REWARD_GET_REQ(Fb.GS_QUEST_STORY_REWARD_GET_REQ request)
    {
        var (index, row) = (request.RewardIndex, TableStoryQuestRewardInfo.Instance.Get(Castle.Level));
        (int Kind, long Count) gift = index switch
        {
            0 => ((int)eRESOURCE_TYPE.eBREAD, row?.Bread ?? 0),
            1 => ((int)eRESOURCE_TYPE.eWOOD, row?.Wood ?? 0),
            3 => ((int)eRESOURCE_TYPE.eSILVERMINE, row?.Silver ?? 0),
            4 => ((int)eRESOURCE_TYPE.eGOLDMINE, row?.Gold ?? 0),
            StoryItem => (row?.reward.Kind ?? 0, row?.reward.Quantity ?? 0),
            _ => default,
        };
        var result = Judge(gift.Count > 0 && !IsGiven(index) ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0)
        {
            Me.StoryGifts |= 1 << index;
            Gain(gift.Kind, gift.Count);
        }
        Send(b => b.GS_QUEST_STORY_REWARD_GET_ACK(result));
        Send(b => b.GS_QUEST_STORY_SET_NFY(result, IsGiven(0), IsGiven(1), IsGiven(2), IsGiven(3), IsGiven(4), IsGiven(5), Stocks(b),
            index == StoryItem ? b.ITEM(gift.Kind, Me.Items.GetValueOrDefault(gift.Kind)) : default));
        if (result == 0) TellNew([gift.Kind]);
    }
}
