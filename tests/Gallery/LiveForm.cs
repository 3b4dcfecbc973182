/*
 * Runs the game against a local server in a window, logs in by itself and shows the form named on
 * the command line. Main prepares the worlds, the network and the template sources, then drives it
 * all from the window's frame callback. Opener turns the argument into an action, which runs on
 * reaching the port and again after each change of a template.
 */
using System.Runtime.CompilerServices;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>Shows one form over a running port, and anew whenever a template is saved.</summary>
static class LiveForm
{
    const string Usage = """
        usage: dotnet run --project tests/Gallery -- FORM

        FORM is the class of a form, such as OptionMainDlg, or a static method that opens one, such as BookmarkDlg.OpenList.
        It is shown over a running port. Save any .ui file, and it opens again as it looks now.
        """;

    static int Main(string[] args)
    {
        // The name is resolved before anything is set up, so a wrong one ends with the usage text
        // and code 2.
        if (args is not [var what] || Opener(what) is not { } open)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        var tables = new World();
        using (tables.Enter()) DataLoad.Run();
        using var _ = new World(tables).Enter();
        var data = Directory.CreateTempSubdirectory("gale-harbour-form-");
        App.UseDesktop(data.FullName);
        Log.Sink = (level, line) =>
        {
            if (level > LogLevel.Info) Console.Error.WriteLine($"{level}: {line}");
        };
        // Server and client have a world each, both built on the same tables.
        var server = new LocalServer(new World(tables));
        INet.Now = new ServerNet(server);
        KestroURL.S3URL = "http://here/";
        Makers.Register();
        Templates.Register();
        GameScene.Register();

        var sources = new TemplateSources();
        Templates.Sources = sources.Read;
        using var window = new WindowBackend();
        Display.Backend = window;
        GameMain.Launch();
        var (inPort, form) = (false, what.Split('.')[0]);
        window.Run(seconds =>
        {
            Loop.Tick(seconds);
            server.Step(seconds);
            var title = GameFramework.Instance.FindLoginDlg();
            if (title is { AsksPlayer: true }) title.LogIn("gallery", "gallery");
            // Until the port is reached and the title is gone, changes are not even asked for.
            if (!GameMain.IsTerritoryStage || title is { Visible: true }) return;
            var changed = sources.Changed();
            if (inPort && changed.Count == 0) return;
            inPort = true;
            // Unloaded before open runs, so that the form is made from the saved template and not
            // from the loaded one.
            foreach (var name in changed) Assets.Unload("UI/Prefabs/" + name);
            // Copied to an array first, because destroying a form changes the tree being walked.
            foreach (var old in Node.FindActive("UI Root")?.AllBelow<UIForm>().Where(shown => shown.GetType().Name == form).ToArray() ?? [])
                old.Node.DestroyNow();
            open();
            Console.WriteLine($"{form} is shown{(changed.Count > 0 ? $" with the new {string.Join(", ", changed)}" : "")}");
        });
        Loop.End();
        data.Delete(recursive: true);
        return 0;
    }

    /// <summary>What opens the form; null when nothing is named so.</summary>
    static Action? Opener(string what)
    {
        var parts = what.Split('.');
        if (typeof(UIForm).Assembly.GetType($"{nameof(GaleHarbour)}.{parts[0]}") is not { } type
            || !type.IsAssignableTo(typeof(UIForm))) return null;
        if (parts.Length == 1) return () => UIFormManager.Instance.GetUIForm(type)?.Open();
        if (type.GetMethod(parts[1]) is not { IsStatic: true } method) return null;
        // Parameters without a default get a blank object of their type, for example 0 for a long.
        return () => method.Invoke(null, [.. method.GetParameters()
            .Select(each => each.HasDefaultValue ? each.DefaultValue : RuntimeHelpers.GetUninitializedObject(each.ParameterType))]);
    }
}
