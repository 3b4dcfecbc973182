namespace GaleHarbour;

/// <summary>What differs from build to build, read once from assets/BuildSettings.txt.</summary>
public sealed class NBuildSettings : NrTSingleton<NBuildSettings>
{
    readonly IBSItem[] Items = [new BS_NPatch(), new BS_PlayerSettings(), new BS_ProjectHXR(), new BS_Cipher()];
    bool _loaded;

    NBuildSettings() { }

    /// <exception cref="TableException">The file is missing.</exception>
    /// <exception cref="NoKeyDataException">It lacks something.</exception>
    public T GetApplier<T>() where T : IBSItem
    {
        if (!_loaded)
        {
            Load(NDataReader.FromFile(Path.Combine(Shipped.Folder("assets"), "BuildSettings.txt"),
                false) ?? throw new TableException("assets/BuildSettings.txt is missing: install the game again."));
            _loaded = true;
        }
        return Items.OfType<T>().First();
    }

    internal void Load(NDataReader reader)
    {
        foreach (var item in Items)
            if (reader.BeginSection(item.Section)) item.Load(reader);
    }
}
