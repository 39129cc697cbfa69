namespace Pelvane.Tests;

/// <summary>The base of the refit panel tests, which fails any test that logs an error.</summary>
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
