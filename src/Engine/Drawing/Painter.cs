namespace GaleHarbour.Engine;

/// <summary>Draws the scene at the end of each frame, camera by camera.</summary>
static class Painter
{
    sealed class State
    {
        public readonly List<Camera> Cameras = [];
        public readonly List<Drawable> Things = [];
        public readonly DrawList List = new();
        public uint Numbers;

        public State() => Loop.At(Phase.Draw, Draw);
    }

    static readonly PerWorld<State> _state = new(() => new());

    // Cameras with a picture of their own come first: others may show it.
    static readonly Comparison<Camera> ByDepth = (a, b) =>
        (a.Target == null).CompareTo(b.Target == null) is not 0 and var target ? target : a.Depth.CompareTo(b.Depth);

    public static IReadOnlyList<Camera> Cameras => _state.Value.Cameras;

    public static void Add(Camera camera) => _state.Value.Cameras.Add(camera);
    public static void Remove(Camera camera) => _state.Value.Cameras.Remove(camera);

    public static void Add(Drawable thing)
    {
        var s = _state.Value;
        (thing.Place, thing.Number) = (s.Things.Count, ++s.Numbers);
        s.Things.Add(thing);
    }

    public static void Remove(Drawable thing)
    {
        var all = _state.Value.Things;
        var last = all[^1];
        (all[thing.Place], last.Place) = (last, thing.Place);
        all.RemoveAt(all.Count - 1);
        thing.Place = -1;
    }

    public static void Draw()
    {
        var s = _state.Value;
        Draw(s, null);
        for (var i = s.Things.Count - 1; i >= 0; i--)   // a listener may switch things off
            if (i < s.Things.Count) s.Things[i].Report();
    }

    /// <summary>Draws the whole frame once more, into this picture instead of the window.</summary>
    public static void DrawInto(Texture target) => Draw(_state.Value, target);

    static void Draw(State s, Texture? instead)
    {
        var backend = Display.Backend;
        Sort(s.Cameras);
        Texture? last = null;
        for (var i = 0; i < s.Cameras.Count; i++)
        {
            var camera = s.Cameras[i];
            s.List.Begin(camera, i == 0 || camera.Target != last);
            last = camera.Target;
            foreach (var thing in s.Things)
            {
                if ((camera.Mask >> thing.Node.Layer & 1) == 0 || !s.List.Frustum.Touches(thing.Bounds)) continue;
                thing.SeenNow = true;
                if (!backend.Draws) continue;
                s.List.Number = thing.Number;
                thing.Draw(s.List);
            }
            if (!backend.Draws) continue;
            s.List.Sort();
            backend.Draw(s.List, camera.Target ?? instead);
        }
    }

    // By hand: few, mostly in order already, and equals keep their places.
    static void Sort(List<Camera> cameras)
    {
        for (var i = 1; i < cameras.Count; i++)
            for (var k = i; k > 0 && ByDepth(cameras[k - 1], cameras[k]) > 0; k--)
                (cameras[k - 1], cameras[k]) = (cameras[k], cameras[k - 1]);
    }
}
