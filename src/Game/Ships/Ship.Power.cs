namespace GaleHarbour;

// What the ship and her crew are worth in a battle.
public sealed partial class Ship
{
    /// <summary>With all that the player has built into her, and whoever is aboard.</summary>
    public FittedShip Fitted
    {
        get
        {
            var mate = Navigator;
            return new(shipUID, shipKind, shipLevel)
            {
                Upgrades = [.. m_upgradeInfoDic.Values.Select(upgrade => KeyValuePair.Create(upgrade.UpgradeKind, upgrade.UpgradeLevel))],
                Blessings = [.. m_blessingInfoDic.Select(blessing => KeyValuePair.Create(blessing.Key, blessing.Value.BlessingValue))],
                Navigator = mate == null ? default : (mate.mateKind, mate.level),
                Skills = [.. (mate?.Row?.mateSkillUID ?? []).Select(skill => ((int)skill, mate!.GetSkillLevel(skill)))],
                Crew =
                [
                    .. freightInfoDic.Values.Where(load => load.freightType == 0)
                        .Select(load => KeyValuePair.Create(load.freightKind, load.curLoadage)),
                ],
                Sound = durabilityRatio,
            };
        }
    }

    /// <summary>The ship as she would go into battle now, alone.</summary>
    public ReportShip ForBattle => User.Instance.Strength.Ready(Fitted);

    /// <summary>Somebody else's: of her nothing is known but what she is, and who is aboard.</summary>
    public ReportShip AsTheTableHasHer => new LordStrength(0, []).Ready(Fitted with { Sound = 1 });

    /// <summary>What the player gets for her.</summary>
    public string SaleText => GetShipInfo is { } row && ShipSale.Of(row) is var gain
        ? string.Format(Text("UI_DOCK_SELLING_SHIP_GAIN"), $"{gain.Bread:N0}", $"{gain.Wood:N0}", $"{gain.Silver:N0}") : "";
}
