namespace GaleHarbour;

/// <summary>The camera of the story's sea.</summary>
public sealed class CamComponent_Story : CamComponent_Field
{
    protected override string SetName => "StoryCam";
    protected override float Closeness => 1;
}
