using KYR.Online;

namespace BV.UI;

/// <summary>A spell: what it does and would do, what its next level costs, and the way into the deck.</summary>
public sealed partial class UI_SpellPopup : BaseBrimvalePopup
{
    /// <summary>The second half of a double click must not pay for the next level too.</summary>
    const float DeafSeconds = .6f;

    readonly Spell spell;
    float deafUntil;
    bool asking;

    public UI_SpellPopup(Spell spell)
    {
        this.spell = spell;
        frame = Frame(spell.spellName, wide: true);
        var events = SingletonBVAPI.Events;
        this.Listen(events.spellRankChanged, OnSpellRankChange);
        this.Follow(Fill, events.resourceInventoryChanged, events.softCurrencyChanged);
    }

    /// <summary>The price of the next level; null when there is none.</summary>
    SpellUpgradeCost? NextCost => spell.IsUnlocked() && spell.HasAvailableUpgrade()
        ? OnlineServicesInterface.Instance.GameAssetsService.Tables.SpellUpgrades.GetUpgradesForSpellID(spell.spellID)!
            .spellUpgradesCosts[spell.GetCurrentMetaGameRank()]
        : null;

    public void Upgrade()
    {
        if (asking || Time.RealNow < deafUntil) return;
        EngineLog.Info($"Upgrading spell to rank{spell.GetCurrentMetaGameRank() + 1}");
        asking = true;
        SingletonBVAPI.Events.spellUpgradeRequest.Invoke(spell.spellID);
        StartRoutine(Await());

        IEnumerator Await()
        {
            while (asking && BVCharacterController.Instance.IsBusy) yield return null;
            if (!asking) yield break;
            asking = false;
            frame.Refuse("The upgrade failed. Nothing has been paid.");
        }
    }

    public void Equip()
    {
        SingletonBVAPI.Events.spellReplaceModeOn.Invoke(spell);
        Close();
    }

    void OnSpellRankChange(SpellRankChange change)
    {
        if (change.SpellId != spell.spellID) return;
        (asking, deafUntil) = (false, Time.RealNow + DeafSeconds);
        Fill();
    }
}
