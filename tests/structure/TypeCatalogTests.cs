namespace Pelvane.Tests;

/// <summary>The game finds classes in its metadata. What that overlooks, such as a section of the cloud save, would be missing without a word.</summary>
public class TypeCatalogTests
{
    static readonly Type[] all = typeof(GameStart).Assembly.GetTypes();

    [Theory]
    [InlineData(typeof(ICloudSaveSection))]
    [InlineData(typeof(IConfigListener))]
    [InlineData(typeof(IHallGreeter))]
    public void EveryPluginIsFound(Type contract)
    {
        var expected = all.Where(type => !type.IsAbstract && type.IsAssignableTo(contract)).ToHashSet();
        Assert.NotEmpty(expected);
        Assert.Equal(expected, TypeCatalog.Of(contract.Assembly).Implementing(contract).Where(static type => !type.IsAbstract).ToHashSet());
    }

    [Fact]
    public void ATemplateCanNameEveryComponent()
    {
        ComponentTypes.Add(typeof(GameStart).Assembly);
        var components = all.Where(static type =>
            !type.IsAbstract && !type.ContainsGenericParameters && type.IsSubclassOf(typeof(Component))
        );
        Assert.All(components, static type => Assert.Equal(type, ComponentTypes.Find(type.Name)));
    }
}
