namespace GaleHarbour.Client;

/// <summary>What the command line asks for.</summary>
sealed record Options
{
    public const string Usage = """
        Gale Harbour

        usage: GaleHarbour.Client [options]

          --help             shows this text
          --data DIR         keeps settings, downloads and logs in DIR
          --server URL       plays on the servers that the address names
          --headless         runs without a window
          --login NAME       signs in by itself, with the password in GALE_HARBOUR_PASSWORD
          --to-port          ends when the player stands in the port; fails if that takes more than a minute
          --go PLACE         opens a place as soon as the player stands in the port: sea, chat, letters or shield
          --debug            shows frame rate and memory, and lets the chat give orders: /item KIND COUNT, /shops on|off
          --fight N[:port|:rally|:monster][:SEED]
                             shows a battle of N ships a side as soon as the player stands in the port: at sea, before a
                             port, with two lords on each side, or with the monster of that number
          --serve            is the local server instead of the game; with --child until its standard input ends
          --frames N         ends after N frames
          --screenshot FILE  saves the last frame as a PNG picture; without a window too
        """;

    /// <summary>In the order of the game's shortcuts.</summary>
    static readonly string[] _places = ["sea", "chat", "letters", "shield"];

    public bool Help { get; private set; }
    public string? Data { get; private set; }
    public Uri? Server { get; private set; }
    public bool Headless { get; private set; }
    /// <summary>Who signs in when the game asks for it.</summary>
    public string? Login { get; private set; }
    public bool ToPort { get; private set; }
    /// <summary>The place to begin with, by its number.</summary>
    public int Go { get; private set; }
    public bool Debug { get; private set; }
    /// <summary>The battle to begin with.</summary>
    public (int Ships, string Against, int Seed)? Fight { get; private set; }
    public bool Serve { get; private set; }
    /// <summary>A client started this server, and ends it.</summary>
    public bool Child { get; private set; }
    public int Frames { get; private set; }
    public string? Screenshot { get; private set; }

    /// <exception cref="FormatException">Says what is wrong with the line.</exception>
    public static Options Read(IReadOnlyList<string> args)
    {
        var options = new Options();
        for (var i = 0; i < args.Count; i++)
        {
            var name = args[i];
            switch (name)
            {
                case "--help" or "-h": options.Help = true; break;
                case "--headless": options.Headless = true; break;
                case "--data": options.Data = Path.GetFullPath(Next("a folder")); break;
                case "--screenshot": options.Screenshot = Path.GetFullPath(Next("a file")); break;
                case "--server":
                    options.Server = Uri.TryCreate(Next("an address"), UriKind.Absolute, out var url) && url.Host != "" ? url
                        : throw new FormatException($"{name} needs a whole address, such as https://play.example.org, not '{args[i]}'");
                    break;
                case "--login": options.Login = Next("a name"); break;
                case "--to-port": options.ToPort = true; break;
                case "--go":
                    options.Go = 1 + Array.IndexOf(_places, Next("a place"));
                    if (options.Go == 0) throw new FormatException($"--go knows {string.Join(", ", _places)}, not '{args[i]}'");
                    break;
                case "--debug": options.Debug = true; break;
                case "--fight": options.Fight = Battle(Next("a number of ships")); break;
                case "--serve": options.Serve = true; break;
                case "--child": options.Child = true; break;
                case "--frames": options.Frames = Number(); break;
                default: throw new FormatException($"There is no option '{name}'");
            }

            int Number() => int.TryParse(Next("a number"), out var number) && number > 0 ? number
                : throw new FormatException($"{name} needs a number above 0, not '{args[i]}'");
            string Next(string what) => ++i < args.Count ? args[i] : throw new FormatException($"{name} needs {what} after it");
        }
        return options;
    }

    static (int Ships, string Against, int Seed) Battle(string text)
    {
        var parts = text.Split(':').ToList();
        var against = parts.Find(part => part is "port" or "rally" or "monster") ?? "";
        parts.Remove(against);
        if (parts.Count is 1 or 2 && int.TryParse(parts[0], out var ships) && ships is > 0 and <= 20
            && int.TryParse(parts.ElementAtOrDefault(1) ?? "1", out var seed))
            return (ships, against, seed);
        throw new FormatException($"--fight needs up to 20 ships, such as 5, 5:port or 5:port:7, not '{text}'");
    }
}
