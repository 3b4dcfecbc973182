namespace GaleHarbour;

/// <summary>How far the parts of the start-up have come, weighted for one bar; it never goes back.</summary>
public sealed class Progressor(Action<float> notify)
{
    public enum SubType { Patch, Ndt, Login, Notice, Preload, Scene }

    readonly Dictionary<SubType, (float Progress, float Ratio)> _subs = [];

    public void Register(SubType type, float ratio) => _subs.TryAdd(type, (0, ratio));

    public float GetProgress(SubType type) => _subs.GetValueOrDefault(type).Progress;

    /// <summary>Ignores parts that nobody has registered.</summary>
    public void SetProgress(SubType type, float value)
    {
        value = Math.Clamp(value, 0, 1);
        if (!_subs.TryGetValue(type, out var sub) || value <= sub.Progress) return;
        _subs[type] = (value, sub.Ratio);
        notify(GetTotalProgress());
    }

    public float GetTotalProgress() => _subs.Values.Sum(sub => sub.Progress * sub.Ratio);
}
