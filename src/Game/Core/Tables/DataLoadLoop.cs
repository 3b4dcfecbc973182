using System.Collections;

namespace GaleHarbour;

/// <summary>Loads the game data behind the loading screen, which stays alive.</summary>
public static class DataLoadLoop
{
    /// <summary>How full the loading bar is after each part; the others leave it as it is.</summary>
    static readonly Dictionary<int, float> _progress = new()
    {
        [0] = 0.1f, [2] = 0.2f, [3] = 0.3f, [5] = 0.4f, [7] = 0.5f, [9] = 0.6f, [11] = 0.7f, [13] = 0.9f, [18] = 1,
    };

    public static bool IsNDTLoaded { get => DataLoad.Done; set => DataLoad.Done = value; }

    /// <exception cref="TableException">Ends the task: the start-up shows its message, and starts
    /// the load again if the player wants.</exception>
    public static IEnumerator Load(Action<float>? progress)
    {
        var slice = new Slice();
        foreach (var part in DataLoad.Steps())
        {
            if (IsNDTLoaded)
            {
                Language.Instance.LoadLanguage();
                RTPatch.Instance.ApplyRTPatchData();
            }
            if (_progress.TryGetValue(part, out var done)) progress?.Invoke(done);
            if (slice.IsOver) yield return null;
        }
    }
}
