namespace WrynFramework;

/// <summary>Carries a finished task back to where its result is processed.</summary>
public class ResultTask(IThreadTask? task) : AbstractTask
{
    public override bool Execute()
    {
        task?.ProcessResult();
        return true;
    }
}
