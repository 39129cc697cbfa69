namespace Zanth;

public enum PlaceholderType
{
    None_Zanth = -1,
    Update_Zanth,
    Ace_Zanth,
}

/// <summary>The placeholder of an empty pile on the table that plays back solutions.</summary>
public sealed class PlaceholderCard_Zanth : Component
{
    /// <summary>The icons, indexed by <see cref="PlaceholderType"/>.</summary>
    public Sprite[] Sprires_Zanth = [];
    public SpriteRenderer Icon_Zanth = null!;

    [Runtime]
    public PlaceholderType CurTypeZanth { get; set; } = PlaceholderType.None_Zanth;

    protected override void OnStart() => UpdateView_Zanth();

    public void UpdateView_Zanth()
    {
        Icon_Zanth.Object.SetActive(CurTypeZanth != PlaceholderType.None_Zanth);
        if (CurTypeZanth != PlaceholderType.None_Zanth)
            Icon_Zanth.Sprite = Sprires_Zanth[(int)CurTypeZanth];
    }

    /// <summary>Fades the placeholder in or out while it settles onto the felt.</summary>
    [Unused]
    public void StartAction_Zanth(bool show)
    {
        foreach (var part in Object.GetAllInChildren<SpriteRenderer>(inactive: true))
        {
            part.Color = Color.White with { A = 0 };
            part.FadeTo(show ? 1 : 0, 1.2f);
        }
        float height = Transform.LocalPosition.Y;
        Transform.LocalMoveYTo(height, .1f).From(height + .01f);
    }
}
