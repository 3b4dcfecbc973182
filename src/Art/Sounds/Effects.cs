namespace GaleHarbour.Art;

/// <summary>Every short sound and every ambience, found by the first pattern that its name contains.</summary>
static class Effects
{
    static readonly float[] Bell = [1, 2.0f, 2.76f, 4.1f, 5.4f], Coin = [1, 1.51f, 2.32f, 3.1f], Wood = [1, 2.7f, 5.1f],
        Metal = [1, 1.47f, 2.09f, 2.56f, 3.9f];

    static readonly (string Name, float Seconds, float Level, Action<Take> Paint)[] Recipes =
    [
        // The hand: light, dry, over at once.
        ("IconSelect", 0.16f, 0.35f, t => t.Ring(0, 0.12f, 620, 0.7f, Wood).Noise(0, 0.03f, 900, 4000, 0.3f)),
        ("Pick", 0.3f, 0.4f, t => t.Noise(0, 0.12f, 300, 2500, 0.5f, 0.02f).Ring(0.08f, 0.14f, 420, 0.6f, Wood)),
        ("Dice", 1.2f, 0.45f, t => { for (float at = 0, gap = 0.05f; at < 1; at += gap *= 1.18f)
            t.Ring(at, 0.06f, t.Chance(1300, 2100), t.Chance(0.4f, 0.8f), Wood).Noise(at, 0.02f, 1500, 6000, 0.3f); }),
        ("SelectClick", 0.16f, 0.35f, t => t.Ring(0, 0.12f, 620, 0.7f, Wood).Noise(0, 0.03f, 900, 4000, 0.3f)),
        ("Click01", 0.3f, 0.4f, t => t.Ring(0, 0.14f, 520, 0.6f, Wood).Ring(0.07f, 0.22f, 1040, 0.5f, Coin)),
        ("Click02", 0.16f, 0.35f, t => t.Ring(0, 0.14f, 480, 0.7f, Wood)),
        ("Click03", 0.34f, 0.4f, t => t.Tone(0, 0.14f, 260, 220, 0.6f, colour: 0.4f).Tone(0.13f, 0.2f, 200, 165, 0.6f, colour: 0.4f)),
        ("Slider", 0.06f, 0.25f, t => t.Ring(0, 0.05f, 900, 0.6f, Wood)),
        ("Check", 0.3f, 0.4f, t => t.Noise(0, 0.07f, 1500, 6000, 0.3f).Noise(0.08f, 0.14f, 1800, 7000, 0.4f, glide: 1.5f)),
        ("Deletion", 0.4f, 0.4f, t => t.Noise(0, 0.3f, 700, 4000, 0.6f, 0.02f, 2, 0.4f).Tone(0.02f, 0.2f, 300, 140, 0.3f)),
        ("CutOffUndo", 0.35f, 0.35f, t => t.Tone(0, 0.15f, 330, 330, 0.5f).Tone(0.12f, 0.2f, 495, 495, 0.5f)),
        ("CutOff", 0.35f, 0.35f, t => t.Tone(0, 0.15f, 495, 495, 0.5f).Tone(0.12f, 0.2f, 330, 330, 0.5f)),

        // Money and goods.
        ("SilverCoin", 0.7f, 0.5f, t => Coins(t, 6, 2100)),
        ("GoldCoin", 0.8f, 0.5f, t => Coins(t, 8, 1700)),
        ("UseGold", 0.8f, 0.5f, t => Coins(t, 5, 1800)),
        ("Treasure", 1.6f, 0.55f, t => { Coins(t, 14, 1900); t.Room(0.3f); }),
        ("Food", 0.6f, 0.45f, t => t.Noise(0, 0.2f, 200, 1400, 0.7f).Noise(0.16f, 0.3f, 150, 1000, 0.6f).Tone(0, 0.2f, 140, 90, 0.4f)),
        ("WoodDonation", 0.6f, 0.5f, t => Knocks(t, [0, 0.11f, 0.24f], 260)),
        ("Harvest", 0.7f, 0.5f, t => t.Noise(0, 0.4f, 800, 5000, 0.35f, 0.03f, 2, 1.6f).Ring(0.1f, 0.5f, 880, 0.5f, Bell)
            .Ring(0.2f, 0.5f, 1320, 0.4f, Bell)),
        ("Acquisition", 0.9f, 0.5f, t => Chime(t, [660, 880, 1320])),
        ("PackageOpen", 1.2f, 0.55f, t => { t.Noise(0, 0.25f, 300, 2500, 0.6f); Chime(t, [523, 659, 784, 1047], 0.2f); }),
        ("UseBuff", 1.1f, 0.5f, t => { t.Noise(0, 0.9f, 1500, 7000, 0.2f, 0.2f, 2, 1.8f); Chime(t, [440, 554, 659, 880]); }),
        ("UseItem", 0.5f, 0.45f, t => t.Ring(0, 0.4f, 740, 0.6f, Bell).Noise(0, 0.1f, 1000, 5000, 0.3f)),

        // Work done.
        ("Hammer", 1.3f, 0.55f, t => Anvil(t, [0, 0.42f, 0.84f])),
        ("Forge", 1.2f, 0.55f, t => { Anvil(t, [0, 0.25f]); t.Noise(0.5f, 0.6f, 1500, 8000, 0.4f, 0.01f, 2, 0.5f); }),
        ("Workshop", 1.1f, 0.55f, t => { Knocks(t, [0, 0.16f, 0.32f], 340); t.Ring(0.5f, 0.5f, 988, 0.5f, Bell); }),
        ("EquipmentProduce", 1.4f, 0.55f, t => { Anvil(t, [0, 0.2f, 0.4f]); Chime(t, [659, 988], 0.6f); }),
        ("CompleteBuild", 1.8f, 0.6f, t => { Knocks(t, [0, 0.13f, 0.26f], 300); Fanfare(t, [440, 659, 880], 0.4f); }),
        ("CompleteShip", 1.7f, 0.6f,
            t => { t.Ring(0, 1.2f, 587, 0.6f, Bell).Ring(0.3f, 1.3f, 587, 0.6f, Bell).Noise(0.1f, 1.2f, 300, 2200, 0.3f, 0.3f, 1.5f); }),
        ("ArmyWomanHire", 1.5f, 0.55f, t => { Drums(t, [0, 0.15f, 0.3f]); Fanfare(t, [494, 659], 0.35f); }),
        ("ArmyHire", 1.5f, 0.55f, t => { Drums(t, [0, 0.15f, 0.3f]); Fanfare(t, [440, 659], 0.35f); }),
        ("CompleteSkill", 1.2f, 0.5f, t => Chime(t, [587, 740, 880, 1175])),
        ("Complete", 0.9f, 0.5f, t => Chime(t, [659, 880, 988])),
        ("Acceleration", 0.9f, 0.5f, t => t.Noise(0, 0.8f, 500, 3000, 0.5f, 0.15f, 2, 3).Tone(0, 0.7f, 300, 900, 0.25f, 0.1f)),
        ("GaugeUp", 0.7f, 0.4f, t => t.Tone(0, 0.6f, 330, 990, 0.5f, 0.03f, 1.5f, 0.2f)),
        ("BattlePower", 1.5f, 0.5f, t => { t.Tone(0, 0.7f, 220, 660, 0.3f, 0.05f, 1, 0.5f); Fanfare(t, [659, 880], 0.5f); }),
        ("FortressLevelup", 2.6f, 0.65f, t => { Drums(t, [0, 0.2f, 0.4f, 0.6f]); Fanfare(t, [392, 523, 659, 784], 0.6f); t.Room(0.4f); }),
        ("LordWinner", 2.2f, 0.6f, t => { Fanfare(t, [523, 659, 784, 1047]); t.Room(0.4f); }),
        ("BattleWin", 2.8f, 0.65f, t => { Drums(t, [0, 0.18f, 0.36f]); Fanfare(t, [392, 523, 659, 784], 0.4f); t.Room(0.4f); }),
        ("BattleLose", 2.6f, 0.6f,
            t => { t.Tone(0, 1, 294, 290, 0.5f, 0.06f, 1.2f, 0.6f).Tone(0.7f, 1.8f, 220, 208, 0.5f, 0.06f, 1.2f, 0.6f).Room(0.4f); }),
        ("FirstKill", 1.6f, 0.6f, t => { Drums(t, [0, 0.25f]); Fanfare(t, [330, 494], 0.3f); }),
        ("QuestReward", 1.3f, 0.5f, t => { Chime(t, [659, 784, 988, 1319]); Coins(t, 4, 2000); }),

        // News.
        ("NewMail", 0.8f, 0.45f, t => t.Noise(0, 0.15f, 1500, 6000, 0.35f).Ring(0.12f, 0.6f, 988, 0.5f, Bell)),
        ("NewNote", 0.6f, 0.4f, t => t.Noise(0, 0.2f, 1800, 7000, 0.4f, 0.02f, 2, 0.6f)
            .Noise(0.2f, 0.2f, 1500, 6000, 0.3f, 0.02f, 2, 1.5f)),
        ("Notice", 0.9f, 0.45f, t => Chime(t, [880, 988])),
        ("UnderAttack", 2, 0.6f, t => { foreach (float at in (float[])[0, 0.32f, 0.64f, 0.96f])
            t.Ring(at, 0.6f, 494, 0.7f, Bell).Ring(at + 0.08f, 0.4f, 523, 0.4f, Bell); t.Room(0.25f); }),
        ("HungryCry", 1, 0.4f, t => t.Tone(0, 0.8f, 130, 80, 0.5f, 0.1f, 1.2f, 0.8f)),
        ("Story", 1.4f, 0.45f, t => { t.Noise(0, 0.4f, 1200, 6000, 0.3f, 0.05f, 2, 0.6f); Chime(t, [440, 659], 0.3f); t.Room(0.4f); }),

        // The sea and its ships.
        ("Cannon01", 1.4f, 0.7f, t => Cannon(t, 0)),
        ("Cannon02", 1.7f, 0.7f, t => Cannon(t, 0.06f)),
        ("Cannon", 1.4f, 0.7f, t => Cannon(t, 0)),
        ("Explosion", 1.9f, 0.85f, t => t.Noise(0, 1.7f, 30, 900, 1, 0.004f, 2.4f, 0.3f).Noise(0, 0.3f, 400, 5000, 0.6f)
            .Tone(0, 0.9f, 90, 30, 0.9f).Room(0.4f)),
        ("WoodBreak", 1, 0.7f, t => { for (float at = 0; at < 0.5f; at += t.Chance(0.03f, 0.11f))
            t.Ring(at, 0.12f, t.Chance(180, 520), t.Chance(0.3f, 0.8f), Wood).Noise(at, 0.05f, 500, 5000, 0.5f); }),
        ("ShipHit", 0.9f, 0.75f, t => t.Tone(0, 0.4f, 120, 55, 0.8f).Noise(0, 0.3f, 200, 3000, 0.7f).Ring(0.04f, 0.3f, 210, 0.6f, Wood)
            .Ring(0.1f, 0.3f, 330, 0.4f, Wood)),
        ("ColumnWater", 1.4f, 0.6f, Splash),
        ("WaterSplash", 1.4f, 0.6f, Splash),
        ("Swimming", 1.6f, 0.4f, t => { t.Noise(0, 0.6f, 300, 2200, 0.4f, 0.1f, 2).Noise(0.8f, 0.7f, 300, 2200, 0.4f, 0.1f, 2); }),
        ("ShipLaunching", 3.6f, 0.7f, t => t.Tone(0, 1.8f, 70, 55, 0.5f, 0.3f, 1, 0.9f).Noise(0, 2, 60, 600, 0.6f, 0.5f, 1)
            .Noise(1.8f, 1.7f, 200, 3500, 0.9f, 0.05f, 2, 0.5f).Ring(0.1f, 1.2f, 587, 0.3f, Bell)),
        ("Blades", 0.7f, 0.34f, t => t.Ring(0, 0.5f, t.Chance(1500, 2300), 0.6f, Metal).Noise(0, 0.05f, 2500, 9000, 0.4f)
            .Ring(t.Chance(0.1f, 0.2f), 0.4f, t.Chance(1200, 1900), 0.35f, Metal)),
        ("Musket", 0.9f, 0.4f, t => t.Noise(0, 0.5f, 150, 3500, 0.9f, 0.001f, 3, 0.4f).Tone(0, 0.12f, 240, 80, 0.6f).Room(0.25f)),
        ("Charge", 3.4f, 0.6f, t => { Shouts(t, 26, 2.4f); Drums(t, [0, 0.3f, 0.6f, 0.75f, 0.9f]); t.Room(0.3f); }),
        ("VictoryCry", 1.9f, 0.55f, t => { Shouts(t, 20, 1.3f); t.Room(0.35f); }),
        ("Surprised", 0.7f, 0.4f, t => t.Tone(0, 0.5f, 210, 330, 0.5f, 0.03f, 1, 1).Noise(0, 0.3f, 600, 2500, 0.08f, 0.03f)),
        ("ShipWreck", 2.2f, 0.6f, t => { for (float at = 0; at < 0.9f; at += t.Chance(0.05f, 0.2f))
            t.Ring(at, 0.2f, t.Chance(140, 380), t.Chance(0.3f, 0.8f), Wood).Noise(at, 0.06f, 300, 4000, 0.5f);
            t.Noise(0.6f, 1.5f, 200, 2600, 0.6f, 0.3f, 1.6f, 0.5f); }),
        ("Cheer", 3.2f, 0.6f, t => { Shouts(t, 34, 2.2f); Fanfare(t, [392, 523, 659], 0.3f); t.Room(0.35f); }),
        ("Strike_Up", 2.6f, 0.6f, t => t.Noise(0, 2.5f, 40, 420, 0.9f, 1.2f, 1.2f).Tone(0.2f, 2.2f, 46, 92, 0.6f, 0.8f, 1, 1)),
        ("Strike_Move", 0.9f, 0.5f, t => t.Noise(0, 0.8f, 300, 4200, 0.8f, 0.3f, 1.6f, 1.6f)),
        ("Strike_Down", 1.8f, 0.7f, t => t.Tone(0, 0.7f, 92, 40, 0.9f).Noise(0.03f, 1.6f, 150, 3800, 0.9f, 0.03f, 2, 0.8f)),
        ("Strike", 1, 0.6f, t => t.Noise(0, 0.8f, 200, 2500, 0.7f, 0.05f, 2, 1.8f).Tone(0, 0.4f, 150, 70, 0.5f)),
        ("Departure", 1.8f, 0.55f, t => { t.Ring(0, 1, 659, 0.5f, Bell).Ring(0.35f, 1.2f, 659, 0.5f, Bell); Canvas(t, 0.5f); }),
        ("Arrive", 1.6f, 0.55f, t => { t.Ring(0, 1.2f, 523, 0.5f, Bell); Canvas(t, 0.2f); }),
        ("Sail", 1.2f, 0.5f, t => Canvas(t, 0)),
        ("SwitchFiled", 1.4f, 0.5f, t => { Canvas(t, 0); t.Noise(0.3f, 1, 200, 1800, 0.4f, 0.3f, 1.5f); }),
        ("SwitchTerritory", 1.4f, 0.5f, t => { t.Noise(0, 1, 200, 1800, 0.4f, 0.3f, 1.5f).Ring(0.5f, 0.9f, 587, 0.4f, Bell); }),
        ("Flag", 0.7f, 0.45f, t => { foreach (float at in (float[])[0, 0.13f, 0.24f, 0.4f])
            t.Noise(at, 0.14f, 250, 1800, 0.5f, 0.02f, 2); }),
        ("Replay", 1.2f, 0.5f, t => { Drums(t, [0, 0.2f, 0.4f]); Canvas(t, 0.3f); }),
        ("Monster", 1.7f, 0.6f, t => { float low = t.Chance(55, 130); t.Tone(0, 1.5f, low * 1.6f, low, 0.7f, 0.12f, 1.2f, 1)
            .Noise(0, 1.4f, 80, 700, 0.6f, 0.15f, 1.5f).Room(0.4f); }),

        // What a building sounds like when it is touched.
        ("SFX_T_Farm", 1, 0.45f, t => { Sheep(t, 0.05f); t.Noise(0, 0.8f, 1500, 6000, 0.12f, 0.2f, 1.5f); }),
        ("LumberMill", 1.2f, 0.5f, t => { foreach (float at in (float[])[0, 0.34f, 0.68f])
            t.Noise(at, 0.3f, 500, 3500, 0.5f, 0.08f, 1.5f, 1.4f); }),
        ("SilverMine", 1, 0.5f, t => { Anvil(t, [0, 0.4f], 1.8f); t.Room(0.4f); }),
        ("Shipyard", 1.1f, 0.5f, t => Knocks(t, [0, 0.3f, 0.6f], 230)),
        ("LightHouse", 1.8f, 0.5f, t => t.Tone(0, 1.6f, 148, 146, 0.7f, 0.12f, 0.8f, 0.7f).Room(0.4f)),
        ("Lair", 1.8f, 0.5f, t => t.Tone(0, 1.5f, 98, 87, 0.6f, 0.2f, 0.8f, 0.7f).Ring(0.5f, 0.5f, 1480, 0.3f, Bell)
            .Ring(1.1f, 0.5f, 1320, 0.25f, Bell).Room(0.6f)),
        ("Gates", 1.3f, 0.55f, t => t.Tone(0, 0.9f, 95, 70, 0.5f, 0.1f, 1, 1).Ring(0.8f, 0.5f, 110, 0.8f, Metal)),
        ("Fortress", 1.3f, 0.5f, t => { Drums(t, [0, 0.22f]); t.Tone(0.2f, 1, 262, 262, 0.35f, 0.05f, 1, 0.7f); }),
        ("PrisonCamp", 1, 0.5f, t => { foreach (float at in (float[])[0, 0.12f, 0.2f, 0.45f])
            t.Ring(at, 0.3f, t.Chance(900, 1500), 0.4f, Metal); }),
        ("HealersHut", 1, 0.45f, t => Chime(t, [880, 1175])),
        ("Market", 1.1f, 0.45f, t => { Coins(t, 4, 1900); Crowd(t, 1); }),
        ("Tavem", 1.1f, 0.45f, t => { t.Ring(0.1f, 0.5f, 1480, 0.4f, Coin).Ring(0.14f, 0.5f, 1720, 0.3f, Coin); Crowd(t, 1); }),
        ("SFX_T_Pub", 1.1f, 0.45f, t => { t.Ring(0.1f, 0.5f, 1480, 0.4f, Coin); Crowd(t, 1); }),
        ("Inn", 1.1f, 0.45f, t => { Knocks(t, [0, 0.06f, 0.14f, 0.27f], 700); Crowd(t, 1); }),
        ("Lore", 0.8f, 0.4f, t => t.Noise(0, 0.3f, 1500, 6500, 0.4f, 0.05f, 2, 0.6f).Noise(0.35f, 0.3f, 1500, 6500, 0.3f, 0.05f, 2, 1.4f)),
        ("SFX_T_Dock", 1.3f, 0.45f, t => { Canvas(t, 0.1f); t.Ring(0, 0.9f, 494, 0.3f, Bell); }),
        ("PirateHall", 1.3f, 0.5f, t => { Crowd(t, 1); Chime(t, [440, 659, 880]); }),
        ("Depot", 0.9f, 0.45f, t => t.Noise(0, 0.7f, 70, 500, 0.7f, 0.15f, 1.2f, 1.4f).Ring(0.6f, 0.25f, 190, 0.7f, Wood)),
        ("WareHouse", 0.9f, 0.45f, t => { Knocks(t, [0], 210); t.Noise(0.15f, 0.5f, 300, 2200, 0.5f, 0.1f, 1.5f, 0.6f); }),
        ("BulletinBoard", 0.6f, 0.4f, t => { t.Noise(0, 0.25f, 1500, 6500, 0.5f, 0.04f, 2, 0.7f); Knocks(t, [0.26f, 0.36f], 620); }),
        ("TobinMarsh", 0.7f, 0.4f, t => t.Tone(0, 0.2f, 150, 160, 0.6f, 0.04f, 1, 1).Tone(0.24f, 0.4f, 185, 140, 0.6f, 0.04f, 1, 1)),
        ("DeckOfficer", 0.9f, 0.3f, t => t.Tone(0, 0.3f, 1480, 1480, 0.5f, 0.03f, 0.6f).Tone(0.28f, 0.5f, 1480, 1976, 0.5f, 0.02f, 1)),
        ("SFX_T_", 0.7f, 0.45f, t => Knocks(t, [0, 0.14f], 280)),
        ("Select_T_Build", 0.7f, 0.45f, t => Knocks(t, [0, 0.14f], 320)),

        // Places, as loops.
        ("AMB_T_Port", 24, 0.5f, t => { Waves(t, 0.3f); Crowd(t, 0.35f); foreach (float at in (float[])[2.1f, 9.4f, 10.3f, 17.8f])
            Gull(t, at); t.Ring(14, 2, 587, 0.2f, Bell); }),
        ("AMB_T_Pub", 16, 0.45f, t => { Crowd(t, 1); foreach (float at in (float[])[1.2f, 4.9f, 7.7f, 12.3f])
            t.Ring(at, 0.5f, t.Chance(1300, 1900), 0.2f, Coin); }),
        ("AMB_T_Troops", 14, 0.45f, t => { Crowd(t, 0.7f); for (float at = 0.4f; at < 13; at += t.Chance(1, 3))
            Anvil(t, [at], 2, 0.15f); }),
        ("AMB_T_Rain", 13, 0.1f, t => { Waves(t, 0.5f, 900, 6500); for (float at = 0; at < 13; at += t.Chance(0.01f, 0.06f))
            t.Noise(at, 0.02f, 1500, 8000, t.Chance(0.1f, 0.4f), 0.001f, 4, pan: t.Chance(-0.9f, 0.9f)); }),
        ("AMB_F_Burn", 12, 0.5f, t => { Waves(t, 0.25f, 90, 500); for (float at = 0; at < 11.8f; at += t.Chance(0.02f, 0.2f))
            t.Noise(at, 0.03f, 900, 7000, t.Chance(0.1f, 0.6f), 0.001f, 4); }),
        ("AMB_", 24, 0.5f, t => { Waves(t, 0.4f); Gull(t, 5.5f); Gull(t, 16.2f); }),
    ];

