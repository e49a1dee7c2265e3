namespace Skeinvale;

// In the wardrobe a player sees a stage in place of the room. A screen for everybody covers either, and gives back what was there.
public sealed partial class CameraController
{
    public Camera wardrobeCamera = null!;
    public float wardrobeReferenceAspect = WideAspect;      // the shape of view for which the stages are set
    public float wardrobeTallAspect = 1.2f;                 // in a tall one the spider has the width to itself
    public float maxWardrobePullBack = 2.5f;
    // Units by which the spider stands out of the middle: the page lies beside it, or below it in a tall view.
    public float wardrobeAside = 1.45f, wardrobeBelow = 1.35f;

    WardrobeIslandInstance? activeIsland;
    Outfit? pendingIslandOutfit, activeIslandOutfit;
    bool sharedScreenSuspended, wardrobeWasActive;

    public Camera WardrobeCamera => wardrobeCamera;
    public bool WardrobeCameraActive => wardrobeCamera.IsEnabled;

    /// <summary>This player's stage.</summary>
    public WardrobeIslandInstance? ResolveIsland() => WardrobeIsland.For(PlayerManager.Instance?.GetContext(this)?.Index ?? 0);

    /// <summary>What the spider on the stage wears when it is next shown.</summary>
    public void SetPendingIslandOutfit(Outfit? outfit) => pendingIslandOutfit = outfit;

    public void EnableWardrobeCamera()
    {
        SetMainCameraActive(false);
        if (ResolveIsland() is not { } island) return;
        wardrobeCamera.IsEnabled = true;
        (activeIsland, activeIslandOutfit, pendingIslandOutfit) = (island, pendingIslandOutfit, null);
        island.Show(activeIslandOutfit);
        FrameIsland();
    }

    public void DisableWardrobeCamera()
    {
        SetMainCameraActive(true);
        activeIsland?.Hide();
        (activeIsland, activeIslandOutfit) = (null, null);
        wardrobeCamera.IsEnabled = false;
    }

    /// <summary>Friends who come and go change the player's part of the screen, and may change whose stage is whose.</summary>
    void FollowIslandToCurrentSlot()
    {
        if (!WardrobeCameraActive || wardrobeCamera.Viewport == mainCamera.Viewport && ResolveIsland() == activeIsland) return;
        if (ResolveIsland() is { } island && island != activeIsland)
        {
            activeIsland?.Hide();
            island.Show(activeIslandOutfit);
            activeIsland = island;
        }
        FrameIsland();
    }

    void FrameIsland()
    {
        wardrobeCamera.Viewport = mainCamera.Viewport;
        bool isTall = wardrobeCamera.Aspect < 1.2f;
        PositionIslandCamera(wardrobeCamera, activeIsland, isTall ? wardrobeTallAspect : wardrobeReferenceAspect, maxWardrobePullBack);
        var place = wardrobeCamera.Transform;
        place.Position += isTall ? place.Up * -wardrobeBelow : place.Right * wardrobeAside;
    }

    /// <summary>Sets a camera before a stage. In a narrow view it steps back, so that the whole spider is seen.</summary>
    public static void PositionIslandCamera(Camera camera, WardrobeIslandInstance? island, float referenceAspect, float maxPullBack)
    {
        if (island == null) return;
        var place = island.wardrobeCameraPosition;
        float narrowness = Math.Clamp(referenceAspect / camera.Aspect, 1, MathF.Max(maxPullBack, 1));
        float away = MathF.Max(0, Vector3.Dot(place.Forward, island.rotationPoint.Position - place.Position));
        camera.Transform.SetWorld(place.Position - place.Forward * (narrowness - 1) * away, place.Rotation);
    }

    /// <summary>Nothing turns this player's cameras on again until <see cref="RestoreAfterSharedScreen"/>.</summary>
    public void SuspendForSharedScreen()
    {
        if (sharedScreenSuspended) return;
        (sharedScreenSuspended, wardrobeWasActive) = (true, WardrobeCameraActive);
        SetMainCameraActive(false);
        wardrobeCamera.IsEnabled = false;
    }

    public void RestoreAfterSharedScreen()
    {
        if (!sharedScreenSuspended) return;
        sharedScreenSuspended = false;
        if (!wardrobeWasActive)
        {
            SetMainCameraActive(true);
            return;
        }
        wardrobeCamera.IsEnabled = true;
        // It may have been dressed meanwhile.
        activeIslandOutfit = OwnerPlayer?.spiderCustomization.GenerateOutfit() ?? activeIslandOutfit;
        activeIsland?.Show(activeIslandOutfit);
        FrameIsland();
    }

    public void SetMainCameraActive(bool active)
    {
        if (!active || !sharedScreenSuspended) mainCamera.IsEnabled = active;
    }
}
