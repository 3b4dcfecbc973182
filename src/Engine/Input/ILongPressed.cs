namespace GaleHarbour.Engine;

public interface ILongPressed
{
    void OnLongPress();
}
