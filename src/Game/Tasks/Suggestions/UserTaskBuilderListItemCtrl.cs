/*
 * Shows one row of the task list and keeps it up to date. Both public overloads of Show store the
 * click action in _way and subscribe a refresh method: ShowPrice runs when the player's stats
 * change, ShowTime on timer ticks. These read _found or _site, which must therefore be set before
 * the first refresh. A row filled only through the internal overload has neither a click action
 * nor a refresh.
 */
using Catalogue;

namespace Game;

/// <summary>A suggestion with its price, or a building site with its remaining time. A click leads there.</summary>
public sealed class UserTaskBuilderListItemCtrl : Component<Box>
{
    Action? _way;
    Suggestion? _found;
    SceneItemBaseCtrl? _site;

    [Part] public Label Name, Cost;
    [Part] public Image Icon;

    public void Show(Suggestion found)
    {
        _found = found;
        ShowPrice();
        User.instance.OnStatsUpdate += ShowPrice;
        _way = () => SuggestionGuide.Follow(found);
    }

    /// <param name="site">A building that is under construction or being upgraded.</param>
    public void Show(SceneItemBaseCtrl site)
    {
        int level = site.stageHelper!.GetItemConf().masteryLevel;
        Show(site.itemConf!.locale.name + (level < 1 ? "" : $" (L{level}->L{level + 1})"), "", Sprite.Named("icon_time"));
        _way = () => SuggestionGuide.Visit(site);
        _site = site;
        ShowTime();
        if (Main.instance is { } main) main.OnTimerTick += ShowTime;
    }

    public void OnClickTaskButton()
    {
        DetailedInfoWindowCtrl.instance?.Close();
        _way?.Invoke();
    }

    internal void Show(string name, string cost, Sprite? icon) =>
        (Name.Text, Cost.Text, Icon.Sprite, Icon.Active) = (name, cost, icon, icon is not null);

    /// <summary>Also called while the list is open, because the player can collect income meanwhile.</summary>
    void ShowPrice()
    {
        if (_found is not { Item: var item, Step: var step }) return;
        var (currency, amount, isTooDear) = Items.instance.GetPrice(item, User.instance).GetMain();
        int level = item.masteryLevel;
        // An upgrade's item is the level to be reached, and masteryLevel counts from 0: a target
        // with masteryLevel 3 reads L3->L4.
        string name = step == NextStep.Upgrade ? $"{item.locale.name} (L{level}->L{level + 1})" : item.locale.name;
        if (amount > 0) Show(name, Texts.Number(amount), currency.Picture());
        else Show(name, $"Free {step}", null);
        // Set on every refresh, so that the colour returns to white once the player can pay.
        Cost.Color = isTooDear ? Styles.Missing : Color.White;
    }

    void ShowTime()
    {
        // A site that is gone or no longer building counts as 0 left, so the row changes to
        // Completed and loses its icon.
        long left = _site.OrNull() is { state: SceneItemState.Building, stageHelper: { } stage } ? stage.GetTimeRemaining() : 0;
        (Icon.Active, Cost.Text) = (left > 0, left > 0 ? Texts.Time(left) : "<color=#6FE08A>Completed</color>");
    }
}
