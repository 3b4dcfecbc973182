using GaleHarbour.Engine;

namespace GaleHarbour;

/// <summary>A model that is touched or hit becomes brighter or darker for a moment.</summary>
public static class ModelBlink
{
    public static void Play(Node model, float bright, float seconds)
    {
        var shows = model.AllBelow<MeshShow>();
        if (shows.Count == 0 || Tween.IsTweening(shows[0])) return;
        var tint = new ParamSet();
        foreach (var show in shows) show.Overrides = tint;
        void Set(float light) => tint.Set("_Color", new Color(light, light, light, 1));
        Tween.Float(1, bright, seconds, Set, shows[0]).OnDone(() =>
            Tween.Float(bright, 1, seconds, Set, shows[0]).OnDone(() => shows.ForEach(show => show.Overrides = null)));
    }

    /// <summary>For a model that goes back where it was taken from.</summary>
    public static void Stop(Node model)
    {
        foreach (var show in model.AllBelow<MeshShow>(includeOff: true))
        {
            Tween.Kill(show);
            show.Overrides = null;
        }
    }
}
