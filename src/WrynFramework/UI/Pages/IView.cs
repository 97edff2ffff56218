/*
 * Marks a class as a view and demands no members; AbstractUIElement carries it.
 */
namespace WrynFramework;

public interface IView;
