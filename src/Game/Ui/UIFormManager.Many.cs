namespace GaleHarbour;

// Many forms at once: closing, hiding, asking.
public sealed partial class UIFormManager
{
    readonly Stack<UIForm> _UIStack = new();
    UIForm[] _curOpenForms = [];

    IEnumerable<UIForm> Registered => hash_UIFormInst.Values.SelectMany(forms => forms).Where(f => Ok(f));

    /// <summary>
    /// Closes without tweens, and none brings back the one that it was opened from; the list is a
    /// snapshot, since each close changes the others.
    /// </summary>
    static void CloseAll(IEnumerable<UIForm> forms)
    {
        foreach (var form in forms.ToArray())
        {
            if (!Ok(form)) continue;
            form.ForgetPrevious();
            form.IsPlayTweenOpenClose = UIForm.ePlayTween.SkipTween;
            form.Close();
        }
    }

    /// <summary>Clears the screen for another stage.</summary>
    public void CloseAllForm4HXR(bool loading = false)
    {
        var user = User.Instance;
        bool Stays(UIForm form) => form.Manner.Stays || IsAtSide(form) || BattleReplay.Keeps(form) || loading && form is LoadingMarkDlg
            || user.IsPrevStoryStage && form.Manner.StaysAfter == typeof(StoryStage)
            || user.IsPrevReplayStage && form.Manner.StaysAfter == typeof(ReplayBattleStage);
        var closing = Registered.Where(form => !Stays(form)).ToArray();
        user.IsPrevReplayStage = false;
        CloseAll(closing);
    }

    /// <summary>Notices can still be read.</summary>
    public void CloseAllNonStatic() => CloseAll(list_uiOpened.Where(f => Ok(f) && !f.IsStatic && f is not PopUpAlarmDlg));
    /// <summary>So that the player sees the scene, with all that belongs to it.</summary>
    public void CloseDialogs() => CloseAll(Dialogs.Where(form => !form.IsStatic));
    public void AllClear()
    {
        foreach (var form in Registered) form.ForgetNext();
        CloseAll(Registered.Where(f => f is not ViduZevavDlg));
    }
    public void AllClose(params string[] name) => CloseAll(Registered.Where(f => !name.Contains(f.Node.Name)));
    public void AllCloseTypeUI(UIForm.eUIType eType) => CloseAll(list_uiOpened.Where(f => Ok(f) && f.UIType == eType).Reverse());

    /// <summary>Closes what is open but for the bars and these, then hides the bars.</summary>
    public void CloseShowingDlg(params UIForm[] arrExceptionForm)
    {
        _curOpenForms = GetOpenList();
        foreach (var form in _curOpenForms)
        {
            if (CheckExceptionFormList(form) || arrExceptionForm.Contains(form)) continue;
            form.ForgetPrevious();
            form.Close();
        }
        PublicUIMethod.MainUI(false, PublicUIMethod.MAIN_UI_STATE.FREE);
    }

    /// <summary>Moves the open forms out of view for a cinematic; <see cref="UIFormManager.ShowHidingDlg"/> brings them back.</summary>
    public void HideShowingDlg()
    {
        PublicUIMethod.MainUI(false, PublicUIMethod.MAIN_UI_STATE.FREE);
        _curOpenForms = GetOpenList();
        foreach (var form in _curOpenForms)
            if (Ok(form) && !form.Manner.InFilms && !IsAtSide(form)) form.Hide();
    }

    public void ShowHidingDlg()
    {
        if (_curOpenForms.Length == 0) return;
        foreach (var form in _curOpenForms)
            if (Ok(form) && !form.Manner.InFilms) form.Show();
        _curOpenForms = [];
        PublicUIMethod.MainUI(true, PublicUIMethod.MAIN_UI_STATE.FREE);
    }

    public static bool IsDefaultForm2D(UIForm? form) =>
        Ok(form) && (form.Manner.Idle || IsAtSide(form));

    IEnumerable<UIForm> Dialogs =>
        list_uiOpened.Where(f => Ok(f) && f.Working && f.Visible && f.Node.Layer != Layers.FormsOverlay && !IsDefaultForm2D(f));

    /// <summary>True when only the bars and notices of ordinary play are on the screen.</summary>
    public bool IsStandBy() => !Dialogs.Any();
    /// <summary>The same, once what is closing has closed.</summary>
    public bool IsSoonStandBy() => Dialogs.All(f => f.Closing);
    public bool IsWorking() => !IsStandBy();
    public List<string> GetWorkingUIFormList() => [.. Dialogs.Select(f => f.GetType().Name)];
    public int GetPopUpUICount() => list_uiOpened.Count(f => Ok(f) && f.UIType == UIForm.eUIType.UI_POPUP);
    public int GetOpenListCount() => list_uiOpened.Count;
    public UIForm[] GetOpenList() => [.. list_uiOpened];
    public List<UIForm> Get3DUIList() => list_3dui;

    public void HeadUpIcon_All_Hide() => SwitchPlates("HeadupIcon", false);
    public void HeadUpIcon_All_Show() => SwitchPlates("HeadupIcon", true);
    public void CastleIInfo_Label_Hide() => SwitchPlates("Active", false);
    public void CastleIInfo_Label_Show() => SwitchPlates("Active", true);

    void SwitchPlates(string part, bool on)
    {
        foreach (var form in list_3dui)
            if (Ok(form) && form.Node.Find(part) is { } node) node.On = on;
    }

    /// <summary>Opens a form that a pop closes; the pushed ones can be closed together.</summary>
    public void Push_UI<T>() where T : UIForm => Push_UI(GetUIForm<T>());

    public void Push_UI(UIForm? ui)
    {
        if (ui == null) return;
        ui.Open();
        _UIStack.Push(ui);
    }

    public void Pop_UI()
    {
        if (_UIStack.TryPop(out var form) && Ok(form)) form.Close();
    }

    public void Pop_UI_All()
    {
        while (_UIStack.Count > 0) Pop_UI();
    }

    public void Refresh() => Each(f => f.Refresh());
    public void Relogin_Refresh()
    {
        foreach (var form in GetOpenList())
            if (Ok(form) && form.Working && form.Visible) form.Relogin_Refresh();
    }

    void OnLanguageChange()
    {
        CaptionsFollow();
        Each(f => f.OnLanguageChange());
    }

    /// <summary>They speak the language of all other texts, which is not the desktop's where the game has none in that.</summary>
    static void CaptionsFollow() => Caption.SetLanguage(Path.GetFileName(Language.Instance.GetLanguageFolder().TrimEnd('/')));

    void Each(Action<UIForm> call)
    {
        foreach (var form in list_uiOpened.Concat(list_3dui).ToArray())
            if (Ok(form)) call(form);
    }

    /// <summary>Takes a form out of the books; whoever calls looks after it from now on.</summary>
    public void RemoveTopRollingDlg(UIForm dlg)
    {
        list_uiOpened.Remove(dlg);
        hash_UIFormInst.Remove(dlg.GetType());
    }
}
