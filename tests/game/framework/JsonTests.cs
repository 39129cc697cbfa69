/*
 * Tests the JSON helpers built on Json.NET: the order in which members are written, tolerant
 * reading, maps, stacks and a rough check of whether a text is JSON. Most tests compare the exact
 * text, because the written form has to stay the same for stored data.
 */
using Newtonsoft.Json;

namespace Pelvane.Tests;

public class JsonTests
{
    enum Suit
    {
        Club,
        Heart,
    }

    sealed class Card(string cardId)
    {
        /// <summary>
        /// Declared first but written last, since fields come before properties.
        /// </summary>
        public string Note => "n";
        public string cardId = cardId;
        public Suit suit = Suit.Heart;
        public string? back = null;
        public int token = 3;
    }

    sealed class Pile
    {
        public Stack<int> Cards = new([9]);
    }

    [Fact]
    public void A_record_is_written_whole_fields_first_and_read_forgivingly()
    {
        Assert.Equal("""{"cardId":"7","suit":1,"back":null,"token":3,"Note":"n"}""", JsonUtils_Zanth.ToJson_Zanth(new Card("7")));
        // Names match regardless of case, unknown ones are skipped, and the missing token keeps
        // its 3. The text that looks like a date has to come back letter for letter.
        var read = JsonUtils_Zanth.FormJson_Zanth<Card>("""{"CARDID":"2024-01-05T10:00:00","unknown":[1],"suit":0}""");
        Assert.Equal(("2024-01-05T10:00:00", Suit.Club, 3), (read.cardId, read.suit, read.token));
    }

    [Fact]
    public void Maps_keep_their_order_and_write_keys_as_names_or_numbers()
    {
        var map = new OrderedDictionary<int, string>
        {
            [5] = "a",
            [1] = "b",
            [3] = "c",
        };
        // Removing 5 and adding 0 leaves 1, 3, 0: the new key goes to the end, neither into the
        // gap nor into sorted order.
        map.Remove(5);
        map[0] = "d";
        const string text = """{"1":"b","3":"c","0":"d"}""";
        Assert.Equal(text, JsonUtils_Zanth.ToJson_Zanth(map));
        Assert.Equal(map, JsonUtils_Zanth.FormJson_Zanth<OrderedDictionary<int, string>>(text));
        // The same enum value is written as a name when it is a key and as a number when it is a
        // value.
        Assert.Equal("""{"Heart":1}""", JsonUtils_Zanth.ToJson_Zanth(new Dictionary<Suit, Suit> { [Suit.Heart] = Suit.Heart }));
    }

    [Fact]
    public void A_text_that_is_no_record_says_so()
    {
        // Bad text gives false and null in this form, and an exception in the one without an out
        // parameter.
        Assert.False(JsonUtils_Zanth.FormJson_Zanth("abc", out Card? card));
        Assert.Null(card);
        Assert.ThrowsAny<JsonException>(() => JsonUtils_Zanth.FormJson_Zanth<Card>("abc"));
    }

    [Fact]
    public void A_stack_reads_back_as_it_was_written_on_top_of_what_was_there()
    {
        // Pushing 1, 2, 3 leaves 3 on top, and the text lists the top first. Reading has to push
        // from the end of the list, or each round trip would turn the stack over.
        string text = JsonUtils_Zanth.ToJsonOfStack_Zanth(new Stack<int>([1, 2, 3]));
        Assert.Equal("[3,2,1]", text);
        Assert.Equal([3, 2, 1], JsonUtils_Zanth.FormJsonOfStack_Zanth<Stack<int>>(text));
        // Pile starts with a 9 of its own, which stays at the bottom under the cards read.
        Assert.Equal([3, 2, 1, 9], JsonUtils_Zanth.FormJsonOfStack_Zanth<Pile>($$"""{"Cards":{{text}}}""").Cards);
    }

    [Fact]
    public void Files_for_people_leave_out_what_says_nothing()
    {
        // This resolver drops empty texts, empty lists and nulls but keeps 0, which does say
        // something.
        var settings = new JsonSerializerSettings { ContractResolver = new ShouldSerializeContractResolver() };
        Assert.Equal(
            """{"b":0,"d":[1]}""",
            JsonUtils_Zanth.ToJson_Zanth(
                new
                {
                    a = "",
                    b = 0,
                    c = Array.Empty<int>(),
                    d = new[] { 1 },
                    e = (string?)null,
                },
                settings
            )
        );
    }

    /// <summary>
    /// Outer spaces are allowed, but the brackets at both ends must match, and a single one cannot
    /// serve as both.
    /// </summary>
    [Theory]
    [InlineData(" [1,2] ", true), InlineData("{]", false), InlineData("{", false), InlineData("", false), InlineData("{\"a\":1}", true)]
    public void What_looks_like_json(string text, bool looks) => Assert.Equal(looks, JsonUtils_Zanth.IsProbablyJson(text));
}
