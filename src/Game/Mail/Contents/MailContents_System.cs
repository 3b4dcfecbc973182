namespace GaleHarbour;

/// <summary>What the game itself writes: notices, rewards, coupons and a letter of the story.</summary>
public sealed class MailContents_System : IMailContents
{
    const string LetterFromIlvesa = "STORYMODE_CH5_MAIL_FROM_ILVESA";

    readonly eMAIL_TYPE _type;
    readonly string _text;
    readonly JsonSystemContents? _info;

    public MailContents_System(Fb.MAILCONTENTS record, eMAIL_TYPE type) : base(record)
    {
        _type = type;
        _text = record.Contents;
        _info = MailJson.Read<JsonSystemContents>(record.Contents);
        equip = EQUIPMENT_INFO.FromString(_info?.Params.Find(each => each.Type == JsonMailParam.ParamType.EQUIPMENT)?.Value)
            ?? EQUIPMENT_INFO.FromString(record.Param);
    }

    /// <summary>What can be copied from a coupon.</summary>
    public string CouponCode => _type == eMAIL_TYPE.MAIL_TYPE_COUPON_CODE ? _info?.Params.FirstOrDefault()?.Value ?? "" : "";
    /// <summary>Until he has been of use to her.</summary>
    public bool LeadsToRook => _type == eMAIL_TYPE.MAIL_TYPE_ILVESA_STORY && _info?.Text == LetterFromIlvesa
        && !User.Instance.Story.IsClearStory(StoryOrder.Id(5, 1));
    /// <summary>What the button says that leads to the castle.</summary>
    public string CastleButton => Text(_info?.Params.FirstOrDefault()?.Value ?? "SYSTEM_MAIL_TELEPORT_MYCITY_BUTTON");

    public string Say() => Lines(_type switch
    {
        eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_SHIELD => Text("UI_MAIL_SCOUT_BLOCKED_CONTENTS"),
        eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_LEAVING => Text("UI_MAIL_SCOUT_FAIL_LEAVE"),
        _ when _info == null => _type == eMAIL_TYPE.MAIL_TYPE_APPENDING ? Text(_text) : _text,
        eMAIL_TYPE.MAIL_TYPE_QUEST_REWARD => int.TryParse(_info.Text, out var kind) && TableQuestInfo.Instance.Get(kind) is { } quest
            ? Text(quest.Contents.Split(';')[0]) : "",
        eMAIL_TYPE.MAIL_TYPE_TELEPORT_MYCITY => Text(_info.Text),
        eMAIL_TYPE.MAIL_TYPE_APPENDING_MONTH_REWARD => _info.Params is [var month, var day]
            ? MailJson.Fill(Text(_info.Text), [Text(month.ToString()), day]) : "",
        eMAIL_TYPE.MAIL_TYPE_APPENDING_VIP_DAILY_BONUS => MailJson.Fill(Text(_info.Text), [.. _info.Params]),
        eMAIL_TYPE.MAIL_TYPE_ILVESA_STORY => (_info.Say() ?? "").Replace("{0}", User.Instance.LORD.GetName()),
        _ => _info.Say() ?? "",
    });
}
