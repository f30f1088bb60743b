using KYR.Online;

namespace BV.UI;

/// <summary>A spell: what it does and would do, what its next level costs, and the way into the deck.</summary>
public sealed partial class UI_SpellPopup : BaseBrimvalePopup
{
    readonly Spell spell;
    readonly PaidRequest upgrade;

    public UI_SpellPopup(Spell spell)
    {
        this.spell = spell;
        upgrade = new(this, frame = Frame(spell.spellName, wide: true));
        var events = SingletonBVAPI.Events;
        this.Listen(events.spellRankChanged, OnSpellRankChange);
        this.Follow(Fill, events.resourceInventoryChanged, events.softCurrencyChanged);
    }

    /// <summary>The price of the next level; null when there is none.</summary>
    SpellUpgradeCost? NextCost => spell.IsUnlocked() && spell.HasAvailableUpgrade()
        ? OnlineServicesInterface.Instance.GameAssetsService.Tables.SpellUpgrades.GetUpgradesForSpellID(spell.spellID)!
            .spellUpgradesCosts[spell.GetCurrentMetaGameRank()]
        : null;

    /// <summary>The screen that the main window then shows celebrates it.</summary>
    public void Upgrade() => upgrade.Make(() =>
    {
        EngineLog.Info($"Upgrading spell to rank{spell.GetCurrentMetaGameRank() + 1}");
        SingletonBVAPI.Events.spellUpgradeRequest.Invoke(spell.spellID);
    });

    public void Equip()
    {
        SingletonBVAPI.Events.spellReplaceModeOn.Invoke(spell);
        Close();
    }

    void OnSpellRankChange(SpellRankChange change)
    {
        if (change.SpellId != spell.spellID) return;
        EngineLog.Info($"Rank of inspected Spell changed! {spell.spellName}");
        Fill();
        upgrade.Succeed();
    }
}
