namespace GaleHarbour.Engine;

public interface IHovered
{
    void OnHover(bool over);
}
