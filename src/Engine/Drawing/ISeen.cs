namespace GaleHarbour.Engine;

/// <summary>Told when the first camera sees something drawn on its node, and when the last has lost it.</summary>
public interface ISeen
{
    void OnSeen();
    void OnUnseen();
}
