using Catalogue;

namespace Game;

/// <summary>The whole screen for one thing: it stands on a stage, left of it what it does, right of it what it costs.</summary>
public class SceneWindowCtrl : ClosableWindowCtrl
{
    /// <summary>What is behind the stage.</summary>
    [Part] public ImageItemCtrl? Room;

    /// <summary>Of the building that the window belongs to.</summary>
    [Part] public Label? WindowLevel;

    [Part] public Image? WindowIcon;
    [Part] public MoneyCtrl? Money;

    /// <summary>The other pages of the same building.</summary>
    [Part] public Box? Pages;

    /// <param name="level">As players count, from 1; 0 for a window without a building.</param>
    /// <param name="icon">For a window that belongs to no building.</param>
    public void ShowHead(string title, int level, Sprite? icon = null)
    {
        SetTitle(title.ToUpperInvariant());
        (WindowLevel!.Text, WindowLevel.Active) = ($"{level}", level > 0);
        (WindowIcon!.Sprite, WindowIcon.Active) = (icon, icon is not null);
    }

    /// <param name="picture">A picture of the configuration, such as "PUB_TRAIN_BG".</param>
    public void ShowRoom(string picture) => Room!.SetUrl(Items.instance.GetImageAssetUrl(picture));

    /// <summary>Adds a tab for a page of the same building.</summary>
    /// <param name="picture">That of its button in the hood.</param>
    /// <param name="open">Leads there; null for the page that is open.</param>
    public void AddPage(string picture, Action? open) => Templates.PageTab.Create(Pages!).Show(picture, open);

    protected override void OnCreate()
    {
        base.OnCreate();
        Money?.Follow();
    }
}
