namespace GaleHarbour.Engine;

/// <summary>Something that can fade: 0 is invisible, 1 opaque.</summary>
public interface IAlpha
{
    float Alpha { get; set; }
}
