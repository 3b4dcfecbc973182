namespace GaleHarbour.Engine;

public interface IScrolled
{
    void OnScroll(float delta);
}
