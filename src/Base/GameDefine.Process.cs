namespace GaleHarbour;

// What the start-up learns once from the server information.
public static partial class GameDefine
{
    static readonly PerWorld<int> _version = new(() => 100000);
    static readonly PerWorld<string> _serveName = new(() => "QA");

    /// <summary>The client's version as the servers compare it.</summary>
    public static int VERSION { get => _version.Value; set => _version.Value = value; }

    /// <summary>
    /// Name of the server set; in lower case, "live" in it marks a live build and "partnerreview2" or "review_ios" a review build.
    /// </summary>
    public static string ServeName { get => _serveName.Value; set => _serveName.Value = value; }

    /// <summary>Research kinds that weaken the enemy; sorted, for a binary search.</summary>
    public static readonly int[] DEBUFF_ARRAY =
        [746, 748, 749, 750, 754, 757, 758, 761, 763, 764, 767, 770, 771, 772, 773, 774, 776, 777, 778, 779];
}
