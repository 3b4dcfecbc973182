namespace GaleHarbour.Engine;

// A tap does what the player has seen under his finger. Whoever taps on and on taps once too often: where something has just come up, or
// has begun to do something else, taps reach nothing for a moment.
sealed partial class UiEvents
{
    const float LongestLook = 0.1f;

    /// <summary>
    /// Seconds in which the player could look. In a long frame, as when a page is made, he sees nothing new, but may tap a second time.
    /// </summary>
    public double Looked { get; private set; }

    /// <summary>Units by which a second tap misses the first.</summary>
    const float Scatter = 40;

    /// <summary>Where the pointer is, where it was looked at last, and what a tap did there.</summary>
    Vector2 _pointer, _place;
    int _meaning;

    /// <summary>Where something is new, and how long it is.</summary>
    Vector2 _newAt;
    double _newUntil;

    /// <summary>What was tapped last in the scene, where, and how long a second tap there is still meant for it.</summary>
    Node? _sign;
    Vector2 _signAt;
    double _signUntil;

    /// <summary>Until then all of the screen is new.</summary>
    public double SkipsUntil;

    /// <summary>Whether a tap there would be taken for one.</summary>
    public bool TakesTap(Vector2 at)
    {
        Follow(_place);
        return !IsNew(at) && TakesTaps(Hit(at, out _, out _));
    }

    static bool TakesTaps(Node? control) => control?.GetAbove<ITapTaker>() is not { TakesTaps: false };

    /// <summary>The player cannot have seen yet what is there.</summary>
    bool IsNew(Vector2 at) => Looked < SkipsUntil
        || Looked < _newUntil && Vector2.Distance(at, _newAt) * UiRoot.PixelSize < Scatter
        || Looked < _signUntil && Vector2.Distance(at, _signAt) * UiRoot.PixelSize < Scatter
            && _sign is not { Alive: true, OnInScene: true };

    /// <summary>A sign over a house may go away when it is tapped; the house behind it has not been tapped then.</summary>
    void KeepSign(Node tapped, Vector2 at)
    {
        if (tapped == FallThrough || tapped.GetAbove<UiRoot>() != null) return;
        (_sign, _signAt, _signUntil) = (tapped, at, Looked + UiCamera.Moment);
    }

    /// <summary>Notices what has changed under the pointer before that goes on to another place.</summary>
    void Follow(Vector2 at)
    {
        var now = MeaningAt(_place, out var rolls);
        if (now != _meaning && !rolls)
        {
            _newAt = _place;
            _newUntil = Looked + UiCamera.Moment;
        }
        _meaning = at == _place ? now : MeaningAt(at, out _);
        _place = at;
    }

    /// <param name="rolls">The player scrolls, and sees what comes.</param>
    int MeaningAt(Vector2 at, out bool rolls)
    {
        var node = Hit(at, out var camera, out _, covers: false);
        rolls = node != null && ScrollView.Above(node) is { IsRolling: true };
        // What stands in the scene moves with it, and nothing there is done by a single tap.
        return node == null || camera!.Node.GetAbove<UiRoot>() == null ? 0 : MeaningOf(node);
    }

    static int MeaningOf(Node control) => control.GetAbove<ITapTaker>()?.Meaning(control) ?? control.GetHashCode();
}
