namespace GaleHarbour;

/// <summary>What tables and texts ask of the program that reads them; each answer here is that of one without a player.</summary>
public interface IDataClient
{
    /// <summary>The folder that holds ndt/.</summary>
    string DataRoot => Shipped.Folder("data");

    /// <summary>Where the texts of the chosen language lie below ndt/, with a slash at the end.</summary>
    string LanguageFolder => "language/eng/";

    /// <summary>Whether this build reads the table variants for the Chinese market.</summary>
    bool IsChina => false;
}
