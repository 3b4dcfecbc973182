using System.Collections;
using NPatch;
using static GaleHarbour.Progressor;

namespace GaleHarbour;

// Notices, newer data, the tables and the scene.
public sealed partial class PromiseLoader
{
    bool _gameServerReady, _patched;

    /// <summary>The game server waits for this client to bring its data up to date.</summary>
    public void OnGameServerReady() => _gameServerReady = true;

    IEnumerator LoadNotices()
    {
        ImageNoticeDlg.CheckKestroImageNotice();   // nobody waits for them
        progressor.SetProgress(SubType.Notice, 1);
        yield break;
    }

    IEnumerator LoadData()
    {
        while (!_gameServerReady) yield return null;   // the login has bounds of its own
        if (PatchDefine.GetLocalRoot() is { } folder)
        {
            var settings = NBuildSettings.Instance.GetApplier<BS_NPatch>();
            var patch = Launcher.Instance.PatchStart(folder, $"{settings.type}://{settings.rootPath}",
                new NPatchLauncherBehaviour(part => progressor.SetProgress(SubType.Patch, part)));
            while (!patch.Done) yield return null;   // it always ends, and waits for the player before it downloads
            if (patch.Error is { } error) throw new NetErrorRestart(error.Message);
        }
        progressor.SetProgress(SubType.Patch, 1);
        yield return DataLoadLoop.Load(part => progressor.SetProgress(SubType.Ndt, part));
        progressor.SetProgress(SubType.Ndt, 1);
        LoginStageWorker.Instance.SendPatchComplete();
        _patched = true;
    }

    IEnumerator LoadScene()
    {
        if (Scenes.Current != GameScene.Name)
        {
            var scene = Scenes.LoadAsync(GameScene.Name);
            while (!scene.Done) yield return null;
            if (scene.Error is { } error) throw error;
        }
        ShowPortProgress(0);
    }

    /// <summary>How much of the port stands: most of the scene's share in the bar.</summary>
    public void ShowPortProgress(float part) => progressor.SetProgress(SubType.Scene, 0.2f + 0.8f * part);
}
