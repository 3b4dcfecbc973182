using System.Collections;

namespace GaleHarbour;

/// <summary>What many dialogs share: the bars, notices, texts, pictures and small checks.</summary>
public static partial class PublicUIMethod
{
    public static void Active_HeadUpIcon(bool isActive) => HeadupDlg.SetHeadupAllState(isActive && !HeadupDlg.IsSelectorVisible());

    /// <summary>Name plates, and with them the menu over a building.</summary>
    public static void Active_AllIcon(bool isActive)
    {
        if (isActive) Forms.CastleIInfo_Label_Show();
        else
        {
            Forms.CastleIInfo_Label_Hide();
            HideMainSelectDlg();
        }
    }

    public static void HideMainSelectDlg() => OpenClose<MainBuildSelectDlg>(false);
    /// <summary>The arrow that leads home on the sea map.</summary>
    public static void SetActiveFieldNavi(bool bActive)
    {
        if (UIFormManager.Instance.FindUIForm<MainBottomDlg>() is { } bar) bar.HidesWayHome = !bActive;
    }
    public static void UpdateIsleNamePlatesText()
    {
        foreach (var type in Enum.GetValues<FieldType>()) FieldMapManager.Get(type)?.UpdateLanguage();
    }

    /// <summary>Keeps all touches away; the second is for the tutorial and the story.</summary>
    public static void BlockInput(bool block) => OpenClose<InputBlockDlg>(block);
    public static void BlockInputSecondary(bool block) => OpenClose<InputBlockDlg2>(block);

    static void OpenClose<T>(bool open) where T : UIForm
    {
        if (open) UIFormManager.Instance.OpenUIForm<T>();
        else UIFormManager.Instance.CloseUIForm<T>();
    }

    /// <summary>A task that waits and then calls.</summary>
    public static IEnumerator DelayCall(float delay, Action? callback)
    {
        yield return Yielders.GetWaitForSeconds(delay);
        callback?.Invoke();
    }

    public static void MoveToTerritory(Action callback)
    {
        if (GameMain.Instance.mainStage == "TerritoryStage")
        {
            UIFormManager.Instance.CloseShowingDlg();
            MainUI(true);   // the port is what the player goes to see
            callback();
            return;
        }
        TerritoryStage.onClickBuilding = callback;
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
    }

    /// <summary>The cave of the stories; who comes from the first one sees it from within.</summary>
    public static void IntoCave()
    {
        const int FirstStory = 1000;
        var within = User.Instance.IsPrevStoryStage && TutorialManager.Instance.GetTuto(FirstStory) is { status: 0 };
        if (within) MainUI(false);
        if (within) Forms.OpenUIForm<CaveMainDlg2>();
        else Forms.OpenUIForm<CaveCabinetDlg2>();
    }
}
