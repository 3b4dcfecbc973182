namespace GaleHarbour;

/// <summary>A notice, a reward or a gift from the game itself.</summary>
public sealed class MailTitle_System : IMailTitle
{
    public MailTitle_System(Fb.MAILTITLE record) : base(record) => RefreshTitle();

    public override void RefreshTitle()
    {
        if (MailJson.Read<JsonSystemTitle>(jsonTitle) is not { } json) title = jsonTitle;
        else if (json.TitleKey == "") title = json.Say();
        else (title, summary) = (Text(json.TitleKey), Text(json.LordNameKey));
    }

    public override string TextOf(string contents, string param)
    {
        if (MailJson.Read<JsonSystemContents>(contents) is not { } json) return mailType == eMAIL_TYPE.MAIL_TYPE_APPENDING ? Text(contents) : contents;
        return mailType switch
        {
            eMAIL_TYPE.MAIL_TYPE_QUEST_REWARD => int.TryParse(json.Text, out var kind) && TableQuestInfo.Instance.Get(kind) is { } quest ? Text(quest.Contents.Split(';')[0]) : "",
            eMAIL_TYPE.MAIL_TYPE_APPENDING_MONTH_REWARD when json.Params is [var month, var day] => MailJson.Fill(Text(json.Text), [Text(month.ToString()), day]),
            _ => json.Say(),
        };
    }
}
