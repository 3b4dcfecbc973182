using System.Numerics;

namespace GaleHarbour;

/// <summary>How far torpedoes sail.</summary>
public static class Torpedo
{
    /// <summary>Theirs is less than this.</summary>
    /// <param name="level">Of the torpedo works.</param>
    public static int Reach(int level, int subLevel) =>
        TableBuildingInfo.Instance.Get(GameDefine.KIND_BUILD_TORPEDO, level, subLevel)?.TorpedoSpeed ?? 0;

    /// <summary>What one takes of a wall: a share of it, in hundredths, so that it is felt at every port.</summary>
    public static int Breach(NrTorpedoDataInfo torpedo, int durability) => (int)(torpedo.Torpedo_GunpowerToShip * 0.01 * durability);

    public static int Way(Vector2 from, Vector2 to) => (int)Vector2.Distance(from, to);
}
