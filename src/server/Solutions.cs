namespace Pelvane.Server;

/// <summary>Shows players how their deal can be won.</summary>
internal sealed class Solutions
{
    public void Offer(Api api) => api.Get("/solution/klondike", Solve);

    Task<Reply> Solve(Call call)
    {
        throw new Refusal(ResultCode.NoSolution);
    }
}
