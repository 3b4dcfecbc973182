namespace GaleHarbour.Engine;

/// <summary>Something with controls, such as a form, that knows what a tap on each of them does.</summary>
public interface ITapTaker
{
    /// <summary>False while taps come to nothing, as when it is closing.</summary>
    bool TakesTaps { get; }
    /// <summary>It only keeps touches from what lies below, and that is the same as before when it has gone.</summary>
    bool IsCover { get; }
    /// <summary>Another number as soon as a tap on the control would do something else.</summary>
    int Meaning(Node control);
}
