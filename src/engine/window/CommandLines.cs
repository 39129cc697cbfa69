using System.CommandLine;
using System.CommandLine.Parsing;
using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>The pieces of a command line that the game and the tools share.</summary>
public static class CommandLines
{
    /// <summary>Parses the arguments and runs the command's action. Exceptions are not caught, so that a crash stays a crash.</summary>
    public static int Run(this Command command, string[] args) =>
        command.Parse(args).Invoke(new InvocationConfiguration { EnableDefaultExceptionHandler = false });

    /// <summary>An option whose value is two positive numbers, such as 9:16 or 540x960.</summary>
    public static Option<Vector2?> PairOption(string name, char separator, string example, string description) =>
        new(name)
        {
            Description = description,
            HelpName = example,
            Arity = ArgumentArity.ExactlyOne,
            CustomParser = result =>
            {
                string text = result.Tokens[0].Value;
                if (text.Split(separator) is [var x, var y] && Positive(x) is { } width && Positive(y) is { } height)
                    return new Vector2(width, height);
                result.AddError($"{name} {text}: write two positive numbers, such as {example}.");
                return null;
            },
        };

    /// <summary>Keeps a text argument from swallowing a mistyped option.</summary>
    public static Argument<T> RejectOptions<T>(this Argument<T> argument)
    {
        argument.Validators.Add(static result =>
        {
            foreach (Token token in result.Tokens.Where(static token => token.Value.StartsWith('-')))
                result.AddError($"Unrecognized option '{token.Value}'.");
        });
        return argument;
    }

    /// <summary>Refuses the empty value that a script passes when its variable is not set.</summary>
    public static Option<string> RejectEmpty(this Option<string> option)
    {
        option.Validators.Add(static result =>
        {
            if (result.Tokens is [{ Value: "" }])
                result.AddError($"{result.IdentifierToken?.Value}: the value is empty.");
        });
        return option;
    }

    static float? Positive(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) && number > 0 ? number : null;
}
