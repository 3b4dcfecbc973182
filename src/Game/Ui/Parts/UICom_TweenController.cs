namespace GaleHarbour;

/// <summary>Plays the tweens of a form as one: forwards when it opens, mirrored when it closes, each at its own speed.</summary>
public sealed class UICom_TweenController : Component
{
    public enum PlayDirection { NONE, FORWARD, REVERSE, END }
    public enum PlayState { NONE, PLAYING, PLAY_END }

    [Template] public float fOpenSpeed = 1, fCloseSpeed = 1.5f;
    /// <summary>Found on the node and below it when none are named.</summary>
    [Template] public List<TweenPart> listTweener = [];
    /// <summary>Keeps touches away while the tweens run.</summary>
    [Template] public Node? objBlocking;

    readonly List<(float Delay, float Seconds)> listTweenData = [];
    float fMaxPlayTime;
    bool bAnimationEnd = true;

    public PlayState IsOpening { get; private set; }
    public PlayState IsClosing { get; private set; }
    public bool IsAnimationEnd() => bAnimationEnd;
    public float TimeToOpenAnimation => fMaxPlayTime * Share(fOpenSpeed);
    public float TimeToCloseAnimation => fMaxPlayTime * Share(fCloseSpeed);

    static float Share(float speed) => speed > 0 ? 1 / speed : 1;

    public void FindUITweeners() => listTweener = Node.AllBelow<TweenPart>(includeOff: true);

    void Measure()
    {
        if (listTweenData.Count > 0) return;
        if (listTweener.Count == 0) FindUITweeners();
        foreach (var tween in listTweener)
        {
            listTweenData.Add((tween.Delay, tween.Seconds));
            fMaxPlayTime = MathF.Max(fMaxPlayTime, tween.Delay + tween.Seconds);
        }
    }

    public void PlayTweener(PlayDirection direction)
    {
        Measure();
        Node.On = true;
        bAnimationEnd = false;
        if (objBlocking != null) objBlocking.On = true;
        var forward = Turn(direction, PlayState.PLAYING);
        var share = Share(forward ? fOpenSpeed : fCloseSpeed);
        var whole = fMaxPlayTime * share;
        for (var i = 0; i < listTweener.Count; i++)
        {
            var (tween, (delay, seconds)) = (listTweener[i], listTweenData[i]);
            // What ended last when opening starts first when closing, and all end together.
            tween.Delay = forward ? share * delay : MathF.Max(whole - share * (delay + seconds), 0);
            tween.Seconds = share * seconds;
            tween.Play(forward);
            tween.Rewind();
        }
        CancelCall(EndStep);
        Call(EndStep, whole);
    }

    public void SkipTweener(PlayDirection direction)
    {
        Measure();
        CancelCall(EndStep);
        Node.On = true;
        Turn(direction, PlayState.PLAYING);
        EndStep();
    }

    bool Turn(PlayDirection direction, PlayState state)
    {
        var forward = direction == PlayDirection.FORWARD;
        (IsOpening, IsClosing) = forward ? (state, PlayState.NONE) : (PlayState.NONE, state);
        return forward;
    }

    void EndStep()
    {
        var forward = IsOpening == PlayState.PLAYING;
        foreach (var tween in listTweener)
        {
            tween.Enabled = false;
            tween.Factor = forward ? 1 : 0;
        }
        if (objBlocking != null) objBlocking.On = false;
        bAnimationEnd = true;
        Turn(forward ? PlayDirection.FORWARD : PlayDirection.REVERSE, PlayState.PLAY_END);
    }
}
