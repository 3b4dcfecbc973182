/*
 * Draws one event of a group as an icon with its marks, and chooses it on a tap on icon or name.
 * The marks exclude one another by design of the conditions in Show: rewards waiting go before the
 * unseen mark, and complete goes before ended.
 */
namespace GaleHarbour;

/// <summary>One event in the strip of its group.</summary>
public sealed class GridItem_EventList : Row<CombineEventData>
{
    public enum Components
    {
        Button_IconRound, Sprite_EventIcon, Texture_Icon, Label_EventName, Notice_Number, Notice_Status, Label_NoticeYellowNum,
        Fx_Sprite_Glow, Sprite_EventComplete, Sprite_End,
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_IconRound, Choose);
        BindButton(Components.Label_EventName, Choose);
    }

    protected override void Show(CombineEventData data)
    {
        EventPicture.ShowIcon(this, Components.Sprite_EventIcon, Components.Texture_Icon, data.IconImageName, data.ImageVer,
            TableConstUIData.Instance.CONST_COMBINE_EVENT_IMG_URL);
        SetText(Components.Label_EventName, Text(data.TitleKey));
        SetActive(Components.Notice_Status, data.RecieveCount > 0);
        // 99 is still written out, 100 becomes "99+".
        SetText(Components.Label_NoticeYellowNum, data.RecieveCount > 99 ? "99+" : data.RecieveCount.ToString());
        // An event is done when its repeats are used up, as with 3 of 3. A limit of 0 or 9999
        // never counts as done.
        var (now, isDone) = (ServerClock.Utc, data.MaxRepeatCnt is > 0 and not 9999 && data.CurRepeatCnt >= data.MaxRepeatCnt);
        // Marks an event that runs now and has no seen key saved yet, unless rewards are waiting.
        SetActive(Components.Notice_Number, data.RecieveCount == 0 && data.StartTime <= now && now <= data.EndTime
            && !Prefs.Has(EventBook.SeenKey(data.EventID)));
        SetActive(Components.Sprite_EventComplete, isDone);
        SetActive(Components.Sprite_End, !isDone && data.EndTime < now);
        SetActive(Components.Fx_Sprite_Glow, IsChosen);
    }
}
