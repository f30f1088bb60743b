/*
 * Starts tweens on a node's properties and hands each back, so that the caller can ease, delay,
 * loop or await it. Some write absolute values between start and target (Blend and the lerps);
 * others add differences to whatever the property holds (Travel and Displace, through Apply).
 * Tween.Run first kills the owner's running tween of the same key, so the key decides which tweens
 * replace each other and which run side by side.
 */
using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tweens;

/// <summary>The usual tweens of rectangles and of places in the scene. Each starts from the value that it finds.</summary>
public static class NodeTweens
{
    /// <summary>
    /// SlideTo and MoveTo share Place, so the later replaces the earlier; Jolt is separate, so a
    /// shake goes on beside them.
    /// </summary>
    const string Place = "place", Scale = "scale", Turn = "turn", Jolt = "jolt";

    /// <summary>Stops all tweens of the object where they are.</summary>
    public static void KillTweens(this EngineObject owner) => FrameLoop.Use<TweenSystem>().Kill(owner, null);

    extension(RectNode node)
    {
        public Tween FadeTo(float opacity, float seconds) =>
            Blend(node, nameof(node.Opacity), node.Opacity, opacity, seconds, value => node.Opacity = value);

        /// <summary>Moves the anchored position.</summary>
        public Tween SlideTo(Vector2 position, float seconds) =>
            Travel(node, Place, position - node.AnchoredPosition, seconds, by => node.AnchoredPosition += by);

        /// <summary>Moves the pivot to a pixel of the screen.</summary>
        public Tween MoveTo(Vector2 pixel, float seconds) => Travel(node, Place, pixel - node.Position, seconds, by => node.Position += by);

        public Tween ResizeTo(Vector2 sizeDelta, float seconds) =>
            Travel(node, nameof(node.SizeDelta), sizeDelta - node.SizeDelta, seconds, by => node.SizeDelta += by);

        // Blends plain numbers, not the shorter way round: from 350 to 10 it turns back through
        // 180.
        public Tween TurnTo(float degrees, float seconds) =>
            Blend(node, Turn, node.Rotation, degrees, seconds, value => node.Rotation = value);

        public Tween ScaleTo(float scale, float seconds)
        {
            var from = node.Scale;
            return Tween.Run(node, Scale, seconds, t => node.Scale = Vector2.Lerp(from, new(scale), t));
        }

        public Tween Shake(float seconds, float strength, bool fadesOut = true, int vibrato = Swings.Vibrato) =>
            Displace(node, Jolt, seconds, Swings.Shake(seconds, strength, vibrato, fadesOut, flat: true),
                by => node.AnchoredPosition += by.AsVector2());

        // At 0.5 seconds and the defaults there are 5 legs: a push of 10 turns at 10, -8, 6 and
        // -4, then rests at 0.
        public Tween Punch(Vector2 push, float seconds, int vibrato = Swings.Vibrato, float elasticity = 1) =>
            Displace(node, Jolt, seconds, Swings.Punch(new(push, 0), seconds, vibrato, elasticity),
                by => node.AnchoredPosition += by.AsVector2());

        // Shares its key with ScaleTo, whose absolute values would wipe out what is added here.
        // The amount is no factor: 0.2 takes a scale of 2 to 2.2 at the first swing.
        public Tween PunchScale(float amount, float seconds, int vibrato = Swings.Vibrato, float elasticity = 1) =>
            Displace(node, Scale, seconds, Swings.Punch(new(amount), seconds, vibrato, elasticity), by => node.Scale += by.AsVector2());
    }

    extension(SceneNode node)
    {
        public Tween MoveTo(Vector3 position, float seconds)
        {
            var way = position - node.Position;
            return Apply(node, Place, seconds, t => way * t, by => node.Position += by);
        }

        public Tween TurnTo(Quaternion localRotation, float seconds)
        {
            var from = node.LocalRotation;
            return Tween.Run(node, Turn, seconds, t => node.LocalRotation = Quaternion.Slerp(from, localRotation, t));
        }

        public Tween ScaleTo(Vector3 scale, float seconds)
        {
            var from = node.LocalScale;
            return Tween.Run(node, Scale, seconds, t => node.LocalScale = Vector3.Lerp(from, scale, t));
        }

        public Tween Shake(float seconds, float strength, bool fadesOut = true, int vibrato = Swings.Vibrato) =>
            Displace(node, Jolt, seconds, Swings.Shake(seconds, strength, vibrato, fadesOut, flat: false), by => node.LocalPosition += by);

        public Tween Punch(Vector3 push, float seconds, int vibrato = Swings.Vibrato, float elasticity = 1) =>
            Displace(node, Jolt, seconds, Swings.Punch(push, seconds, vibrato, elasticity), by => node.LocalPosition += by);

        public Tween PunchScale(Vector3 amount, float seconds, int vibrato = Swings.Vibrato, float elasticity = 1) =>
            Displace(node, Scale, seconds, Swings.Punch(amount, seconds, vibrato, elasticity), by => node.LocalScale += by);
    }

    public static Tween TintTo(this Graphic graphic, Color tint, float seconds)
    {
        // Read once, outside the step; otherwise each frame would start from the last one's
        // result.
        var from = graphic.Tint;
        return Tween.Run(graphic, nameof(graphic.Tint), seconds, t => graphic.Tint = Color.Lerp(from, tint, t));
    }

    public static Tween FillTo(this Image image, float amount, float seconds) =>
        Blend(image, nameof(image.FillAmount), image.FillAmount, amount, seconds, value => image.FillAmount = value);

    /// <summary>
    /// Writes the whole value each frame, so other changes to the property meanwhile are lost.
    /// float.Lerp does not clamp: an overshooting ease passes the target.
    /// </summary>
    static Tween Blend(Node node, string property, float from, float to, float seconds, Action<float> write) =>
        Tween.Run(node, property, seconds, t => write(float.Lerp(from, to, t)));

    /// <summary>
    /// Widens to Vector3 with z at 0, so that flat and spatial moves share Apply.
    /// </summary>
    static Tween Travel(Node node, string property, Vector2 way, float seconds, Action<Vector2> add) =>
        Apply(node, property, seconds, t => new(way * t, 0), by => add(by.AsVector2()));

    static Tween Displace(Node node, string property, float seconds, Func<float, Vector3> offsetAt, Action<Vector3> add)
    {
        // Each swing is already eased; the default OutQuad on top would crowd them forward, with
        // three quarters done at half time.
        var tween = Apply(node, property, seconds, offsetAt, add).Eased(Ease.Linear);
        // Kill then runs step(1), where the offset is 0, so with 4 still applied it adds -4.
        tween.EndsWhenKilled = true;
        return tween;
    }

    /// <summary>Adds only what has changed since the last frame, so that a node can shake while it moves.</summary>
    static Tween Apply(Node node, string property, float seconds, Func<float, Vector3> offsetAt, Action<Vector3> add)
    {
        // Kept between frames by the closure. Offsets of 3, then 5 add 3, then 2; a loop that
        // restarts at 0 takes the 5 off again.
        var applied = Vector3.Zero;
        return Tween.Run(node, property, seconds, t =>
        {
            var offset = offsetAt(t);
            add(offset - applied);
            applied = offset;
        });
    }
}
