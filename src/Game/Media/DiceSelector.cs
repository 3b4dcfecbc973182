namespace GaleHarbour;

/// <summary>Turns a die so that one of its faces, counted from 0, lies on top.</summary>
public sealed class DiceSelector : Component
{
    /// <summary>The die's own angles for each face.</summary>
    [Template] public Vector3[] offsetRotations = new Vector3[6];

    public void SetFaceIndex(int index)
    {
        if (index >= 0 && index < offsetRotations.Length) Node.LocalAngles = offsetRotations[index];
        else Log.Warning($"{this} has no face {index}");
    }
}
