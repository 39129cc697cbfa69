namespace Zanth;

// The debug panel's choices of the block puzzle's next pieces and of the games on offer.
partial class CommonDebugPanel
{
    const int PiecesPerSet = 3;

    public SceneObject BlockContent = null!,
        GameContent = null!;

    /// <summary>Each of these applies the choice beside it when it is switched off.</summary>
    public Toggle BlockBoardToggle = null!,
        GameSelectToggle = null!;

    List<Toggle> BlockToggles = [],
        GameToggles = [];

    /// <summary>Adds a switch for each piece type beside the template's first.</summary>
    void ListPieces()
    {
        var first = BlockContent.GetInChildren<Toggle>(inactive: true)!;
        foreach (var type in Enum.GetValues<BlockBoardType>().Skip(1))
            first.Instantiate(BlockContent.Transform).Object.GetInChildren<Text>(inactive: true)!.Value = $"{(int)type}";
    }

    void BindChoices()
    {
        BlockToggles = BlockContent.GetAllInChildren<Toggle>(inactive: true);
        GameToggles = GameContent.GetAllInChildren<Toggle>(inactive: true);
    }

    public void OnBlockBoardSwitched(bool isOn)
    {
        if (isOn)
            return;
        var types = Ticked(BlockToggles).Select(static index => (BlockBoardType)index).ToList();
        while (types.Count is > 0 and < PiecesPerSet)
            types.Add(types[0]);
        Block.customBoardTypes = types.Count > 0 ? types[..PiecesPerSet] : null;
    }

    public void OnGameSelectSwitched(bool isOn)
    {
        var types = Ticked(GameToggles).Select(static index => index + 1).ToList();
        if (isOn || types.Count == 0)
            return;
        Game.SupportGame.supportgames?.Clear();
        types.ForEach(Game.AddGameType);
        Game.CurGameType.Value = 0; // The next game asks which one.
    }

    static IEnumerable<int> Ticked(List<Toggle> switches) => Enumerable.Range(0, switches.Count).Where(index => switches[index].IsOn);

    public void RefreshBlockBoard() => Block.FocusRefreshBlockBoard();
}
