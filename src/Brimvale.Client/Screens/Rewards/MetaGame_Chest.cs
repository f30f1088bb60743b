using Brimvale.Art.Dioramas;
using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>The chest itself: it drops in, fidgets until it is tapped, rattles, and flies open.</summary>
/// <param name="rarity">How much it is worth, as soon as that is known: it fidgets and rattles accordingly.</param>
public sealed class MetaGame_Chest(ChestScene scene, Func<int> rarity) : Component
{
    const float FallSeconds = 0.32f, LandSeconds = 0.3f, FidgetEvery = 1.9f, FidgetSeconds = 0.45f, RattleSeconds = 0.4f,
        LidSeconds = 0.25f, HopSeconds = 0.3f, Height = 1.2f;

    enum State { Falling, Ready, Rattling, Open }

    State state;
    float age, hop = HopSeconds;
    bool moved;

    /// <summary>It has landed, and can be opened.</summary>
    public Action? ChestReady { get; set; }

    /// <summary>The lid flies open.</summary>
    public Action? PlayFX { get; set; }

    public bool IsRattling => state == State.Rattling;

    /// <summary>How much light comes out, from 0 to 1.</summary>
    public float Light => Math.Clamp(scene.Openness * 4, 0, 1);

    float Rattling => RattleSeconds + 0.12f * rarity();

    /// <summary>The first tap opens it, a second one at once; later ones make it hop.</summary>
    public void TapScreen()
    {
        if (state == State.Ready)
        {
            GameAudio.Play(LootSounds.Rattle);
            Enter(State.Rattling);
        }
        else if (state == State.Rattling) age = Rattling;
        else if (state == State.Open) hop = 0;
    }

    protected override void Step()
    {
        age += Time.Delta;
        var moves = true;
        switch (state)
        {
            case State.Falling:
                if (age >= FallSeconds && age - Time.Delta < FallSeconds) GameAudio.Play(LootSounds.Landing);
                var fall = Math.Min(1, age / FallSeconds);
                var landing = Math.Clamp((age - FallSeconds) / LandSeconds, 0, 1);
                Pose(
                    Height * (1 - fall * fall) + 0.14f * MathF.Sin(MathF.PI * landing),
                    stretch: fall < 1 ? 1.12f : 1 - 0.2f * Decay(landing), size: MathF.Sqrt(fall));
                if (landing < 1) break;
                Enter(State.Ready);
                ChestReady?.Invoke();
                break;
            case State.Ready:
                var fidget = Math.Min(1, age % FidgetEvery / FidgetSeconds);
                Shiver(fidget, strength: 0.5f);
                moves = fidget < 1;
                break;
            case State.Rattling:
                var t = age / Rattling;
                if (t < 1) Shiver(0.5f, strength: 0.6f + t * (1 + 0.25f * rarity()));
                else
                {
                    Enter(State.Open);
                    PlayFX?.Invoke();
                }
                break;
            case State.Open:
                hop += Time.Delta;
                var spring = Decay(Math.Min(1, hop / HopSeconds));
                scene.Openness = Ease.OutBack.Apply(Math.Min(1, age / LidSeconds)) - 0.08f * spring;
                Pose(0, stretch: 1 - 0.12f * spring - 0.25f * Decay(Math.Min(1, age / (2 * LidSeconds))));
                moves = hop < HopSeconds || age < 2 * LidSeconds;
                break;
        }
        // One more picture shows it at rest.
        scene.IsFilmed = moves || moved;
        moved = moves;
    }

    void Enter(State next)
    {
        state = next;
        age = 0;
    }

    /// <param name="t">0 and 1 are still.</param>
    void Shiver(float t, float strength)
    {
        var reach = strength * MathF.Sin(MathF.PI * t);
        Pose(0.06f * reach * MathF.Abs(MathF.Sin(age * 24)), tilt: 5 * reach * MathF.Sin(age * 38));
        scene.Openness = 0.09f * reach * (0.6f + 0.4f * MathF.Sin(age * 31));
    }

    void Pose(float height, float stretch = 1, float tilt = 0, float size = 1)
    {
        scene.Chest.LocalPosition = new(0, height, 0);
        scene.Chest.LocalScale = size * new Vector3(1 / MathF.Sqrt(stretch), stretch, 1 / MathF.Sqrt(stretch));
        scene.Chest.LocalRotation = Rotations.Euler(0, ChestScene.Yaw, tilt);
    }

    /// <summary>A swing that dies away.</summary>
    static float Decay(float t) => (1 - t) * MathF.Sin(3 * MathF.PI * t);
}
