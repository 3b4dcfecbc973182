using System.Globalization;

namespace GaleHarbour;

/// <summary>Pictures that the player takes of the game. They go into his own pictures folder, to be shown to whom he likes.</summary>
public static class SharedPicture
{
    /// <summary>Keeps a part of the screen; in the next frame, when what should not be seen is gone.</summary>
    public static void Take(string name, Rect part) => Loop.Post(() =>
    {
        var pixels = Display.Capture(part);
        var folder = Folder;
        var time = Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture);
        var file = Path.Combine(folder, $"{name} {time}.png");
        var saved = Loop.Start(() =>
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(file, PictureFile.WritePng(pixels));
            return file;
        });
        saved.WhenDone(() =>
        {
            if (saved.Error != null) Log.Warning($"The picture could not be kept: {saved.Error.Message}");
            var text = Caption.Translate(saved.Error == null ? "The picture lies in {0}" : "The picture could not be kept in {0}");
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(text, folder));
        });
    });

    static string Folder => Environment.GetFolderPath(Environment.SpecialFolder.MyPictures) is { Length: > 0 } pictures
        ? Path.Combine(pictures, "Gale Harbour") : Path.Combine(App.DataDir ?? Path.GetTempPath(), "pictures");
}
