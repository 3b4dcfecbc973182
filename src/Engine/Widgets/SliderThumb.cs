namespace GaleHarbour.Engine;

/// <summary>The handle of a slider; it can also be taken where it reaches over the end of the bar.</summary>
public sealed class SliderThumb : Component, IPressed, IDragged
{
    public void OnPress(bool down) => Node.GetAbove<Slider>()?.OnPress(down);
    public void OnDrag(Vector2 delta) => Node.GetAbove<Slider>()?.OnDrag(delta);
}
