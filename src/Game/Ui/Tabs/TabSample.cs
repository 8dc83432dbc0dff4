/*
 * Previews a single tab without a set around it, unselected in the short variant and selected in
 * the long one, with text, icon and badge together.
 */
namespace Game;

sealed class TabSample : Sample<ButtonSetButtonCtrl>
{
    protected override void Fill(ButtonSetButtonCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 130);
        if (float.IsNaN(made.Node.Height)) made.Node.Height = 36;
        made.SetOptions(new DataListItemOptions { item = new ButtonSetButtonOptions { text = isLong ? "ALL THE HENCHMEN" : "CREW",
            iconSprite = "users-three-fill", badgeText = isLong ? "99+" : "3", selected = isLong } });
    }
}
