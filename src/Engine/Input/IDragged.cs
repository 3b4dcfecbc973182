namespace GaleHarbour.Engine;

public interface IDragged
{
    void OnDrag(Vector2 delta);
}
