using WrynFramework;

namespace SdkAdapter;

/// <summary>What the stand-in does. Played scripts and tests change it.</summary>
public sealed class AdScript : TSingleton<AdScript>
{
    /// <summary>Whether it starts at all.</summary>
    public bool Starts = true;
    /// <summary>Whether there is anything to load.</summary>
    public bool Fills = true;
    /// <summary>How long a load takes, in seconds.</summary>
    public float LoadTime = 1;
    /// <summary>What a seen advertisement pays, in US dollars.</summary>
    public double Revenue = 0.01;
    /// <summary>How the next full-screen advertisement goes.</summary>
    public AdCourse Next;

    public AdCourse TakeNext()
    {
        var next = Next;
        Next = AdCourse.Normal;
        return next;
    }
}
