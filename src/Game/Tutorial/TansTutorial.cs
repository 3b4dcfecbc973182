namespace GaleHarbour;

/// <summary>What the advisers have put aside for the player. The server says when he may have it, by the bits of a number.</summary>
public static class TansTutorial
{
    /// <summary>The lessons that hand something over or show what has opened, by their bit. The others are only taken note of.</summary>
    static readonly Dictionary<int, int> _lessons = new() { [3] = 3, [7] = 7, [13] = 62, [14] = 58, [15] = 59, [16] = 60, [17] = 61 };

    /// <param name="kind">The number of the bit.</param>
    public static void CreateTansTutorialBehaviors(int kind)
    {
        var bit = 1 << kind;
        if ((User.Instance.TutorialStatus & bit) != 0) return;
        if (_lessons.TryGetValue(kind, out var lesson)) TutorialManager.Instance.OnNewTutorial(lesson);
        SendBytes(b => b.GS_USERINFO_TUTORIAL_SET_REQ(User.Instance.UID, bit));
    }
}
