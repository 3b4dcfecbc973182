namespace GaleHarbour;

public sealed class EquipmentTextsTests : IDisposable
{
    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(1, false, "Lv12", "Speed 12.34%", "Crew 5.5")]
    [InlineData(2, true, "Legend", "Speed 1~3.5%", "Crew 10~60")]
    public void EquipmentIsPutIntoWords(short setType, bool range, string level, params string[] options)
    {
        NTextManager.Instance.RegistTextGroup(NTextManager.DEFAULT_GROUP, false);
        NTextManager.Instance.LoadTextGroupFromContext(NTextManager.DEFAULT_GROUP,
            "[Table]\r\nNAME\tCocked hat\r\nSPEED\tSpeed\r\nCREW\tCrew\r\nUI_COMMON_LEVEL\tLv\r\nUI_LABEL_LEGEND_EQUIPMENT\tLegend");
        TableTests.Load<TableBuffElemInfo>(
            "5,1,1,,,,1,SPEED,7,MULTIPLY,BP,100,150,200,250,300,300~350,.",
            "7,1,1,,,,1,CREW,8,ADD,N,10,20,30,40,50,50~60,.");
        TableItemInfo.Instance.Add(new() { itemKind = 1201, itemName = "NAME", itemIcon = "hat", atlasName = "Atlas", itemvalue1 = 12 });
        TableCraftEquipmentRecipeInfo.Instance.Add(new() { _ceKind = 1201, _setKind = 3, setType = setType, buffLevel = 1, tierGrade = 1 });
        TableCraftEquipmentSetInfo.Instance.Add(new() { _setKind = 3, level = 30 });

        var hat = EQUIPMENT_INFO.FromString("x&3&1201&5:7:999&0:5.5:1&1234::&2:9")!;
        hat.RefreshDisplayInfo(range);

        var shown = hat.GetDisplayInfo();
        Assert.Equal(("Cocked hat", "hat", "Atlas", level, "[b]+11[/b]", 12),
            (shown.Name, shown.IconName, shown.AtlasName, shown.Level, shown.GrowPoint, hat.GetLevel()));
        Assert.Equal(options, shown.Options.Where(option => option!.IsValid()).Select(option => $"{option!.Name} {option.Value}"));
    }
}
