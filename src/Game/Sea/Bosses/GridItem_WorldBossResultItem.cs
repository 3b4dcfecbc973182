namespace GaleHarbour;

/// <summary>How one has ended: what the player did, who did most, who struck last, and whether there is something in the mail.</summary>
public sealed class GridItem_WorldBossResultItem : Row<MAIL_WORLDBOSS_RESULT_INFO>
{
    public enum Components
    {
        Label_FinalResult, Sprite_Monster, Label_Time, Label_MyContribution, Label_MyContribution_Price, Label_Contribution,
        Label_UserName1, Label_UserName2, Label_UserName3, Label_ContributionNum1, Label_ContributionNum2, Label_ContributionNum3,
        KillUser, Label_KillUser, Label_UserName4, Label_ContributionNum4, Label_AcquisitionReward, Label_Description,
    }

    protected override void Show(MAIL_WORLDBOSS_RESULT_INFO note)
    {
        if (TableMonsterInfo.Instance.Get(note.MonsterKind) is { } monster)
        {
            SetText(Components.Label_FinalResult, PublicUIMethod.GetLevelAndName(monster));
            SetPortrait_Monster(Components.Sprite_Monster, note.MonsterKind);
        }
        SetText(Components.Label_Time, PublicUIMethod.GetAge(note.SendTime));
        SetText(Components.Label_MyContribution_Price, Damage(note.UserContribution));
        Put(0, note.UserID1, note.GuildNickName1, note.LordName1, note.Contribution1);
        Put(1, note.UserID2, note.GuildNickName2, note.LordName2, note.Contribution2);
        Put(2, note.UserID3, note.GuildNickName3, note.LordName3, note.Contribution3);
        SetActive(Components.KillUser, note.KillUserID != 0);
        SetText(Components.Label_UserName4, PublicUIMethod.MergeGuildAndLrodName(note.KillGuildNick, note.KillUserName));
        SetText(Components.Label_ContributionNum4, Damage(note.KillContribution));
        SetText(Components.Label_Description, Text(note.HasAppendings ? "UI_WORLDBOSS_BATTLE_REPORT_RESULT_REWARD_SUCCESS"
            : "UI_WORLDBOSS_BATTLE_REPORT_RESULT_REWARD_FAIL"));

        string Damage(long done) => $"{done:N0} ({100.0 * done / Math.Max(1, note.TotalContribution):0.00}%)";

        void Put(int place, long lord, string guild, string name, long done)
        {
            SetText(Components.Label_UserName1 + place, lord == 0 ? Text("UI_WORLDBOSS_NO_BATTLE")
                : PublicUIMethod.MergeGuildAndLrodName(guild, name));
            SetText(Components.Label_ContributionNum1 + place, lord == 0 ? "" : Damage(done));
        }
    }
}
