namespace GaleHarbour;

/// <summary>Loads the texts of the chosen language and tells those who show them.</summary>
public static class TableTextLoader
{
    public delegate void delegateOnChange();

    static readonly PerWorld<delegateOnChange?> _listeners = new(() => null);
    static readonly PerWorld<bool> isLoadFirstText = new(() => false);

    /// <summary>Called after each successful load of all texts.</summary>
    public static event delegateOnChange? _onChange
    {
        add => _listeners.Value += value;
        remove => _listeners.Value -= value;
    }

    /// <summary>Loads every text group of the language; false, the old texts kept, when one cannot be read.</summary>
    public static bool LoadTextList()
    {
        var list = DataClient.GetDataFilePath($"ndt/{DataClient.Now.LanguageFolder}textgrouplist.txt");
        if (!NTextManager.Instance.LoadFromGroupList(list, false, "[TextFiles]")) return false;
        _listeners.Value?.Invoke();
        return true;
    }

    /// <summary>Loads the few texts of the first screens, once.</summary>
    public static void Load_LoadingFirstText()
    {
        if (isLoadFirstText.Value) return;
        isLoadFirstText.Value = true;
        LoadFromResource("FirstLoading", "TEXT_FIRSTLOADING", $"ndt/{DataClient.Now.LanguageFolder}");
    }

    public static void LoadFromResource(string groupKey, string fileName, string filePath)
    {
        if (!NTextManager.Instance.LoadTextGroupFromResource(groupKey, fileName, filePath, false))
            NDebug.LogError($"{filePath}{fileName} is missing: the first screens have no texts.");
    }
}
