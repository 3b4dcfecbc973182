namespace GaleHarbour;

/// <summary>Takes the player to the nearest of the strongest monsters, or merchants, that are a prey for him.</summary>
public sealed class PreyIndicator(eMONSTER_CATEGORY category) : ToFieldIndicator
{
    public override void Help() => new FieldObjectIndicator(CamController_FieldObjectFinder.OBJECT_FIND_TARGET.MONSTER, Level(category),
        CamController_FieldObjectFinder.KindsOf(category)).Help();

    /// <summary>The highest level that he has beaten, perhaps with allies, and that the ships at home would beat now.</summary>
    public static int Level(eMONSTER_CATEGORY category)
    {
        var me = User.Instance;
        int beaten = Math.Max((short)1, category == eMONSTER_CATEGORY.MONSTER_MERCHANT ? me.KillMerchantLevel : me.KillMonsterLevel);
        var fleet = OwnShips.ForBattle(UnitOrganizationDlg2.BestFleet());
        if (fleet.Length == 0) return beaten;   // who knows what will sail
        return TableMonsterInfo.Instance.Get(category)
            .Where(monster => monster.MonsterLevel <= beaten && monster.MonsterKind is < MIN_PIRATE_KIND or > MAX_MONSTER_KIND)
            .OrderByDescending(monster => monster.MonsterLevel)
            .FirstOrDefault(monster => BattleForecast.Of(fleet, monster) > BattleForecast.Odds.Even)?.MonsterLevel ?? 1;
    }
}
