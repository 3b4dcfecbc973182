namespace GaleHarbour;

/// <summary>One short notice.</summary>
public sealed record UICom_AlarmInfo(string Contents, string Sprite, string AtlasName, UICom_AlarmInfo.ALARM_TYPE AlarmType,
    bool UseBBCode, bool PlaySFX)
{
    public enum ALARM_TYPE { NONE, NONICON, ICON, PORTRAIT }
}
