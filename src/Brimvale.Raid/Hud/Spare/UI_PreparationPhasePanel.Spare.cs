/*
 * Lets other code reach the panel's bottom row as Shelf.
 */
namespace HUD;

public sealed partial class UI_PreparationPhasePanel
{
    public Row Shelf => bottomLayout;
}
