using System.Text.RegularExpressions;
using GaleHarbour.Engine;
using static GaleHarbour.AudioManager;

namespace GaleHarbour.Tests;

public sealed class SoundTests : IDisposable
{
    readonly World.Back _world = new World().Enter();

    public SoundTests()
    {
        Log.Sink = (_, _) => { };
        Clock.StepFrom(new(2030, 1, 1));
        Display.Backend = new HeadlessBackend();
        Art.Makers.Register();
    }

    public void Dispose() => _world.Dispose();

    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30f) Loop.Tick(1 / 30f);
    }

    static List<string> Heard() =>
        [.. AudioManager.Instance.Node.AllBelow<Speaker>().Where(s => s is { Playing: true, Volume: > 0 })
            .Select(s => s.Clip!.Name).Order()];

    [Fact]
    public void Every_sound_that_the_code_asks_for_can_be_heard_to_its_end()
    {
        var code = Path.Combine(Shipped.Folder("assets"), "../src/Game");
        var names = Directory.GetFiles(code, "*.cs", SearchOption.AllDirectories).Where(file => !file.Contains("/obj/"))
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), "\"((?:SFX|AMB)_\\w+)\"")).Select(match => match.Groups[1].Value).Distinct();
        var wrong = new List<string>();
        foreach (var name in names)
        {
            var path = $"Sound/{name[..3]}/{name}";
            if (!Assets.Exists<Clip>(path)) wrong.Add($"{name} does not exist");
            else if (Assets.Load<Clip>(path) is { } clip && Loudness(clip.Samples, clip.Rate * clip.Channels / 5) is var (loudest, last))
            {
                // In decibels below full scale; the level of a sound is decided where it is made, so none may stand out by itself.
                if (loudest is < -31 or > -12) wrong.Add($"{name} is at {loudest:0}");
                if (name[0] == 'S' && last > loudest - 10) wrong.Add($"{name} breaks off at {last:0}, {loudest - last:0} below its loudest");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        // Of all fifths of a second, and of the last eightieth.
        static (double Loudest, double Last) Loudness(short[] samples, int window)
        {
            var most = samples.Chunk(window).Max(Power);
            return (Decibel(most), Decibel(Power(samples[^(window / 16)..])));
        }

        static double Power(short[] part) => part.Average(s => s / 32768.0 * s / 32768.0);
        static double Decibel(double power) => 10 * Math.Log10(Math.Max(power, 1e-12));
    }

    [Fact]
    public void One_tune_at_a_time_and_none_while_music_is_off()
    {
        var audio = AudioManager.Instance;
        audio.PlayBGM("BGM_Territory");
        audio.PlayAMB("AMB_T_Port");
        audio.PlayBGM("BGM_Field");
        Run(0.5f);
        Assert.Equal(["AMB_T_Port", "BGM_Field"], Heard());

        audio.SetPlayBGM(false);
        Run(0.05f);
        Assert.Empty(Heard());
        audio.StopAMB("AMB_T_Port");
        audio.PlayBGM("BGM_Territory");   // another stage
        Run(0.5f);
        Assert.Empty(Heard());
        audio.SetPlayBGM(true);
        Run(0.05f);
        Assert.Equal(["BGM_Territory"], Heard());
    }

    [Fact]
    public void Music_comes_back_as_loud_as_it_was_after_a_voice()
    {
        var audio = AudioManager.Instance;
        audio.PlayBGM("BGM_Territory", 0.5f);
        Run(0.5f);
        var music = audio.Node.AllBelow<Speaker>().Single();
        foreach (var _ in (int[])[1, 2])   // two dialogs do it, one after the other
        {
            audio.SetBGM_AMB_Volum_Zero();
            Run(0.05f);
            Assert.Equal(0, music.Volume);
            audio.recovery_Volum_BGM_AMB();
            audio.recovery_Volum_BGM_AMB();
            Run(0.05f);
            Assert.Equal(0.5f, music.Volume);
        }
    }

    [Fact]
    public void The_volume_holds_for_what_sounds_already_and_for_what_follows()
    {
        var (audio, fire) = (AudioManager.Instance, new Node("Fire"));
        audio.PlayBGM("BGM_Territory");
        audio.PlayLoopSFX(fire, "SFX_C_SelectClick");
        Run(0.5f);
        (audio.MusicLevel, audio.SoundLevel) = (0.5f, 0.2f);
        Run(0.05f);
        Assert.Equal((0.5f, 0.2f), (audio.Node.AllBelow<Speaker>().First().Volume, fire.Get<Speaker>()!.Level));
        var next = new Node("Next");
        audio.PlayLoopSFX(next, "SFX_C_Sail", ePlayType.FORCE);
        Assert.Equal(0.2f, next.Get<Speaker>()!.Level);
    }

    [Fact]
    public void What_burns_is_heard_once_the_sounds_are_on_again_and_what_was_put_out_is_not()
    {
        var (audio, fires) = (AudioManager.Instance, (Node[])[new("Old"), new("New"), new("Put out")]);
        void Burn(Node fire) => audio.Play3DSound(fire, "AMB_F_Burn", true, 2, 20, 1, eType.AMB, false, Falloff.Linear);
        Burn(fires[0]);
        Burn(fires[2]);
        Run(0.1f);
        audio.SetPlaySFX(false);
        Burn(fires[1]);
        audio.StopLoop3DSound(fires[2], "AMB_F_Burn", eType.AMB);
        Assert.Equal([false, false, false], fires.Select(fire => fire.Get<Speaker>()!.Playing));
        audio.SetPlaySFX(true);
        Assert.Equal([true, true, false], fires.Select(fire => fire.Get<Speaker>()!.Playing));
        audio.SetPlaySFX(false);
        Assert.Equal([false, false, false], fires.Select(fire => fire.Get<Speaker>()!.Playing));
    }

    [Fact]
    public void Effects_return_to_the_pool_when_they_are_over_and_only_once()
    {
        var place = new Node("Place");
        var told = 0;
        var flash = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_ShipCannon, place, onReleaseCallback: _ => told++)!;
        var loop = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_BuildHammer, place)!;
        var early = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_ShipCannon, place, time: 1)!;
        FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_Field_ShipCannon, early);
        var next = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Field_ShipCannon, place, manageTimeLife: false)!;
        Run(10);
        Assert.Equal((1, false, true, true), (told, flash.On, loop.On, next.On));
    }

    [Fact]
    public void A_sea_battle_shows_a_limited_number_of_flashes()
    {
        GameCameraController.Make().SetCurComponent(GameCameraController.CamComponentType.Field, true);
        Run(2);
        var here = new Node("Ship") { Pos = GameCameraController.Instance!.CamGroundPosition };
        var far = new Node("Ship") { Pos = new(500, 0, 500) };
        Assert.Null(EffectLimitHelper.AcquireInstanceLIMIT(KIND_OBJ.FX_Field_ShipCannon, far, 2));
        Assert.Equal(30,
            Enumerable.Range(0, 50).Count(_ => EffectLimitHelper.AcquireInstanceLIMIT(KIND_OBJ.FX_Field_ShipCannon, here, 2) != null));
        Run(2.1f);
        Assert.NotNull(EffectLimitHelper.AcquireInstanceLIMIT(KIND_OBJ.FX_Field_ShipCannon, here, 2));
    }
}
