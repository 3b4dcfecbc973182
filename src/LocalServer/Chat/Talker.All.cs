using static GaleHarbour.Server.Topic;

namespace GaleHarbour.Server;

partial record Talker
{
    /// <summary>Of one's own good trade.</summary>
    public static readonly string[] OfTrades =
    [
        "Sold {count} {goods} in {market}, at {price} each. I was prepared to take less.", "{market} pays {price} for {goods}. It paid more before I came.",
        "{count} {goods} for {market}. They cheered. I think it was for the {goods}.", "If you have {goods}: {market}, {price} silver. You did not hear it from me.",
        "They weighed my {goods} twice in {market}. Twice {price}, I said. Once, they said.", "{price} silver for {goods} in {market}! My mother was wrong about me.",
        "{market} has my {goods} now, and I have {price} apiece. We both think that we won.", "Just left {market}. {goods} still goes for about {price} there.",
    ];

    /// <summary>Of somebody's victory.</summary>
    public static readonly string[] OfDeeds =
    [
        "Did anybody hear guns at {place}? That was {lord}, and a {monster} that will not be back.",
        "{lord} has sunk a {monster}. The fishermen are already selling pieces of it.",
        "The {monster} at {place} is gone. {lord} did not even spill the tea, I hear.",
        "One {monster} fewer. Well shot, {lord}.",
        "Three cheers for {lord}. Two for the {monster}, it tried.",
        "My nets are safe again at {place}. Thank {lord}, not me.",
        "{lord} brought home a {monster}. Somebody will have to cook it.",
        "I saw {lord} come back from {place}, all flags up. Was it the {monster}?",
    ];

