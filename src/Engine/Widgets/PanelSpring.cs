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

    Vector2 _view;   // where it lay when it was last looked at

    /// <summary>Where the view lies, however far its content has been moved.</summary>
    static Vector2 ViewOf(Panel panel) => new Vector2(panel.Node.LocalPos.X, panel.Node.LocalPos.Y) + panel.ClipOffset;

    public static PanelSpring Begin(Node node, Vector3 target, float strength = 10)
    {
        var spring = node.GetOrAdd<PanelSpring>();
        spring.Target = target;
        spring.Strength = strength;
        spring.Finished = null;
        spring.Enabled = true;
        if (node.Get<Panel>() is { } panel) spring._view = ViewOf(panel);
        return spring;
    }

    protected override void LateFrame()
    {
        var panel = Node.Get<Panel>();
        if (panel != null && ViewOf(panel) is var view && Vector2.DistanceSquared(view, _view) > 0.01f)
        {
            // Its form has been laid out anew on the way
            var moved = Target + new Vector3(view - _view, 0);
            (Target, _view) = (new(MathF.Round(moved.X), MathF.Round(moved.Y), moved.Z), view);
        }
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
        if (panel != null) panel.ClipOffset -= new Vector2(after.X - before.X, after.Y - before.Y);
        Node.Get<ScrollView>()?.UpdateBars(false);
        if (!Enabled) Finished?.Invoke();
    }
}
