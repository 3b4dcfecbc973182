namespace GaleHarbour.Engine;

public interface IDragEnded
{
    void OnDragEnd();
}
