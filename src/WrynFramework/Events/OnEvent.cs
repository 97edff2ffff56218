/*
 * Takes the key as a number, whichever enum it came from.
 */
namespace WrynFramework;

public delegate void OnEvent(int key, object[] param);
