using Catalogue;

namespace Game;

public sealed class AddLoginPopupWindowOptions : ClosableWindowOptions
{
    /// <summary>Receives the result of each attempt.</summary>
    public Action<bool>? action;
}

/// <summary>Rewards the player for linking another login method to the account, so that the hood is not lost with the device.</summary>
public sealed class AddLoginPopupWindowCtrl : ClosableWindowCtrl
{
    /// <summary>Number of seconds that the player has for reading the message before the reward appears.</summary>
    const float ReadingSeconds = 2.5f;

    /// <summary>The login method that is being linked; null for none.</summary>
    ILoginHandler? _loginHandler;

    [Part] public Label Description;
    [Part] public Box Ways;

    /// <summary>Returns the login methods for which the player can still get a reward.</summary>
    public static IReadOnlyList<ILoginHandler> GetWays() =>
        [.. Login.instance.ExternalLoginMethods.Where(static way => Offers.instance.IsOfferActive(GetOffer(way)))];

    /// <summary>Returns true if the account can only be used on this device, and the player would get a reward for changing this.</summary>
    public static bool IsWanted()
    {
        string[] lasting = __Config.platform switch
        {
            ConfigPlatforms.Android => ["fb", "gpg"],
            ConfigPlatforms.iOS => ["fb", "gc"],
            ConfigPlatforms.Steam => ["st", "fb"],
            ConfigPlatforms.WebGL => ["fb", "gg"],
            _ => [],
        };
        return lasting.Length > 0 && GetWays().Count > 0
            && !User.instance.accounts.list.Any(account => account.Value.isLinked && lasting.Contains(account.Key.Split(':')[0]));
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not AddLoginPopupWindowOptions) return;
        var ways = GetWays();
        if (ways.Count > 0) Description.Text = GetOffer(ways[0])!.locale.description;
        foreach (var way in ways) Add(way, GetOffer(way)!);
    }

    static Items.ItemConf? GetOffer(ILoginHandler way) =>
        Items.instance.GetGroupItem("PROMOTIONS", "LOGIN_REWARD_" + way.GetAuthType().ToUpperInvariant());

    void Add(ILoginHandler way, Items.ItemConf offer)
    {
        var row = Templates.AddLoginOffer.Create(Ways);
        row.Show(way, Util.GetLong(offer.Gives, [Stat.SpecialCash]));
        row.ConnectButton.Click += () => Link(way, offer, row.ConnectButton);
    }

    void Link(ILoginHandler way, Items.ItemConf offer, Button button)
    {
        if (_loginHandler is not null) return;
        _loginHandler = way;
        button.Interactable = false;
        AddLoginItemCtrl.LinkAccount(way, isLinked =>
        {
            GetOptions<AddLoginPopupWindowOptions>()?.action?.Invoke(isLinked);
            if (isLinked) Claim(offer);
            if (IsGone || !isLinked && _loginHandler != way) return;
            // if the account belongs to another player, this is called with false first, and with true after the player has confirmed
            (_loginHandler, button.Interactable) = isLinked ? (way, false) : (null, true);
        });
    }

    /// <summary>
    /// Claims the reward after a delay, so that the player can first read that
    /// the account is linked. This also works if the window has been closed.
    /// </summary>
    void Claim(Items.ItemConf offer)
    {
        UIController.instance?.Flier("Claiming Offer - " + offer.locale.name);
        Main.instance?.After(ReadingSeconds, () => Offers.instance.ClaimPromoRewards(offer, _ =>
        {
            if (!IsGone) Close();
        }));
    }
}
