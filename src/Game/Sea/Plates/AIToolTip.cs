namespace GaleHarbour;

/// <summary>What has just been said on an isle: it stands over its sign for a moment.</summary>
public sealed class AIToolTip : NrTSingleton<AIToolTip>
{
    const int Longest = 50;

    readonly Dictionary<int, (string Text, long Until)> _tooltips = [];

    AIToolTip() { }

    public void Add(int x, int y, string text)
    {
        if (text == "") return;
        if (text.Length > Longest) text = text[..(Longest - 1)] + "…";
        _tooltips[Field.GetPosKey(x, y)] = (text, ServerClock.Now + TableConstData.Instance.CONST_TOOLTIP_TIME);
        FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(x, y)?._UpdateInfo();
    }

    /// <summary>Nothing when it was said too long ago.</summary>
    public string Get(int posKey)
    {
        if (GetTime(posKey) > 0) return _tooltips[posKey].Text;
        _tooltips.Remove(posKey);
        return "";
    }

    /// <summary>So many seconds longer it is to be seen.</summary>
    public long GetTime(int posKey) => _tooltips.TryGetValue(posKey, out var said) ? Math.Max(0, ServerClock.Left(said.Until)) : 0;
}
