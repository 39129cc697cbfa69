namespace Pelvane.Tests;

public class FolderOrderTests
{
    /// <summary>The files whose path starts with <paramref name="From"/> may use these types from higher folders.</summary>
    sealed record Allowance(string From, string[] Types, string Reason)
    {
        public bool Covers(UpwardUse use) => use.File.StartsWith(From, StringComparison.Ordinal) && Types.Contains(use.Type);
    }

    static readonly Allowance[] allowed =
    [
        new("", ["GameArchitecture"], "Every event and model is reached through the one application object."),
        new("ui/panels/UIPanel.cs", ["Platform"], "Every panel reports its opening and closing to analytics."),
        new("ui/widgets/buttons/ScaleAniBtn", ["Platform"], "Every button reports its clicks to analytics."),
        new("net/transport/WebManager.cs", ["UserModel", "Platform"], "Every request carries the session and the device's identity."),
        new(
            "net/transport/WebCommand.Exchange.cs",
            ["ServerTimeManager"],
            "Every reply carries the server's time, which sets the game's clock."
        ),
        new(
            "net/transport/ErrorCodeHandleManager.cs",
            ["UserModel", "Platform", "WebQuickLoginEvent", "WebSdkSignInEvent"],
            "The server's error codes start a new login, quit the game or lead to an update."
        ),
    ];

    static readonly Lazy<UpwardUse[]> uses = new(static () =>
        [
            .. GameSources
                .Compilation.SyntaxTrees.SelectMany(static file => FolderOrder.FindUpwardUses(GameSources.Compilation, file))
                .Distinct(),
        ]
    );

    [Fact]
    public void LowerFoldersUseNothingAboveThem()
    {
        var refused = uses.Value.Where(static use => !allowed.Any(allowance => allowance.Covers(use))).ToArray();
        Assert.True(
            refused.Length == 0,
            $"These uses break the folder order of docs/structure.md:\n{string.Join<UpwardUse>('\n', refused)}"
        );
    }

    [Fact]
    public void EveryAllowanceIsStillNeeded()
    {
        foreach (var allowance in allowed)
        foreach (string type in allowance.Types)
            Assert.True(
                uses.Value.Any(use => use.Type == type && allowance.Covers(use)),
                $"\"{allowance.From}\" no longer uses {type}: remove it from the allowance \"{allowance.Reason}\""
            );
    }

    [Theory]
    [InlineData("framework/New.cs", "UICfg.MainPanel", "UICfg")]
    [InlineData("resources/New.cs", "DataKeyConst.PUSH_MAP_ENTER_TIME", "DataKeyConst")]
    [InlineData("ui/New.cs", "typeof(List<ThemeModel>)", "ThemeModel")]
    [InlineData("net/transport/New.cs", "new GameModel()", "GameModel")]
    [InlineData("resources/New.cs", "DataKeyConst.USER_GROUP_INDEX", null)]
    [InlineData("net/transport/New.cs", "UICfg.MainPanel", null)]
    [InlineData("garage/New.cs", "new GameModel()", null)]
    public void ANewFileIsJudgedByItsFolder(string path, string expression, string? upwardType)
    {
        var file = GameSources.Parse(path, $"using Zanth.Common; namespace Zanth; class New {{ object Use() => {expression}; }}");
        var found = FolderOrder.FindUpwardUses(GameSources.Compilation.AddSyntaxTrees(file), file);
        Assert.Equal(upwardType, found.Distinct().SingleOrDefault()?.Type);
    }
}
