/*
 * Runs the data check and then the real load over the shipped data in a new world, with the log
 * sink set first so that a single logged line fails the test, and samples a few loaded tables and
 * texts at the end.
 */
namespace GaleHarbour;

public sealed class ShippedDataTests
{
    [Fact]
    public void The_shipped_data_has_no_faults_and_loads_without_a_word()
    {
        using var world = new World().Enter();
        List<string> log = [];
        Log.Sink = (_, text) => log.Add(text);
        Assert.Empty(DataCheck.Run(Shipped.Folder("data")));
        TableTextLoader.Load_LoadingFirstText();
        Assert.Equal("OK", NTextManager.Instance.GetText("UI_COMMON_CONFIRM_CHECK"));
        DataLoad.Run();
        Assert.Empty(log);
        Assert.True(DataLoad.Done);
        Assert.NotNull(GameDataManager.Instance.GetGameData<GD_Reward>()?.GetPVPPointInfo(1));
        Assert.NotEqual("", NTextManager.Instance.GetText(TableBuildingInfo.Instance.Get(1, 1, 0)!.buildingName));
        // The highest point value a lord has in a category must be at least 1 and no more than the
        // skill levels above 0 there can absorb.
        for (short category = 1; category <= 3; category++)
            Assert.InRange(TableLordInfo.Instance.GetAll().Values.Max(lord => lord._skillPoint[category - 1]), 1, TakenBySkills(category));
    }

    static int TakenBySkills(int category) =>
        TableLordSkillInfo.Instance.GetAll().Values.SelectMany(levels => levels).Count(level => level.lsCategory == category && level.lsLevel > 0);
}
