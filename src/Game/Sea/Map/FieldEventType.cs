namespace GaleHarbour;

/// <summary>Moments of the sea map's stage.</summary>
[Flags]
public enum FieldEventType { eFieldOnStart = 1, eFieldOnClear = 2, eFieldOnUpdate = 4, eFieldOnChangeMainstate = 8 }
