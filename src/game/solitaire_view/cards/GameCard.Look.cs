namespace Zanth;

partial class GameCard
{
    /// <summary>A picture's token lies on a cream disc of this relative size, since pale cloth would vanish on the card's paper.</summary>
    const float TokenGroundScale = 1.15f;

    static readonly Color clickColor = new(1, .9647059f, .6f);

    Tween? turning;
    bool isFanned;
    float rankRoom = float.PositiveInfinity;

    /// <summary>The id of the current card back, which lets a late download see that it is stale.</summary>
    string wantedBack = "";

    UserThemeData Theme => this.GetModel<ThemeModel>().userThemeData;

    /// <summary>Refreshes the whole view from the card's data, the theme and the settings.</summary>
    public void RefreshShow()
    {
        ShowSide(mCardData.faceUp); // It comes first, so that only the side that shows is decoded now.
        RefreshBack();
        RefreshFace();
        RefreshLargerText();
        RefreshToken();
        RefreshTaskLabel();
        ResetCardAlpha();
        SetOptimize(false);
    }

    public void RefreshFace()
    {
        mCardData.cardFaceId = Theme.curCardFaceId;
        var func = GameCardFunc.instance;
        var id = mCardData.cardId;
        var theme = mCardData.cardFaceId;
        func.SetCardFaceSprite(img_face, theme);
        func.SetCardHalfFaceSprite(img_half_face, theme);
        func.SetCardSuitSprite(img_suit, id, theme);
        isFanned = IsPictureCovered = false;
        func.SetCardBigSuitSprite(img_bigSuit, id, theme);
        func.SetCardNumSprite(img_num, id, theme);
        func.SetCardNumSprite(img_largerNum, id, theme, isLarge: true);
        rankRoom = float.PositiveInfinity;
        PlaceToken();
        CardFaceLayout.Of(theme).Place(img_taskLabel, "taskLabel");
    }

    public void RefreshBack()
    {
        mCardData.cardBackId = StripDataQuery.instance.IsPictureDeal ? GameCardFunc.PictureGameBack : Theme.curCardBackId;
        wantedBack = mCardData.cardBackId;
        GameCardFunc.instance.SetCardBackSprite(img_back, wantedBack, id => id == wantedBack && IsOnTable);
        if (PushMapImageLoadManager.instance.ShowThemePhoto(PushMapImageType.CardBack, img_back.Object))
            wantedBack = "";
    }

    public void RefreshLargerText()
    {
        bool isLarger = this.GetModel<UserModel>().userData.userSetData[SetType.LargerNum];
        img_largerNum.Object.SetActive(isLarger);
        img_num.Object.SetActive(!isLarger);
    }

    public void RefreshToken()
    {
        img_token.Object.SetActive(mCardData.token > 0);
        img_tokenGround.Object.SetActive(mCardData.token > 0 && StripDataQuery.instance.IsPictureDeal);
    }

    /// <summary>Gives the token its sprite, a picture's or the gem, and its place on the card's face.</summary>
    void PlaceToken()
    {
        if (mCardData.token > 0)
            img_token.Sprite = StripDataQuery.instance.IsPictureDeal
                ? StripFunc.ClothSprite(mCardData.token)
                : PropPictures.Of(GamePropId.Gem);
        var layout = CardFaceLayout.Of(mCardData.cardFaceId);
        string place = img_taskLabel.Object.ActiveSelf ? "tokenBelowTaskLabel" : "token";
        layout.Place(img_token, place);
        img_tokenGround.Transform.LocalScale = Vector3.One;
        layout.Place(img_tokenGround, place);
        img_tokenGround.Transform.LocalScale *= TokenGroundScale;
    }

    public SpriteRenderer Token => img_token;

    public void RefreshTaskLabel()
    {
        img_taskLabel.Object.SetActive(
            this.GetModel<GameModel>().gameMode == GameMode.PushMap && PushMapDataQuery.instance.CheckTargetCard(CardIndexId)
        );
        PlaceToken();
    }

    // ---- sides ----

    void ShowSide(bool faceUp)
    {
        img_face.Object.SetActive(faceUp);
        img_back.Object.SetActive(!faceUp);
    }

    public bool IsTurning => turning is { IsPlaying: true };

    /// <summary>Flips the card: it narrows, changes sides and widens again. A new flip replaces a running one.</summary>
    /// <param name="seconds">The duration; 0 flips the card at once.</param>
    public void Turn(bool faceUp, float seconds, float delay = 0, Action? done = null)
    {
        turning?.Kill();
        mCardData.faceUp = faceUp;
        if (seconds <= 0)
        {
            ShowSide(faceUp);
            ctn_view.LocalScale = Vector3.One;
            done?.Invoke();
            return;
        }
        turning = ctn_view
            .ScaleXTo(.1f, seconds / 3)
            .Delay(delay)
            .OnComplete(() =>
            {
                turning = ctn_view.ScaleXTo(1, seconds * 2 / 3).OnComplete(() => done?.Invoke());
                ShowSide(faceUp);
            });
    }

    // ---- covered cards ----

    /// <summary>Whether the next card lies over the centre picture. It is heeded at the next <see cref="SetOptimize"/>.</summary>
    public bool IsPictureCovered { get; set; }

    /// <summary>Switches to a half face while the card is covered, which saves overdraw.</summary>
    public void SetOptimize(bool optimize)
    {
        img_face.Enabled = !optimize;
        img_half_face.Object.SetActive(optimize);
        img_bigSuit.Object.SetActive(!optimize && !isFanned && !IsPictureCovered);
    }

    /// <summary>
    /// Moves the suit below the rank while the waste's next card covers its usual place. The centre picture gives way to it at the next
    /// <see cref="SetOptimize"/>.
    /// </summary>
    public void SetFanned(bool fanned)
    {
        if (fanned == isFanned)
            return;
        isFanned = fanned;
        CardFaceLayout.Of(mCardData.cardFaceId).Place(img_suit, fanned ? "fannedSuit" : "smallSuit");
    }

    /// <summary>Shrinks the rank until all of it is seen in a column that has closed up.</summary>
    /// <param name="points">The distance to the column's next card, in points of the card's layout.</param>
    public void SetRankRoom(float points)
    {
        if (points == rankRoom)
            return;
        rankRoom = points;
        var layout = CardFaceLayout.Of(mCardData.cardFaceId);
        layout.Place(img_num, "number", points);
        layout.Place(img_largerNum, "largerNumber", points);
    }

    /// <summary>Hides the card's view entirely, for a card that others cover completely.</summary>
    public bool IsHidden
    {
        set => CardView.SetActive(!value);
    }

    // ---- colours ----

    /// <summary>The alpha of the card's visible side.</summary>
    public float Alpha => (mCardData.faceUp ? img_face : img_back).Alpha;

    /// <summary>Fades all of the card's sprites to the alpha and removes their tint.</summary>
    /// <param name="seconds">The duration; 0 sets the alpha at once.</param>
    public void SetAlpha(float alpha, float seconds = 0)
    {
        foreach (var part in CardView.GetAllInChildren<SpriteRenderer>(inactive: true))
        {
            Engine.Tweens.Kill(part);
            if (seconds > 0)
                part.ColorTo(Color.White with { A = alpha }, seconds);
            else
                part.Color = Color.White with { A = alpha };
        }
    }

    public void ResetCardAlpha() => SetAlpha(1);

    /// <summary>Tints the card to show that it can be tapped.</summary>
    [Unused]
    public void SetCanClick(bool canClick) => img_face.Color = img_half_face.Color = canClick ? clickColor : Color.White;
}
