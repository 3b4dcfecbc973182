namespace GaleHarbour;

/// <summary>An offer by mail: with texts of its own, or those of a quest.</summary>
public sealed class MailTitle_Shop(Fb.MAILTITLE record) : IMailTitle(record)
{
    /// <summary>An offer that names its package itself.</summary>
    const int OwnPackage = -1;

    /// <summary>A quest, or below 0 a text of its own.</summary>
    public int OutKey { get; private set; }

    public override bool CheckableItem => hasAppendings;

    protected override void Compose()
    {
        if (MailJson.Read<JsonSystemTitle>(jsonTitle) is not { } json)
        {
            title = jsonTitle;
            return;
        }
        if (int.TryParse(json.Text, out var key)) OutKey = key;
        if (json.TitleKey != "")
        {
            (title, summary) = OutKey < 0 ? (json.TitleKey, json.LordNameKey) : (Text(json.TitleKey), Text(json.LordNameKey));
            return;
        }
        if (OutKey < 0 && json.Params is [var package, var name, ..])
        {
            title = name.Value;
            if (OutKey == OwnPackage) CashPackKind = int.TryParse(package.Value, out var kind) ? kind : 0;
        }
        else if (TableQuestInfo.Instance.Get(OutKey) is { } quest)
            (title, CashPackKind) = (Fill(quest.Subject, quest.ConditionValue), quest.CashpackKind);
    }
}
