/*
 * Checks that a controller which registers its handler in its constructor gets events at once, and
 * that RemoveEvent ends this, so the second send leaves the count at 1.
 */
namespace Pelvane.Tests;

public class ServerControllerTests
{
    struct Asked;

    sealed class Answering : ServerController
    {
        public int Answers;

        public Answering() => Handle<Asked>(_ => Answers++);
    }

    [Fact]
    public void It_answers_from_its_making_until_it_is_removed()
    {
        using var game = new GameWorld();
        var controller = new Answering();
        controller.SendEvent<Asked>();
        controller.RemoveEvent();
        controller.SendEvent<Asked>();
        Assert.Equal(1, controller.Answers);
    }
}
