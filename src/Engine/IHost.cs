namespace GaleHarbour.Engine;

/// <summary>What the desktop does for the program.</summary>
public interface IHost
{
    string Clipboard { get; set; }
    void OpenUrl(string url);
}
