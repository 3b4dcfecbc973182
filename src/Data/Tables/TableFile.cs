namespace GaleHarbour;

/// <summary>A table, the file that fills it, and the step of the start-up that loads it.</summary>
/// <param name="Name">The file below the data folder, without its ending.</param>
public sealed record TableFile(int Step, string Name, Func<ITable> Table, NDataGenericLoader.DataCtor NewRow)
{
    /// <summary>All tables in the order in which they are loaded: rows look up buffs, items and constants of earlier steps.</summary>
    public static readonly IReadOnlyList<TableFile> All =
    [
        Of<TableBuffElemInfo, NrBuffElemInfo>(2, "common/common_buff_info"),

        Of<TableStatDefineInfo, NrStatDefineDataInfo>(3, "client/client_stat_define"),
        Of<TableShipInfo, NrShipDataInfo>(3, "common/common_ship_info"),
        Of<TableShipLevelUpRequirementInfo, NrShipLevelUpRequirementDataInfo>(3, "common/common_ship_levelup_requirement_info"),
        Of<TableShipBlessingInfo, NrShipBlessingDataInfo>(3, "common/common_ship_blessing_info"),
        Of<TableMaxBuildLevelInfo, NrMaxBuildLevelDataInfo>(3, "common/common_max_build_level"),
        Of<TableBarrackInfo, NrBarrackDataInfo>(3, "common/common_army_info"),
        Of<TableMonsterInfo, NrMonsterDataInfo>(3, "common/common_monster_info"),
        Of<TableMonsterPirateInfo, NrMonsterPirateDataInfo>(3, "common/common_monster_pirate_info"),
        Of<TableMonsterFleetInfo, NrMonsterFleetInfo>(3, "common/common_monster_fleet_info"),

        Of<TableItemInfo, NrItemDataInfo>(4, "common/common_item_info"),

        Of<TableBuffPackageInfo, NrBuffPackageDataInfo>(5, "common/common_buff_package_info"),
        Of<TableBuildingInfo, NrBuildingDataInfo>(5, "common/common_building_info"),
        Of<TableForestInfo, NrForestDataInfo>(5, "common/common_forest_info"),
        Of<TableTreasureInfo, NrTreasureDataInfo>(5, "common/common_treasure_info"),
        Of<TableWorkshopInfo, NrWorkshopInfo>(5, "common/common_workshop_info"),
        Of<TableBlacksmithInfo, NrBlacksmithInfo>(5, "common/common_blacksmith_accel"),
        Of<TableCraftItemInfo, NrCraftItemInfo>(5, "common/common_craft_item_info"),
        Of<TableCraftItem2Info, NrCraftItem2Info>(5, "common/common_craft_item2_info"),
        Of<TableCombinationItemInfo, NrCombinationItemInfo>(5, "common/common_combination_item_info"),
        Of<TableSwapItemInfo, NrSwapItemInfo>(5, "common/common_swap_item_info"),

        Of<TableShipUpgradeInfo, NrShipUpgradeDataInfo>(6, "common/common_ship_upgrade_info"),
        Of<TableShopResourceInfo, NrShopResourceDataInfo>(6, "common/common_shop_resource_info"),
        Of<TableShopStaminaInfo, NrShopStaminaDataInfo>(6, "common/common_shop_stamina_info"),
        Of<TableStoryMenuInfo, NrStoryMenuInfo>(6, "client/client_story_menu_info"),

        Of<TableRoyalSocietyInfo, NrRoaySocietyDataInfo>(7, "common/common_royalsociety_info"),

        Of<TableLordSkillInfo, NrLordSkillDataInfo>(8, "common/common_lord_skill_info"),
        Of<TableEndlessSkillInfo, NrEndlessSkillDataInfo>(8, "common/common_endless_skill_info"),
        Of<TableGamblingHouseInfo, NrGamblingHouseDataInfo>(8, "common/common_gamblinghouse") with { Chinese = true },
        Of<TableGamblingInfo, NrGamblingInfo>(8, "common/common_gambleui_info"),
        Of<TableGambleDiceInfo, NrGambleDiceDataInfo>(8, "common/common_gamble_dice"),
        Of<TableGambleDartInfo, NrGambleDartDataInfo>(8, "common/common_gamble_dart"),

        Of<TableRoyalSocietyUIInfo, NrRoyalSocietyUIDataInfo>(9, "client/client_royalsociety_ui_info"),
        Of<TableLordCharacterInfo, NrLordCharacterDataInfo>(9, "client/client_lord_character_info"),
        Of<TableLordSkillUIInfo, NrLordSkillUIDataInfo>(9, "client/client_lord_skill_ui_info"),
        Of<TableLordSkillStatusUIInfo, NrLordSkillStatusUIDataInfo>(9, "client/client_lord_buff_list_info"),
        Of<TableLordBuffDetailUIInfo, NrLordBuffDetailUIInfo>(9, "client/client_lord_buff_detail_ui_info"),
        Of<TableLordInfo, NrLordInfo>(9, "common/common_lord_info"),
        Of<TableTradeCityInfo, NrTradeCityDataInfo>(9, "common/common_tradecity_info"),
        Of<TableTradeItemInfo, NrTradeItemDataInfo>(9, "common/common_tradeitem_info"),
        Of<TableCraftEquipmentSetInfo, NrCraftEquipmentSetInfo>(9, "common/common_craft_equipment_set_info"),
        Of<TableCraftEquipmentRecipeInfo, NrCraftEquipmentRecipeInfo>(9, "common/common_craft_equipment_recipe_info"),
        Of<TableManufactureRatio, NrManufactureRatio>(9, "common/common_manufacture_ratio"),
        Of<TableMixCraftMaterialInfo, NrMixCraftMaterial>(9, "common/common_mix_craft_meterial_info"),

        Of<TableGuildBuildingInfo, NrGuildBuildinglnfo>(10, "common/common_guild_building_info"),
        Of<TableGuildBuildingConditionInfo, NrGuildBuildingConditionlnfo>(10, "common/common_guild_building_condition_info"),
        Of<TableGuildRankAuthorityInfo, NrGuildRankAuthorityInfo>(10, "common/common_guild_rank_authority_info"),
        Of<TableGuildResearchInfo, NrGuildResearchInfo>(10, "common/common_guild_research_info"),
        Of<TableGuildResearchUIInfo, NrGuildResearchUIInfo>(10, "client/client_guild_research_ui_info"),
        Of<TableGuildSkillInfo, NrGuildSkillInfo>(10, "common/common_guild_skill_info"),
        Of<TableGuildSupportInfo, NrGuildSupportInfo>(10, "common/common_guild_support"),
        Of<TableGuildSkillUIInfo, NrGuildSkillUIInfo>(10, "client/client_guild_skill_ui_info"),
        Of<TableGuildActiveSkillInfo, NrGuildActiveSkillDataInfo>(10, "common/common_guild_activeskill_info"),
        Of<TableDailyQuestInfo, NrDailyQuestDataInfo>(10, "common/common_quest_daily_info"),
        Of<TableStoryQuestInfo, NrStoryQuestDataInfo>(10, "common/common_quest_story_info"),
        Of<TableStoryQuestRewardInfo, NrStoryQuestRewardDataInfo>(10, "common/common_quest_story_reward_info"),

        Of<TableQuestInfo, NrQuestDataInfo>(11, "common/common_quest_info"),

        Of<TableChallengeQuestInfo, NrChallengeQuestDataInfo>(12, "common/common_quest_challenge"),
        Of<TableGuildQuestInfo, NrGuildQuestDataInfo>(12, "common/common_quest_guild_info"),
        Of<TableEventInfo, NrEventInfoData>(12, "common/common_event_info"),
        Of<TableEventItemInfo, NrItemDataInfo>(12, "common/common_event_item"),
        Of<TableFieldResourceInfo, NrFieldResourceInfo>(12, "common/common_resource_fleet_info"),
        Of<TableFieldIsleInfo, NrFieldIsleInfo>(12, "common/common_island_fleet_info"),
        Of<TableGuildFlagInfo, NrGuildFlagDataInfo>(12, "common/common_guild_flag"),
        Of<TableGuildSymbolInfo, NrGuildSymbolDataInfo>(12, "common/common_guild_flag_symbol"),
        Of<TableGuildNationalFlagInfo, NrGuildNationalFlagInfo>(12, "common/common_guild_national_flag_info"),
        Of<TableDelegationShopInfo, NrDelegationShopDataInfo>(12, "common/common_delegation_trade_info"),
        Of<TableAINameInfo, NrAINameInfo>(12, "client/client_ai_name_info"),
        Of<TableAIPirateNameInfo, NrAIPirateNameInfo>(12, "common/common_ai_pirate_name_info"),
        Of<TableBuildingDetailInfo, NrBuildingDetailInfoData>(12, "client/client_building_detail_info"),
        Of<TableDepotInfo, NrDepotDataInfo>(12, "common/common_depot_info"),
        Of<TableEventConditionUIInfo, NrEventConditionUIInfoData>(12, "client/client_quest_icon"),
        Of<TableAITicketInfo, NrAITicketData>(12, "common/common_ai_ticket_info"),

        Of<TableStoryInfo, NrStoryDataInfo>(13, "common/common_story_info"),
        Of<TableStoryTriggerInfo, NrStoryTriggerDataInfo>(13, "common/common_story_trigger"),
        Of<TableTreasureCollectionInfo, NrTreasureCollectionInfoData>(13, "common/common_treasure_collection_info"),
        Of<TableGoldShopPriceInfo, NrGoldShopPriceInfoData>(13, "common/common_goldshop_price_info"),
        Of<TableSailDyeingInfo, NrSailDyeingInfoData>(13, "common/common_dyeing_info"),
        Of<TableSailDyeingColorInfo, NrSailDyeingColorInfoData>(13, "common/common_dyeing_color_info"),
        Of<TableCityBuffInfo, NrCityBuffInfo>(13, "common/common_city_buff_info"),
        Of<TablePlatformRewardInfo, NrPlatformRewardInfo>(13, "common/common_platform_reward"),
        Of<TableHelpInfo, NrHelpInfo>(13, "client/client_help_info"),
        Of<TableShopPackageInfo, NrShopPackageInfo>(13, "common/common_shop_package_info"),
        Of<TableRestrictionInfo, NrRestrictionInfo>(13, "common/common_restriction"),
        Of<TableChaoticInfo, NrChaoticData>(13, "common/common_chaotic_info"),
        Of<TableActionAdviceInfo, NrActionAdviceInfo>(13, "common/common_action_advice_info"),
        Of<TableProhibitedInfo, NrProhibitedInfo>(13, "common/common_prohibited_item_battleroyale"),
        Of<TableFiltering, NrFilteringInfo>(13, "client/client_nickname_blacklist_text") with { Chinese = true },
        Of<TableChatFiltering, NrFilteringInfo>(13, "client/client_chat_blacklist_text") with { Chinese = true },
        Of<TableSpecialCharacter, NrFilteringInfo>(13, "common/common_special_character_restriction"),
        Of<TablePackageItemLabel, NrPackageItemLabelInfo>(13, "client/client_package_item_label") with { MayBeEmpty = true },
        Of<TableRewardBattlePowerDataInfo, NrBattlePowerRewardInfo>(13, "common/common_battlepower_reward"),

        Of<TableVipInfo, NrVipDataInfo>(14, "common/common_vip_info"),
        Of<TableVipUpgradeRewardInfo, NrVipUpgradeRewardInfo>(14, "common/common_vip_upgrade_reward"),
        Of<TableVipUiInfo, NrVipUiDataInfo>(14, "client/client_vip_info"),
        Of<TableVipDailyBonusInfo, NrVipDailyBonusInfo>(14, "common/common_vip_dailybonus_info"),
        Of<TableDailyBonusInfo, NrTableDailyBonusInfo>(14, "common/common_dailybonus_info"),
        Of<TableDailyBonus_ForCastle_Info, NrTableDailyBonusInfo>(14, "common/common_dailybonus_forcastle_info"),
        Of<TableTanseyInfo, NrTanseyData>(14, "common/common_tansey_info"),
        Of<TableDailyPointInfo, NrDailyPointData>(14, "common/common_quest_daily_achievement_info"),
        Of<TableTerritoryNpcTooltipInfo, NrTerritoryNpcTooltipInfo>(14, "client/client_territory_npc_tooltip_info"),
        Of<TableMonthlyBonusInfo, NrMonthlyBonusInfo>(14, "common/common_monthlybonus_info"),
        Of<TableMonthlyBillingInfo, NrMonthlyBillingInfo>(14, "common/common_standingorders_info"),
        Of<TableMonthlyBillingProductInfo, NrMonthlyBillingProductInfo>(14, "client/client_standingorders_info"),
        Of<TableChatPointInfo, NrChatPointInfoData>(14, "common/common_chatpoint_info"),
        Of<TableDailyEventWeekRewardInfo, NrDailyEventWeekRewardInfoData>(14, "common/common_daily_event_week_reward_info"),
        Of<TableDailyEventRewardInfo, NrDailyEventRewardInfoData>(14, "common/common_daily_event_reward_info"),
        Of<TableBootyInfo, NrBootyInfoData>(14, "common/common_booty_info"),
        Of<TableGuildAttendanceReward, NrGuildAttendanceReward>(14, "common/common_guild_attendance_reward"),
        Of<TableMasterInfo, NrMasterData>(14, "common/common_master_level"),
        Of<TableMasterEventInfo, NrMasterEventData>(14, "common/common_master_exp"),
        Of<TableServerChangeInfo, NrServerChangeInfo>(14, "common/common_server_change_info"),
        Of<TableAIMessageInfo, NrAIMessageInfo>(14, "common/common_ai_message_info"),

        Of<TableTierColorInfo, NrTierColorInfo>(15, "client/client_tier_color_info"),
        Of<TableMermaidEventRewardInfo, NrMermaidEventRewardInfo>(15, "common/common_mermaidevent_reward_info"),
        Of<TableTorpedoInfo, NrTorpedoDataInfo>(15, "common/common_torpedo_info"),
        Of<TablePackageEffectInfo, NrPackageEffectDataInfo>(15, "common/common_box_effect_info"),
        Of<TableShipBlessBonusInfo, NrShipBlessBonusInfo>(15, "common/common_ship_bless_bonus"),
        Of<TableMarentineRewardInfo, NrMarentineRewardInfo>(15, "common/common_marentine_reward_info"),
        Of<TableShipUpgradeGoldInfo, NrShipUpgradeGoldInfo>(15, "common/common_ship_upgrade_gold_info"),
        Of<TableBattleRoyalRankRewardInfo, NrBattleRoyalRankRewardInfo>(15, "common/common_battleroyale_reward_info"),
        Of<TableBattleRoyalWinnerBuffInfo, NrBattleRoyalWinnerBuffInfo>(15, "common/common_battleroyale_winnerbuff_info"),
        Of<TableMermaidEventUserRewardInfo, NrMermaidEventUserRewardInfo>(15, "common/common_mermaidevent_user_reward_info"),
        Of<TableSkillBaseInfo, NrSkillBaseDataInfo>(15, "common/common_battleskill_base"),
        Of<TableSkillDetailInfo, NrSkillDetailInfo>(15, "common/common_battleskill_detail"),
        Of<TableGuildSupportItemInfo, NrGuildSupportItemInfo>(15, "common/common_guild_item_info"),
        Of<TableSeaOfDeathRewardInfo, NrSeaOfDeathRankRewardInfo>(15, "common/common_sea_of_death_reward_info"),
        Of<TableSeaOfDeathConditionInfo, NrSeaOfDeathConditionInfo>(15, "common/common_sea_of_death_condition_info"),
        Of<TableSeaOfDeathWinnerBuffInfo, NrSeaOfDeathWinnerBuffInfo>(15, "common/common_sea_of_death_winnerbuff_info"),

        Of<TableShipMateInfo, NrShipMateInfo>(16, "common/common_mate_info"),
        Of<TableShipMateExpInfo, NrShipMateExpInfo>(16, "common/common_mate_exp_info"),
        Of<TableShipMateGiftInfo, NrShipMateGiftInfo>(16, "common/common_mate_gift"),
        Of<TableShipMateVisitInfo, NrShipMateVisitInfo>(16, "common/common_mate_visit_info"),
        Of<TableShipMateSkillGrowInfo, NrShipMateSkillGrowInfo>(16, "common/common_mate_skill_growing"),
        Of<TableShipMateStatInfo, NrShipMateStatInfo>(16, "common/common_mate_stat_info"),
        Of<TableSkillIconInfo, NrSkillIconDataInfo>(16, "client/client_battleskill_effect_info"),
        Of<TableNewSecretMissionInfo, NrNewSecretMissionInfo>(16, "common/common_new_quest_secret_mission_info"),
        Of<TableNewSecretMissionRewardInfo, NrNewSecretMissionRewardInfo>(16, "common/common_quest_secret_mission_reward_info"),
        Of<TableNewSecretMissionRankRewardInfo, NrNewSecretMissionRankRewardInfo>(16, "common/common_quest_secret_rank_reward_info"),
        Of<TableNewSecretMissionPointInfo, NrNewSecretMissionPointInfo>(16, "common/common_quest_secret_point_info"),
        Of<TableQuestNameInfo, NrQuestNameInfo>(16, "client/client_quest_name"),
        Of<TableTowerOfChallengeInfo, NrTowerOfChallengeInfo>(16, "common/common_tower_of_challenge_info"),
        Of<TableTowerOfChallengeRewardInfo, NrTableTowerOfChallengeRewardInfo>(16, "common/common_tower_of_challenge_reward_info"),
        Of<TableTowerOfChallengeNightmareBuffInfo, NrTableTowerOfChallengeNightmareBuffInfo>(16,
            "client/client_tower_of_challenge_nightmare_buff_info"),
        Of<TableTowerOfChallengeNightmareSeasonRewardInfo, NrTowerOfChallengeNightmareSeasonRewardInfo>(16,
            "common/common_tower_of_challenge_nightmare_season_reward_info"),

        Of<TableGuideBookInfo, NrGuideBookInfo>(17, "client/client_guidebook"),
        Of<TableNoviceGuideInfo, NrNoviceGuideInfo>(17, "client/client_noviceguide"),
        Of<TablePeriodEventItemInfo, NrPeriodEventItemInfo>(17, "common/common_periodevent_item_info"),
        Of<TablePeriodEventTimeInfo, NrPeriodEventTimeInfo>(17, "common/common_periodevent_time_info"),
        Of<TableEventMissionHelpUIInfo, NrEventMissionHelpUIInfoData>(17, "client/client_eventmission_info"),
        Of<TableWorkPresentInfo, NrWorkPresentInfo>(17, "client/client_work_present_info"),
        Of<TableEquipmentGrowInfo, NrEquipGrowDataInfo>(17, "common/common_equipment_grow_info"),
        Of<TableEndlessItemInfo, NrEndlessItemInfo>(17, "client/client_endless_item_info"),
        Of<TableAttendInfo, NrAttendDataInfo>(17, "common/common_special_daily_reward"),
        Of<TableGuildBattleGroundDummyInfo, NrGuildBattleGroundDummy>(17, "common/common_guild_battleground_dummy_info"),
        Of<TableSpecialRewardInfo, NrSpecialRewardInfo>(17, "common/common_special_reward_info"),
        Of<TableReturnUserSupportInfo, NrReturnUserSupportInfo>(17, "common/common_return_user_support"),

        Of<TableCombinePointTextInfo, NrCombinePointTextInfo>(18, "client/client_totalevent_point_text_info"),
        Of<TableArmyTierupInfo, NrArmyTierupInfo>(18, "common/common_army_tierup_info"),
        Of<TableBrackhavenInfo, NrBrackhavenDataInfo>(18, "common/common_brackhaven_info"),
        Of<TableLanguageInfo, NrLanguageInfo>(18, "common/common_language_info"),
    ];

    public static TableFile For<TTable>() => All.First(file => file.Table() is TTable);

    /// <summary>The market of China has a file of its own.</summary>
    bool Chinese { get; init; }

    /// <summary>It has rows only where there is something to tell.</summary>
    public bool MayBeEmpty { get; init; }

    public string Path => $"ndt/{Name}{(Chinese && DataClient.Now.IsChina ? "_zho" : "")}.txt";

    public bool Load() => NDataGenericLoader.Load(DataClient.GetDataFilePath(Path), Table(), NewRow, false);

    static TableFile Of<TTable, TRow>(int step, string name)
        where TTable : Table<TTable, TRow>
        where TRow : class, ISetRow, new() =>
        new(step, name, () => NrTSingleton<TTable>.Instance, () => new TRow());
}
