using System.Collections;
using NPatch;
using static GaleHarbour.GameProfiler.Category;
using static GaleHarbour.Progressor;

namespace GaleHarbour;

/// <summary>
/// Carries the client from its first screen to the port: finds the servers, brings data and scene while the player logs in, and enters the
/// game when all of it is there. Whatever fails or does not come in time ends in a message with a way on.
/// </summary>
public sealed partial class PromiseLoader : NrTSingleton<PromiseLoader>
{
    /// <summary>How many of the three branches are there; complete is when the other stages are ready, too.</summary>
    public enum State { WAIT, DONE1, DONE2, ALLDONE, COMPLETE }

    readonly List<TaskRef> _running = [];

    static readonly PerWorld<string?> _obstacle = new(() => null);

    PromiseLoader() { }

    /// <summary>Why the game's own files do not let it start; the start-up ends with it.</summary>
    public static string? Obstacle { get => _obstacle.Value; set => _obstacle.Value = value; }

    public State STATE { get; private set; }
    public Progressor progressor { get; private set; } = new(_ => { });

    /// <summary>What takes the time now, for the player.</summary>
    public string Step
    {
        get
        {
            foreach (var (part, until, text) in _steps)
                if (progressor.GetProgress(part) < until) return text.Contains('_') ? Text(text) : Caption.Translate(text);
            return Caption.Translate("Building your harbour");
        }
    }

    /// <summary>In their order: the part of the start-up, how far it comes in this step, and the step's text.</summary>
    static readonly (SubType Part, float Until, string Text)[] _steps =
    [
        (SubType.Login, 0.3f, "LOGIN_MESSAGE_AUTH_VERSION_CHECK"), (SubType.Login, 0.4f, "Signing in"),
        (SubType.Patch, 1, "LOGIN_MESSAGE_DOWNLOAD_PATCH"),
        (SubType.Ndt, 1, "Reading the charts"), (SubType.Login, 1, "Calling your crew"),
    ];

    /// <summary>Begins the start-up, also one that was begun before.</summary>
    public void Start1stLogin()
    {
        Stop();
        CAutoRelogin.Instance.SetActive(false);
        STATE = State.WAIT;
        _gameServerReady = _patched = _snapshot = false;
        (User.Instance.IsShopOpenDataGet, QuestManager.Instance.Initialized) = (false, false);
        progressor = new(ShowProgress);
        foreach (var (part, ratio) in ((SubType, float)[])[(SubType.Notice, 0.05f), (SubType.Login, 0.1f), (SubType.Patch, 0.2f),
            (SubType.Ndt, 0.15f), (SubType.Scene, 0.5f)])
            progressor.Register(part, ratio);
        Go(Configure(), () =>
        {
            Go(LoadNotices(), () => Measure(Notice));
            Go(LoadData(), () => Count(Patch));
            Go(LogIn(), () => Count(Login));
            Go(LoadScene(), () => Count(Scene));
        });
    }

    /// <summary>Ends the start-up where it is, as when somebody else tells the player why it cannot go on.</summary>
    public void Stop()
    {
        foreach (var task in _running) task.Stop();
        _running.Clear();
    }

    /// <summary>The port is shown: makes the other stages ready.</summary>
    public void preload()
    {
        GameMain.Instance.InitMapDataRoot();
        STATE = State.COMPLETE;
    }

    static void Measure(GameProfiler.Category part) => GameProfiler.Instance.AddProfileDataGroupTotal(part);

    void Count(GameProfiler.Category part)
    {
        Measure(part);
        if (++STATE != State.ALLDONE) return;
        LoginStageWorker.Instance.EnterGameMode();
        UIFormManager.Instance.OpenUIForm<RollingNoticeDlg>();
    }

    /// <summary>Runs steps, which may nest; the first that fails ends the whole start-up with its message.</summary>
    void Go(IEnumerator steps, Action? done)
    {
        if (GameMain.Instance.Run(Steps()) is { Running: true } task) _running.Add(task);

        IEnumerator Steps()
        {
            var nested = new Stack<IEnumerator>([steps]);
            while (nested.TryPeek(out var now))
            {
                try
                {
                    if (!now.MoveNext())
                    {
                        nested.Pop();
                        continue;
                    }
                }
                catch (Exception e)
                {
                    Fail(e);
                    yield break;
                }
                if (now.Current is IEnumerator inner) nested.Push(inner);
                else yield return now.Current;
            }
            done?.Invoke();
        }
    }

    static string Unreadable => Caption.Translate("Part of the game's data cannot be read.");

    void Fail(Exception why)
    {
        Stop();
        if (why is TableException && Launcher.DropDamaged())
        {
            Log.Error($"The newer data is damaged and was dropped: {why.Message}");
            why = new NetErrorRestart(Caption.Translate("The newer game data was damaged. It will be fetched again."));
        }
        if (why is not LoadingFailure failure)
        {
            Log.Error(why.ToString());
            failure = new ErrorQuit(why is TableException or NoKeyDataException
                ? $"{Unreadable}\n{why.Message}"
                : $"{Text("LOGIN_ERROR_CONNECTION_BAD")}\n({why.GetType().Name})");
        }
        else Log.Warning("The start-up ended: " + why.Message);
        ImportantMessageBoxDlg.Show(failure.Box);
    }

    static void HeedObstacle()
    {
        if (Obstacle is { } obstacle) throw new ErrorQuit($"{Unreadable}\n{obstacle}");
    }

    /// <summary>Waits for something that the servers owe; a lost network and too long a silence end the start-up.</summary>
    /// <param name="what">Names it for the player, in English.</param>
    static IEnumerator Await(string what, Func<bool> there, float seconds = 20, Action<float>? progress = null)
    {
        var began = RealTime.time;
        for (var waited = 0f; !there(); waited += Math.Min(Clock.RawDelta, 1))   // a machine that slept has not waited
        {
            HeedObstacle();
            if (!HXRPlugin.IsNetworkReachable) throw new NetErrorRestart();
            if (waited > seconds) throw NetErrorRestart.TimedOut(Caption.Translate(what));
            progress?.Invoke(Math.Min(waited / seconds * 4, 1));
            yield return null;
        }
        GameProfiler.Instance.AddProfileData(Login, what, began);
    }

    static IEnumerator Await(string what, AsyncOp answer, float seconds = 20)
    {
        yield return Await(what, () => answer.Done, seconds);
        if (answer.Error != null) throw NetErrorRestart.TimedOut(Caption.Translate(what));
    }

    static void ShowProgress(float total) => GameFramework.Instance.FindLoginDlg()?.SetDownloading(total);
}
