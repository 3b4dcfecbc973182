using System.Diagnostics;
using System.Runtime.InteropServices;
using GaleHarbour.Engine;

namespace GaleHarbour.Client;

/// <summary>Starts the client, in a window or without one.</summary>
static class Program
{
    const int Fine = 0, Failed = 1, Misused = 2;
    const int LongestWay = 60;
    const string Width = "WINDOW_WIDTH", Height = "WINDOW_HEIGHT";

    static int Main(string[] args)
    {
        Options options;
        try
        {
            options = Options.Read(args);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Options.Usage}");
            return Misused;
        }
        if (options.Help)
        {
            Console.WriteLine(Options.Usage);
            return Fine;
        }

        if (options.Serve)
        {
            try
            {
                ServerProcess.Serve(options.Data, options.Child, options.Debug);
                return Fine;
            }
            catch (Exception e) when (e is TableException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine(e.Message);
                return Failed;
            }
        }

        var world = new World();
        using var _ = world.Enter();
        App.UseDesktop(options.Data);
        var folder = App.DataDir!;
        App.DataDir = DataFolder.Writable(folder);
        using var log = new LogFile();
        Log.Sink = log.Write;
        Log.Info($"Gale Harbour {App.Version} on {RuntimeInformation.OSDescription}, .NET {Environment.Version}");
        try
        {
            return Run(options, world, keeps: App.DataDir == folder) ? Fine : Failed;
        }
        catch (NoDisplayException e)
        {
            Log.Error(e.Message);
        }
        catch (Exception e)
        {
            Log.Error($"The game has ended because of an error. {(log.Path == null ? "" : $"What happened before stands in {log.Path}\n")}{e}");
        }
        return Failed;
    }

    /// <param name="keeps">What the player does in this run outlives it.</param>
    /// <returns>Whether it came as far as it was to.</returns>
    static bool Run(Options options, World world, bool keeps)
    {
        using var server = options.Server == null ? new ServerProcess(options.Debug) : null;
        Art.Makers.Register();
        Templates.Register();
        GameScene.Register();
        using IBackend backend = options switch
        {
            { Headless: false } => new WindowBackend(Prefs.GetInt(Width, 720), Prefs.GetInt(Height, 1280)),
            { Screenshot: not null } => new WindowBackend(hidden: true),
            _ => new HeadlessBackend(),
        };
        Display.Backend = backend;
        if (backend.Draws) ILoginDlg.Prepare();
        backend.Title = "Gale Harbour";
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

        KestroURL.S3URL = options.Server?.ToString() ?? "";
        KestroURL.IsOwnServer = server != null;
        var missing = NeededFiles.Missing() is { } file ? $"{file} is missing: install the game again." : null;
        if (options.Debug) User.SetQA();
        if (options.Login is { } wanted) AutoSignIn.ForgetOthers(wanted);
        var game = GameMain.Launch();
        if (options.Go > 0) game.ShortCutItem_Selected($"{options.Go}");
        var signIn = options.Login is { } name ? new AutoSignIn(name) : null;
        var (frames, titled, inPort) = (0, 0, false);
        backend.Run(seconds =>
        {
            if (server != null) KestroURL.S3URL = server.Address;
            PromiseLoader.Obstacle = missing ?? server?.Damage;
            if (titled != 0 && titled == frames)   // the last frame has brought it on the screen
            {
                using var process = Process.GetCurrentProcess();
                Log.Info($"The title is there after {Since():0.00} s, {process.UserProcessorTime.TotalSeconds:0.00} s of the processor");
                // Only now: until then the machine is busy with the first picture. Without all files it would take the player's port for
                // damaged
                if (missing == null) server?.Start();
                if (backend.Draws) Art.Makers.PrepareFrames(Theme.Atlas);
            }
            Loop.Tick(seconds);
            if (!backend.IsFullScreen && !options.Headless && options.Screenshot == null) KeepSize(backend);
            var dialog = GameFramework.Instance.FindLoginDlg();
            signIn?.Frame(dialog);
            // The way to the port has many short waits, and each lasts until the next frame.
            if (!inPort) Clock.TargetFps = dialog is { AsksPlayer: true } ? 30 : 60;
            if (titled == 0 && dialog is { Visible: true }) titled = frames + 1;
            if (!inPort && GameMain.IsTerritoryStage && dialog is not { Visible: true })
            {
                inPort = true;
                OptionManager.Instance.Apply_GraphicSetting();   // and with it the player's own pace
                Log.Info($"In the port after {Since():0.0} s");
                if (!keeps) TellUnsaved();
                if (options.Fight is var (ships, against, seed))
                    BattleReplay.Watch(against switch
                    {
                        "monster" => Practice.Hunt(ships, seed),
                        "rally" => Practice.Rally(ships, seed),
                        _ => Practice.Of(ships, against == "port", seed),
                    });
            }
            if (++frames != options.Frames && !(options.ToPort && (inPort || Clock.RealNow > LongestWay))) return;
            if (options.Screenshot is { } picture) SafeFile.Write(picture, PictureFile.WritePng(Display.Capture()));
            App.Quit();
        });
        Loop.End();
        Log.Info($"Ended after {frames} frames");
        return inPort || !options.ToPort;

        static void TellUnsaved() => PublicUIMethod.SetMessageBox(Caption.Translate("Your harbour cannot be saved"),
            Caption.Translate("The game may not write into its folder. What you do now is lost when you close the game."),
            Caption.Translate("OK"));

        // The next start opens a window of the same size.
        static void KeepSize(IBackend window)
        {
            if (Prefs.GetInt(Width) != window.Width) Prefs.Set(Width, window.Width);
            if (Prefs.GetInt(Height) != window.Height) Prefs.Set(Height, window.Height);
        }

        static double Since() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;   // it ends by itself, after this frame
            using var __ = world.Enter();
            Loop.Post(App.Quit);
        }
    }
}
