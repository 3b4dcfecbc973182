using System.Diagnostics;
using System.Text;

namespace ZUzuZi.Execute;

/// <summary>Runs another program out of sight and passes on, line by line, what it says.</summary>
public static class RunExec
{
    const int SilenceMs = 30_000;

    /// <returns>Whether it ended well.</returns>
    public static bool Start(string file, string arguments, StringBuilder? said = null) =>
        Run(new(file, arguments), line => said?.AppendLine(line)) == 0;

    /// <summary>Runs a command of the system's shell.</summary>
    public static bool StartCmd(string command, Action<string>? said = null) =>
        Run(OperatingSystem.IsWindows() ? new("cmd.exe", ["/c", command]) : new("/bin/sh", ["-c", command]), said) == 0;

    /// <summary>Waits as long as the program says something now and then; one that falls silent is ended.</summary>
    static int Run(ProcessStartInfo what, Action<string>? said)
    {
        what.CreateNoWindow = true;
        what.RedirectStandardOutput = true;
        what.RedirectStandardError = true;
        var heard = Environment.TickCount64;
        using var process = new Process { StartInfo = what };
        void Hear(object sender, DataReceivedEventArgs line)
        {
            if (string.IsNullOrEmpty(line.Data)) return;
            Volatile.Write(ref heard, Environment.TickCount64);
            lock (what) said?.Invoke(line.Data);
        }
        process.OutputDataReceived += Hear;
        process.ErrorDataReceived += Hear;
        try
        {
            process.Start();
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            said?.Invoke($"{what.FileName}: {e.Message}");
            return -1;
        }
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        while (!process.WaitForExit(100))
            if (Environment.TickCount64 - Volatile.Read(ref heard) > SilenceMs)
            {
                said?.Invoke($"{what.FileName} has said nothing for {SilenceMs / 1000} s and is ended");
                process.Kill(true);
                break;
            }
        process.WaitForExit();   // until all that it said has arrived
        return process.ExitCode;
    }
}
