using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>
/// The questionnaire for games that have no external one: a web page on which ten topics are rated from 1 to 5. Only the number of votes
/// for each rating is kept, so answers belong to no player and cannot fill the database.
/// </summary>
internal sealed class Questionnaire
{
    const string TextsFile = "questionnaire.json";
    const int BestRating = 5;

    /// <summary>The texts of a language are the title, the question, the button, the thanks, and then these topics.</summary>
    const int FirstTopicText = 4;
    static readonly string[] topics = ["cards", "refit", "vehicles", "stories", "garage", "races", "blocks", "music", "adverts", "shop"];

    static readonly string[] migrations =
    [
        "CREATE TABLE questionnaire (topic TEXT NOT NULL, rating INTEGER NOT NULL, votes INTEGER NOT NULL, PRIMARY KEY (topic, rating))",
    ];

    readonly Database database;
    readonly Limits limits;

    public Questionnaire(Database database, Limits limits)
    {
        this.database = database;
        this.limits = limits;
        database.Migrate("questionnaire", migrations);
    }

    /// <summary>The form is sent by GET, because <see cref="BrowserGuard"/> refuses every POST of a browser.</summary>
    public void MapRoutes(IEndpointRouteBuilder routes, Api api)
    {
        routes.MapGet("/questionnaire", static context => WebPage.Send(context, TextsFile, RenderForm));
        routes.MapGet("/questionnaire/answers", TakeAnswers);
        api.DeveloperCommand("questionnaire", _ => Results());
    }

    static string RenderForm(string language, string[] words) =>
        $"""
            <h1>{words[0]}</h1><p>{words[1]}</p>
            <form action="questionnaire/answers"><input type="hidden" name="language" value="{language}">
            <table>{string.Concat(topics.Zip(words[FirstTopicText..], RenderTopic))}</table>
            <button>{words[2]}</button></form>
            """;

    static string RenderTopic(string topic, string name)
    {
        var choices = Enumerable
            .Range(1, BestRating)
            .Select(rating => $"""<label><input type="radio" name="{topic}" value="{rating}">{rating}</label>""");
        return $"<tr><th>{name}</th><td>{string.Concat(choices)}</td></tr>";
    }

    Task TakeAnswers(HttpContext context)
    {
        // A browser says when another site has made it send the request.
        if (context.Request.Headers["Sec-Fetch-Site"] != "cross-site" && limits.Questionnaires.TryTake(Call.NetworkOf(context)))
            database.InTransaction(() => Count(context.Request.Query));
        return WebPage.Send(context, TextsFile, static (_, words) => $"<h1>{words[3]}</h1>");
    }

    void Count(IQueryCollection answers)
    {
        foreach (string topic in topics)
            if (int.TryParse(answers[topic], out int rating) && rating is >= 1 and <= BestRating)
                database.Execute($"INSERT INTO questionnaire VALUES ({topic}, {rating}, 1) ON CONFLICT DO UPDATE SET votes = votes + 1");
    }

    Reply Results() =>
        new(
            database.List(
                $"SELECT topic, SUM(votes), TOTAL(rating * votes) / SUM(votes) FROM questionnaire GROUP BY topic",
                static row => new
                {
                    topic = row.GetString(0),
                    votes = row.GetInt32(1),
                    average = row.GetDouble(2),
                }
            )
        );
}
