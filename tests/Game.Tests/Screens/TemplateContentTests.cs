using Anvil;
using Tilewren.Preview;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class TemplateContentTests
{
    [Fact]
    public void Every_template_names_only_what_there_is()
    {
        using var stage = new Stage();
        SourceContent.Open(stage);
        Assert.Equal([], Templates.Check(stage.Assets, SourceContent.Templates));
        Assert.Equal([], SourceContent.Templates.SelectMany(name => UIBinding.Check(stage.Assets.Template(name)).Select(problem => $"{name}: {problem}")));
    }
}
