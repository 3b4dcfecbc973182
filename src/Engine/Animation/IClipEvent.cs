namespace GaleHarbour.Engine;

/// <summary>Hears the events of the clips that play on its node: the name says what to do, the value with what.</summary>
public interface IClipEvent
{
    void OnClipEvent(string name, string value);
}
