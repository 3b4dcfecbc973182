using System.Collections;

namespace GaleHarbour;

/// <summary>How a short notice comes, stays for a moment and goes.</summary>
static class NoticeMotion
{
    const float Moves = 0.25f, Slide = 46;

    public static IEnumerator Pass(Node body, float stays)
    {
        if (body.Get<IAlpha>() == null) body.Add<Widget>();
        var fade = body.Get<IAlpha>()!;
        fade.Alpha = 0;
        body.LocalPos = new(0, -Slide, 0);
        Tween.Move(body, default, Moves).Ease(Ease.OutBack).RealTime();
        Tween.Fade(fade, 1, Moves).RealTime();
        yield return Wait.RealSec(Moves + stays);
        Tween.Move(body, new(0, Slide, 0), Moves).Ease(Ease.InQuad).RealTime();
        Tween.Fade(fade, 0, Moves).RealTime();
        yield return Wait.RealSec(Moves);
    }
}
