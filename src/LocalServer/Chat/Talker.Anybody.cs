using static GaleHarbour.Server.Topic;

namespace GaleHarbour.Server;

partial record Talker
{
    /// <summary>What those answer who have no words of their own, on this sea and on others.</summary>
    public static readonly Talker Anybody = new("", [],
        new()
        {
            [Hello] =
            [
                "Good day, {lord}.", "{lord}! Have you eaten?", "Hello. Mind the rope.", "Ahoy! I am up here.",
                "Good evening, {lord}. Is it your dog that barks?",
            ],
            [Thanks] = ["Gladly.", "Any time but Sunday.", "It was no trouble. It was some trouble.", "Keep the basket."],
            [Trade] =
            [
                "I buy when it rains and sell when it stops.", "Ask in the harbour, never in the inn.",
                "My prices are fair. My scales are another matter.", "If everybody carries it there, carry something else.",
            ],
            [Fight] =
            [
                "Full crews first, then courage.", "I have won as many as I have lost. It was a short war.",
                "Look before you fire. I once sank my own breakfast.", "Two small ships have two chances.",
            ],
            [Help] =
            [
                "Sleep on it. If it is still there, call me.", "I would ask the oldest person on your pier.",
                "Have you tried it the other way round?", "Somebody knows that. It is not me.",
            ],
            [Allies] =
            [
                "Sail with people who can cook.", "Alone one is always of one opinion. It gets dull.",
                "Allies are the ones who bring the bucket.",
            ],
            [Any] =
            [
                "I see.", "So I have heard. Not from you, though.", "That is what my sister says.", "Quite possible.",
                "I should have to look at it from the other side.", "You are not the first, {lord}.", "And it is only morning.",
                "There is something in that.", "I have been wrong about it twice already.",
                "Tell me more. No, later. The anchor is slipping.",
                "My crew will like that.", "Hm. Yes. No.", "If you say so, {lord}.", "I was about to say that, more slowly.",
            ],
        });
}
