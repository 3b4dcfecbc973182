namespace GaleHarbour.Engine;

public enum TouchPhase { Began, Moved, Still, Ended }

/// <summary>A finger on the screen.</summary>
public readonly record struct Touch(int Finger, Vector2 Pos, Vector2 Delta, TouchPhase Phase);
