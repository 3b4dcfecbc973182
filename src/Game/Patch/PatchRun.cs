using System.Globalization;
using System.Net;
using System.Text;
using GaleHarbour;
using GaleHarbour.Engine;

namespace NPatch;

/// <summary>One run of the patcher: learns from the server what is new, has the player agree, fetches it and unpacks it.</summary>
sealed partial class PatchRun(string root, string url, LauncherHandler handler)
{
    const int MostDamaged = 5;

    readonly LocalRecords _records = new(root);
    readonly CancellationTokenSource _stop = new();
    SystemInfo _server = new();
    long _size, _done;

    /// <summary>Ends when the run before it has ended: two never work on one folder.</summary>
    public async void Go(AsyncOp? before, AsyncOp ended)
    {
        Loop.At(Phase.Input, Report);
        Exception? error = null;
        try
        {
            while (before is { Done: false }) await NextFrame();
            await Patch();
            Report();
        }
        catch (Exception e)
        {
            error = Explain(e);
            Log.Error($"The patch ended: {error.Message} {(e == error ? "" : e)}");
        }
        Loop.Leave(Phase.Input, Report);
        ended.Finish(error);
    }

    public void Stop() => _stop.Cancel();

    void Report()
    {
        if (_size > 0) handler.OnProcess((float)Interlocked.Read(ref _done) / _size);
    }

    async Task Patch()
    {
        _server = await Read("pack/info/systeminfo.txt", SystemInfo.Read);
        var final = await Read("pack/info/final.version.txt", FinalVersion);
        await Loop.Start(() =>
        {
            _records.Prepare(_server);
            if (_records.Version(_records.Level) <= final) return;
            Log.Warning($"The installed data is newer than version {final} of the server: the patches begin anew");
            _records.Reset(_server);
        });

        List<PackList> steps = [];
        if (_server.usePrepack) await FollowTrack(PackList.First, null, _server.defaultVersion, steps);
        await FollowLists(final, steps);
        if (_server.uselangpack) await FollowLanguage(steps);
        var missing = await Loop.Start(() => steps.SelectMany(step => step.Packs)
            .Where(pack => !_records.IsAlreadyInstalledDivision(pack) && !IsThere(pack)).ToHashSet());
        var download = missing.Sum(pack => pack.ZipSize);
        _size = download + steps.SelectMany(step => step.Packs).Sum(pack => pack.UnzipSize);
        if (download > 0) await Agreement(download);

        foreach (var step in steps)
        {
            foreach (var pack in step.Packs)
                if (missing.Contains(pack)) await Fetch(step.Folder, pack);
            await Loop.Start(() => Install(step));
            DataLoad.Done = false;
        }
        if (_server.useFileVerifier) await MendFiles();
    }

