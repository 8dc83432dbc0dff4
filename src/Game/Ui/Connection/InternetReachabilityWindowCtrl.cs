namespace Game;

/// <summary>
/// Shows a banner while there is no internet connection, instead of covering the screen like <see cref="NoInternetWindowCtrl"/>.
/// </summary>
public sealed class InternetReachabilityWindowCtrl : ClosableWindowCtrl
{
    [Part] public BannerCtrl Banner;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        Banner.Message.Text = "No internet connection";
        Run(Watch());
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            if (Reachability.Now == Reachability.None) Banner.Show();
            else Banner.Hide();
            yield return Wait.Seconds(1);
        }
    }
}
