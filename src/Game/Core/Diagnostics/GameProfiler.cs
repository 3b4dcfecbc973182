using System.Globalization;

namespace GaleHarbour;

/// <summary>Timed samples of the start-up by phase, and dated log files beside the settings.</summary>
public sealed class GameProfiler : NrTSingleton<GameProfiler>
{
    public enum Category { Login, Notice, Scene, Patch, Preload, Total, Max }

    /// <summary>Times are seconds of real time since the program began.</summary>
    public readonly record struct ProfData(string name, int frame, float start, float complete);

    readonly float startTime = RealTime.time;

    GameProfiler() { }

    public readonly Dictionary<Category, List<ProfData>> profileCategory =
        Enumerable.Range(0, (int)Category.Max).ToDictionary(category => (Category)category, _ => new List<ProfData>());

    public void AddProfileData(Category category, string name, float start) =>
        profileCategory[category].Add(new(name, Clock.FrameNo, start, RealTime.time));

    /// <summary>Adds the time since the profiler began to the totals, under the category's name.</summary>
    public void AddProfileDataGroupTotal(Category category) => AddProfileData(Category.Total, category.ToString(), startTime);

    /// <summary>Appends a line to a file of today's log folder.</summary>
    public void _LOGFILE_DIRECT(string fileName, string line)
    {
        if (App.DataDir is not { } dir) return;
        var folder = Path.Combine(dir, "_LOG", DateTime.Now.ToString("yyyy_MM_dd", CultureInfo.InvariantCulture));
        Directory.CreateDirectory(folder);
        File.AppendAllText(Path.Combine(folder, fileName), line + Environment.NewLine);
    }
}
