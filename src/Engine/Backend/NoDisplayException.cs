namespace GaleHarbour.Engine;

/// <summary>There is nowhere to open a window.</summary>
public sealed class NoDisplayException() : Exception("""
    There is no display to open a window on.
    In a desktop session it opens by itself; over the network connect with "ssh -X".
    On a machine without a screen use a virtual one (apt-get install xvfb xauth): xvfb-run -a -s "-screen 0 1440x1400x24" ./play
    Or run without a window: ./play --headless
    """);
