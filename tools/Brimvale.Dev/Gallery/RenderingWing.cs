using Brimvale.Art.Arenas;
using Brimvale.Art.Effects;
using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;

namespace Brimvale.Dev.Gallery;

public sealed class RenderingWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits => [new("skirmish", Skirmish) { Seconds = 2.45f, Aim = new FrameAim(16) }];

    /// <summary>The renderer's yardstick: three heroes against a boss and four monsters, with spells in the air.</summary>
    static void Skirmish(Arguments arguments)
    {
        Studio.Set(arguments, Clearing.Arena);
        Studio.Camera(new(0.35f, 5.6f, -12.2f), new(0, 1.75f, 1)).Near = 4.5f;
        Place("knight", "attack", 0.1f, -3.1f, -3);
        var wizard = Place("wizard", "attack", 1.55f, -4.3f, -26);
        var cook = Place("cook", "idle", -1.45f, -4.7f, 26);
        var king = Place("jungle-king", "attack", 0.25f, 3.8f, 180);
        var victim = Place("goblin", "hit", -0.85f, -1.3f, 163);
        Place("fat-goblin", "idle", 2.75f, 0.7f, 200);
        Place("goblin", "idle", -2.3f, -0.4f, 150);
        Place("goblin", "run", -3.1f, 2.6f, 146);

        VFXManager.Build();
        VFXPool.Take(CookEffects.Circle).Play(cook.Place);
        VFXPool.Take(MonsterEffects.Marked).Play(wizard.Place);
        Studio.Every(0.8f, () => VFXPool.Take(CommonEffects.Hit).Play(victim.At(Socket.Heart)));
        var ball = VFXPool.Take(WizardEffects.Fireball);
        ball.Play();
        Studio.EachFrame(() =>
        {
            ball.Place.Position = Vector3.Lerp(wizard.At(Socket.WeaponTip), king.At(Socket.Heart), Time.Now % 1);
            ball.Place.LookAt(king.At(Socket.Heart));
        });
    }

    static Figure Place(string name, string clip, float x, float z, float yaw)
    {
        var look = HeroShelf.Careers.Contains(name) ? HeroLook.Default(name) : null;
        var kind = look?.Kind ?? MonsterShelf.Kind(name);
        var figure = Studio.Show(kind, kind.Clips[clip], new(x, 0.04f, z), yaw, headStart: 5 + x);
        return look?.Dress(figure) ?? figure;
    }
}
