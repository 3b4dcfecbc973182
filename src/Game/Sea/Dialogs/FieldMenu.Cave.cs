using static GaleHarbour.GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY;

namespace GaleHarbour;

// The isle with the cave: a fleet is sent there, waits, and fights its way down.
public static partial class FieldMenu
{
    static IEnumerable<MenuButton?> Cave(FieldFixture isle)
    {
        var details = new MenuButton("UI_COMMON_SEE_DETAIL", "icon_detail", ChallengesDetailDlg.OpenAbout);
        if (ChallengesMethod.Waiting != null)
        {
            yield return new("UI_ABYSSAL_CAVE_CHALLENGE_BUTTON", "swords", () => EnterCave(isle, NORMAL));
            yield return new("UI_ABYSSAL_CAVE_CHALLENGE_HARD", "fire", () => EnterCave(isle, HARD));
            if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_TOWEROFCHALLENGE_NIGHTMARE))
            {
                var hasReward = User.Instance.Tower.listTowerOfChallengeSeasonReward.Count > 0;
                yield return new(hasReward ? "UI_FACEBOOK_BUTTON_GET_REWARD" : "UI_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE", "skull",
                    () => Dream(isle)) { Urgent = hasReward };
            }
            yield return new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", ChallengesMethod.CallHome);
        }
        else if (ChallengesMethod.Here is { } sailing) yield return new("UI_ABYSSAL_CAVE_SHIP_MY_INFO", "ship", () => Follow(sailing));
        else yield return new("UI_FIELD_MENU_FLEET_SAIL", "icon_to_field", () => SailToCave(isle));
        yield return details;
    }

    static void SailToCave(FieldFixture isle)
    {
        if (!ChallengesMethod.HasBegun()) return;
        if (MessageBoxDlg.Check_Stamina_TowerOfChallenge() && HasFleet()) UnitOrganizationDlg2.ChooseForTheCave(isle.portId);
    }

    static void Follow(Fleet fleet)
    {
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_ABYSSAL_CAVE_UNDER_WAY"));
        GameCameraController.Instance?.SetTargetPos(fleet.GetPlace());
    }

    static void EnterCave(FieldFixture isle, eTOWER_OF_CHALLENGE_DIFFICULTY difficulty)
    {
        if (ChallengesMethod.HasBegun()) ChallengesMethod.Enter(isle.portId, difficulty);
    }

    /// <summary>Who has seen enough of the hard floors may dream: a token opens the nightmare for as long as the fleet stays.</summary>
    static void Dream(FieldFixture isle)
    {
        if (ChallengeSeasonRewardDlg.OpenNext() || !ChallengesMethod.HasBegun()) return;
        Questions.Ask(b => b.GS_TOWEROFCHALLENGE_GET_REQ(0, 1), _ =>
        {
            if (!User.Instance.Tower.IsChallengeHardClear())
                PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_NO_QUALIFICATIONS"),
                    TableConstData.Instance.CONST_TOWEROFCHALLENGE_NIGHTMARE_REQUIRE));
            else if (ChallengesMethod.IsNightmareOpen) EnterCave(isle, NIGHTMARE);
            else if (TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_TOWEROFCHALLENGE_NIGHTMARE)
                is not { itemKind: var token } || Inventory.Instance.GetItemKindNum(token) < 1)
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_NO_QUALIFICATIONS_NO_LAMP"));
            else
                ChallengesPopupDlg.SetInfo(token, Text("UI_CONFIRM_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_USE_LAMP"),
                    Text("ERROR_ABYSSAL_CAVE_CHALLENGE_NIGHTMARE_NO_QUALIFICATIONS_EXCEED"), () => UseToken(isle, token));
        });
    }

    static void UseToken(FieldFixture isle, int token)
    {
        if (ChallengesMethod.Waiting is { } fleet)
            Questions.Ask(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(token, 1, Inventory.Instance.GetItemKindNum(token), token),
                TargetType: User.Instance.Tower.TowerOfChallengeSeason, TergetIDX: fleet.Id),
                _ => EnterCave(isle, NIGHTMARE));
    }
}
