namespace BV.UI;

/// <summary>Who rules a region, and the level at which it opens. Until then he is only a shadow.</summary>
public sealed class WorldMapZoneEnemyPanel : RectNode
{
    readonly Image enemyImage;
    readonly Label unlockLevelText = new("", Texts.Label);
    readonly int unlockedAtLevel;

    /// <param name="unlockedAtLevel">As it is shown to the player, counted from 1.</param>
    public WorldMapZoneEnemyPanel(string enemy, int unlockedAtLevel)
    {
        this.unlockedAtLevel = unlockedAtLevel;
        unlockLevelText.Text = $"{unlockedAtLevel}";
        enemyImage = new Image(Portraits.Get($"foe-{enemy}", Theme.Night));
        this.With(enemyImage, Kit.HeroLevel(unlockLevelText, 72).Centered(Point.BottomRight, -10, 14, 72, 72));
        this.Follow(Refresh, SingletonBVAPI.Events.playerGlobalLevelChanged);
    }

    void Refresh()
    {
        bool locked = BVCharacterController.Hero.GlobalLevel + 1 < unlockedAtLevel;
        enemyImage.Grey = locked;
        enemyImage.Tint = locked ? Theme.Muted : Color.White;
        unlockLevelText.Style = Texts.Label.Colored(locked ? Theme.Bad : Color.White);
    }
}
