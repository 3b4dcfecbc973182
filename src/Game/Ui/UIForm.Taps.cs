using EngineButton = GaleHarbour.Engine.Button;
using EngineLabel = GaleHarbour.Engine.Label;

namespace GaleHarbour;

// A tap on a form means what its button said when the finger came down.
public abstract partial class UIForm : ITapTaker
{
    int _meaning;
    double _newUntil;

    protected virtual bool TakesTaps => !Closing;

    bool ITapTaker.TakesTaps => TakesTaps;
    bool ITapTaker.IsCover => Manner.Covers;

    /// <summary>The bars of the screen tell news on buttons that always do the same.</summary>
    int ITapTaker.Meaning(Node control) => HashCode.Combine(this, _meaning, control.Name, Manner.Idle ? 0 : Caption(control));

    /// <summary>The buttons say what they have said before, but what they do is new to the player: another question, another choice.</summary>
    public void MeanAnew()
    {
        _meaning++;
        _newUntil = UiCamera.Looked + UiCamera.Moment;
    }

    /// <summary>What a button says but for its numbers: these run with the clock, or count what is left.</summary>
    static int Caption(Node control) => control.Get<EngineButton>() == null ? 0 : Words(control, 0);

    static int Words(Node node, int sum)
    {
        if (node.Get<EngineLabel>() is { } label)
            foreach (var letter in label.Text)
                if (!char.IsDigit(letter) && letter is not (',' or '.' or ':' or ' ')) sum = sum * 31 + letter;
        foreach (var kid in node.Kids)
            if (kid.On && kid.Get<Collider>() == null) sum = Words(kid, sum);
        return sum;
    }
}
