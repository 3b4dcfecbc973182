using System.Numerics;

namespace GaleHarbour;

/// <summary>How far torpedoes sail.</summary>
public static class Torpedo
{
    /// <summary>Theirs is less than this.</summary>
    /// <param name="level">Of the torpedo works.</param>
    public static int Reach(int level, int subLevel) =>
        TableBuildingInfo.Instance.Get(GameDefine.KIND_BUILD_TORPEDO, level, subLevel)?.TorpedoSpeed ?? 0;

    public static int Way(Vector2 from, Vector2 to) => (int)Vector2.Distance(from, to);
}
