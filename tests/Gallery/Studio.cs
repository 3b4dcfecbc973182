using System.Collections.Concurrent;

namespace GaleHarbour.Tests;

/// <summary>
/// Takes real pictures without a display. One thread draws for the whole test process, because the graphics library binds itself
/// to the first thread that touches it; each picture has a world of its own.
/// </summary>
public static class Studio
{
    static readonly BlockingCollection<Action<WindowBackend>> _jobs = new();

    static Studio()
    {
        var thread = new Thread(() =>
        {
            using var backend = new WindowBackend(hidden: true);
            foreach (var job in _jobs.GetConsumingEnumerable()) job(backend);
        }) { IsBackground = true, Name = "Studio" };
        thread.Start();
    }

    /// <summary>Builds a scene, lets it run for some seconds and takes its picture.</summary>
    /// <param name="tables">A world that has loaded the game data.</param>
    public static Texture Shoot(int width, int height, Action build, float seconds = 0.5f, World? tables = null)
    {
        var done = new TaskCompletionSource<Texture>(TaskCreationOptions.RunContinuationsAsynchronously);
        _jobs.Add(backend =>
        {
            try
            {
                using var _ = new World(tables).Enter();
                backend.Resize(width, height);
                Display.Backend = backend;
                Clock.StepFrom(new(2030, 5, 1, 12, 0, 0));
                build();
                // Each waits for what the last had made
                for (var left = Math.Max(seconds, 0.05f); left > 0; left -= 1 / 30f) Loop.Tick(1 / 30f);
                done.SetResult(Display.Capture());
            }
            catch (Exception e)
            {
                done.SetException(e);
            }
        });
        return done.Task.GetAwaiter().GetResult();
    }

    /// <summary>Puts pictures side by side on artifacts/gallery/NAME.png, to be looked at.</summary>
    public static void Save(string name, params IReadOnlyList<Texture> pictures) =>
        Save(name, (int)Math.Ceiling(Math.Sqrt(pictures.Count * (double)pictures[0].Height / pictures[0].Width)), pictures);

    public static void Save(string name, int columns, IReadOnlyList<Texture> pictures)
    {
        const int Gap = 8;
        var rows = pictures.Chunk(columns).ToArray();
        var height = pictures.Max(p => p.Height) + Gap;
        var sheet = new Texture(rows.Max(row => row.Sum(p => p.Width + Gap)) + Gap, rows.Length * height + Gap);
        Array.Fill(sheet.Pixels, new Rgba(40, 44, 52, 255));
        for (var row = 0; row < rows.Length; row++)
        {
            var left = Gap;
            foreach (var picture in rows[row])
            {
                for (var y = 0; y < picture.Height; y++)
                    picture.Pixels.AsSpan(y * picture.Width, picture.Width)
                        .CopyTo(sheet.Pixels.AsSpan((row * height + Gap + y) * sheet.Width + left));
                left += picture.Width + Gap;
            }
        }

        Write(name, sheet);
    }

    public static void Write(string name, Texture picture)
    {
        var folder = Path.Combine(Path.GetDirectoryName(Shipped.Folder("assets"))!, "artifacts", "gallery");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), PictureFile.WritePng(picture));
    }
}
