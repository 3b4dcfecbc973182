namespace GaleHarbour.Server;

// What allies say to each other.
public sealed partial class Gossip
{
    static readonly string[]
        _welcomes =
        [
            "Welcome aboard, {lord}!", "{lord}! Good. We were one too few.", "Welcome, {lord}. Take any chair but the one by the stove.",
            "There you are, {lord}. The soup is new, the jokes are not.", "Make room for {lord}, please. More room. Whose foot is that?",
            "{lord} is one of us. Somebody show {lord} where the biscuits are hidden.",
            "Good to have you, {lord}. We vote on Tuesdays and regret it on Wednesdays.",
            "Welcome, {lord}! The flag is upside down because of the wind.",
        ],
        _thanks =
        [
            "Thank you for having me, {lord}. Where do I put my hat?", "Good day, allies! What needs doing?",
            "So this is it, {lord}. I like the flag.", "I have brought my own cup. Which hook is free?",
            "Is this the right door? It is? Then good evening, everybody.", "Thank you, {lord}. I snore, but I also shoot.",
            "Two ships, one cook, no debts. That is all of me.", "I was told that there would be cake, {lord}.",
            "Good day. I have signed everything. What have I signed?", "My harbour is the one with the smoke. It is only the kitchen.",
            "At last a table with company. Who sits where?", "Here I am, {lord}. The goat is with me.",
            "I have read your motto twice. The second time I packed.", "Good wind, all! I can do knots, sums and early mornings.",
        ],
        _refusals =
        [
            "A kind letter, {lord}. But I like company, and you are so few. Ask me again when more chairs are taken.",
            "Dear {lord}, thank you, not yet. My cook asked how many he would cook for, and the answer made him sad.",
            "Not yet, {lord}. Find some other lords first. I will bring the songs for many voices.",
            "You are very kind, {lord}. I shall come when there are enough of you to play cards against.",
            "{lord}, I have counted your table. One more chair, and then a few more, and I shall bring my own.",
        ],
        _gratitude =
        [
            "Thank you, {lord}! The cook is singing.", "{lord}, that came just in time.", "Who packed this so well? {lord}? Thank you.",
            "It has arrived, {lord}. Nothing is missing but one corner, and the mouse has said sorry.",
            "Bless you, {lord}. We were down to the good china.",
            "{lord}, you have forgotten to send a bill. Please go on forgetting.",
            "I have put it where the rats cannot count. Thank you, {lord}.",
            "My people are waving, {lord}. Can you see it from there?",
        ],
        _cheers =
        [
            "{lord} was at their {house}. {foe} will want new stones.", "Well aimed, {lord}. Their {house} leans a little.",
            "I hear that {foe} are looking for {lord}. Politely, so far.",
            "{lord} has knocked at the {house} of {foe}. The door is in the sea.",
            "Three stones of their {house} have landed in my garden. Thank you, {lord}, I needed three.",
            "{foe} are counting what is left of the {house}. It goes quickly. Well done, {lord}.",
        ],
        _falls =
        [
            "{lord} has taken down the {house} of {foe}. All of it!",
            "Where the {house} of {foe} stood, one can fish now. Thank you, {lord}.",
            "The {house} of {foe} is a reef. {lord} has put it on the chart.",
            "{foe} have sent a list of the missing stones. All of them, {lord}.",
        ];

