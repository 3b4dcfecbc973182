namespace GaleHarbour;

/// <summary>Told of a tap in the scene on something that belongs to it.</summary>
public interface IClickedBelow
{
    void OnClickFromChild(Node hit);
}