    /// <summary>The length of the sound of that name, or nothing when no recipe fits it.</summary>
    public static float? Length(string name) => Find(name) is { Name: not null } recipe ? recipe.Seconds : null;

    public static Take Make(string name, int seed)
    {
        var recipe = Find(name);
        var take = new Take(recipe.Seconds, seed) { Loops = name.StartsWith("AMB", StringComparison.OrdinalIgnoreCase) };
        recipe.Paint(take);
        return take.Finish(recipe.Level, take.Loops);
    }

    static (string Name, float Seconds, float Level, Action<Take> Paint) Find(string name) =>
        Array.Find(Recipes, r => name.Contains(r.Name, StringComparison.OrdinalIgnoreCase));

    static void Coins(Take t, int count, float pitch)
    {
        for (int i = 0; i < count; i++)
            t.Ring(i * 0.045f + t.Chance(0, 0.04f), 0.35f, pitch * t.Chance(0.85f, 1.35f), t.Chance(0.3f, 0.6f), Coin,
                t.Chance(-0.3f, 0.3f));
    }

    static void Knocks(Take t, float[] times, float pitch)
    {
        foreach (float at in times) t.Ring(at, 0.16f, pitch * t.Chance(0.94f, 1.06f), 0.8f, Wood).Noise(at, 0.04f, 300, 3000, 0.5f);
    }

