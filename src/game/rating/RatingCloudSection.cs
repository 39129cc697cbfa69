namespace Pelvane;

/// <summary>Saves when the player was asked how he likes the game, so that he is not asked on each of his computers.</summary>
sealed class RatingCloudSection : ICloudSaveSection, ICanGetModel
{
    GameModel Game => this.GetModel<GameModel>();

    public void Write(CloudCopy copy) => copy.Data.RatingAsked = Game.RatingAsked.Value;

    /// <summary>An older game's copy does not tell it, and what is known here stays.</summary>
    public void Apply(CloudCopy copy)
    {
        if (copy.Data.RatingAsked >= GameModel.RatingAnswered)
            Game.SaveIsCompleteRate(true);
        else if (copy.Data.RatingAsked > Game.GetLastShowCommentPanelRefitStep())
            Game.SaveShowCommentPanelRefitStep(copy.Data.RatingAsked);
    }
}
