namespace Zanth;

// This part loads and caches the sprites of each card theme.

partial class GameCardFunc
{
    /// <summary>The id of the card back that the picture game always uses.</summary>
    internal const string PictureGameBack = "5";

    readonly Dictionary<string, Sprite> mSpriteIdToSpriteMap = [];

    /// <summary>
    /// Keeps numbers and suits sharp, which are drawn at several sizes. All parts of all cards share it, because a change of the material would
    /// take another draw call.
    /// </summary>
    public Material SharpMaterial { get; } = new("Sharp");

    /// <summary>Returns a cached sprite, or null when it is missing. A miss is not cached, so a theme downloaded later is found.</summary>
    public Sprite? GetGameCardRelatedSprite(string spriteAssetPath, string bundleName)
    {
        if (mSpriteIdToSpriteMap.TryGetValue(spriteAssetPath, out var known) && known.IsAlive())
            return known;
        var sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(spriteAssetPath, bundleName);
        if (sprite != null)
            TryCacheSprite(spriteAssetPath, sprite);
        return sprite;
    }

    /// <summary>Adds a sprite to the cache, unless the cache has one for the path.</summary>
    public void TryCacheSprite(string spriteAssetPath, Sprite sprite)
    {
        if (!mSpriteIdToSpriteMap.TryGetValue(spriteAssetPath, out var known) || !known.IsAlive())
            mSpriteIdToSpriteMap[spriteAssetPath] = sprite;
    }

    Sprite? FaceSprite(string faceId, string name) => GetGameCardRelatedSprite($"card_face_{faceId}/{name}.png", $"card_face_{faceId}.ab");

    public Sprite? GetCardFaceSprite(string faceId) => FaceSprite(faceId, "card_face");

    public Sprite? GetCardSuitSprite(string cardId, string faceId) => FaceSprite(faceId, $"suit_small_{GetCardSuitValueById(cardId)}");

    public Sprite? GetCardNumSprite(string cardId, string faceId) =>
        FaceSprite(faceId, $"num_{GetCardColorValueById(cardId)}_{GetCardNumValueById(cardId)}");

    /// <summary>
    /// Returns the card's centre sprite: a portrait for jack, queen and king, pips if the theme has them, otherwise one large suit.
    /// </summary>
    public Sprite? GetCardBigSuitSprite(string cardId, string faceId) =>
        (CardValue)GetCardNumValueById(cardId) switch
        {
            >= CardValue.Jack => FaceSprite(faceId, $"suit_{GetCardColorValueById(cardId)}_{GetCardNumValueById(cardId)}"),
            > CardValue.Ace when CardFaceLayout.Of(faceId).Has("pips") => FaceSprite(
                faceId,
                $"pips_{GetCardSuitValueById(cardId)}_{GetCardNumValueById(cardId)}"
            ),
            _ => FaceSprite(faceId, $"suit_big_{GetCardSuitValueById(cardId)}"),
        };

    // ---- assigning sprites to a card ----

    public void SetCardFaceSprite(SpriteRenderer img_face, string faceId) => Set(img_face, GetCardFaceSprite(faceId), faceId, "face");

    public void SetCardHalfFaceSprite(SpriteRenderer img_face, string faceId) =>
        Set(img_face, FaceSprite(faceId, "card_face_half"), faceId, "half");

    public void SetCardSuitSprite(SpriteRenderer img_suit, string cardId, string faceId) =>
        Set(img_suit, GetCardSuitSprite(cardId, faceId), faceId, "smallSuit");

    public void SetCardBigSuitSprite(SpriteRenderer img_bigSuit, string cardId, string faceId) =>
        Set(img_bigSuit, GetCardBigSuitSprite(cardId, faceId), faceId, "centre");

    public void SetCardNumSprite(SpriteRenderer img_num, string cardId, string faceId, bool isLarge = false) =>
        Set(img_num, GetCardNumSprite(cardId, faceId), faceId, isLarge ? "largerNumber" : "number");

    static void Set(SpriteRenderer renderer, Sprite? sprite, string faceId, string part)
    {
        renderer.Sprite = sprite;
        if (part != "face")
            CardFaceLayout.Of(faceId).Place(renderer, part);
    }

    // ---- backs ----

    /// <param name="isWanted">Called when a download ends, to check that the back with this id is still the current one.</param>
    public void SetCardBackSprite(SpriteRenderer img_back, string backId, Func<string, bool> isWanted)
    {
        if (RemoteBack(backId) is not { } url)
        {
            img_back.Sprite = LocalBack(backId);
            return;
        }
        LoadImageMgr_Zanth.InstanceZanth.LoadImage(
            url,
            (texture, _) =>
            {
                if (img_back.IsAlive() && isWanted(backId))
                    img_back.Sprite = BackOf(texture);
            }
        );
    }

    /// <summary>Returns a card back synchronously, for previews; null when it has not been downloaded yet.</summary>
    public Sprite? GetCardBackSprite(string backId) =>
        RemoteBack(backId) is not { } url ? LocalBack(backId)
        : LoadImageMgr_Zanth.InstanceZanth.LoadImageLoacl_Zanth(url) is { } texture ? BackOf(texture)
        : null;

    Sprite? LocalBack(string backId) => GetGameCardRelatedSprite($"card/texture/cardBack{backId}.png", AssetBundleRes.CardAb);

    static string? RemoteBack(string backId) =>
        ThemeFunc.instance.GetThemeData(ThemeType.CardBack, backId) is { isLocal: false } theme ? theme.resUrl : null;

    /// <summary>Creates a sprite that is as wide as a card, whatever the texture's size.</summary>
    static Sprite BackOf(Texture texture) => new(texture) { PixelsPerUnit = texture.Width / 1.46f };
}
