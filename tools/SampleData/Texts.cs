using System.Text;

namespace GaleHarbour.SampleData;

/// <summary>
/// The English texts of all tables by their keys. What the client says itself stands in client.txt, which is kept by hand.
/// </summary>
sealed class Texts
{
    /// <summary>How the keys begin that are needed before the tables are loaded.</summary>
    static readonly string[] _firstScreens = ["FIRSTLOADING_", "LOGIN_", "UI_LOGIN_", "UI_ACCESS_", "UI_COMMON_", "UI_CONFIRM_ERROR_",
        "ERROR_SYSTEM_", "ERROR_NOW_",
        "ERROR_BLOCK_", "UI_FILE_", "UI_NOW_", "UI_BUTTON_CLIENT_", "UI_OPTION_LEAVE", "UI_CUSTOMER_", "ERROR_INPUT_RIGHT_",
        "ERROR_MESSAGE_LIMIT_CREAT_", "ERROR_PASSWORD_", "ERROR_PROBLEM_"];

    readonly Dictionary<string, string> _byKey = [];
    readonly Dictionary<(string, string), string> _reused = [];

    /// <param name="key">The key that the client knows the text by; otherwise it is called after its
    /// row, and the levels of a kind share it.</param>
    public string Add(string english, string key, string place)
    {
        var group = string.Join('_', place.Split('_').Where(part => !part.All(char.IsDigit)));
        if (key == "" && _reused.TryGetValue((group, english), out var known)) return known;
        if (key == "")
        {
            key = place;
            for (var i = 2; _byKey.ContainsKey(key); i++) key = $"{place}_{i}";
            _reused[(group, english)] = key;
        }
        _byKey[key] = english;
        return key;
    }

    public void Write(string folder)
    {
        DataText.Write($"{folder}/ndt/language/eng/textgrouplist.txt",
            "[TextFiles]\r\nlocalization\ttables.txt\t.\r\nlocalization\tclient.txt\t.\r\n");
        var rows = new StringBuilder("[Table]\r\n");
        foreach (var (key, english) in _byKey) rows.Append($"{key}\t{english}\t.\r\n");
        DataText.Write($"{folder}/ndt/language/eng/tables.txt", rows.ToString());

        var client = $"{folder}/ndt/language/eng/client.txt";
        if (!File.Exists(client)) return;
        var first = File.ReadLines(client).Where(line => _firstScreens.Any(line.StartsWith));
        DataText.Write($"{folder}/ndt/language/eng/TEXT_FIRSTLOADING.txt", $"[Table]\r\n{string.Join("\r\n", first)}\r\n");
    }
}
