using Brimvale.Art.Dioramas;
using Brimvale.Content.Authoring;

namespace BV.UI;

/// <summary>A raid on the world map: its isle and the sign below. It locks on the hero's global level alone; gates ask for more.</summary>
public sealed partial class UI_WorldMapCounterButton : RectNode
{
    readonly UI_WorldMap worldMap;
    readonly RaidRegionScriptable region;
    readonly RaidCounterScriptable counter;
    readonly bool displayTimer;
    int playerGlobalLevel, unlockAtLevel;

    public UI_WorldMapCounterButton(
        UI_WorldMap worldMap, RaidRegionScriptable region, RaidCounterScriptable counter, RegionMap map) : base(counter.name)
    {
        this.worldMap = worldMap;
        this.region = region;
        this.counter = counter;
        displayTimer = counter.cyclingRaidCounter;
        Build(map);
        RefreshButtonInfos();
    }

    bool IsLocked => playerGlobalLevel < unlockAtLevel;

    /// <summary>Null when the server's game data does not have it.</summary>
    public RaidCounter? GetRaidCounter() => SingletonBVAPI.API.objectMapper.SafeGet<RaidCounter>(counter.raidMapID);

    public RaidGate? GetFirstRaidGate() => GetRaidCounter()?.SafeGetRaidGate(0);

    public void RefreshButtonInfos()
    {
        var raid = GetRaidCounter();
        Active = raid is not null;
        if (raid is null) return;
        var first = raid.SafeGetRaidGate(0);
        playerGlobalLevel = BVCharacterController.Hero.GlobalLevel;
        unlockAtLevel = first.requiredGlobalLevel;
        counterTitleBackground.Grey = IsLocked;
        fogImage.Active = IsLocked;
        lockedCounterPanel.Active = IsLocked;
        unlockButtonsPanel.Active = !IsLocked;
        lockedCounterLevelText.Text = $"Level {unlockAtLevel + 1}";
        keysPanel.Active = first.requiredKeys > 0;
        keysText.Text = $"x<size=150%>{first.requiredKeys}";
        dailyTimerPanel.Active = displayTimer && !IsLocked;
        RefreshUnlockLevelButtons(raid);
        SwapRewardImagesDependingOnCurrentJob();
    }

    public void OnGlobalLevelChanged()
    {
        RefreshButtonInfos();
        if (GetRaidCounter()?.OpensAGateAt(playerGlobalLevel) == true) pellet.ShowPellet(true);
    }

    /// <summary>A raid's chest is for the career that wins it.</summary>
    public void SwapRewardImagesDependingOnCurrentJob()
    {
        var career = BVCharacterController.CurrentCareerType;
        rewardImage.Picture = GetFirstRaidGate()?.GetChestDataforCareer(career)?.GetSprite();
        rewardPanel.Active = rewardImage.Picture is not null;
        careerImage.Picture = UISettings.Instance!.GetCareerRankSprite(career);
    }

    public void ShowBalloon(bool show) => balloonPanel.Active = show;

    void RefreshUnlockLevelButtons(RaidCounter raid)
    {
        foreach (var (index, badge) in unlockLevelButtons.Index())
        {
            badge.panel.Active = raid.IsRaidGateIndexValid(index) && !displayTimer;
            if (!badge.panel.Active) continue;
            int level = raid.raidGates[index].requiredGlobalLevel;
            bool locked = playerGlobalLevel < level;
            badge.levelText.Text = $"{level + 1}";
            badge.levelText.Style = locked ? LockedText : UnlockedText;
            badge.backgroundImage.Grey = locked;
        }
    }

    void OnCounterButtonClicked()
    {
        if (IsLocked) sign.Refuse($"Reach level {unlockAtLevel + 1} to raid this place!");
        else if (GetFirstRaidGate()!.Value.ContainsEndlessRaidInstance())
            worldMap.OpenDailyRaidPopup(this, region.raidRegionID, counter.raidMapID);
        else worldMap.OpenRaidPopup(this, region.raidRegionID, counter.raidMapID);
    }
}
