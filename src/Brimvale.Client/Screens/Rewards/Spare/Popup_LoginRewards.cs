using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>Counts out the raid keys that have turned up while the player was away.</summary>
public sealed class Popup_LoginRewards : BaseBrimvalePopup
{
    const float DelayBeforeShowingKeys = 0.1f, DelayBetweenKeys = 0.1f, KeySide = 124;
    const int KeysInRow = 6;

    readonly Label rewardText = Kit.Paragraph("", Texts.PaperBody);
    readonly Column keys = new(Gap.Tight);

    public Popup_LoginRewards() => Frame("Welcome back!").Body.With(rewardText, keys);

    public void Initialize(int nbKeys)
    {
        rewardText.Text = $"While you were gone you got {nbKeys} keys!";
        keys.DestroyChildren();
        // Their room is there from the start, so that the frame does not grow under the player's eyes.
        foreach (var row in Enumerable.Range(0, Math.Max(1, nbKeys)).Chunk(KeysInRow))
            keys.Add(new Row(Gap.Tight)).With(Array.ConvertAll(row, _ => new RectNode().Sized(KeySide, KeySide)));
        StartRoutine(ShowKeys());
    }

    IEnumerator ShowKeys()
    {
        yield return Wait.Seconds(DelayBeforeShowingKeys);
        foreach (var place in keys.Children.SelectMany(row => row.Children).OfType<RectNode>().ToList())
        {
            var key = place.Add(Widgets.Icon("key", KeySide));
            key.PunchScale(0.3f, 0.3f, vibrato: 2);
            var flash = place.Add(new Image(Mounts.Glow) { Additive = true, Tint = Theme.Sun }.Fill(-Gap.Group));
            flash.FadeTo(0, 0.4f).Then(flash.Destroy);
            GameAudio.Play(LootSounds.Coin);
            yield return Wait.Seconds(DelayBetweenKeys);
        }
    }
}
