using System.Net;
using System.Text.RegularExpressions;

namespace VexoGame.Tests.Wire;

public sealed class DocumentTests
{
    [Fact]
    public async Task A_browser_gets_all_that_a_page_names_and_no_other_file()
    {
        var cancelled = TestContext.Current.CancellationToken;
        await using var backend = await TestBackend.StartAsync();
        using var browser = new HttpClient { BaseAddress = new Uri(new Uri(backend.Backend.Address), "/docs/") };
        string style = await browser.GetStringAsync("page.css", cancelled);
        string[] fonts = [.. Regex.Matches(style, "url\\(\"(.+?)\"\\)").Select(match => match.Groups[1].Value)];
        Assert.NotEmpty(fonts);
        foreach (string file in fonts.Append("/favicon.ico"))
            Assert.NotEmpty(await browser.GetByteArrayAsync(file, cancelled));
        using var foreign = await browser.GetAsync("fonts/..%2Fversion.json", cancelled);
        Assert.Equal(HttpStatusCode.NotFound, foreign.StatusCode);
    }
}
