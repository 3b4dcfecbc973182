namespace ZUzuZi.FTP;

/// <summary>Where the tools say what they do: the console, unless somebody else listens.</summary>
public static class Output
{
    public static Action<string>? WriteCallback, WriteLineCallback;

    public static void Write(string text) => (WriteCallback ?? Console.Write)(text);
    public static void WriteLine(object? value) => (WriteLineCallback ?? Console.WriteLine)($"{value}");
}
