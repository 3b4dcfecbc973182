namespace GaleHarbour;

/// <summary>A line of a talk. The lord stands on the left, the others on the right, unless the line says otherwise.</summary>
public sealed record StoryScriptInfo(StoryPerson Who, string TextKey)
{
    public StoryDialogBoxDlg.CharacterPosition Place { get; init; } =
        Who == StoryPerson.Lord ? StoryDialogBoxDlg.CharacterPosition.Left : StoryDialogBoxDlg.CharacterPosition.Right;
    /// <summary>Whoever stood at the other places has gone.</summary>
    public bool Alone { get; init; }
    /// <summary>The speaker starts, or stamps a foot.</summary>
    public bool Shakes { get; init; }

    /// <summary>A line as the steps of an episode write it.</summary>
    public static StoryScriptInfo Of(StoryDialog line) => new(
        line.CharPortrait == "0" ? StoryPerson.Lord : new(line.TitleKind == "_" ? "" : line.TitleKind, line.CharPortrait), line.TextKind)
    {
        Place = (StoryDialogBoxDlg.CharacterPosition)line.PortraitPosition, Alone = line.PortraitAdd == 1, Shakes = line.PortraitShake > 0,
    };
}
