/*
 * Draws one event quest with its progress, rewards and time left. Show sets everything for the
 * given mission and starts Update_TimeLeft, which afterwards reads the row's Record by itself.
 * EventMissionDlg calls Stamp when a quest turns out to be newly done.
 */
namespace GaleHarbour;

/// <summary>An event quest: what is to be done, how far it is, and what it brings.</summary>
public sealed class GridItem_EventMission : Row<EventMission>
{
    public enum Components
    {
        Event_image, Event_picture, Label_EventTitle, Label_Contents, Sprite_Question,
        Button_Item1Detail, Button_Item2Detail, Button_Item3Detail, Button_Item4Detail, Button_Item5Detail,
        Sprite_EventImg1, Sprite_EventImg2, Sprite_EventImg3, Sprite_EventImg4, Sprite_EventImg5,
        Label_LordInfo1, Label_LordInfo2, Label_LordInfo3, Label_LordInfo4, Label_LordInfo5, Label_Time_Num, Sprite_Check,
    }

    ItemButtons _items = null!;

    /// <summary>
    /// Null when no help belongs to the condition; Show then hides the question mark.
    /// </summary>
    NrEventMissionHelpUIInfoData? Help => TableEventMissionHelpUIInfo.Instance.Get(Record.Condition);

    protected override void BindEvents()
    {
        // Given the first name of each run and a count of five, so the buttons, images and labels
        // must each stay consecutive.
        _items = new(this, Components.Button_Item1Detail, Components.Sprite_EventImg1, Components.Label_LordInfo1, most: 5);
        BindButton(Components.Sprite_Question, () =>
        {
            if (Help is { } help) PublicUIMethod.OpenHelpDlg(Text(help.Title), Text(help.Content), help.IconName);
        });
    }

    protected override void Show(EventMission mission)
    {
        var isDone = mission.State == EventMission.States.REWARDED;
        EventPicture.ShowIcon(this, Components.Event_image, Components.Event_picture, mission.Image, 0,
            TableConstUIData.Instance.CONST_EVENT_MISSION_IMG_URL);
        SetSpriteGray(Components.Event_image, isDone || mission.IsOver);
        // The count of rounds appears only for quests that repeat, and is capped: 7 rounds of 5
        // read as 5 / 5.
        SetText(Components.Label_EventTitle, mission.Repeats > 1
            ? $"{mission.Title} ({Math.Min(mission.Completed, mission.Repeats):N0} / {mission.Repeats:N0})" : mission.Title);
        // A ProgressType above 1 has no running count and shows 0 / 1 or 1 / 1. Others show the
        // total, capped at the target: 130 of 100 reads as 100 / 100.
        var (now, goal) = mission.ProgressType > 1 ? (isDone ? 1 : 0, 1) : (Math.Min(mission.Total, mission.Target), mission.Target);
        SetText(Components.Label_Contents, $"{mission.Contents} ({now:N0} / {goal:N0})");
        SetActive(Components.Sprite_Check, isDone);
        SetActive(Components.Sprite_Question, Help != null);
        _items.Show(mission.Rewards);
        // The row can be shown again with another mission, so the old timer goes before a new one
        // starts.
        CancelCall(Update_TimeLeft);
        Call(Update_TimeLeft, 0, 1);
    }

    /// <summary>
    /// REWARDED is tested first, so a finished quest keeps its mail text even after the event is
    /// over.
    /// </summary>
    void Update_TimeLeft() => SetText(Components.Label_Time_Num,
        Record.State == EventMission.States.REWARDED ? Text("UI_EVENTMISSION_MAIL_SEND")
        : Record.IsOver ? Text("UI_EVENTMISSION_EVENT_PAST") : PublicMethod.TimeToString(ServerClock.UtcLeft(Record.End)));

    /// <summary>The quest has been done since the player last looked.</summary>
    public void Stamp()
    {
        // The check mark shrinks from 2.6 times its size to normal; Show has made it visible for a
        // done quest.
        DoScale(Components.Sprite_Check, new(2.6f), Vector3.One, 0.3f, Ease.OutCubic, null);
        FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_StampImpact, GetGameObject(Components.Sprite_Check));
        PublicSoundMethod.PlayCheckSound();
    }
}
