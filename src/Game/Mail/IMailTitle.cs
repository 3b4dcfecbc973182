namespace GaleHarbour;

/// <summary>A mail as the lists show it; its text comes when it is opened.</summary>
public abstract class IMailTitle(Fb.MAILTITLE record)
{
    public readonly long mailID = record.MailID, sendTime = record.SendTime, expireTime = record.ExpireTime;
    public readonly eMAIL_CATEGORY category = (eMAIL_CATEGORY)record.MailCategory;
    public readonly eMAIL_TYPE mailType = (eMAIL_TYPE)record.MailType;
    public bool IsRead = record.IsRead;
    /// <summary>Something lies in it that was not taken yet.</summary>
    public bool hasAppendings = record.HasAppendings;

    protected readonly string jsonTitle = record.Title;

    public string title { get; protected set; } = "";
    public string summary { get; protected set; } = record.Summary;

    /// <summary>Says title and summary in the player's language.</summary>
    public abstract void RefreshTitle();

    /// <summary>What the opened mail says.</summary>
    public abstract string TextOf(string contents, string param);
}
