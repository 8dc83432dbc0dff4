/*
 * Opens the bonus window at level 30, so the multiplication shows.
 */
using Catalogue;

namespace Game;

sealed class WelcomeBackWindowSample : Sample
{
    public override void Open(UIController hub) => UIController.Show(Items.instance.GetItemByName("WELCOME_BACK_BONUS")!, 30);
}