    /// <summary>A disk can spoil what was sound when it was written. Such files are fetched again, one by one.</summary>
    async Task MendFiles()
    {
        if (!Directory.Exists(Path.Combine(root, LocalRecords.Data))) return;
        var list = await Read("pack/info/final.patchlist.txt", FinalPatchList.Read);
        var (level, language) = (_records.Level, _records.LangCode);
        var broken = await Loop.Start(() => list.Files.FindAll(file => file.PatchLevel <= level
            && (file.LangCode < 0 || file.LangCode == language) && !file.IsSound(Inside(file.Path))));
        if (broken.Count == 0) return;
        Log.Warning($"{broken.Count} files of the installed data are damaged, such as {broken[0].Path}");
        await Agreement(broken.Sum(file => file.Size));
        foreach (var file in broken)
        {
            var (path, fresh) = (Inside(file.Path), Inside(file.Path) + ".new");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);   // it may be gone with all that was in it
            for (var damaged = 0; ; damaged++)
            {
                await Insist(file.Path, () => INet.Now.Download($"{url}/pack/{file.Version}/{file.Path}", fresh, file.Size, _ => { }));
                if (await Loop.Start(() => file.IsSound(fresh))) break;
                if (damaged == MostDamaged) throw ArrivesDamaged(file.Path);
            }
            File.Move(fresh, path, true);
        }
        DataLoad.Done = false;
    }

    /// <summary>
    /// The lists that lead from the installed version to the final one. A client that lacks patch levels brings each of its own forward.
    /// </summary>
    async Task FollowLists(float final, List<PackList> steps)
    {
        var (level, lowest) = (_records.Level, _records.Version(0));
        var now = _records.Version(level);
        if (now == final) return;
        if (level == _server.maxPatchLevel && lowest == now) await Follow(PackList.Data, null, "", now, final, steps);
        else
        {
            await Follow(PackList.Data, level, $"[{level}]", now, final, steps);
            for (var below = level - 1; below >= 0; below--) await Follow(PackList.Data, below, $"[{below}]", lowest, final, steps);
        }
    }

    /// <summary>Texts, voices and pictures of the player's language come apart from the rest, and again when he changes it.</summary>
    async Task FollowLanguage(List<PackList> steps)
    {
        var (code, first) = await Read("langpack/info/langinfo.txt", text =>
        {
            var (chosen, first) = (0, 0f);
            text.BeginSection("[LangInfo]");
            text.ReadKeyData("defaultLangCode", ref chosen);
            text.ReadKeyData("defaultVersion", ref first);
            if (text.BeginSection("[langcode]"))
                foreach (var row in text)
                    if (row.GetColumn(1).Equals(Language.Instance.GetSystemName(), StringComparison.OrdinalIgnoreCase))
                        chosen = row.GetColumn<int>(0);
            return (chosen, first);
        });
        _records.SaveLangCode(code);
        await FollowTrack(PackList.Language, code, first, steps);
    }

    /// <summary>A chain of packs with a final version of its own.</summary>
    async Task FollowTrack(string folder, int? language, float first, List<PackList> steps)
    {
        var final = await Read($"{folder}/info/final.version.txt", FinalVersion);
        var now = Math.Max(first, _records.Version(folder, language));
        if (now > final) Log.Warning($"The installed {folder} is newer than version {final} of the server");
        else await Follow(folder, language, language == null ? "" : $"({language})", now, final, steps);
    }

    async Task Follow(string folder, int? level, string mark, float from, float final, List<PackList> steps)
    {
        for (var at = from; at != final;)
        {
            var name = string.Create(CultureInfo.InvariantCulture, $"{at}{mark}.txt");
            var step = await Read($"{folder}/info/{name}", text => PackList.Read(text, folder, level));
            if (step.Until <= at) throw new PatchException(ERRORLEVEL.ERR_PACKLIST, $"{name} on the patch server leads nowhere.");
            steps.Add(step);
            at = step.Until;
        }
    }

    async Task Agreement(long bytes)
    {
        var agreed = new AsyncOp();
        handler.OnCheckStart(bytes, () => agreed.Finish());
        while (!agreed.Done) await NextFrame();
    }

    /// <summary>Downloads a zip; one that arrives damaged is fetched again.</summary>
    async Task Fetch(string folder, Pack pack)
    {
        var address = string.Create(CultureInfo.InvariantCulture, $"{url}/{folder}/{pack.EndVersion}/{Uri.EscapeDataString(pack.Name)}");
        for (var damaged = 0; damaged <= MostDamaged; damaged++)
        {
            long arrived = 0;
            await Insist(pack.Name, () =>
            {
                Interlocked.Add(ref _done, -Interlocked.Exchange(ref arrived, 0));
                return INet.Now.Download(address, PathOf(pack), pack.ZipSize, count =>
                {
                    Interlocked.Add(ref arrived, count);
                    Interlocked.Add(ref _done, count);
                });
            });
            if (await Loop.Start(() => IsThere(pack))) return;
            Log.Warning($"{pack.Name} has arrived damaged");
            Interlocked.Add(ref _done, -arrived);
        }
        throw ArrivesDamaged(pack.Name);
    }

    static PatchException ArrivesDamaged(string name) => new(ERRORLEVEL.ERR_FILEBROKEN,
        string.Format(Caption.Translate("{0} arrives damaged again and again. Try again later."), name));

    async Task<T> Read<T>(string page, Func<NDataReader, T> read)
    {
        AsyncOp<byte[]> answer = null!;
        await Insist(page, () => answer = INet.Now.Get($"{url}/{page}", _server.retryTerm));
        using var text = NDataReader.FromContext(Encoding.UTF8.GetString(answer.Result!));
        try
        {
            return read(text ?? throw new InvalidDataException("It is empty"));
        }
        catch (Exception e) when (e is InvalidDataException or NoKeyDataException)
        {
            throw new PatchException(ERRORLEVEL.ERR_URLFILE, $"{page} on the patch server cannot be used. {e.Message}");
        }
    }

    static float FinalVersion(NDataReader text)
    {
        float version = 0;
        text.BeginSection("[Header]");
        text.ReadKeyData("PatchVersion", ref version);
        return version > 0 ? version : throw new InvalidDataException("It names no version");
    }

    /// <summary>Asks again when no answer comes, but not for ever.</summary>
    async Task Insist(string what, Func<AsyncOp> ask)
    {
        for (var tries = 1; ; tries++)
        {
            var answer = ask();
            while (!answer.Done) await NextFrame();
            switch (answer.Error)
            {
                case null: return;
                case HttpRequestException { StatusCode: HttpStatusCode.NotFound }: throw new PatchException(ERRORLEVEL.ERR_URLFILE,
                    string.Format(Caption.Translate("{0} is missing on the patch server. Try again later."), what));
                case { } error when IsDiskFull(error): throw error;
                case { } error when tries >= _server.Tries:
                    Log.Warning($"{what}: {error.Message}");
                    throw new PatchException(ERRORLEVEL.ERR_TIMEOUT,
                        string.Format(Caption.Translate("The patch server does not answer ({0}). Check your connection and try again."),
                            what));
            }
            for (var until = Clock.RealNow + 1; Clock.RealNow < until;) await NextFrame();
        }
    }

    async Task NextFrame()
    {
        var next = new AsyncOp();
        Loop.Post(() => next.Finish());
        await next;
        _stop.Token.ThrowIfCancellationRequested();
    }

    static PatchException Explain(Exception e) => e switch
    {
        PatchException known => known,
        OperationCanceledException => new(ERRORLEVEL.ERR_STOPED_THREAD, "The patch was given up."),
        _ when IsDiskFull(e) => new(ERRORLEVEL.ERR_IOEXCEPTION, Text("ERROR_SYSTEM_CAPACITY_SHORTAGE")),
        _ => new(ERRORLEVEL.ERR_ETCERROR, $"{Text("ERROR_SYSTEM_DOWNLOAD_FAIL")}\n{e.Message}"),
    };

    static bool IsDiskFull(Exception e)
    {
        const int unix = 28, windows = unchecked((int)0x80070070);
        return e is IOException { HResult: unix or windows };
    }
}
