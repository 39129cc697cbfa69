namespace Pelvane.Server;

/// <summary>Deletes an account: its rows in every table with a column "userid", its identities, and what features keep elsewhere.</summary>
internal sealed class AccountDeletion(Database database, Sessions sessions, Bindings bindings, Identities identities)
{
    /// <summary>Raised with the user id while the rows still exist, for features that keep files or name players in other columns.</summary>
    public event Action<int>? Deleting;

    public void MapRoutes(Api api) => api.Post("/v2/account/destroy", call => Delete(call.Player));

    Reply Delete(int userid)
    {
        database.InTransaction(() =>
        {
            Deleting?.Invoke(userid);
            sessions.MarkDeleted(userid);
            foreach (var binding in bindings.Of(userid))
                identities.Delete(binding.IdentityId);
            database.DeleteRowsOf(userid);
        });
        database.Checkpoint();
        database.ReplaceBackups();
        return Reply.Empty;
    }
}
