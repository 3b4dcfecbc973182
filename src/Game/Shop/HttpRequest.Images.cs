namespace GaleHarbour;

/// <summary>Called when a picture is there, or with the reason why it is not; null stands for success.</summary>
public delegate void HttpImageResponse(_ImageInfo info, string? error);

// Pictures that come while the game runs. They are read on another thread; those of packages and events stay on disk.
public static partial class HttpRequest
{
    const int LargestPicture = 8 << 20;
    const long MostKept = 64 << 20;

    /// <summary>Fetches a picture anew each time.</summary>
    public static void RequestImageAsync(_ImageInfo info, float timeout, HttpImageResponse? done) => Fetch(info, timeout, done);

    /// <summary>A picture of a package, a banner or an event; it is fetched once, or anew when a newer one was announced.</summary>
    /// <param name="localize">The folder above it names the language and counts as well.</param>
    public static void RequestPackageImageAsync(_ImageInfo info, float timeout, HttpImageResponse? done, bool force = false,
        bool localize = false) =>
        Keep(info, timeout, done, force, ["Image", .. info.image_path.Split('/').SkipLast(1).TakeLast(localize ? 2 : 1)]);

    /// <param name="key">The sort of event.</param>
    public static void RequesEventImageAsync(string key, _ImageInfo info, float timeout, HttpImageResponse? done) =>
        Keep(info, timeout, done, false, ["eventimage", key]);

    static void Keep(_ImageInfo info, float timeout, HttpImageResponse? done, bool force, string[] folders)
    {
        // A name from outside never leaves the folder that is meant for it.
        if (Array.Exists([.. folders, info.title], part => part is "" or "." or ".."
            || part.IndexOfAny(Path.GetInvalidFileNameChars()) >= 0 || part.Contains('\\')))
        {
            Log.Warning($"A picture has no proper name: {info.image_path}");
            done?.Invoke(info, "no name");
            return;
        }
        var root = App.DataDir is { } data ? Path.Combine(data, folders[0]) : null;
        var file = root == null ? null : Path.Combine([root, .. folders[1..], info.title]);
        void Get() => Fetch(info, timeout, done, bytes =>
        {
            if (file != null) Save(root!, file, bytes);
        });
        if (force || !File.Exists(file)) Get();
        else
        {
            var picture = Loop.Start(() => PictureFile.Read(File.ReadAllBytes(file), info.title));
            picture.WhenDone(() =>
            {
                if (picture.Error != null) Get();   // damaged, so once more
                else Finish(info, picture.Result, done);
            });
        }
    }

    /// <param name="keep">Runs on another thread.</param>
    static void Fetch(_ImageInfo info, float timeout, HttpImageResponse? done, Action<byte[]>? keep = null)
    {
        var answer = INet.Now.Get(info.image_path, timeout);
        answer.WhenDone(() =>
        {
            if (answer.Result is not { } bytes)
            {
                done?.Invoke(info, answer.Error!.Message);
                return;
            }
            var picture = Loop.Start(() =>
            {
                if (bytes.Length > LargestPicture) throw new InvalidDataException($"{info.image_path} is too large");
                PngSize.Check(bytes);
                var texture = PictureFile.Read(bytes, info.title);
                keep?.Invoke(bytes);
                return texture;
            });
            picture.WhenDone(() =>
            {
                if (picture.Error != null) done?.Invoke(info, picture.Error.Message);
                else Finish(info, picture.Result, done);
            });
        });
    }

    static void Finish(_ImageInfo info, Texture? picture, HttpImageResponse? done)
    {
        if (info.realImageTexture1 is { } before) Display.Backend.Forget(before);
        info.realImageTexture1 = picture;
        done?.Invoke(info, null);
    }

    static readonly Lock _saving = new();

    /// <summary>Keeps a picture; the oldest go when there are too many. One after the other, for each looks at the others' files.</summary>
    static void Save(string root, string file, byte[] bytes)
    {
        lock (_saving)
        {
            SafeFile.Write(file, bytes);
            var kept = new DirectoryInfo(root).EnumerateFiles("*", SearchOption.AllDirectories).OrderByDescending(old => old.LastWriteTimeUtc);
            var sum = 0L;
            foreach (var old in kept)
                if ((sum += old.Length) > MostKept) old.Delete();
        }
    }
}
