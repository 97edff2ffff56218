using Anvil;
using Tilewren.Preview;

namespace Tilewren.Tests.Screens;

public sealed class TemplateContentTests
{
    [Fact]
    public void Every_template_names_only_what_there_is()
    {
        using var stage = new Stage();
        SourceContent.Open(stage);
        Assert.Equal([], SourceContent.Check(stage, SourceContent.Templates));
    }
}
