namespace Brimvale.Content.Game;

/// <summary>Read on the loading screen.</summary>
public static class Tips
{
    static readonly string[] Texts =
    [
        $"Monsters heal too. Find the one with the kind face and {Key("stop it first")}.",
        $"A {Key("stun")} spoils whatever a monster was casting. The longer the chant, the more it deserves one.",
        $"Mana returns slowly. A spell that you {Key("save")} in the first wave is one that you have in the last.",
        $"Some spells leave a {Key("marker")}. Click it. It is nearly always a good idea.",
        $"When a monster starts to spin, {Key("only the knight")} should be near enough to complain.",
        $"{Key("Potions")} are drunk at the camp and refilled for every raid. There is no prize for bringing them home.",
        $"Fallen heroes get up after the wave with {Key("half their health")} and no memory of whose fault it was.",
        $"Monsters chase whoever annoys them most. Knights can {Key("taunt")}; wizards can apologize.",
        $"{Key("Hot Soup")} heals friends and scalds foes. Cooks click {Key("their own face")} to have a bowl themselves.",
        $"Every worn piece of a {Key("set")} adds the set's bonus. Matching socks have never mattered more.",
        $"A piece that you already own turns into {Key("shards")}, and shards raise that set's ranks.",
        $"{Key("Medals")} train spells. Wearing them does nothing, but nobody will stop you.",
        $"You have room for {Key("four chests")}. Open them, or the fifth stays in the jungle.",
        $"The {Key("Bottomless Picnic")} has a new menu every day, and larger portions for groups.",
        $"Each {Key("career")} has its own level, spells and wardrobe. A change is as good as a rest.",
        $"Brutes want to be hit. {Key("Disappoint them")} until their friends are gone.",
        $"A boss who stops for a {Key("snack")} is healing. Interrupt, and never mind your manners.",
        $"Gold does nothing in a purse. The {Key("market")} has medals and materials, and new ones every day.",
        $"Stuck at a gate? {Key("Improve your equipment")}, or try other spells. Shouting helps less than you would think.",
    ];

    public static readonly TipScriptable[] All =
        [new("free chest"), .. Texts.Select((text, at) => new TipScriptable($"tip {at + 1}") { tipText = text })];

    static string Key(string words) => $"<color=#00ffffff>{words}</color>";
}
