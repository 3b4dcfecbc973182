namespace GaleHarbour.Engine;

/// <summary>Hears the events of the clips that play on its node, by name.</summary>
public interface IClipEvent
{
    void OnClipEvent(string name);
}