    static void Anvil(Take t, float[] times, float pitch = 1, float gain = 0.6f)
    {
        foreach (float at in times) t.Ring(at, 0.5f, 1150 * pitch * t.Chance(0.97f, 1.03f), gain, Metal).Noise(at, 0.03f, 1500, 8000, gain);
    }

    static void Drums(Take t, float[] times)
    {
        foreach (float at in times) t.Tone(at, 0.3f, 150, 70, 0.8f).Noise(at, 0.12f, 200, 2500, 0.35f);
    }

    static void Chime(Take t, float[] pitches, float at = 0)
    {
        for (int i = 0; i < pitches.Length; i++) t.Ring(at + i * 0.09f, 0.7f, pitches[i], 0.5f, Bell, (i % 2 - 0.5f) * 0.4f);
    }

    static void Fanfare(Take t, float[] pitches, float at = 0)
    {
        for (int i = 0; i < pitches.Length; i++)
        {
            float sec = i == pitches.Length - 1 ? MathF.Min(0.9f, t.Seconds - at - i * 0.15f) : 0.2f;
            t.Tone(at + i * 0.15f, sec, pitches[i], pitches[i], 0.45f, 0.02f, 1, 0.9f)
                .Tone(at + i * 0.15f, sec, pitches[i] / 2, pitches[i] / 2, 0.25f, 0.02f, 1, 0.7f);
        }
    }

