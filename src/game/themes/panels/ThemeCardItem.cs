/*
 * Draws one fixed card from the stored themes at start, then redraws it whenever a theme event
 * arrives. Face events carry the id to draw, while the back is read from the model each time, so
 * the choice must be stored before its event is sent.
 */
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
        this.Hear<ThemeChangeCardFaceEvent>(e =>
        {
            ShowFace(e.cardFaceID);
            // Choosing a face also clears the journey photo's id, so the back has to be drawn
            // again.
            ShowBack();
        });
        this.Hear<ThemeChangeCardBackEvent>(_ => ShowBack());
        this.Hear<ThemeChangeCardBgEvent>(_ => ShowBack());
        ShowFace(this.GetModel<ThemeModel>().userThemeData.curCardFaceId);
        ShowBack();
        // Both sides are kept up to date, but only the one picked by isFaceUp is visible.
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
            // Each set of faces has its own layout, so the figures are placed anew along with
            // their sprites.
            layout.Place(figure.Rect, part);
        }
    }

    /// <summary>A journey photo lies on the backs until any theme is chosen.</summary>
    void ShowBack()
    {
        cardBackImage.Sprite = GameCardFunc.instance.GetCardBackSprite(this.GetModel<ThemeModel>().userThemeData.curCardBackId);
        // Comes after the chosen back is set, so that back remains when there is no photo to show.
        PushMapImageLoadManager.instance.ShowThemePhoto(PushMapImageType.CardBack, cardBackImage.Object, isPreview: true);
    }
}
