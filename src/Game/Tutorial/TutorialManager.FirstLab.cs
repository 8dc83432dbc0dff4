using Catalogue;

namespace Game;

/// <summary>Who has just arrived is told what to begin with: mercs cost product, and only a lab makes it.</summary>
public sealed partial class TutorialManager
{
    static bool NeedsLab => Items.instance.GetItemByName("LAB_L1") is { } lab && !((IPlayerFacts)User.instance).GetInstances(lab.itemId).Any();

    /// <summary>Any tap ends it, and so does time, for other news wait behind it. As long as there is no lab, it comes again at the next start.</summary>
    IEnumerator<Wait> SuggestLab()
    {
        const float Seconds = 15;
        do yield return Wait.Seconds(1);
        while (!OpenView.IsOpen || Welcome.IsPlaying);
        if (NeedsLab) ShowPointer(new()
        {
            target = PlayModeOverlayWindowCtrl.instance?.BuildButton.Node,
            characterImageSpriteNameLeft = "girl_back",
            characterMessage = UIController.Line("LAB_1"),
            voiceOver = "GF_BUILD_PRODUCT_LAB",
            closeOnOutsideClick = true,
            autoCloseTimeout = Seconds,
        });
    }
}
