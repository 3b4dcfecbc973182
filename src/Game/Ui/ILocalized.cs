namespace GaleHarbour;

/// <summary>Shows something that depends on the language.</summary>
public interface ILocalized
{
    void OnLocalize();
}
