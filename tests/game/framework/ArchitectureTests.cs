/*
 * Tests how an Architecture loads its models and answers queries. Program registers three models
 * in Init, and each Writer notes its loading in the shared Diary, whose order the test then reads.
 * First touching Program.Interface sets this off.
 */
namespace Pelvane.Tests;

public class ArchitectureTests
{
    sealed class Program : Architecture<Program>
    {
        public static readonly List<string> Diary = [];

        protected override void Init()
        {
            RegisterModel(new First());
            RegisterModel(new Broken());
            RegisterModel(new Last());
        }
    }

    abstract class Writer : AbstractModel, ICanGetModel
    {
        protected override void OnInit() => Program.Diary.Add(GetType().Name);
    }

    sealed class First : Writer
    {
        /// <summary>
        /// Asks for Last before Last has loaded, which works only if all models are registered
        /// before the first one loads.
        /// </summary>
        protected override void OnInit()
        {
            base.OnInit();
            Program.Diary.Add($"sees {this.GetModel<Last>().GetType().Name}");
        }
    }

    sealed class Broken : AbstractModel
    {
        protected override void OnInit() => throw new InvalidDataException("oops");
    }

    sealed class Last : Writer;

    sealed class Late : Writer;

    sealed class Sum(int a) : AbstractQuery<int>
    {
        /// <summary>
        /// Shows whether Late is registered: Sum(10) gives 11 without it and 12 with it.
        /// </summary>
        protected override int OnDo() => a + (GetArchitecture().GetModel<Late>() == null ? 1 : 2);
    }

    [Fact]
    public void Models_load_in_their_order_all_of_them_registered_and_one_that_fails_stops_no_other()
    {
        using var game = new GameWorld();
        // Must come before Interface is touched, since the loading writes to this static list.
        Program.Diary.Clear();
        var program = Program.Interface;
        Assert.Equal(["First", "sees Last", "Last"], Program.Diary);
        Assert.Equal(1, game.Errors);
        Assert.Same(program, Program.Interface);

        Assert.Null(program.GetModel<Writer>()); // only under its own class
        Assert.Equal(11, program.SendQuery(new Sum(10)));
        var late = new Late();
        // After the start, registering loads a model at once.
        program.RegisterModel(late);
        Assert.Equal("Late", Program.Diary[^1]);
        Assert.Same(late, program.GetModel<Late>());
        Assert.Equal(12, program.SendQuery(new Sum(10)));
    }
}
