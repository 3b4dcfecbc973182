using System.Text.Json;

namespace GaleHarbour;

/// <summary>Remembers which notices a player does not want to see again today, and forgets it after some days.</summary>
public sealed class TodayTimeChecker
{
    public sealed record _TodayEventData(long Idx, long Tick);
    public sealed record TodayEvents(List<_TodayEventData> TodayEventDatas);

    readonly string _key;
    readonly List<_TodayEventData> _marks = [];

    /// <param name="className">Whose notices they are; each player has marks of his own.</param>
    public TodayTimeChecker(string className, int days)
    {
        _key = $"{className}_{User.Instance.UserSN}";
        if (Prefs.GetText(_key) is not { Length: > 0 } stored) return;
        try
        {
            _marks = JsonSerializer.Deserialize<TodayEvents>(stored)?.TodayEventDatas ?? [];
        }
        catch (JsonException)
        {
            Log.Warning($"The marks of {className} cannot be read and start anew");
        }
        _marks.RemoveAll(mark => mark == null || new DateTime(Math.Clamp(mark.Tick, 0, Now)) < new DateTime(Now).AddDays(-days));
    }

    static long Now => Clock.UtcNow.ToLocalTime().Ticks;

    public bool Contains(long id) => _marks.Exists(mark => mark.Idx == id);

    public void AddTodayTime(long id)
    {
        _marks.RemoveAll(mark => mark.Idx == id);
        _marks.Add(new(id, Now));
    }

    public void Save()
    {
        Prefs.Set(_key, JsonSerializer.Serialize(new TodayEvents(_marks)));
        Prefs.Flush();
    }

    public void Delete()
    {
        _marks.Clear();
        Prefs.Delete(_key);
        Prefs.Flush();
    }

    /// <summary>Adds what the player has just ticked, and saves it.</summary>
    public void Keep(IReadOnlyCollection<long> ids)
    {
        if (ids.Count == 0) return;
        foreach (var id in ids) AddTodayTime(id);
        Save();
    }
}
