namespace Pelvane.Tests;

/// <summary>Whatever else a test asks, nothing may log an error in it.</summary>
public abstract class RefitPanelTests : IDisposable
{
    private protected readonly RefitGame game = new();

    public void Dispose()
    {
        int errors = game.Errors;
        game.Dispose();
        Assert.Equal(0, errors);
    }
}
