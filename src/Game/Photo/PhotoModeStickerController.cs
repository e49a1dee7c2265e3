namespace Skeinvale;

/// <summary>Sticks felt pictures on the photo. When all places are taken, the oldest sticker makes room.</summary>
public sealed class PhotoModeStickerController : Component
{
    const int Places = 40;
    const float Smallest = 50, Largest = 250, FirstSize = 150;      // units of the canvas

    public float stickerCursorSpeed = 620, stickerRotateSpeed = 130, stickerScaleSpeed = 170;     // units and degrees a second

    readonly Image[] stickerPool = new Image[Places];
    readonly Sticker[] stickerSprites = Sticker.All();
    Area overlay = null!;
    SceneObject sheet = null!;
    Selectable hand = null!;
    Image stickerPreview = null!, prevSticker = null!, currentSticker = null!, nextSticker = null!;
    Vector2 pointedAt;
    float angle, size;
    bool stickerModeOn, isFlipped;
    int stickerAmountCount, stickerSpriteCount;

    /// <summary>The mode was entered or left.</summary>
    public Action OnToggled { get; set; } = static () => { };
    public bool IsActive => stickerModeOn;

    protected override void Created()
    {
        overlay = Object.Get<Area>()!;
        for (int i = 0; i < Places; i++)
            stickerPool[i] = overlay.AddArea($"sticker {i + 1}")
                .Place(Corner.Middle, 0, 0, FirstSize, FirstSize).Object.Add<Image>(static it => it.Tint = default);
    }

    /// <summary>By the time somebody opens the box, they are in it.</summary>
    protected override void Enabled()
    {
        foreach (var sticker in stickerSprites) sticker.Sew();
    }

    /// <summary>What is seen only while something is stuck on: the sticker in the hand, and those beside it in the box.</summary>
    public void AddTools(Area on)
    {
        var all = on.AddArea("sticking");
        sheet = all.Object;
        sheet.IsActive = false;
        hand = sheet.Add<Selectable>(static it => (it.KeepsSteps, it.IsAside) = (true, true));
        hand.OnPointerDown.Add(finger => Put(overlay.ToLocal(finger.Position)));
        hand.OnDragged.Add(finger => Put(overlay.ToLocal(finger.Position)));
        hand.OnSubmitted.Add(StampSticker);
        stickerPreview = all.AddArea("in the hand").Place(Corner.Middle, 0, 0, FirstSize, FirstSize).Object.Add<Image>();

        var box = all.AddCard("box", 400, 150, Theme.Current.TagStyle).Place(Corner.Bottom, 0, 96, 400, 150);
        prevSticker = AddFace("previous", Corner.Left, 88);
        currentSticker = AddFace("chosen", Corner.Middle, 124);
        nextSticker = AddFace("next", Corner.Right, 88);
        Turns(prevSticker, -1);
        Turns(nextSticker, 1);

        Image AddFace(string name, Corner side, float size) =>
            box.AddArea(name).Place(side, side == Corner.Middle ? 0 : 22, 0, size, size).Object
                .Add<Image>(it => it.Tint = Color.White with { A = side == Corner.Middle ? 1 : 0.7f });

        void Turns(Image face, int by)
        {
            var button = face.Object.Add<Selectable>(static it => it.IsOnlyPointedAt = true);
            button.OnSubmitted.Add(() =>
            {
                ChangeStickerSprite(by);
                TakeInHand();
            });
        }
    }

    public void ToggleStickerMode(bool on)
    {
        if (stickerModeOn == on) return;
        stickerModeOn = sheet.IsActive = on;
        OnToggled();
        if (!on) return;
        pointedAt = MenuEventSystems.ActionsFor(this).pointerPosition.Stick;
        UpdateStickerGallery();
        TakeInHand();
    }

    /// <summary>The next press sticks it on.</summary>
    public void TakeInHand() => MenuEventSystems.Select(hand);

