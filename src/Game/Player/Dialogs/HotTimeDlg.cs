namespace GaleHarbour;

/// <summary>Announces an effect that has begun and will end.</summary>
public sealed class HotTimeDlg : PermanentBuffDlg;
