namespace GaleHarbour.Engine;

public interface IClicked
{
    void OnClick();
}
