namespace GaleHarbour;

/// <summary>An offer by mail: what it says, what it sells, and after the purchase what lies in it.</summary>
public sealed class MailContents_Shop : IMailContents
{
    readonly JsonSystemContents _info;

    public MailContents_Shop(Fb.MAILCONTENTS record, IMailTitle title) : base(record)
    {
        _info = MailJson.Read<JsonSystemContents>(record.Contents) ?? new();
        equip = EQUIPMENT_INFO.FromString(_info.Params.Find(each => each.Type == JsonMailParam.ParamType.EQUIPMENT)?.Value)
            ?? EQUIPMENT_INFO.FromString(record.Param);
        CashPackKind = title.CashPackKind;
    }

    public int CashPackKind { get; }

    /// <summary>What is said before the purchase, and after it.</summary>
    public string Say(bool isPaid)
    {
        if (int.TryParse(_info.Text, out var quest) && quest >= 0)
            return TableQuestInfo.Instance.Get(quest) is { } row
                ? Lines(MailJson.Fill(Text(row.Contents.Split(';').ElementAtOrDefault(isPaid ? 1 : 0) ?? ""), [row.ConditionValue])) : "";
        string[] script = [.. _info.Params.Skip(2).Select(line => line.Value)];
        return Lines(script.ElementAtOrDefault(isPaid ? 0 : 1) ?? script.FirstOrDefault() ?? "");
    }
}