    static void Cannon(Take t, float again)
    {
        Shot(0, 1);
        if (again > 0) Shot(again, 0.6f);
        t.Room(0.35f);

        void Shot(float at, float loud) => t.Tone(at, 0.6f, 130, 38, loud, 0.002f, 2.5f, 0.4f)
            .Noise(at, 0.12f, 500, 6000, 0.7f * loud, 0.001f).Noise(at, 1.2f, 40, 900, 0.9f * loud, 0.004f, 3, 0.35f);
    }

    static void Splash(Take t) => t.Noise(0, 0.5f, 300, 4500, 0.8f, 0.02f, 2, 0.7f).Noise(0.25f, 1.1f, 700, 6500, 0.45f, 0.15f, 2.2f, 0.6f)
        .Tone(0, 0.25f, 180, 70, 0.5f);

    static void Canvas(Take t, float at) => t.Noise(at, 0.8f, 120, 1500, 0.8f, 0.12f, 2, 0.7f).Noise(at + 0.05f, 0.12f, 300, 3000, 0.5f)
        .Noise(at + 0.3f, 0.1f, 250, 2400, 0.35f);

    static void Sheep(Take t, float at)
    {
        for (int i = 0; i < 9; i++) t.Tone(at + i * 0.06f, 0.08f, 370 - i * 7, 355 - i * 7, 0.35f, 0.015f, 0.7f, 1);
    }

