using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>Drives the ring round the finger.</summary>
public sealed partial class SC_UIHelper
{
    public SCU_LongTapIndicatorCtrl longTapIndicator { get; private set; } = null!;

    /// <param name="progress">How long the finger has held, as a part of what makes a long tap; below 0 when it is over.</param>
    public void OnLongTapProgress(float progress)
    {
        if (progress < 0) longTapIndicator.Hide();
        if (progress < 1) return;
        if (parent.sceneMode == SceneModes.RoadEdit) PointAtStreet(parent.eventsHelper.LaysStreets);
        longTapIndicator.Show();
        longTapIndicator.SetProgress(progress);
        longTapIndicator.RePosition();
    }

    /// <summary>The player has chosen whom to send. He is shown with the next tap.</summary>
    /// <param name="left">How many there are of him.</param>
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

    /// <param name="add">False when a piece of street was taken up.</param>
    public void OnAddRemoveRoad(bool add)
    {
        PointAtStreet(add);
        Pulse();
    }

    /// <summary>The last raid has left its fighters there.</summary>
    void PointAtStreet(bool adds)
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
