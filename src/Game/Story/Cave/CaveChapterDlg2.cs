namespace GaleHarbour;

/// <summary>A chapter of the story, over its bottle: what happens in its parts, and the way into them.</summary>
public sealed class CaveChapterDlg2 : UIForm
{
    public enum Components
    {
        Button_Return, Sheet, Label_ChapterID, Label_EpisodeTitle, Grid_Episodes, Label_Contents, Label_Reward,
        Reward1, Reward2, Reward3, Reward4,
        Sprite_Item1, Sprite_Item2, Sprite_Item3, Sprite_Item4, Label_Item1, Label_Item2, Label_Item3, Label_Item4,
        Button_Start, Button_Continue, Button_Restart, Label_Start, Label_Continue, Label_Restart,
    }

    static readonly string[] _absent =
        ["ERROR_STORYMODE_CH1_EP4_DARKGULL_POSITION", "ERROR_STORYMODE_CH2_EP4_WRAITH_POSITION",
            "ERROR_STORYMODE_CH3_EP4_LANTERN_POSITION"];

    const int Rewards = 4;
    const float Flight = 1.6f;

    Rows<StoryEpisode> _parts = null!;
    ItemButtons _rewards = null!;
    int _chapter;

    static CaveCabinetDlg2? Cabinet => UIFormManager.Instance.FindUIForm<CaveCabinetDlg2>();

    public override bool HidesBars => true;
    public override eGameEvent[] updateEventIDs => [eGameEvent.StoryModeUpdated];

    public override void BindUIControls()
    {
        _parts = BindList<CaveChapterGridItem, StoryEpisode>(Components.Grid_Episodes, Choose);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, PutBack);
        _rewards = new(this, Components.Reward1, Components.Sprite_Item1, Components.Label_Item1, Rewards);
        BindButton(Components.Button_Start, Begin);
        BindButton(Components.Button_Continue, SailIn);
        BindButton(Components.Button_Restart, () => PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_STORYMODE_RESTART"),
            Text("UI_STORYMODE_BUTTON_START"), GiveUpAndStart, Text("UI_COMMON_CONFIRM_CANCEL")));
    }

    /// <summary>Opens at the part that is under way, else at the one that comes next.</summary>
    public void Show(int chapter)
    {
        _chapter = chapter;
        Open();
        SetText(Components.Label_ChapterID, string.Format(Text("UI_STORYMODE_CHAPTER"), chapter));
        SetText(Components.Label_EpisodeTitle, StoryEpisode.TitleOf(chapter));
        var parts = StoryEpisode.Of(chapter);
        _parts.SetData(parts);
        _parts.Chosen = Array.Find(parts, part => part.IsUnderWay) ?? Array.Find(parts, part => part is { IsDone: false, Obstacle: "" })
            ?? Array.FindLast(parts, part => part.IsDone) ?? parts[0];
        Refresh();
        var sheet = GetControl<Cell>(Components.Sheet);
        StoryCave.Instance.MakeRoom((sheet.Size.Y + 2 * Theme.Gap) / UiRoot.UnitsHigh, Flight);
    }

    void Choose(StoryEpisode part)
    {
        if (part.Obstacle != "") PublicSoundMethod.PlayClickFail();
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (_parts.Chosen is not { } part) return;
        _parts.RefreshRows();
        var obstacle = part.IsUnderWay ? "" : part.Obstacle;
        SetText(Components.Label_Contents, obstacle != "" ? obstacle : Text(part.Row.Contents));
        SetTextColor(Components.Label_Contents, obstacle != "" ? Theme.Bad : Theme.Ink);
        // Only the first time is paid
        Item[] rewards = part.IsDone ? [] : [.. part.Row.ItemRewards.Where(reward => reward.Quantity > 0)
            .Select(reward => new Item(reward.Kind, reward.Quantity))];
        _rewards.Show(rewards);
        SetActive(Components.Label_Reward, rewards.Length > 0);
        SetActive(Components.Button_Start, !part.IsUnderWay);
        SetActive(Components.Button_Continue, part.IsUnderWay);
        SetActive(Components.Button_Restart, part.IsUnderWay);
        Grey(Components.Button_Start, obstacle != "");
        Node.Get<Cell>()?.Lay();
    }

    // ---- into the story

    void Begin()
    {
        if (User.Instance.Story.m_story_ID < 1 || _parts.Chosen is { Part: StoryOrder.Talked }) Start();   // a talk ends no other part
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), Text("WARNING_STORYMODE_ONGOING"),
                Text("UI_STORYMODE_BUTTON_START"), GiveUpAndStart, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    /// <summary>The new one begins only when the server has ended the old one.</summary>
    void GiveUpAndStart() => Ask(b => b.GS_STORY_CANCEL_REQ(User.Instance.Story.m_story_ID), _ => Start());

    void Start()
    {
        if (_parts.Chosen is not { Obstacle: "" } part)
        {
            Refuse(_parts.Chosen?.Obstacle ?? "");
            return;
        }
        if (part.Part == StoryOrder.Talked) MeetShade(part);
        else
            StoryTalks.HearBefore(part.Id, null, () =>
            {
                User.Instance.Story.BeginStory(part.Id);
                SailIn();
            });
    }

    /// <summary>The last part of a chapter is a talk with somebody whom the player has freed; his ship must be there.</summary>
    void MeetShade(StoryEpisode part)
    {
        var ship = StoryEpisode.Of(part.Chapter)[part.Part - 2].Row.UniqueShipKind;
        if (User.Instance.Ships.GetUniqueShipFromShipKind(ship) is not { isShipSailing: false })
        {
            Refuse(_absent[part.Chapter - 1]);
            return;
        }
        StoryTalks.HearBefore(part.Id, null, () => StoryTalks.HearAfter(part.Id, () =>
        {
            if (TableShipMateInfo.Instance.GetAll().Values.FirstOrDefault(mate => mate.IsUnique()
                && mate.mateBatchShipKind == ship) is { } captain)
                User.Instance.Navigators.HireUniqueShipMate(captain.mateKind, part.Id);
        }));
    }

    void SailIn()
    {
        TellLesson(Components.Button_Start);
        StoryCave.Sound("SFX_C_NewNote");
        StoryCave.Instance.MakeRoom(0, 1);
        Cabinet?.SailIn();
        Close();
    }

    void PutBack()
    {
        StoryCave.Instance.MakeRoom(0, 1);
        Cabinet?.StepBack();
        Close();
    }

    public override bool GoesBack()
    {
        PutBack();
        return true;
    }
}