    static void Gull(Take t, float at)
    {
        float side = t.Chance(-0.8f, 0.8f), high = t.Chance(0.85f, 1.1f);
        for (int i = 0; i < 4; i++) t.Tone(at + i * 0.24f, 0.22f, 1500 * high, 950 * high, 0.16f - i * 0.026f, 0.03f, 1.2f, 0.5f, side);
    }

    /// <summary>Swells that come and go, each a little different; the last ones run into the first.</summary>
    static void Waves(Take t, float gain, float low = 90, float high = 1500)
    {
        float length = t.Seconds;
        for (float at = 0; at < length; at += t.Chance(1.6f, 2.8f))
        {
            var swell = new Take(5.5f, (int)(at * 1000) + 7).Noise(0, 5.4f, low, high * t.Chance(0.6f, 1.3f), gain * t.Chance(0.5f, 1),
                1.8f, 1.6f, 0.7f);
            float side = t.Chance(-0.5f, 0.5f);
            t.Add(at, swell.Left, 1, side, wrap: true);
        }
    }

    /// <summary>Many men shout, each a long open vowel that rises.</summary>
    static void Shouts(Take t, int men, float sec)
    {
        for (int i = 0; i < men; i++)
        {
            float voice = t.Chance(130, 300), at = t.Chance(0, 0.5f), side = t.Chance(-0.8f, 0.8f);
            t.Tone(at, sec * t.Chance(0.6f, 1), voice, voice * t.Chance(1.15f, 1.5f), 0.09f, 0.12f, 1.1f, 1, side)
                .Noise(at, sec * 0.6f, voice * 3, voice * 9, 0.03f, 0.1f, 1.5f, 1.2f, side);
        }
    }

    /// <summary>People talking somewhere near: many short vowels without words.</summary>
    static void Crowd(Take t, float gain)
    {
        for (float at = 0; at < t.Seconds - (t.Loops ? 0 : 0.3f); at += t.Chance(0.03f, 0.11f))
        {
            float voice = t.Chance(95, 230);
            t.Tone(at, t.Chance(0.1f, 0.28f), voice, voice * t.Chance(0.85f, 1.12f), 0.05f * gain, 0.03f, 1.2f, 1, t.Chance(-0.9f, 0.9f));
        }
    }
}
