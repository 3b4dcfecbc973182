namespace GaleHarbour.Engine;

/// <summary>What a label does with a text that is larger than it is.</summary>
public enum Overflow
{
    /// <summary>Writes smaller.</summary>
    Shrink,
    /// <summary>Leaves out what does not fit.</summary>
    Clamp,
    /// <summary>Takes the size of the text, in one line for each paragraph.</summary>
    ResizeFreely,
    /// <summary>Keeps its width and takes the height of the text.</summary>
    ResizeHeight,
}
