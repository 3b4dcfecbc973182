namespace GaleHarbour;

/// <summary>Something that is filled into the text of a mail.</summary>
public sealed class JsonMailParam
{
    public enum ParamType { DATE, TEXT, TEXTKEY, EQUIPMENT, LORDNAME }

    public ParamType Type;
    public string Value = "";

    public override string ToString() => Type switch
    {
        ParamType.DATE => Date,
        ParamType.TEXT => Value,
        ParamType.TEXTKEY => Text(Value),
        ParamType.LORDNAME => TableAINameInfo.Instance.Parse(Value),
        _ => "",
    };

    /// <summary>Empty for what is no time that a calendar knows.</summary>
    string Date => long.TryParse(Value, out var time) && time >= DateTimeOffset.MinValue.ToUnixTimeSeconds() + Day
        && time <= DateTimeOffset.MaxValue.ToUnixTimeSeconds() - Day ? PublicUIMethod.GetTimeString(time) : "";

    /// <summary>The clock on the wall may be so far away from the calendar's.</summary>
    const int Day = 86400;
}