    /// <summary>All that the hands do in a frame. The mouse simply carries the sticker.</summary>
    /// <param name="turns">What fingers add to the buttons that turn it, -1 to 1.</param>
    /// <param name="grows">The same for its size.</param>
    public void Steer(PhotoModeInputs inputs, float turns, float grows)
    {
        var hands = MenuEventSystems.ActionsFor(this);
        var pointer = hands.pointerPosition.Stick;
        if (pointer != pointedAt) Put(overlay.ToLocal(pointer));
        pointedAt = pointer;
        MoveStickers(hands.navigate.Stick.X, hands.navigate.Stick.Y);
        RotateStickers(inputs.modifier1.Value + turns);
        ScaleStickers(inputs.modifier2.Value + grows);
    }

    public void MoveStickers(float x, float y)
    {
        if (stickerModeOn && (x != 0 || y != 0))
            Put(stickerPreview.Area.Position + new Vector2(x, y) * stickerCursorSpeed * Time.RealDelta);
    }

    public void RotateStickers(float by)
    {
        if (!stickerModeOn || by == 0) return;
        angle -= by * stickerRotateSpeed * Time.RealDelta;
        Pose(stickerPreview);
    }

    public void ScaleStickers(float by)
    {
        if (!stickerModeOn || by == 0) return;
        size = Math.Clamp(size + by * stickerScaleSpeed * Time.RealDelta, Smallest, Largest);
        Pose(stickerPreview);
    }

    public void FlipSticker(bool reset)
    {
        if (!stickerModeOn) return;
        isFlipped = !reset && !isFlipped;
        Pose(stickerPreview);
    }

    public void ChangeStickerSprite(int by)
    {
        if (!stickerModeOn) return;
        stickerSpriteCount = At(stickerSpriteCount + by);
        UpdateStickerGallery();
    }

    public void UpdateStickerGallery()
    {
        stickerPreview.Picture = currentSticker.Picture = stickerSprites[stickerSpriteCount].Picture;
        prevSticker.Picture = stickerSprites[At(stickerSpriteCount - 1)].Picture;
        nextSticker.Picture = stickerSprites[At(stickerSpriteCount + 1)].Picture;
    }

    public void StampSticker()
    {
        if (!stickerModeOn) return;
        var place = stickerPool[stickerAmountCount];
        (place.Picture, place.Tint, place.Area.Position) = (stickerPreview.Picture, Color.White, stickerPreview.Area.Position);
        // The newest lies on top, also in a place that was an old one's.
        place.Transform.SetParent(sheet.Transform, keepPlace: false);
        place.Transform.SetParent(Transform, keepPlace: false);
        Pose(place);
        stickerAmountCount = (stickerAmountCount + 1) % Places;
        Sounds.Play("event:/ui/accessory_equip");
        Tween.Punch(place.Transform, new Vector3(0.12f), 0.3f, swings: 3).RealTime();
    }

    public void DeleteSticker()
    {
        int last = (stickerAmountCount + Places - 1) % Places;
        if (!stickerModeOn || stickerPool[last].Tint.A == 0) return;
        stickerAmountCount = last;
        stickerPool[last].Tint = default;
    }

    public void ResetStickers()
    {
        foreach (var sticker in stickerPool) sticker.Tint = default;
        (stickerSpriteCount, angle, size, isFlipped) = (0, 0, FirstSize, false);
        stickerPreview.Area.Position = default;
        Pose(stickerPreview);
    }

    int At(int sprite) => (sprite + stickerSprites.Length) % stickerSprites.Length;

    /// <summary>Never out of the picture.</summary>
    void Put(Vector2 place)
    {
        var edge = overlay.Extent / 2;
        stickerPreview.Area.Position = Vector2.Clamp(place, -edge, edge);
    }

    void Pose(Image sticker)
    {
        sticker.Area.Size = new Vector2(size);
        sticker.Transform.LocalRotation = Turn.About(Vector3.UnitZ, angle);
        sticker.Transform.LocalScale = new Vector3(isFlipped ? -1 : 1, 1, 1);
    }
}
