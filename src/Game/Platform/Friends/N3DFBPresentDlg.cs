/*
 * Shows a button with the portrait of a recent giver for as long as SocialManager names one, and
 * opens FacebookDlg when it is pressed. UpdateSelf decides this anew on a timer and whenever
 * friends are updated.
 */
namespace GaleHarbour;

/// <summary>Shows over the statue whose present waits.</summary>
[Form(Kept = true, Stays = true)]
public sealed class N3DFBPresentDlg : UIForm
{
    public enum Components { Button_Reward, Sprite_Reward }

    const float FirstLook = 0.5f, Looks = 10;

    public override eGameEvent[] updateEventIDs => [eGameEvent.FriendsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateSelf();

    public override void BindUIEvents() => BindButton(Components.Button_Reward, () => UIFormManager.Instance.OpenUIForm<FacebookDlg>());

    public override void Init()
    {
        IsStatic = true;
        // Hidden until the first UpdateSelf, half a second later, has looked for a giver.
        SetActive(Components.Button_Reward, false);
        Call(UpdateSelf, FirstLook, Looks);
    }

    public void UpdateSelf()
    {
        var giver = SocialManager.Instance.GetRecentGiver();
        SetActive(Components.Button_Reward, giver != null);
        // The button is already hidden by now, and without a giver there is no portrait to set.
        if (giver == null) return;
        SetPortrait_Lord(Components.Sprite_Reward, giver.ImageID);
        Node.Get<Cell>()?.Lay();
    }

    protected override void LateFrame() => SceneSign.Face(Node);
}
