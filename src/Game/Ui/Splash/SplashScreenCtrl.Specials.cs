using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Splash pictures for special events. The game does not use them at present.</summary>
public sealed partial class SplashScreenCtrl
{
    /// <summary>In seconds: minimum time since the last start, maximum time to load a picture, and time for which it is shown.</summary>
    const int Away = 300, Patience = 5, Seen = 3;

    /// <param name="callback">Called once, when the splash screen can continue.</param>
    public void CheckShowCustomSplashScreen(Action callback)
    {
        long now = (long)Util.GetCurrentTimeStamp();
        _ = long.TryParse(LocalStore.instance.GetLocalSetting("lastLoadTime", "0"), CultureInfo.InvariantCulture, out long last);
        if (last != 0 && now - last > Away && PickSpecial() is { } url)
        {
            Run(ShowSpecial(url, callback));
            return;
        }
        LocalStore.instance.SetLocalSetting("lastLoadTime", now.ToString(CultureInfo.InvariantCulture));
        callback();
    }

    string? PickSpecial()
    {
        const string Item = "item:";
        if (Items.instance.GetGroupItem("OFFERS_LIST", "SPLASH_SCREENS")?.data["C"]?["ol"] is not { Keys: { Count: > 0 } keys })
            return null;
        string key = App.Dice.Pick(keys).Replace(Item, "", StringComparison.Ordinal);
        return int.TryParse(key, CultureInfo.InvariantCulture, out int id)
            ? Items.instance.Media.Of(Items.instance.GetItem(id)?.data["C"], "th_bg") : null;
    }

    IEnumerator<Wait> ShowSpecial(string url, Action callback)
    {
        Sprite? picture = null;
        double start = App.Clock.Time;
        Assets.GetTexture(url, response => picture = response.texture?.CreateOrGetSprite());
        yield return Wait.Until(() => picture is not null || App.Clock.Time - start >= Patience);
        if (picture is not null)
        {
            RawImage.Sprite = picture;
            yield return Wait.Seconds(Seen);
        }
        callback();
    }
}
