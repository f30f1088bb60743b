namespace BV.UI;

/// <summary>The market stall.</summary>
public sealed partial class Page_Shop() : Page(MainWindow.ShopPage, "Shop", "shop");
