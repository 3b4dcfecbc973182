namespace GaleHarbour;

/// <summary>Knows the program that reads the data, and finds its files.</summary>
public static class DataClient
{
    sealed class Nobody : IDataClient;

    static readonly PerWorld<IDataClient> _now = new(() => new Nobody());

    public static IDataClient Now
    {
        get => _now.Value;
        set => _now.Value = value;
    }

    /// <summary>The file of a table, such as ndt/common/common_item_info.txt, in the newest version that is there.</summary>
    public static string GetDataFilePath(string name) => GameData.GetServerVersionPath($"{Now.DataRoot}/{name}");
}
