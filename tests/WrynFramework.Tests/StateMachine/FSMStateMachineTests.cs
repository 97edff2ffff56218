/*
 * Checks the order in which a state machine leaves, enters and runs its states, and how it gets
 * states by ID from a factory. Each State writes its calls into the list that the machine passes
 * along as its context: +A for enter, A for execute, -A for exit.
 */
namespace WrynFramework.Tests;

public class FSMStateMachineTests : FreshProcess
{
    enum Key { A, B }

    sealed class State(string name) : FSMState<List<string>>
    {
        public override void Enter(List<string> calls) => calls.Add("+" + name);
        public override void Execute(List<string> calls, float dt) => calls.Add(name);
        public override void Exit(List<string> calls) => calls.Add("-" + name);
    }

    readonly List<string> m_Calls = [];
    readonly FSMStateMachine<List<string>> m_Machine;

    public FSMStateMachineTests() => m_Machine = new(m_Calls);

    [Fact]
    public void StatesAreLeftEnteredAndRunInOrder()
    {
        State a = new("A"), b = new("B"), global = new("G");
        m_Machine.SetCurrentState(a);
        m_Machine.SetCurrentState(a);
        m_Machine.SetCurrentState(b);
        m_Machine.SetGlobalState(global);
        m_Machine.UpdateState(1);
        // While isRunning is false, UpdateState adds no calls, so G and B stand only once in the
        // list.
        m_Machine.isRunning = false;
        m_Machine.UpdateState(1);
        m_Machine.isRunning = true;
        m_Machine.RevertToPreviousState();
        m_Machine.SetCurrentState(null);
        m_Machine.UpdateState(1);
        // The second change to A only logs a message. Reverting from B gives -B +A, null gives -A,
        // and the last update still runs the global G.
        Assert.Equal("+A -A +B +G G B -B +A -A G", string.Join(' ', m_Calls));
        Assert.Equal(["Change To SameState!"], Texts);
        Assert.Same(a, m_Machine.previousState);
    }

    [Fact]
    public void AFactoryKeepsItsStatesUnlessToldToMakeNewOnes()
    {
        var factory = new FSMStateFactory<List<string>>(alwaysCreate: false);
        // No factory is set yet, so only the machine's own message appears.
        m_Machine.SetCurrentStateByID(Key.A, false);
        Assert.Equal(["Not Find State By ID:A"], Texts);

        m_Machine.stateFactory = factory;
        factory.RegisterCreator(Key.A, () => new State("A"));
        var kept = factory.GetState(Key.A, false);
        // 0 is the value of Key.A, so both calls ask for the same state.
        Assert.Same(kept, factory.GetState(0, false));
        Assert.NotSame(kept, factory.GetState(Key.A, forceCreate: true));
        // The forced state did not replace the kept one.
        Assert.Same(kept, factory.GetState(Key.A, false));
        Assert.Throws<ArgumentException>(() => factory.RegisterCreator(0, () => new State("A")));

        Lines.Clear();
        m_Machine.SetCurrentStateByID(Key.B, false);
        Assert.Equal(["Not Find State Creator For: B", "Not Find State By ID:B"], Texts);
        m_Machine.SetCurrentStateByID(Key.A, false);
        Assert.Same(kept, m_Machine.currentState);
    }
}
