namespace Pelvane.Server;

/// <summary>How a player logs in. Games rely on these numbers.</summary>
internal enum AccountType
{
    Guest = 1,
    Facebook = 2,
    Apple = 3,
}
