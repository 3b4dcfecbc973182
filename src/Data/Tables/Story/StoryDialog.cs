namespace GaleHarbour;

/// <summary>A line that somebody speaks: "0" is the player's lord, "_" nobody.</summary>
public sealed record StoryDialog(int CameraID, string TitleKind, int PortraitType, string CharPortrait, int PortraitAdd,
    int PortraitPosition, string TextKind, int PortraitShake);
