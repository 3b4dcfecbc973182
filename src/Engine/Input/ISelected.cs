namespace GaleHarbour.Engine;

public interface ISelected
{
    void OnSelect(bool selected);
}
