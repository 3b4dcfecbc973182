namespace GaleHarbour;

public sealed class DataCheckTests : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_root, true);

    void Write(string name, params string[] lines)
    {
        var path = $"{_root}/ndt/{name}.txt";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, string.Join("\r\n", lines).Replace(',', '\t'), System.Text.Encoding.UTF8);
    }

    [Fact]
    public void FindsWhatTheGameWouldStumbleOver()
    {
        Write("language/eng/textgrouplist", "[TextFiles]", "localization,text.txt");
        Write("language/eng/text", "[Table]", "GOOD,A word");
        Write("common/common_item_info", "[Table]", "1,GOOD,1,1,0,0,0,0,0,0,0,,I,,GOOD,A,0,1,1,0,0,0,,0,0,,0,.");
        Write("common/common_combination_item_info", "[Table]", "1,(1:5),(2:1),0,.", "1,(1:5),(1:x),0,.", "2,(1:5)");
        Write("client/client_quest_name", "[Table]", "110,GOOD,.", "111,BAD,.");
        Write("common/common_ship_info", "[Table]", "1,1,1,0,GOOD" + new string(',', 48) + ".", "1,1,3,0,GOOD" + new string(',', 48) + ".");

        var found = DataCheck.Run(_root);
        string[] expected =
        [
            "common_combination_item_info.txt, line 3, column 3 (RewardItems): '(1:x)' makes no sense there.",
            "common_combination_item_info.txt, line 4 ends before column 2 (NeedItems)",
            "common_combination_item_info.txt: rows with the key of an earlier one: 1.",
            "common_combination_item_info.txt, line 2: kind names 2, which TableItemInfo lacks.",
            "client_quest_name.txt, line 3: there is no text BAD for _textKey.",
            "Level 3 of the ship 1 stands where level 2 belongs.",
            "common_buff_info.txt is missing.",
        ];
        Assert.All(expected, line => Assert.Contains(found, each => each.Contains(line)));
        Assert.DoesNotContain(found, line => line.Contains("common_item_info") || line.Contains("GOOD"));
    }
}
