namespace Game;

/// <summary>What <see cref="Util"/> offers to windows that speak about things in the scene.</summary>
public static class UtilScene
{
    const float Seconds = 0.5f;

    extension(Util)
    {
        /// <summary>Moves the view until the item stands at a place of the screen, beside the window that tells about it.</summary>
        /// <param name="zoomLevel">See <see cref="CameraController"/>.</param>
        /// <param name="screenPos">In pixels from the lower left.</param>
        public static void SetSceneItemAtScreenPosition(SceneItemBaseCtrl item, float zoomLevel, Vector2 screenPos)
        {
            if (CameraController.instance is not { } camera) return;
            var pixels = App.Current.Screen.Pixels;
            var beside = Iso.OnGround((screenPos - pixels / 2) * 2 * zoomLevel / pixels.Y);
            camera.FocusToPosition(item.GetTransformCenterPoint() - new Vector3(beside.X, 0, beside.Y), Seconds);
            camera.ZoomTo(zoomLevel, Seconds);
        }

        /// <summary>Whether any of it can be seen, were nothing over it.</summary>
        public static bool CheckIfRectTransformOverlapsScreen(Box panel)
        {
            var half = App.Current.Screen.Pixels / 2;
            return panel.Seen.Overlaps(new(-half.X, -half.Y, half.X * 2, half.Y * 2));
        }
    }
}
