namespace GaleHarbour.Engine;

public interface IPressed
{
    void OnPress(bool down);
}
