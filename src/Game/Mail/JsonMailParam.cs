namespace GaleHarbour;

/// <summary>Something that is filled into the text of a mail.</summary>
public sealed class JsonMailParam
{
    public enum ParamType { DATE, TEXT, TEXTKEY, EQUIPMENT, LORDNAME }

    public ParamType Type;
    public string Value = "";

    public override string ToString() => Type switch
    {
        ParamType.DATE => long.TryParse(Value, out var time) ? PublicUIMethod.GetTimeString(time) : "",
        ParamType.TEXT => Value,
        ParamType.TEXTKEY => Text(Value),
        ParamType.LORDNAME => TableAINameInfo.Instance.Parse(Value),
        _ => "",
    };
}
