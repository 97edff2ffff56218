/*
 * Tests commands that run in sequence or together and report their end to a listener. Steps write
 * their names into m_Calls as they start, so the joined text shows what ran, in which order, and
 * when the end was reported.
 */
namespace WrynFramework.Tests;

public class CommandSequenceTests
{
    readonly List<string> m_Calls = [];

    sealed class Step(string name, List<string> calls, bool atOnce = false) : CommandNode
    {
        public override void Start()
        {
            calls.Add(name);
            if (atOnce) Finish();
        }

        public void Finish() => FinishCommand();
    }

    [Fact]
    public void StepsFollowEachOtherAndJoinedOnesRunTogether()
    {
        Step a = new("A", m_Calls), b = new("B", m_Calls), c = new("C", m_Calls), d = new("D", m_Calls, atOnce: true);
        var sequence = new CommandSequence().Append(a).Append(b).Join(c).Append(d);
        sequence.SetCommandNodeEventListener(command => m_Calls.Add(command == sequence ? "end" : "other"));
        sequence.Start();
        Assert.Equal("A", string.Concat(m_Calls));
        a.Finish();
        Assert.Equal("ABC", string.Concat(m_Calls));
        // B and C form one group, and D waits until both have finished, whichever is first.
        c.Finish();
        Assert.Equal("ABC", string.Concat(m_Calls));
        b.Finish();
        Assert.Equal("ABCDend", string.Concat(m_Calls));
    }

    [Fact]
    public void AJoinedFirstStepReportsToItsGroupOnly()
    {
        // A finishes inside its own Start, before B has begun. The group must still wait for B,
        // and the sequence must not take A's end for its own step's end. The second Start shows
        // that the group counts afresh.
        var sequence = new CommandSequence().Append(new Step("A", m_Calls, atOnce: true)).Join(new Step("B", m_Calls, atOnce: true));
        sequence.SetCommandNodeEventListener(_ => m_Calls.Add("end"));
        sequence.Start();
        sequence.Start();
        Assert.Equal("ABendABend", string.Concat(m_Calls));
    }

    [Fact]
    public void NothingToDoIsDoneAtOnce()
    {
        // With no child to report back, Start itself has to report the end, or whoever waits would
        // wait for ever.
        foreach (var command in new CommandNode[] { new CommandSequence(), new CommandGroup() })
        {
            command.SetCommandNodeEventListener(_ => m_Calls.Add("end"));
            command.Start();
        }
        Assert.Equal(2, m_Calls.Count);
    }
}
