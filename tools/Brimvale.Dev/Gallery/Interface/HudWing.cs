using HUD;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>The HUD of a real raid under a finger. The exhibits of the raid itself leave it alone, because there the AI plays.</summary>
public sealed class HudWing : Wing
{
    const float FingerRest = 0.35f;

    /// <summary>High enough for the two others to reach the boss while the hero stands by.</summary>
    const string Level = "13";

    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("hud-play", arguments =>
            Play(arguments.Text("gate") ?? "7", arguments.Text("career") ?? "wizard", arguments.Text("phase") ?? "boss")) { Seconds = 5 },
        new("hud-balloon", _ => Hold<UI_Spell>("fight")) { Seconds = 1.5f },
        new("hud-advice", _ => PressInVain()) { Seconds = 0.6f },
        new("hud-potion", _ => Hold<UI_PreparationPhasePanel_PotionButton>("preparation")),
        new("hud-stun", _ => Stun()) { Seconds = 0.6f },
        new("hud-straits", _ => Straits()) { Seconds = 0.6f },
        new("hud-menu", _ => Enter("fight").Node.GetBelow<UI_RaidMenu>()!.ShowMenu(true)),
        new("hud-alone", _ => Alone()) { Aim = new FrameAim(5, Still: true) },
    ];

    static Character Hero => Player.Instance!.myCharacter!;

    internal static UI_MainCanvas Enter(string phase, string gate = "7", string career = "wizard")
    {
        Matching("raid").Single()
            .Build(new Arguments(["--manual", "--phase", phase, "--gate", gate, "--career", career, "--level", Level]));
        Stepping.Pass(1.2f);
        return UI_MainCanvas.Instance!;
    }

    /// <summary>Taps the last spell that can be cast, whenever there is one.</summary>
    static void Play(string gate, string career, string phase)
    {
        var hud = Enter(phase, gate, career);
        float nextTap = 0;
        Studio.EachFrame(() =>
        {
            if (Time.Now < nextTap || hud.Node.AllBelow<UI_Spell>().FindLast(spell => spell.SpellCanBeUsed()) is not { } usable) return;
            nextTap = Time.Now + FingerRest;
            Tap(usable);
        });
    }

    static void Hold<T>(string phase) where T : HudWidget =>
        Input.Feed.Press(Enter(phase).Node.GetBelow<T>()!.rectTransform.ScreenRect.Center);

    /// <summary>A spell for foes, with a friend aimed at.</summary>
    static void PressInVain()
    {
        var hud = Enter("fight");
        Tap(hud.Node.AllBelow<UI_EntityFrame>().First(frame => frame.myCharacter is { IsTeamHero: true } friend && friend != Hero));
        Stepping.Pass(0.5f);
        Tap(hud.Node.GetBelow<UI_Spell>()!);
    }

    static void Tap(HudWidget widget)
    {
        var place = widget.rectTransform.ScreenRect.Center;
        Input.Feed.Press(place);
        Input.Feed.Release(place);
    }

    /// <summary>Only the views hear of these effects.</summary>
    static void Stun()
    {
        Enter("fight");
        SpellEffectType[] effects = [SpellEffectType.DebuffStun, SpellEffectType.DebuffMoveSpeed, SpellEffectType.BuffPower];
        foreach (var character in (Character[])[.. SingletonBVAPI.API.gameScheduler.Heroes, Hero.currentTarget!])
        {
            var spell = new ActiveSpell(-1);
            spell.temporaryEffects.AddRange(effects.Select(effect => new TemporaryEffect(effect, 0, 0, 3000)));
            SingletonBVAPI.Events.characterTakesActiveSpell.Invoke(new(character, spell));
        }
    }

    /// <summary>Too little mana for most spells, and a friend about to fall. Only this side's simulation hears of it.</summary>
    static void Straits()
    {
        Enter("fight");
        Hero.characterStats.Mana = 22;
        SingletonBVAPI.API.gameScheduler.Heroes[0].characterStats.Health /= 4;
    }

    /// <summary>What the HUD of a boss fight costs: time stands still, and no scene is drawn.</summary>
    static void Alone()
    {
        Enter("boss");
        Stepping.Pass(3);
        Time.Scale = 0;
        GameCamera.Instance!.EnableCamera(false);
    }
}
