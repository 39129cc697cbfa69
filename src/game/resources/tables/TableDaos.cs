/*
 * Ties four row classes to the base loader, whose BuildIndex calls the override once for each
 * parsed row. Only the integer index is filled, so string and shared keys find nothing in these
 * tables.
 */
namespace Game.Table;

public sealed class TableTruckRegionDao : DaoBase<TableTruckRegion>
{
    protected override void AddPrimaryIndex(TableTruckRegion row) => CachePrimaryInt[row.id] = row;
}

public sealed class TableTruckStepDao : DaoBase<TableTruckStep>
{
    protected override void AddPrimaryIndex(TableTruckStep row) => CachePrimaryInt[row.buildid] = row;
}

public sealed class TableDialogDao : DaoBase<TableDialog>
{
    protected override void AddPrimaryIndex(TableDialog row) => CachePrimaryInt[row.id] = row;
}

public sealed class TableActorDao : DaoBase<TableActor>
{
    protected override void AddPrimaryIndex(TableActor row) => CachePrimaryInt[row.id] = row;
}
