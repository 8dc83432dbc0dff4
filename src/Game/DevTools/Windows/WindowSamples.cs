/*
 * Fills window, panel and button controls with sample content so that their layout can be judged.
 * Each class serves one control type: Fill receives a control that already exists and gives it
 * options, text or progress, with isLong choosing between a modest and a demanding variant. The
 * classes keep no state, so the result depends only on the control and that flag. The dealer
 * window and the dealer panel share their text through DealerMessagePanelSample.Say.
 */
namespace Game;

sealed class SplashScreenSample : Sample<SplashScreenCtrl>
{
    protected override void Fill(SplashScreenCtrl made, bool isLong)
    {
        made.SetOptions(new ClosableWindowOptions { title = isLong ? "Updating Assets... 1,234/5,678" : "Loading Weapons..." });
        // Set after the options; the long variant goes to 1, the short one stops at 0.4.
        made.SetProgress(isLong ? 1 : 0.4f);
    }
}

sealed class TransitionWindowSample : Sample<TransitionWindowCtrl>
{
    protected override void Fill(TransitionWindowCtrl made, bool isLong)
    {
        made.SetOptions(new TransitionWindowOptions { title = isLong ? "Loading Atlases of the whole neighbourhood..." : "Loading Bundles..." });
        // The counter is plain text, not computed from any progress, so the long variant can have
        // five digits on both sides.
        made.SetProgressLabel(isLong ? "12345/12345" : "3/12");
        made.TipMessages.Show([isLong
            ? "Drop tough ones first, shooters second, the medic last; and if the neighbours look out of their windows, wave to them as if nothing had happened."
            : "Seagulls count as witnesses."], 0);
    }
}

sealed class BannerSample : Sample<BannerCtrl>
{
    protected override void Fill(BannerCtrl made, bool isLong)
    {
        // This control gets its text directly, without options, and before it is shown.
        made.Message.Text = isLong ? "Auto Reconnecting... please check your network connectivity!" : "Auto Reconnect... 2/3";
        made.Show();
    }
}

sealed class MaintenanceWindowSample : Sample<MaintenanceWindowCtrl>
{
    protected override void Fill(MaintenanceWindowCtrl made, bool isLong)
    {
        made.SetOptions(new MaintenanceWindowOptions());
        // Join puts spaces only between the copies: four copies for the long variant, and the bare
        // sentences with no trailing space for the short one.
        made.MaintenanceInfo.Text = string.Join(" ", Enumerable.Repeat("We are giving the city a new coat of paint. Please come back in a moment, and mind the wet benches.", isLong ? 4 : 1));
    }
}

sealed class NoInternetWindowSample : Sample<NoInternetWindowCtrl>
{
    /// <summary>
    /// The flag is not used, so both variants look the same; only the content has to be switched
    /// on.
    /// </summary>
    protected override void Fill(NoInternetWindowCtrl made, bool isLong) => made.contentScreen.Active = true;
}

sealed class LoadingWindowSample : Sample<LoadingWindowCtrl>
{
    protected override void Fill(LoadingWindowCtrl made, bool isLong)
    {
        made.SetOptions(new LoadingWindowOptions());
        // Long is 12,345 of 12,345, which is both complete and wide; short is 3 of 12.
        made.UpdateStatus(isLong ? 12_345 : 3, isLong ? 12_345 : 12);
    }
}

sealed class LoadingWithProgressBarWindowSample : Sample<LoadingWithProgressBarWindowCtrl>
{
    protected override void Fill(LoadingWithProgressBarWindowCtrl made, bool isLong)
    {
        made.SetOptions(new LoadingWindowOptions { title = "LOADING", message = "Please wait while we process your attack data..." });
        // With the percentage shown, the variants cover a finished bar and one at 0.62.
        made.UpdateLoadingProgress(isLong ? 1 : 0.62f, showProgressPercentage: true);
    }
}

