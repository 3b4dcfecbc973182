using System.Diagnostics;
using System.Globalization;

namespace GaleHarbour;

/// <summary>Memory, frame rate, and the length of one measured span such as a stage's loading.</summary>
public sealed class PerformanceChecker : NrTSingleton<PerformanceChecker>
{
    static readonly string[] _units = ["", "K", "M", "G", "T", "P", "E"];

    double _startTime, _endTime;

    PerformanceChecker() { }

    public static void SetStartTime() => Instance._startTime = Clock.Now;
    public static void SetEndTime() => Instance._endTime = Clock.Now;
    public static float GetCompleteTime() => (float)(Instance._endTime - Instance._startTime);
    public static float GetFPS() => Clock.SmoothDelta > 0 ? 1 / Clock.SmoothDelta : 0;

    /// <summary>What the whole program takes of the machine.</summary>
    public static string GetMemory() => GetFormatSizeString(Environment.WorkingSet);
    /// <summary>What lies in the machine's memory, and what the program has reserved in all.</summary>
    public static string GetEngineTotalAllocatedMemoryString() => GetMemory();
    public static string GetEngineTotalReservedMemoryString()
    {
        using var program = Process.GetCurrentProcess();
        return GetFormatSizeString(program.PrivateMemorySize64);
    }

    public static string GetManagedHeapMemoryString() => GetFormatSizeString(GC.GetGCMemoryInfo().HeapSizeBytes);
    public static string GetManagedUsedMemoryString() => GetFormatSizeString(GC.GetTotalMemory(false));

    /// <summary>In whole units, rounded down: 1536 bytes are 1KB.</summary>
    public static string GetFormatSizeString(long size)
    {
        var unit = 0;
        for (; size >= 1024; size /= 1024) unit++;
        return size.ToString("#,##0", CultureInfo.InvariantCulture) + _units[unit] + "B";
    }
}
