namespace GaleHarbour;

/// <summary>Three of those that the lookout can find.</summary>
public sealed class GridItem_Monster : Row<NrMonsterDataInfo[]>
{
    public enum Components
    {
        Button_MonItem1, Button_MonItem2, Button_MonItem3, Label_MonLevel1, Label_MonLevel2, Label_MonLevel3,
        Label_MonName1, Label_MonName2, Label_MonName3, Sprite_MonPortrait1, Sprite_MonPortrait2, Sprite_MonPortrait3,
        Sprite_MonSelect_1, Sprite_MonSelect_2, Sprite_MonSelect_3, Sprite_Lock1, Sprite_Lock2, Sprite_Lock3,
        Sprite_Star1, Sprite_Star2, Sprite_Star3, Sprite_Star4, Sprite_Star5, Sprite_Star6, Sprite_Star7, Sprite_Star8, Sprite_Star9,
    }

    const int Cards = 3, Stars = 3;

    LordAchieveDlg? Dialog => Node.GetAbove<LordAchieveDlg>();

    protected override void BindEvents()
    {
        for (var i = 0; i < Cards; i++)
        {
            var card = i;
            BindButton(Components.Button_MonItem1 + i, () => Dialog?.Choose(Record[card]));
        }
    }

    protected override void Show(NrMonsterDataInfo[] monsters)
    {
        for (var i = 0; i < Cards; i++)
        {
            SetActive(Components.Button_MonItem1 + i, i < monsters.Length);
            if (i >= monsters.Length) continue;
            var monster = monsters[i];
            SetText(Components.Label_MonLevel1 + i, PublicUIMethod.GetBadgeLevelString(monster.MonsterLevel));
            SetText(Components.Label_MonName1 + i, LordAchieveDlg.NameOf(monster));
            SetPortrait_Monster(Components.Sprite_MonPortrait1 + i, monster.MonsterKind);
            SetSpriteGray(Components.Sprite_MonPortrait1 + i, !LordAchieveDlg.IsBeaten(monster));
            SetActive(Components.Sprite_MonSelect_1 + i, Dialog?.Chosen == monster);
            SetActive(Components.Sprite_Lock1 + i, !LordAchieveDlg.IsInReach(monster));
            var won = QuestManager.Instance.GetMonsterStarCount(monster.MonsterKind);
            for (var star = 0; star < Stars; star++)
            {
                SetActive(Components.Sprite_Star1 + Stars * i + star, LordAchieveDlg.HasStars(monster));
                SetSpriteGray(Components.Sprite_Star1 + Stars * i + star, star >= won);
            }
        }
    }
}