sealed class MessageWindowSample : Sample<MessageWindowCtrl>
{
    /// <summary>
    /// The long variant has twelve sentences and three buttons, the short one a single sentence and
    /// two buttons. The new[] in one branch gives the conditional its type, string[]; with bare
    /// brackets in both branches there would be none for Select to work on, and the code would not
    /// compile.
    /// </summary>
    protected override void Fill(MessageWindowCtrl made, bool isLong) => made.SetOptions(new MessageWindowOptions
    {
        title = isLong ? "Maximilian the Unforgettable has left" : "Exit game?",
        message = string.Join(" ", Enumerable.Repeat("Are you sure you want to close this game?", isLong ? 12 : 1)),
        buttonPrefab = Templates.MessageWindowButton,
        buttons = [.. (isLong ? ["Cancel", "Ask me tomorrow", "Yes, Continue"] : new[] { "Cancel", "Yes, Exit Game" }).Select(static text => new MessageWindowButtonOptions { text = text })],
    });
}

sealed class MessageWindowButtonSample : Sample<MessageWindowButtonCtrl>
{
    protected override void Fill(MessageWindowButtonCtrl made, bool isLong)
    {
        // The width is fixed before the options are applied, as the button stands here without a
        // window around it.
        made.Node.Width = 190;
        made.SetOptions(new DataListItemOptions { item = new MessageWindowButtonOptions { text = isLong ? "Yes, Exit Game" : "OK", selected = true } });
    }
}

sealed class FlierSample : Sample<FlierCtrl>
{
    protected override void Fill(FlierCtrl made, bool isLong) => made.SetOptions(new FlierOptions
    {
        message = isLong ? "Congrats! You have successfully send Mob request to 'Maximilian the Unforgettable of the Northern Harbour'" : "Storage is full!",
    });
}

sealed class DealerMessageWindowSample : Sample<DealerMessageWindowCtrl>
{
    /// <summary>
    /// The right character has a name in both variants but a picture only in the long one, so the
    /// window is also seen with a null sprite name. The panel inside gets the same flag and grows
    /// along with it.
    /// </summary>
    protected override void Fill(DealerMessageWindowCtrl made, bool isLong) => made.SetOptions(new DealerMessageWindowOptions
    {
        characterNameLeft = "Babe",
        characterImageSpriteNameRight = isLong ? "biggie_b" : null,
        characterNameRight = "Biggie B",
        widgets = [new() { prefab = Templates.DealerMessagePanel, options = DealerMessagePanelSample.Say(isLong) }],
    });
}

sealed class DealerMessagePanelSample : Sample<DealerMessagePanelCtrl>
{
    /// <summary>
    /// Returns new options on each call, so the window and the panel sample never share an
    /// instance.
    /// </summary>
    public static DealerMessagePanelOptions Say(bool isLong) => new()
    {
        message = string.Join(" ", Enumerable.Repeat("You're out! Six months, and not one postcard. I kept your chair warm.", isLong ? 4 : 1)),
        buttonText = isLong ? "Of course, whatever you say" : "Hmm...",
    };

    protected override void Fill(DealerMessagePanelCtrl made, bool isLong)
    {
        made.Node.Width = 500;
        made.SetOptions(Say(isLong));
    }
}

sealed class DealerConfirmPanelSample : Sample<DealerConfirmPanelCtrl>
{
    protected override void Fill(DealerConfirmPanelCtrl made, bool isLong)
    {
        // Stands alone like the message panel, so it needs a width of its own. The message is the
        // same in both variants; only the number and length of the buttons change.
        made.Node.Width = 500;
        made.SetOptions(new DealerConfirmPanelOptions
        {
            message = "Do we go for the docks tonight?",
            buttonPrefab = Templates.DealerConfirmButton,
            buttons = [.. (isLong ? ["Never", "Ask the others", "Of course"] : new[] { "No", "Yes" }).Select(static text => new DealerConfirmButtonOptions { text = text })],
        });
    }
}

sealed class DealerConfirmButtonSample : Sample<DealerConfirmButtonCtrl>
{
    protected override void Fill(DealerConfirmButtonCtrl made, bool isLong)
    {
        made.Node.Width = 150;
        // Only the long variant is selected, so the pair shows both states of the button.
        made.SetOptions(new DataListItemOptions { item = new DealerConfirmButtonOptions { text = isLong ? "Of course" : "Yes", selected = isLong } });
    }
}
