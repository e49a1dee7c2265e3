using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>What the television of a saved room showed.</summary>
public struct TvLivingRoomSaveData : IHasId
{
    public string id;
    public bool isOn, screenSaverIsActive, movieIsPlaying;
    public MovieType movieType;
    public float soundVolume, screenSaverLogoSize;
    public TvScreenSaverSaveData[] screenSaverLogos;

    [JsonIgnore] public readonly string Id => id;
}

public sealed partial class TvLivingRoom : IHasSaveData<TvLivingRoomSaveData>, IInitializable<TvLivingRoomSaveData>
{
    public TvLivingRoomSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this),
        isOn = IsOn,
        screenSaverIsActive = ScreenSaverIsActive,
        movieIsPlaying = MovieIsPlaying,
        movieType = MovieType,
        soundVolume = SoundVolume,
        screenSaverLogoSize = ScreenSaverLogoSize,
        screenSaverLogos = [.. screenSaverLogos.Select(Describe)],
    };

    /// <summary>A film begins anew.</summary>
    public void Initialize(TvLivingRoomSaveData saved)
    {
        if (Enum.IsDefined(saved.movieType)) SetMovieType(saved.movieType);
        if (float.IsFinite(saved.soundVolume)) SoundVolume = Math.Clamp(saved.soundVolume, 0, 1);
        if (saved.screenSaverLogoSize > 0)
            ScreenSaverLogoSize = Math.Clamp(saved.screenSaverLogoSize, minScreenSaverLogoSize, maxScreenSaverLogoSize);
        if (!saved.isOn) return;
        TurnOn(Transform.Position);
        if (ScreenSaverIsActive)
        {
            DeleteLogos();
            foreach (var logo in saved.screenSaverLogos ?? []) Restore(logo);
        }
        else if (saved.movieIsPlaying) StartMovie();
    }

    TvScreenSaverSaveData Describe(ScreenSaverLogo logo) => new()
    {
        screenSaverLogoPosition = InRoom(logo.place),
        screenSaverLogoVelocity = InRoom(logo.place + logo.velocity) - InRoom(logo.place),
        webColorIndex = logo.webColorIndex,
        color = logo.color,
        size = logo.size,
        speed = logo.speed,
    };

    void Restore(in TvScreenSaverSaveData saved)
    {
        if (screenSaverLogos.Count == MostLogos || !Measures.IsPossible(saved.screenSaverLogoPosition)
            || !Measures.IsPossible(saved.screenSaverLogoVelocity))
            return;
        ScreenSaverLogoSpeed = Math.Clamp(saved.speed, minScreenSaverLogoSpeed, maxScreenSaverLogoSpeed);
        var place = OnScreen(saved.screenSaverLogoPosition);
        var way = OnScreen(saved.screenSaverLogoPosition + saved.screenSaverLogoVelocity) - place;
        screenSaverLogos.Add(new ScreenSaverLogo
        {
            place = place,
            velocity = (way.LengthSquared() > 1 ? Vector2.Normalize(way) : new(0.84f, 0.54f)) * ScreenSaverLogoSpeed * PerUnit,
            webColorIndex = CosmeticItemsController.GetValidWebIndex(saved.webColorIndex),
            color = saved.color,
            size = Math.Clamp(saved.size, minScreenSaverLogoSize, maxScreenSaverLogoSize),
            speed = ScreenSaverLogoSpeed,
        });
    }

    // The screen's object is as large as the picture, and looks the other way.
    Vector3 InRoom(Vector2 at) => screen.Transform.ToWorld(new(0.5f - at.X / Movie.Wide, at.Y / Movie.High - 0.5f, 0));

    Vector2 OnScreen(Vector3 at)
    {
        var place = screen.Transform.ToLocal(at);
        return new((0.5f - place.X) * Movie.Wide, (place.Y + 0.5f) * Movie.High);
    }
}