    /// <summary>What they speak of when nothing happens.</summary>
    static readonly string[] _smallTalk =
    [
        "Whose turn is it to wind the clock in the hall?", "{ally} has borrowed my ladder. Since then one hears {ally} on the roof.",
        "Somebody has eaten the reserve. It said reserve on it.", "I dreamt that we had won. Then {ally} knocked.",
        "Who is that on our new flag? It looks like {ally}.", "I have put a stove into the lookout. Now everybody wants to look out.",
        "{lord}, your post lies with me. I have only read the outside.",
        "The minutes of our last meeting: 41. It could have been done in ten.",
        "There is soup. Not for the whole alliance. For the first six.",
        "My ships come home by themselves now. I wish that I could say so of {ally}.",
        "They pay well for {ware} in {market}. I tell you because you are family.",
        "{city} again? We were there last week. They still have our hat.",
        "Has anybody seen the alliance's anchor? The small one, for the papers.",
        "{ally} and I have a bet. Please nobody tell {ally} how it ends.",
        "Good night, all. Wake me for fire, not for sails.", "Good morning! I mean the two of you who are awake.",
        "I have counted our guns. There is one more than we bought.", "The neighbours ask us to cheer more quietly.",
        "Could whoever steers the fortress please stop? It is not that sort.",
        "{ally} is teaching my gulls to swear. They were on the way.",
        "We have a song now. It has nine verses, and {ally} knows eleven.",
        "A bottle has come ashore. Empty. Somebody has drunk the message.",
        "I should like to thank {lord} for nothing in particular. I had forgotten it at the time.",
        "It is {ally}'s birthday. Nobody knows which one.",
        "Our treasurer cannot sleep. He hears the silver breathe.", "Rain from the west. Bring in the washing and the scouts.",
        "My builders have found a cellar below the cellar. They went down with a lamp and came up with a cat.",
        "Who has written \"left\" on the port side of my flagship? It did help.",
        "I am knitting a cover for the gun tower. Which way does it look?",
        "{ally} says that fish cannot hear. Then why do they leave when {ally} sings?",
    ];

    /// <summary>Now and then allies speak of this and that, while a player is there to hear it.</summary>
    internal void TalkAmongAllies(Alliance alliance)
    {
        const int OneIn = 5;
        var listener = server.Watching.FirstOrDefault(player => alliance.Members.ContainsKey(player.Uid));
        Person[] allies = [.. server.Alliances.Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (listener == null || allies.Length < 2 || server.Chance.Next(OneIn) > 0) return;
        server.Chance.Shuffle(allies);
        Chat.SayToAllies(alliance, allies[0], Filled(Pick(_smallTalk).Replace("{ally}", allies[1].Name), listener));
    }

    /// <summary>The leader greets a player who has joined; a neighbour thanks the player who has taken him in.</summary>
    /// <param name="player">The one who has joined, or has taken in the other.</param>
    internal void Welcome(Alliance alliance, Person who, Player player)
    {
        var speaker = who.IsNeighbour ? who : server.Alliances.LeaderOf(alliance);
        if (speaker is not { IsNeighbour: true }) return;
        SayLater(alliance, speaker, Filled(Pick(who.IsNeighbour ? _thanks : _welcomes), player));
    }

    /// <summary>A lord does not want to join a player's alliance, and says so by letter.</summary>
    internal void Decline(Person neighbour, Player host) => server.SessionOf(host).At<MailDesk>().Receive(neighbour, "Your invitation",
        $"{Filled(Pick(_refusals), host)}\n\n{neighbour.Name}");

    /// <summary>A neighbour has got something from an ally.</summary>
    internal void Thank(Alliance alliance, Person neighbour, Player giver) =>
        SayLater(alliance, neighbour, Filled(Pick(_gratitude), giver));

    /// <summary>Allies have heard of a blow against another alliance's building.</summary>
    internal void Cheer(Alliance alliance, Player player, string house, string foe, bool isGone)
    {
        Person[] allies = [.. server.Alliances.Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        if (allies.Length == 0) return;
        SayLater(alliance, allies[server.Chance.Next(allies.Length)],
            Pick(isGone ? _falls : _cheers).Replace("{lord}", player.Name).Replace("{house}", house).Replace("{foe}", foe));
    }

    void SayLater(Alliance alliance, Person speaker, string line) =>
        server.After(server.Chance.Next(Quick, Slow), () => Chat.SayToAllies(alliance, speaker, line));
}
