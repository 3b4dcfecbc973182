namespace GaleHarbour;

/// <summary>Fills all texts, constants, tables and data sets from the data folder.</summary>
public static class DataLoad
{
    const int CommonSkills = 7, Last = 18;

    static readonly PerWorld<bool> _done = new(() => false, lent: true);

    /// <summary>Everything is loaded; unset it to have it read again.</summary>
    public static bool Done { get => _done.Value; set => _done.Value = value; }

    /// <summary>Loads everything at once.</summary>
    public static void Run()
    {
        foreach (var _ in Steps()) { }
    }

    /// <summary>
    /// Loads a part each time that it is asked for the next number, so that a loading screen stays alive. A missing file is logged and
    /// passed over.
    /// </summary>
    /// <exception cref="TableException">A file cannot be read; the message names file and line.</exception>
    public static IEnumerable<int> Steps()
    {
        if (Done) yield break;
        TableTextLoader.LoadTextList();
        yield return 0;
        LoadConstants();
        yield return 1;
        foreach (var step in TableFile.All.GroupBy(file => file.Step))
        {
            if (step.Key == CommonSkills) TableCommonSkillInfo.Instance.Clear();   // the skill tables fill it as they are read
            foreach (var file in step) file.Load();
            if (step.Key == Last) Finish();
            yield return step.Key;
        }
    }

    public static void LoadConstants()
    {
        TableConstUIData.Instance.Load(DataClient.GetDataFilePath("ndt/client/client_const_info.txt"), false);
        TableConstData.Instance.Load(DataClient.GetDataFilePath("ndt/common/common_const_info.txt"), false);
    }

    static void Finish()
    {
        var sets = GameDataManager.Instance;
        sets.RootDir = DataClient.Now.DataRoot;
        sets.ClearAll();
        sets.Regist_GameDataT<GD_GuildPVPReward>();
        sets.Regist_GameDataT<GD_Reward>();
        sets.Regist_GameDataT<GD_ShipBatch>();
        sets.LoadAll(null);
        TableCraftEquipmentRecipeInfo.Instance.InitRecipeGroupTable(true);
        Done = true;
    }
}
