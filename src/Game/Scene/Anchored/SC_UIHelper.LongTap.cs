using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Controls the ring around the finger during a long tap.</summary>
public sealed partial class SC_UIHelper
{
    public SCU_LongTapIndicatorCtrl longTapIndicator { get; private set; } = null!;

    /// <param name="progress">Duration of the tap relative to that of a long tap:
    /// 1 or more for a long tap, negative when the finger was lifted.</param>
    public void OnLongTapProgress(float progress)
    {
        if (progress < 0) longTapIndicator.Hide();
        if (progress < 1) return;
        if (parent.sceneMode == SceneModes.RoadEdit) ShowStreetAction(parent.eventsHelper.AddsStreets);
        longTapIndicator.Show();
        longTapIndicator.SetProgress(progress);
        longTapIndicator.RePosition();
    }

    /// <summary>Prepares the ring for the unit that the player selected to drop. The ring appears with the next tap.</summary>
    /// <param name="left">Number of these units that are left.</param>
    public void OnAttackUnitSelected(Items.ItemConf unitConf, int left)
    {
        longTapIndicator.Reset();
        longTapIndicator.SetImageItemUrl(unitConf.info.thumbUrl);
        SetLeft(left);
    }

    public void OnAttackUnitDropped(int left)
    {
        Pulse();
        SetLeft(left);
    }

    /// <param name="add">False if the player removed a piece of street.</param>
    public void OnAddRemoveRoad(bool add)
    {
        ShowStreetAction(add);
        Pulse();
    }

    /// <summary>Shows whether the long tap adds or removes streets. The ring may still contain the unit of the last raid.</summary>
    void ShowStreetAction(bool adds)
    {
        if (!longTapIndicator.IsShown()) longTapIndicator.Reset();
        longTapIndicator.SetSprite(adds ? "icon_green_arrow" : "icon_red_arrow");
    }

    void CreateLongTapIndicator()
    {
        longTapIndicator = Templates.LongTapIndicator.Create(_container);
        longTapIndicator.Reset();
        CameraController.instance!.LongTapProgress += OnLongTapProgress;
    }

    void Pulse()
    {
        if (!longTapIndicator.IsShown())
        {
            longTapIndicator.Show();
            longTapIndicator.SetProgress(1);
        }
        longTapIndicator.Focus();
        longTapIndicator.RePosition();
    }

    void SetLeft(int left)
    {
        longTapIndicator.SetText(left.ToString(CultureInfo.InvariantCulture));
        longTapIndicator.SetDisabledState(left == 0);
    }
}
