namespace Game;

/// <summary>A strip in place of the whole screen that <see cref="NoInternetWindowCtrl"/> takes.</summary>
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
