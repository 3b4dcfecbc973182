using static GaleHarbour.NrStoryMenuInfo;

namespace GaleHarbour;

/// <summary>
/// The next unique ship of the story, and what the player must do for her. Each tick that is new appears before his eyes.
/// </summary>
public sealed class MainUniqueShipDlg : UIForm
{
    public enum Components { Button_Return, Label_LordName, Label_Detail, View_Ship, ProgressBar_Timeleft, Label_Progress,
        Sheet_Requirement }

    UniqueShipGoals? _goals;
    Rows<Requirement> _list = null!;
    float _gauge;

    public override eGameEvent[] updateEventIDs =>
        [eGameEvent.StoryModeUpdated, eGameEvent.ShipDataUpdated, eGameEvent.BuildingDataUpdated];

    public override void BindUIControls()
    {
        _list = BindList<RequirementRow, Requirement>(Components.Sheet_Requirement);
    }

    public override void Open()
    {
        _goals = UniqueShipGoals.Next;
        base.Open();
        if (_goals is not { } goals)
        {
            Close();
            return;
        }
        _gauge = (float)goals.Told / goals.Count;
        SetText(Components.Label_LordName, Text(TableShipInfo.Instance.Get(goals.Row.rewardShipKind, 1)?.strName ?? ""));
        SetText(Components.Label_Detail, Text(goals.Row.descriptionStrKey));
        GetControl<ModelView>(Components.View_Ship).Show(KindId.GetKindValue(RecycleType.Object,
            Ship.GetTerritoryShipRecyclerKind(goals.Row.rewardShipKind)));
        Refresh();
    }

    public override void CloseProcess()
    {
        Tween.Kill(this);
        base.CloseProcess();
    }

    public override void Refresh()
    {
        const float Pause = 0.5f;
        if (!Visible || _goals is not { } goals) return;
        _list.SetData([.. Enumerable.Range(0, goals.Count)
            .Select(goal => Line(goals.Row.conditions[goal], goals.IsTold(goal), !goals.IsMet(goal)))], toStart: false);
        SetText(Components.Label_Progress, $"{goals.Told}/{goals.Count}");
        Tween.Kill(this);
        Tween.Float(_gauge, (float)goals.Told / goals.Count, Pause,
            part => SetProgressBarValue(Components.ProgressBar_Timeleft, _gauge = part), this);
        if (Enumerable.Range(0, goals.Count).FirstOrDefault(goal => goals.IsMet(goal) && !goals.IsTold(goal), -1) is >= 0 and var fresh)
            Tween.After(Pause, () =>
            {
                goals.Tell(fresh);
                AudioManager.Instance.PlayUI(null, "SFX_C_GaugeUp", AudioManager.ePlayType.OVERLAP);
                Refresh();
            }, this);
    }

    Requirement Line(Condition goal, bool met, bool isOpen)
    {
        var ship = _goals!.Row;
        var (icon, caption) = goal.type switch
        {
            RequiredType.BuildingLv =>
                ($"icon_Building_{goal.value1:D2}",
                    PublicUIMethod.GetSLevelAndName(goal.value2, Text(TableBuildingInfo.Instance.Get(goal.value1)?.buildingName ?? ""))),
            RequiredType.ShipCount when goal.value1 > 0 =>
                ("ship", string.Format(Text("STORYMENU_SHIP_INFO_02"), Text(TableShipInfo.Instance.Get(goal.value1, 1)?.strName ?? ""),
                    goal.value2)),
            RequiredType.ShipCount => ("ship", string.Format(Text("STORYMENU_SHIP_INFO_01"), goal.value2)),
            RequiredType.CompleteStoryId =>
                ("book",
                    string.Format(Text(ship.rewardShipChapter > 1 ? $"STORYMENU_SHIP_INFO_QUEST_CH{ship.rewardShipChapter}"
                        : "STORYMENU_SHIP_INFO_QUEST"), goal.value1 % 10)),
            _ => ("scroll", Text(TableQuestInfo.Instance.Get(goal.value1)?.Subject ?? "")),
        };
        if (isOpen && goal.type == RequiredType.ShipCount) caption += $" ({UniqueShipGoals.Ships(goal)}/{goal.value2})";
        return new(icon, caption, met, isOpen ? () => GoTo(goal) : null);
    }

    /// <summary>Where that can be done, which is always in the port.</summary>
    void GoTo(Condition goal)
    {
        Close();
        PublicUIMethod.MoveToTerritory(() =>
        {
            switch (goal.type)
            {
                case RequiredType.BuildingLv: new BuildingIndicator(goal.value1).Help(); break;
                case RequiredType.ShipCount:
                    User.Instance.m_Effectbuttontext = "UI_BUILDING_MENU_SHIPYARD_BUILD_SHIP";
                    new BuildingIndicator(GameDefine.KIND_BUILD_SHIPYARD).Help();
                    break;
                case RequiredType.CompleteStoryId: TerritoryUnit_Rook.Instance?.OnClick(); break;
            }
        });
    }
}
