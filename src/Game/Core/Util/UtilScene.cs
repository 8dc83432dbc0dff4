namespace Game;

/// <summary>Members of <see cref="Util"/> for windows that refer to items in the scene.</summary>
public static class UtilScene
{
    const float Seconds = 0.5f; // duration of the camera movement

    extension(Util)
    {
        /// <summary>
        /// Moves and zooms the camera so that an item appears at this position of the screen, beside the window that describes it.
        /// </summary>
        /// <param name="zoomLevel">See <see cref="CameraController"/>.</param>
        /// <param name="screenPos">In pixels from the lower left corner.</param>
        public static void SetSceneItemAtScreenPosition(SceneItemBaseCtrl item, float zoomLevel, Vector2 screenPos)
        {
            if (CameraController.instance is not { } camera) return;
            var pixels = App.Current.Screen.Pixels;
            var beside = Iso.OnGround((screenPos - pixels / 2) * 2 * zoomLevel / pixels.Y);
            camera.FocusToPosition(item.GetTransformCenterPoint() - new Vector3(beside.X, 0, beside.Y), Seconds);
            camera.ZoomTo(zoomLevel, Seconds);
        }

        /// <summary>Returns true if a part of the panel is on the screen, even if something covers it.</summary>
        public static bool CheckIfRectTransformOverlapsScreen(Box panel)
        {
            var half = App.Current.Screen.Pixels / 2;
            return panel.Seen.Overlaps(new(-half.X, -half.Y, half.X * 2, half.Y * 2));
        }
    }
}
