namespace Zanth;

/// <summary>A sample card that previews the chosen theme.</summary>
public sealed class ThemeCardItem : Component, ICanGetModel
{
    public Image cardBackImage = null!,
        cardFaceImage = null!,
        cardSuitImage = null!,
        cardBigSuitImage = null!,
        cardNumImage = null!;
    public CardSuit CardSuit;
    public CardValue CardValue;
    public bool isFaceUp;

    protected override void OnStart()
    {
        this.Hear<ThemeChangeCardFaceEvent>(e => ShowFace(e.cardFaceID));
        this.Hear<ThemeChangeCardBackEvent>(e => ShowBack(e.cardBackID));
        var theme = this.GetModel<ThemeModel>().userThemeData;
        ShowFace(theme.curCardFaceId);
        ShowBack(theme.curCardBackId);
        cardBackImage.Object.SetActive(!isFaceUp);
        cardFaceImage.Object.SetActive(isFaceUp);
    }

    void ShowFace(string faceId)
    {
        var pictures = GameCardFunc.instance;
        var layout = CardFaceLayout.Of(faceId);
        string card = pictures.GetCardIdBySuitAndValue((int)CardSuit, (int)CardValue);
        cardFaceImage.Sprite = pictures.GetCardFaceSprite(faceId);
        Show(cardSuitImage, pictures.GetCardSuitSprite(card, faceId), "smallSuit");
        Show(cardBigSuitImage, pictures.GetCardBigSuitSprite(card, faceId), "centre");
        Show(cardNumImage, pictures.GetCardNumSprite(card, faceId), "number");

        void Show(Image figure, Sprite? sprite, string part)
        {
            figure.Sprite = sprite;
            layout.Place(figure.Rect, part);
        }
    }

    void ShowBack(string backId) => cardBackImage.Sprite = GameCardFunc.instance.GetCardBackSprite(backId);
}
