using EngineSlider = GaleHarbour.Engine.Slider;

namespace GaleHarbour;

/// <summary>Chooses a count with a slider, the buttons beside it and a number field, and keeps them all the same.</summary>
public sealed class CountChooser
{
    readonly EngineSlider? _slider;
    readonly TextInput? _input;
    readonly Action _changed;

    public long Count { get; private set; }
    public long Least { get; private set; } = 1;
    public long Most { get; private set; }
    /// <summary>What a tap on the buttons adds and takes away.</summary>
    public long Step { get; set; } = 1;
    /// <summary>What is counted, where news may give its place to another kind: a number that is being typed is not meant for that.</summary>
    public int Kind
    {
        set
        {
            if (value != field) _input?.RemoveFocus();
            field = value;
        }
    }

    /// <param name="changed">Called whenever the player has chosen another count.</param>
    public CountChooser(BoundPart owner, Enum slider, Enum minus, Enum plus, Enum? input, Action changed)
    {
        _changed = changed;
        _slider = owner.FindControl<EngineSlider>(slider);
        _input = input == null ? null : owner.FindControl<TextInput>(input);
        _slider?.Changes.Add(() => Choose(Least + (long)Math.Round(_slider.Value * (double)(Most - Least))));
        _input?.Submits.Add(() =>
        {
            Choose(long.TryParse(_input.Value.Trim('%', ' '), out var typed) ? typed : Count);
            Show();   // whoever was told may have taken less
        });
        _input?.Changes.Add(() =>
        {
            if (_input.IsSelected && long.TryParse(_input.Value, out var typed)) Choose(typed, types: true);
        });
        if (_input != null) Listener.On(_input.Node).Select += (_, selected) => { if (!selected) Show(); };   // what was typed may be too high
        owner.BindButton(minus, () => Choose(Count - Step));
        owner.BindButton(plus, () => Choose(Count + Step));
    }

    /// <summary>
    /// Sets the limits and the count without a call. Where there is nothing to choose from the count is 0. A number that is being typed
    /// is left alone until the player is done with it.
    /// </summary>
    public void Set(long count, long most, long least = 1)
    {
        (Most, Least) = (Math.Max(0, most), Math.Min(least, Math.Max(0, most)));
        Count = Math.Clamp(count, Least, Most);
        Show(types: _input is { IsSelected: true });
    }

    /// <param name="types">The player is not done with the number yet.</param>
    void Choose(long count, bool types = false)
    {
        count = Math.Clamp(count, Least, Most);
        var changes = count != Count;
        Count = count;
        Show(types);
        if (!changes) return;
        PublicSoundMethod.PlaySliderMoveing();
        _changed();
    }

    void Show(bool types = false)
    {
        _slider?.Set(Most > Least ? (Count - Least) / (float)(Most - Least) : Most > 0 ? 1 : 0, notify: false);
        if (!types) _input?.Set(Count.ToString(), notify: false);
    }
}
