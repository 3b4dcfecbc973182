namespace GaleHarbour;

/// <param name="Waiting">Rewards to be taken.</param>
public sealed class CombineEventEntry(string icon, string title, bool isNew, int waiting, Action open)
{
    public readonly string Icon = icon, Title = title;
    public readonly bool IsNew = isNew;
    public readonly int Waiting = waiting;
    public readonly Action Open = open;
    /// <summary>Of a picture that the server may have instead of the client.</summary>
    public int? Version;
}

/// <summary>One running event below the event button.</summary>
public sealed class CombineGroupIcon : Row<CombineEventEntry>
{
    public enum Components { Button_Event, Sprite_EventIcon, Texture_Icon, Label_EventName, Notice_RedDot,
        Notice_YellowDot, Label_YellowNum }

    protected override void BindEvents() => BindButton(Components.Button_Event, () => Record.Open());

    protected override void Show(CombineEventEntry entry)
    {
        EventPicture.ShowIcon(this, Components.Sprite_EventIcon, Components.Texture_Icon, entry.Icon, entry.Version ?? 0,
            entry.Version == null ? "" : TableConstUIData.Instance.CONST_COMBINE_EVENT_IMG_URL);
        SetText(Components.Label_EventName, entry.Title);
        SetActive(Components.Notice_RedDot, entry.IsNew && entry.Waiting == 0);
        SetActive(Components.Notice_YellowDot, entry.Waiting > 0);
        SetText(Components.Label_YellowNum, entry.Waiting > 99 ? "99+" : entry.Waiting.ToString());
    }
}
