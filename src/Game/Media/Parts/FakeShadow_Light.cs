namespace GaleHarbour;

/// <summary>Its node shows where the light of the scene goes, for everything that is lit.</summary>
public sealed class FakeShadow_Light : Component
{
    [Template] public Color shadowColor = new(0, 0, 0);

    protected override void LateFrame()
    {
        Material.Common.Set("_FakeLightDir", new Vector4(Node.Forward, 0));
        Material.Common.Set("_FakeShadowColor", shadowColor);
    }
}
