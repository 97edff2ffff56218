using System.Reflection;
using Anvil;
using Tilewren.Preview;

namespace Tilewren.Tests.Screens;

public sealed class TemplateContentTests
{
    [Fact]
    public void Every_template_names_only_what_there_is()
    {
        Templates.Register(Assembly.Load("Game"));
        using var stage = new Stage();
        stage.Assets.Read = SourceContent.Read;
        Assert.Equal([], Templates.Check(stage.Assets, SourceContent.Templates().Keys).Select(problem => $"content/{problem}"));
    }
}
