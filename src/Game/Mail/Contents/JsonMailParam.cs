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

    /// <summary>Empty for what is no time that a calendar knows; the clock on the wall may be a day away from it.</summary>
    string Date => long.TryParse(Value, out var time) && time >= DateTimeOffset.MinValue.ToUnixTimeSeconds() + OneDay
        && time <= DateTimeOffset.MaxValue.ToUnixTimeSeconds() - OneDay ? PublicUIMethod.GetTimeString(time) : "";
}
