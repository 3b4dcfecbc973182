using System.Globalization;

namespace Kestro;

/// <summary>Leaderboards, achievements and recording of the device's game service.</summary>
public static class PlayGame
{
    static readonly Native _native = new("PlayGamePlugin");

    public static void SignIn(Action<Result>? done) => _native.Ask("SignIn", done);
    public static void SignOut(Action<Result>? done) => _native.Ask("SignOut", done);
    public static bool IsAuthenticated() => _native.Get<bool>("IsAuthenticated");
    public static void ShowLeaderboardByUI(string leaderboardId, Action<Result>? done) =>
        _native.Ask("ShowLeaderboardByUI", done, leaderboardId);
    public static void ReportScore(long score, string leaderBoardId, Action<Result>? done) =>
        _native.Ask("ReportScore", done, score, leaderBoardId);
    public static void ShowAchievementsByUI(Action<Result>? done) => _native.Ask("ShowAchievementsByUI", done);
    public static void ReportProgress(string achId, double step, Action<Result>? done) =>
        _native.Ask("ReportProgress", done, achId, step.ToString("G15", CultureInfo.InvariantCulture));
    public static void VideoRecording(Action<Result>? done) => _native.Ask("VideoRecording", done);
}
