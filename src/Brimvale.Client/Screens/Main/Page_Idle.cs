namespace BV.UI;

/// <summary>The home page: the hero, his chests, and the way into a raid.</summary>
public sealed partial class Page_Idle : Page
{
    const float MapFadeSeconds = 0.25f;

    public Page_Idle() : base("Page_Home", "Home", "home")
    {
        Build();
        var events = SingletonBVAPI.Events;
        this.Follow(SetChestCount, events.inventoryChestChanged, events.characterLoaded);
        this.Follow(ShowCareer, events.careerChanged, events.careerLevelChanged, events.characterLoaded);
        this.Listen(events.careerChanged, worldMap.ChangeCounterRewardsAfterCareerChange);
        this.Listen(events.playerGlobalLevelChanged, () =>
        {
            worldMap.OnGlobalLevelChanged();
            worldMap.RefreshWorldMap(fromRaidGroup: false);
        });
        this.Listen(GameEventSystem.Events.OnBackButtonPressed, () =>
        {
            chestPanel.Active = false;
            if (worldMapMask.Active) HideWorldMap();
        });
        this.Listen(events.matchMakingParamsSelected, OnMatchMakingParamsSelected);
        this.Listen(events.matchMakingRequested, OnMatchmakingRequested);
    }

    public override bool ShowsShowroom => !worldMap.CoversAll;
    public override bool DimsShowroom => chestPanel.Active || worldMapMask.Active;

    static BVModels.Character Hero => BVCharacterController.Hero;

    public override void ResetPage() => chestPanel.Active = worldMapMask.Active = false;

    public void ShowWorldMap()
    {
        worldMapMask.Active = true;
        worldMap.RefreshWorldMap(fromRaidGroup: false);
    }

    public void HideWorldMap()
    {
        worldMap.ChangeCurrentRegionIndex();
        // Until it has gone, it catches the second half of a double click on the way back.
        worldMap.FadeTo(0, MapFadeSeconds).InRealTime().Then(() => worldMapMask.Active = false);
    }

    public void ShowChests()
    {
        if (!chestPanel.Active) SwapChestpanel();
    }

    void SwapChestpanel()
    {
        chestPanel.Active = !chestPanel.Active;
        if (chestPanel.Active) chestCards.Staggered();
    }

    void SetChestCount()
    {
        var count = Hero.Inventory.GetNbChests();
        chestCount.Text = $"{count}/{Inventory.chestSlots}";
        chestButton.Picture = Frames.Button(count > 0 ? Theme.Play : Theme.Plain);
        chestGlow.Active = count > 0;
        chestsWait = count > 0;
        // Who has opened his last one is done here.
        if (count == 0) chestPanel.Active = false;
    }

    void ShowCareer()
    {
        var career = Hero.ActiveCareer!;
        careerRibbon.Picture = Frames.Ribbon(career.Type.Ramp);
        careerText.Text = $"{career.Type} <size=75%><color=#FFE39A>Level {career.Rank + 1}";
    }
}
