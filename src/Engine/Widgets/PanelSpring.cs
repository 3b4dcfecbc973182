namespace GaleHarbour.Engine;

/// <summary>Draws a scrolled panel to a place, while its view stays where it is.</summary>
public class PanelSpring : Component
{
    public Vector3 Target;
    public float Strength = 10;
    /// <summary>Squared distance at which <see cref="NearlyFinished"/> is called.</summary>
    public float Threshold = 0.01f;
    /// <summary>Called once when it is nearly there.</summary>
    public Action? NearlyFinished;
    public Action? Finished;

    public static PanelSpring Begin(Node node, Vector3 target, float strength = 10)
    {
        var spring = node.GetOrAdd<PanelSpring>();
        spring.Target = target;
        spring.Strength = strength;
        spring.Finished = null;
        spring.Enabled = true;
        return spring;
    }

    protected override void LateFrame()
    {
        var before = Node.LocalPos;
        var after = Springs.Towards(before, Target, Strength, Clock.RawDelta);
        var left = Vector3.DistanceSquared(after, Target);
        if (left < Threshold && NearlyFinished is { } nearly)
        {
            NearlyFinished = null;
            nearly();
        }
        if (left < 0.01f) (after, Enabled) = (Target, false);
        Node.LocalPos = after;
        if (Node.Get<Panel>() is { } panel) panel.ClipOffset -= new Vector2(after.X - before.X, after.Y - before.Y);
        Node.Get<ScrollView>()?.UpdateBars(false);
        if (!Enabled) Finished?.Invoke();
    }
}
