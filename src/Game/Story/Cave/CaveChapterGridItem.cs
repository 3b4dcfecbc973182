namespace GaleHarbour;

/// <summary>A part of a chapter; a tap chooses it.</summary>
public sealed class CaveChapterGridItem : Row<StoryEpisode>
{
    public enum Components { Sprite_Chosen, Sprite_Mark, Label_Title, Label_State }

    protected override void BindEvents() => BindTap(Choose);

    protected override void Show(StoryEpisode part)
    {
        SetActive(Components.Sprite_Chosen, IsChosen);
        SetSprite(Components.Sprite_Mark, part switch { { IsDone: true } => "check", { Obstacle: "" } => "ship", _ => "lock" });
        SetText(Components.Label_Title, Text(part.Row.Subject));
        SetText(Components.Label_State, part.IsUnderWay ? Text("UI_STORYMODE_UNDER_WAY")
            : part.Gate == StoryOrder.Gate.Castle ? string.Format(Text("UI_STORYMODE_CASTLE"), part.Row.UnlockCastleLevel) : "");
    }
}
