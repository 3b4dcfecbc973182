namespace GaleHarbour.Server;

partial record Talker
{
    /// <summary>From this castle on a lord hears of other things than how to stop a harvest.</summary>
    public const int Grown = 15;

    /// <summary>What he says unasked where a grown lord listens.</summary>
    public string[] Later => _later.GetValueOrDefault(Name, []);

    static readonly Dictionary<string, string[]> _later = new()
    {
        ["Odalys Finch"] =
        [
            "Who owns the fifth ship of a fleet? The admiral, or whoever counts?",
            "Did the Company write to you as well? What did you answer?",
            "If an alliance has a fortress, who has the key? And who has the other key?",
            "Why does my castle have a room that none of my builders has built?",
            "Have you ever asked a navigator where he was before? Did he whistle?",
        ],
        ["Bram Tolliver"] =
        [
            "The eldest has her own brig now! She wants guns, and I said only if you first finish your –",
            "We have taken an outpost, and somebody has to go back, because the little one is still in the –",
            "The twins can load a cannon in nine seconds. Please do not tell their –",
            "I have found a navigator in the pantry. He says that he was hired, by a person of about four –",
            "Great news from our fortress! The wall stands, and nobody has leant on the –",
        ],
        ["Maren Quill"] =
        [
            "1. The fortress is paid. 2. The buoy is paid. 3. Somebody has bought a fiddle.",
            "Entered today: one outpost of the Company, used. Condition: poor. Afterwards.",
            "Five fleets out, four in. I shall wait with the ink until the fifth.",
            "The Company has sent me a form. I have sent it back with corrections.",
            "For whoever has asked: 512 pieces of equipment in this bay, and 3 that match.",
        ],
        ["Ser Corbin"] =
        [
            "Ser Corbin has stormed an outpost of the Company! It was the wrong one. It is empty now, too.",
            "The arena has given Ser Corbin a place of honour. It has a fine view of the winners.",
            "Ser Corbin's fleet now has five ships. Four are for the armour.",
            "A siren sang to Ser Corbin. He asked her for the second verse.",
            "Ser Corbin has challenged a tower of the alliance next door. It did not come out.",
        ],
        ["Imke Vane"] =
        [
            "Forty floors down in the cave, and then I looked back. Never look back. Forty-one tomorrow!",
            "Somebody has overtaken me in the rankings. I have sent flowers. They bite.",
            "My fleet is the second fastest here. I have asked the fastest to sleep in.",
            "I have lost to the same outpost five times. We are on first names now.",
            "Who will train against me in the arena? I will bring the cake and the cannons.",
        ],
        ["Old Pettigrew"] =
        [
            "Unique ships! In my day every ship was unique. None had the same number of holes.",
            "A fortress with a cellar. We had a cellar, and hoped that somebody would leave a fortress.",
            "They name the seasons now. We had one, and it was long.",
            "I see that one can send a tower by post these days. No? Then who put that there?",
            "The Company robs you by letter now. In my day one was robbed by people whom one knew.",
        ],
        ["Jory Saltmarsh"] =
        [
            "I have eleven ships and ten berths. Does one of them mind?", "My navigator says that we are level 4. At what?",
            "What does one wear to a siege?", "Somebody has made me an officer. Whom do I ask whether I may say no?",
            "I won a battle and they gave me the other lord's hat. Do I send it back?",
        ],
        ["Linnea Frisk"] =
        [
            "Company patrol, three sail, east. Paper sacks on deck.", "Five fleets in the strait. Two know it.",
            "Den, two days out. Smoke. Soup, I think.", "Fog bank north. It has been there since Monday. It has moved once, towards us.",
            "{market}: {ware}, high. The quay is full of people with the same idea.",
        ],
        ["Captain Thrush"] =
        [
            "Took a whole outpost by myself! With nine friends. They let me hold the flag.",
            "I have the finest fleet on this sea! On this side of the buoy. In the morning.",
            "The Company has put a price on my head! It is a small price. There was a discount.",
            "I taught the champion of the arena everything! Where the door is, mainly.",
            "My flagship has ninety guns! She had. She is lighter now, and lower.",
        ],
        ["Rosalind Sloe"] =
        [
            "Such a heavy fortress, dears, and such a light little lock.",
            "The Company's men came to tea. They have left their boat. And their boots.",
            "I looked in on a pirates' den, for old times' sake. They have curtains now.",
            "You all have grown so, dears. I remember when one could lift your whole treasury in one hand.",
            "Somebody has dropped a licence for an outpost in my bag. How careless of us.",
        ],
        ["Amos Teal"] =
        [
            "Your top floor is fine. It is the one under it that worries me.",
            "They asked me for a ship that does not creak. I oiled the captain.",
            "Twenty levels of castle, and the first door still sticks.",
            "Saw the Company's outpost. Nails. No pegs at all. It will not last, if I can help it.",
            "Built a gun tower. It looks the wrong way, but it looks well.",
        ],
        ["Yara Stormwell"] =
        [
            "Outpost. Dawn. Come.", "Sank two. Third surrendered.", "The arena is small.", "Bigger guns came.", "Nobody north. Boring.",
        ],
        ["Hamish Reef"] =
        [
            "The castle has never been so high. It has never had so far to fall.",
            "We have won three times running. They are counting, you know.",
            "My best ship has come home without a scratch. What has she done?",
            "There are twelve seals on the pier. Yesterday there were eleven.",
            "I have insured the harbour. Now it will want to burn.",
        ],
        ["Elspeth Dunn"] =
        [
            "We do admire your new fortress. One sees it from everywhere, and from our guns.",
            "The Company has invited us to surrender. We have replied that we are engaged on that day.",
            "It was so good of you all to leave the strait open. We have closed it behind us.",
            "We returned their admiral, washed. He has written the sweetest note.",
            "Might the gentleman who called with eleven ships next time bring a card?",
        ],
        ["Nils Harrow"] =
        [
            "For sale: an outpost. Buyer collects. The Company may still be in it.", "I have never sold a map twice. Three times, once.",
            "My unique ship is one of a kind. I have four.",
            "The Company has offered me a post. I have offered it to somebody else, at a profit.",
            "{market} has run out of {ware}. I had nothing to do with it, and I have plenty.",
        ],
    };

    /// <summary>Of a city and who holds it.</summary>
    public static readonly string[] OfCities =
    [
        "{town} flies the flag of {holder}. It goes with the roofs.", "Whoever trades in {town} pays {holder} now. They count it twice.",
        "I was in {town}. {holder} everywhere, and all of them asked for the way.",
        "{holder} still have {town}. Somebody could ask for it back. Loudly.",
    ];

    /// <summary>Of a race, and who is ahead in it.</summary>
    public static readonly string[] OfRaces =
    [
        "{first} leads by a length. I have asked what {first} has for breakfast.", "Still {first} in front. Does that lord never sleep?",
        "{first} is first, {second} is second. It is early, says {second}.", "I had money on {second}. {first} has it now.",
    ];

    /// <summary>Of the alliance war, when it is nearly over.</summary>
    public static readonly string[] OfWars =
    [
        "{days} days, then they count the flags. I have hidden mine already.",
        "The alliance war ends in {days} days. My cannons ask for leave.",
        "Only {days} days of war left. What does one do with all the bandages?",
        "{first} have the most flags, and {days} days to look after them.",
    ];
}
