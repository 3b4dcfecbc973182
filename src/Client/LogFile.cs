using GaleHarbour.Engine;

namespace GaleHarbour.Client;

/// <summary>The log of one run, in the data folder; problems also show on the error stream. Secrets are masked.</summary>
sealed class LogFile : IDisposable
{
    const int Kept = 20;

    readonly Lock _gate = new();
    readonly StreamWriter? _file;

    public LogFile()
    {
        if (App.DataDir is not { } data) return;
        var folder = System.IO.Path.Combine(data, "logs");
        try
        {
            Directory.CreateDirectory(folder);
            foreach (var old in Directory.GetFiles(folder, "*.log").Order(StringComparer.Ordinal).SkipLast(Kept - 1)) File.Delete(old);
            Path = System.IO.Path.Combine(folder, $"{DateTime.Now:yyyy-MM-dd_HH-mm-ss}_{Environment.ProcessId}.log");
            _file = new(Path) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Path = null;
            Console.Error.WriteLine($"{folder} cannot be written, so this run keeps no log and settings may be lost: {e.Message}\nChoose another folder with --data DIR.");
        }
    }

    public string? Path { get; }

    public void Write(LogLevel level, string text)
    {
        text = Secrets.Mask(text);
        lock (_gate)
        {
            try
            {
                _file?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level,-7} {text}");
            }
            catch (IOException) { }   // a full disk ends the log, not the game
            if (level > LogLevel.Info) Console.Error.WriteLine($"{level}: {text}");
        }
    }

    public void Dispose()
    {
        try
        {
            _file?.Dispose();
        }
        catch (IOException) { }
    }
}
