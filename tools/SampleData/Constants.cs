using System.Globalization;

namespace GaleHarbour.SampleData;

/// <summary>Writes the named numbers of the game as the program knows them, to be changed in the files.</summary>
static class Constants
{
    /// <summary>Numbers that make an evening at sea: two fleets, and a hold that is full within a minute.</summary>
    static readonly Dictionary<string, object> _changed = new()
    {
        [nameof(TableConstData.CONST_FLEETS_DEFAULT_COUNT)] = 2, [nameof(TableConstData.CONST_RESOURCE_DEFAULT_GATHER_SPEED)] = 180_000,
    };

    public static void Write(string folder)
    {
        Write($"{folder}/ndt/common/common_const_info.txt", TableConstData.Instance);
        Write($"{folder}/ndt/client/client_const_info.txt", TableConstUIData.Instance);
    }

    static void Write(string path, object constants) => DataText.Write(path, "[CONST]\r\n" + string.Concat(constants.GetType().GetFields()
        .Where(field => field.Name.StartsWith(ConstDatas.Prefix) && !field.IsStatic)
        .Select(field => $"{field.Name[ConstDatas.Prefix.Length..]}\t{Convert.ToString(_changed.GetValueOrDefault(field.Name) ?? field.GetValue(constants), CultureInfo.InvariantCulture)}\t.\r\n")));
}