    public static readonly Talker[] All =
    [
        new("Odalys Finch",
            [
                "Who sank three crabs before breakfast? Not me. Was it you?", "Is there a word for a ship that one did not steal but also did not buy?",
                "Does anybody else's rampart hum at night?", "Who left a {monster} at {place}? It looks lonely.",
                "Why does {market} pay so well for {ware}? What do they know?", "If a harbour floats, where does the cellar end?",
                "Has anybody seen my second brig? It was here when I asked the first time.", "What do you all do with the bones?",
            ],
            new()
            {
                [Hello] = ["Good day, {lord}. Are you well? And your ships? And the tall one?", "Who is asking?"],
                [Thanks] = ["What for? Did I do something?"],
                [Trade] = ["Would you sail to {city} for cheap {goods}? I might. Would you?", "Have you asked in {market}? Did they want {ware}?"],
                [Fight] = ["Have you tried the {monster} at {place}? Did it bite?", "How many guns do you have? And how many did you have yesterday?"],
                [Help] = ["What would you like the answer to be?", "Have you asked Maren? She writes everything down. Did you know?"],
                [Allies] = ["Do the Foxes take new people? Do you steal? Would you like to?"],
                [Any] = ["Is that so?", "And then?", "Who told you that?", "Do you say that because of Thursday?", "Really? All of it?"],
            }),
        new("Bram Tolliver",
            [
                "I am sending bread to whoever is short. The twins have packed it so count the –", "All five are asleep. I have twenty minutes and a fleet and –",
                "Take wood if you need it, we have so much that the little one has built a –", "The eldest wants to sail to {city}. I said when you can spell it. She can spell –",
                "Good fishing today! I would say where but somebody has hidden the chart in the –", "Does anybody want a goat? It is a very good goat, it has only eaten one –",
                "I meant to write something useful about {market} and {ware} but the baby has –", "Peace and quiet at last. What is that smell of –",
            ],
            new()
            {
                [Hello] = ["Hello {lord}! Come to dinner, we are only seven and the table seats nearly –", "Good to hear you! Wait, who has let the goat –"],
                [Thanks] = ["No thanks needed. There is more where that came from, if nobody has eaten the –"],
                [Trade] = ["They want {ware} in {market}. Take my spare hold, the cradle is out of it since –", "{city} has {goods} for next to nothing. I bought too much, so have –"],
                [Fight] = ["Mind the {monster} at {place}, it nearly had my hat. The children cheered for the –"],
                [Help] = ["Of course I help! Tell me what you need and I shall write it down as soon as the quill is –", "First the castle, then bed. No, that was for the –"],
                [Allies] = ["Come to the High Tide! We come back every day, mostly because somebody forgot his –"],
                [Any] = ["You are right, and I would explain why if somebody were not pulling my –", "Yes! No. Not you, {lord}. Put that down.", "I have five opinions on that and they are all awake –"],
            }),
        new("Maren Quill",
            [
                "1. Good morning. 2. The tide turns at noon. 3. So should you.", "Noted today: {market} pays well for {ware}. Noted yesterday: nobody listened.",
                "For the record: a {monster} swims at {place}. It has no permit.", "Whoever moved the buoys: I have a list, and you are on it.",
                "1. Count your hourglasses. 2. Use them before they count you.", "{city} sells {goods} cheap. I have checked the sums twice. They sell them cheap.",
                "Somebody is missing from the register of this bay. The page is very neatly cut.", "Three sails, north-east, 9:14. One of them waves.",
            ],
            new()
            {
                [Hello] = ["1. Good day, {lord}. 2. You are on time.", "Good day. I had you down for later."],
                [Thanks] = ["Entered under Kindness, small."],
                [Trade] = ["1. Buy {goods} in {city}. 2. Sell {ware} in {market}. 3. Keep the receipts.", "The column says {market}. The row says {ware}."],
                [Fight] = ["1. {monster}, {place}. 2. Full crews. 3. Come home before supper.", "Mend the hulls first. It is always in that order."],
                [Help] = ["1. Castle. 2. Barracks. 3. Shipyard. 4. Tea.", "Ask Tobin Marsh. If he does not know, he will at least look it up."],
                [Allies] = ["Oak and Anchor takes whoever is still here next week. Apply on paper."],
                [Any] = ["Noted.", "That makes four people who have said so.", "1. Yes. 2. With one reservation.", "I shall file that under Weather."],
            }),
        new("Ser Corbin",
            [
                "Ser Corbin salutes this bay, and all who owe him nothing.", "Ser Corbin rode out at dawn. The horse does not care for boats.",
                "Let it be known: Ser Corbin shall defeat the {monster} at {place}. Soon.", "A knight does not ask for wood. Ser Corbin mentions that he has none.",
                "Ser Corbin's shield shows a lion. The painter had only seen a seal.", "Today Ser Corbin did not lose. Nobody came.",
                "In {market} they offer a fortune for {ware}. Ser Corbin offers them his respect.", "Ser Corbin has named his brig Victory. She waits.",
            ],
            new()
            {
                [Hello] = ["Ser Corbin greets {lord}, and bows as far as the armour lets him.", "Well met. You may stand."],
                [Thanks] = ["A knight needs no thanks. Ser Corbin accepts them."],
                [Trade] = ["Ser Corbin does not haggle. He paid double for {goods} in {city}."],
                [Fight] = ["Fight beside Ser Corbin, {lord}! He will be directly behind you.", "The {monster} at {place} has insulted Ser Corbin. It ate his other boot."],
                [Help] = ["Ser Corbin rushes to your side. It may take until Tuesday.", "Courage, {lord}. Ser Corbin has found that one can lose and still have dinner."],
                [Allies] = ["Ser Corbin rides with the Fixed Star. They vote on where. He has one vote and a horse."],
                [Any] = ["Nobly spoken.", "Ser Corbin must think about that in full armour.", "So it was written. Ser Corbin wrote it.", "Hm! As they say at the tournament."],
            }),
        new("Imke Vane",
            [
                "Beaten again! Same time tomorrow?", "I counted: you need two more guns. No, you. All of you.", "The {monster} at {place} owes me a mast. I know where it lives.",
                "Second place is just a slow first.", "I raced the postman. He had the wind.", "Who has the highest castle? Asking for my builders.",
                "Bet you a barrel that {market} pays less for {ware} tomorrow.", "I lost at cards to Rosalind. Has anybody ever not?",
            ],
            new()
            {
                [Hello] = ["Hello, {lord}. Race you to {place}?", "There you are. I was winning without you."],
                [Thanks] = ["Do not thank me, beat me."],
                [Trade] = ["Cheapest {goods} are in {city}. First one there leaves none for the others.", "{market}, {ware}, before noon. Then it is my turn."],
                [Fight] = ["{monster}, {place}. If you miss it, it is mine.", "More crew. Empty cabins do not shoot."],
                [Help] = ["Upgrade what you are worst at. That is how I got so good at losing.", "Watch one of your battles again. I watch mine until I laugh."],
                [Allies] = ["The Wrens are up at five. Small, loud, and there before you."],
                [Any] = ["Prove it.", "I would have said that faster.", "One point for you.", "Say that again when I am ahead."],
            }),
        new("Old Pettigrew",
            [
                "In my day the krakens came to you.", "Cannons are too loud now. We used to shout, and aim better.", "{goods} from {city}? We had one sort, and it was wet.",
                "When I was young this bay was on the other side.", "They used to ring a bell at midnight. Three, then two. Nobody remembers why. Nor do I.",
                "Ships have a front and a back now. Luxury.", "A {monster} at {place}! I have had larger ones in my soup.", "My first castle was a rope. We took turns holding it.",
            ],
            new()
            {
                [Hello] = ["Eh? Oh, {lord}. You were taller in my day.", "Hello is what they say now, is it?"],
                [Thanks] = ["We used to thank people with a fish."],
                [Trade] = ["Silver for {ware}, in {market}? We swapped it for stories. The stories were bad, too."],
                [Fight] = ["In my day one did not attack a {monster}. One complained to its mother.", "Go to {place} and aim low. It is always lower than you think."],
                [Help] = ["Nobody helped us. That is why it took so long.", "Build the farm first. One cannot eat a rampart, I have tried."],
                [Allies] = ["The Krakens are polite. In my day we were rude, and called it weather."],
                [Any] = ["It was better when it was worse.", "I said so forty years ago, and it was raining.", "You young people and your sentences.", "That reminds me of something. It has gone."],
            }),
        new("Jory Saltmarsh",
            [
                "What is an embassy for? I seem to have built one.", "Can ships be left out in the rain?", "My adviser says that the stores are full. Full of what?",
                "I trained forty men. Forty-one came back. Do I keep him?", "Is the {monster} at {place} anybody's? It looked at me.", "Somebody in {market} gave me silver for {ware}. Was that a mistake?",
                "How does one stop a harvest?", "There is a door in my cellar that was not there on Monday.",
            ],
            new()
            {
                [Hello] = ["Hello! Are you new, too? I have been new for a year.", "Oh, good, somebody is there. Is it always this wide, the sea?"],
                [Thanks] = ["You are welcome! What did I do, so that I can do it again?"],
                [Trade] = ["I bought {goods} in {city} because the man was so nice. They say that was clever?"],
                [Fight] = ["I went to see the {monster} at {place}. It was in. I left."],
                [Help] = ["I do not know either! Shall we not know it together?", "Linnea explained it to me. It was all numbers, and then we were there."],
                [Allies] = ["I am in no alliance. Do they ask you, or does one ask them, or is there a dance?"],
                [Any] = ["I wondered about that as well!", "Is that good?", "Wait, I am writing this down.", "My adviser made the same face when I said it."],
            }),
        new("Linnea Frisk",
            [
                "Two brigs off the reef. One is badly parked.", "{monster}. {place}. Asleep.", "Wind west, five. Sea, wet.", "{market}: {ware}, high price. Seen this morning.",
                "Fog at dawn. It counted to five.", "Nobody north. Nobody south. Somebody behind me, but friendly.", "{city}: {goods}, cheap. Full quay.", "Black sail, no sound. Looked again: nothing.",
            ],
            new()
            {
                [Hello] = ["Seen you, {lord}.", "Here."],
                [Thanks] = ["Noted."],
                [Trade] = ["{market}. {ware}.", "{city} has {goods}. Four hours with this wind."],
                [Fight] = ["{monster}, {place}. You can take it.", "Scout first. Then decide."],
                [Help] = ["Go up. Look. Come down. Say what you saw.", "Watchtower. Then everything is easier."],
                [Allies] = ["Alone. Better view."],
                [Any] = ["Confirmed.", "Not from here.", "Possible.", "I shall look."],
            }),
        new("Captain Thrush",
            [
                "Sank a frigate! A brig. It was leaking.", "I have a hundred guns. Fifty. Some are painted.", "Fought a {monster} at {place} with my bare hands! With a boat. In a boat. Near it.",
                "I know the governor of {market} well! I have seen his house.", "My cook once served the Empress. Herrings. She was not there.", "The whole sea trembles at my name! The near half.",
                "Made a thousand silver with {ware}! Before costs. After costs I owe Nils.", "They are naming a reef after me! I hit it twice.",
            ],
            new()
            {
                [Hello] = ["{lord}! My oldest friend! We met on Monday.", "You have heard of me! You have not? It is early."],
                [Thanks] = ["It was nothing! It was quite a lot, really."],
                [Trade] = ["I own half of {city}! A stall. I rent it. They have {goods}, cheap."],
                [Fight] = ["I would take that {monster} at {place} blindfolded! I would like a lantern.", "My last battle took three days! One was lunch."],
                [Help] = ["Do as I do! Do what I said, rather."],
                [Allies] = ["The Foxes begged me to join! They let me. There was a form."],
                [Any] = ["I said the very same to an admiral! He was asleep.", "Exactly! Roughly.", "True! In parts.", "I was there! I have seen a drawing."],
            }),
        new("Rosalind Sloe",
            [
                "Have a biscuit, dear. Is that your silver, just lying there?", "I no longer take ships, dears. I only hold them while you look for them.", "Such lovely locks you all have. So easy on the wrist.",
                "There is a {monster} at {place}. I used to know its uncle.", "{market} is mad for {ware}, poor lambs. Do not take the front door.", "I have knitted something for everybody. It is a rope ladder.",
                "A quiet evening. I do miss the cannons, they kept the moths away.", "Who has borrowed my eye patch? I only wear it for cards.",
            ],
            new()
            {
                [Hello] = ["Good evening, {lord}, dear. You have left your harbour open again.", "Come in, dear, mind the trapdoor."],
                [Thanks] = ["Do not mention it, dear. To anybody."],
                [Trade] = ["{goods}, dear? In {city}, for a song. I know the song.", "Sell your {ware} in {market}, dear, and count the change twice. I taught them."],
                [Fight] = ["Wait until the {monster} at {place} yawns, dear. They all yawn.", "Never fight on an empty stomach, dear. Somebody else's biscuits are best."],
                [Help] = ["Put half of it in the cellar, dear. I never did find a way into those.", "Sit down, dear. Now, who has done it, and where does he sleep?"],
                [Allies] = ["The High Tide took me in, dears, and I took very little out."],
                [Any] = ["How sweet. And whose idea was it, dear?", "You remind me of a man I once let go.", "Of course, dear.", "I never heard that, and neither did you."],
            }),
        new("Amos Teal",
            [
                "Nice castle. Have you thought of a second door?", "Oak for the keel, pine for the rest, and nothing on Sundays.", "Somebody's pier is two inches short. I shall not sleep.",
                "A wall wants to stand. One only has to let it.", "I went to {city} for {goods} and looked at the roofs. Good roofs.", "Level 4 is where a barracks begins to feel like a barracks.",
                "That {monster} at {place} has broken my scaffold. It was ugly anyway.", "Measured twice, cut once, dropped it in the sea.",
            ],
            new()
            {
                [Hello] = ["Good day, {lord}. Is that gate level?", "Mind the wet paint."],
                [Thanks] = ["Thank the glue."],
                [Trade] = ["They need {ware} in {market}. They also need a staircase.", "{goods}, cheap, in {city}. I took the crates, mainly."],
                [Fight] = ["Hit the {monster} at {place} if you must. Bring the planks back.", "Repair first. A hull remembers."],
                [Help] = ["Begin at the bottom. It is harder from the top, I have seen it tried.", "What is holding you up? In my trade that is usually a beam."],
                [Allies] = ["Oak and Anchor. We are slow, and nothing has fallen down."],
                [Any] = ["That will hold.", "Needs a bracket.", "I would use a longer nail.", "Solid."],
            }),
        new("Yara Stormwell",
            [
                "Kraken. North. Now.", "{monster}. {place}. Mine.", "Good wind.", "Reload.", "Who is next?", "Done. Home.", "Too quiet.", "Sharpen everything.",
            ],
            new()
            {
                [Hello] = ["{lord}.", "Armed?"],
                [Thanks] = ["Yes."],
                [Trade] = ["{market}. {ware}.", "Boring. Profitable."],
                [Fight] = ["{place}. Go.", "More guns.", "Aim. Then fire."],
                [Help] = ["Where?", "On my way."],
                [Allies] = ["Fixed Star. Apply."],
                [Any] = ["Good.", "No.", "Maybe.", "Later. Busy.", "Agreed."],
            }),
        new("Hamish Reef",
            [
                "The weather is fine. That will not last.", "I have counted my ships. They are all there. Something is wrong.", "{market} pays well for {ware}. They will want it back.",
                "A {monster} at {place}. It has seen us, I expect.", "My harvest is the best in years. The rats have heard.", "If anybody needs me I am ready. You will need me.",
                "I have bought a second anchor. The first one looked at me.", "Nothing has happened today. I do not like it.",
            ],
            new()
            {
                [Hello] = ["Hello, {lord}. What has happened?", "Good evening, if it is one."],
                [Thanks] = ["Do not thank me yet."],
                [Trade] = ["{city} has {goods} for nearly nothing. There will be a reason.", "Take {ware} to {market}. Take a pump, too."],
                [Fight] = ["It will go wrong. I am on my way.", "The {monster} at {place} is smaller than it looks. It has friends."],
                [Help] = ["I am coming. It will be too late, but I am coming.", "Have you looked under it? I always look under it."],
                [Allies] = ["Join the Wrens. We shall all drown, but early and in good company."],
                [Any] = ["I was afraid of that.", "It could be worse. It will be.", "Well, we had a good run.", "I have packed, just in case."],
            }),
        new("Elspeth Dunn",
            [
                "We should so hate to visit you on Thursday.", "How charming your depots look from up here. So very full.", "Would whoever took our buoy kindly return it? We know your aunt.",
                "A {monster} has moved in at {place}. We have sent it a card.", "We are told that {market} longs for {ware}. We do not like to keep people longing.", "One knocks first. It is the only difference between a visit and an attack.",
                "Thank you all for your kind letters. The tone has improved so much.", "Our cannons have been polished. Please do not read anything into it.",
            ],
            new()
            {
                [Hello] = ["Good evening, {lord}. What a pretty harbour. Does it burn?", "How kind of you to speak first."],
                [Thanks] = ["The pleasure was ours. It generally is."],
                [Trade] = ["Do try {city} for {goods}. Mention my name, and they will mention a price."],
                [Fight] = ["Might we suggest the {monster} at {place}? It never answers our invitations.", "One apologises, then one fires. Never the other way round."],
                [Help] = ["We should be delighted to help. Whom shall we visit?", "Do raise your rampart, dear neighbour. It makes our walk so much nicer."],
                [Allies] = ["The Krakens would be honoured. Do wipe your feet."],
                [Any] = ["How very brave of you to say so.", "We shall remember that.", "Quite.", "What an unusual opinion. Do keep it."],
            }),
        new("Nils Harrow",
            [
                "Pearls are cheap in Belisande. So am I.", "I never lie. {market} pays well for {ware}.", "{city} gives {goods} away. I once paid full price there, out of pity.",
                "For sale: one brig, hardly wet.", "I do this for the love of it. Also, ten per cent.", "My scales are exact. They were a present from a magician.",
                "A {monster} at {place}? I sold it that place. Sea view.", "I have no competitors. I have asked them.",
            ],
            new()
            {
                [Hello] = ["{lord}! Exactly the face I was telling my creditors about.", "Good day. I was not just leaving."],
                [Thanks] = ["It cost me nothing. I shall send the bill."],
                [Trade] = ["{ware} to {market}, {lord}. I tell nobody else. Only the people here.", "Buy {goods} in {city}. I have none left at that price, and I have a warehouse of them."],
                [Fight] = ["The {monster} at {place} is harmless. I insured it myself."],
                [Help] = ["Ask me anything. The first answer is free, the second is true."],
                [Allies] = ["I belong to no alliance. Six of them have it in writing."],
                [Any] = ["On my honour, which is nearly new.", "I was just about to say so, for a small fee.", "I believe every word. It is a gift of mine.", "Would you like that in blue?"],
            }),
    ];
}
