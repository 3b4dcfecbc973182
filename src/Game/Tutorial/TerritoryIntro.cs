using System.Collections;

namespace GaleHarbour;

/// <summary>
/// The first morning: the new lord comes out of the tavern with the two who kept the lamp burning, and they show the port to each other.
/// Whoever closes a talk before its end has seen enough.
/// </summary>
public sealed class TerritoryIntro : EventDirection
{
    const float Stride = 3, Apart = 0.6f, Glide = 0.8f, Near = 17;
    /// <summary>The camera looks at a point nearer to it than the people, so that they stand above what is said.</summary>
    static readonly Vector3 Below = new(-1.6f, 0, -1.6f);
    const float Way = 3;   // seconds to where they live
    const string Door = "Point_Pub";
    /// <summary>For Rook, the lord and Marsh: before the tavern, and where the two live.</summary>
    static readonly string[] _places = ["Point_Pub_Rook", "Point_Pub_MyLord", "Point_Pub_Marsh"],
        _homes = ["SpawnPoint_Rook", "Point_Camp_MyLord", "SpawnPoint_Marsh"];

    static readonly StoryScriptInfo[] _inheritance = Lines(1, StoryPerson.Lord),
        _greetings = Lines(2, StoryPerson.Marsh, StoryPerson.Rook, StoryPerson.Rook),
        _work = Lines(5, StoryPerson.Marsh, StoryPerson.Marsh, StoryPerson.Lord, StoryPerson.Marsh, StoryPerson.Lord, StoryPerson.Rook);

    Node? _eye;
    bool _seenEnough;

    static StoryScriptInfo[] Lines(int first, params StoryPerson[] who) =>
        [.. who.Select((person, i) => new StoryScriptInfo(person, $"INTRODUCTION_DIALOGUE_{first + i:D2}"))];

    static TerritoryWalker? Figure(StoryPerson person) =>
        person == StoryPerson.Lord ? TerritoryUnit_MyLord.Instance : person == StoryPerson.Rook ? TerritoryUnit_Rook.Instance
        : TerritoryUnit_Marsh.Instance;

    public override IEnumerator Play()
    {
        StoryPerson[] who = [StoryPerson.Rook, StoryPerson.Lord, StoryPerson.Marsh];
        TerritoryWalker[] people = [.. who.Select(Figure).OfType<TerritoryWalker>()];
        if (TerritoryController.Instance?.SpawnPoints is not { } places || places.GetSpawnPoint(Door) is not { } door) yield break;
        foreach (var person in people) person.Enabled = false;   // nobody strolls off meanwhile
        _eye = new Node("Eye") { Pos = door.Pos };
        UiCamera.FallThrough?.Get<InputManager>()?.DisableClientControl = true;   // nobody taps a house while they walk
        try
        {
            var hold = _eye.Add<CamController_Object>();
            hold.isFollow = true;
            hold._zoomValue = Near;
            hold._offset = Below;
            hold.MoveToPrevPos = false;
            hold.Set(Glide);
            yield return ComeOut(people, door.Pos);
            yield return Talk(_inheritance);
            yield return Talk(_greetings);
            if (!_seenEnough && places.GetSpawnPoint("SpawnPoint_Marsh") is { } home)
            {
                foreach (var (i, person) in people.Index()) person.Movement.Play(_homes[i], Stride, i * Apart);
                Tween.Move(_eye, home.Pos, Way).Ease(Ease.InOutSine);
                yield return Wait.Sec(Way);
                foreach (var person in people) person.Movement.LookAtScreen();
            }
            yield return Talk(_work);
        }
        finally
        {
            UiCamera.FallThrough?.Get<InputManager>()?.DisableClientControl = false;
            _eye.DestroyNow();
            UIFormManager.Instance.ShowDrawingByRenderLayer();
            foreach (var person in people)
                if (Ok(person)) person.Enabled = true;
            // The port shows itself.
            GameCameraController.Instance?.SetCurComponent(GameCameraController.CamComponentType.Territory, reInit: true);
        }
    }

    /// <summary>One after the other, each to a place of his own before the door.</summary>
    static IEnumerator ComeOut(TerritoryWalker[] people, Vector3 door)
    {
        foreach (var person in people)
        {
            person.Movement.StopAll();
            person.Movement.Stop();
            person.Node.Pos = door;
        }
        foreach (var (i, person) in people.Index()) person.Movement.Play(_places[i], Stride, i * Apart);
        yield return Wait.Sec(people.Length * Apart + 0.5f);
        foreach (var person in people) person.Movement.LookAtScreen();
    }

    IEnumerator Talk(StoryScriptInfo[] lines)
    {
        if (_seenEnough) yield break;
        StoryDialogBoxDlg.Say(lines, speaks: person => Figure(person)?.Movement.PlayTalk(1));
        var box = UIFormManager.Instance.FindUIForm<StoryDialogBoxDlg>();
        yield return Watch(box);
        _seenEnough = box is { WasLeft: true };
        UIFormManager.Instance.HideDrawingByRenderLayer();   // they walk on before an empty screen
    }
}
