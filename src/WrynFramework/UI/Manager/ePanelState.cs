/*
 * Holds a panel's state in one byte; an unset field reads UnInit, zero.
 */
namespace WrynFramework;

public enum ePanelState : byte { UnInit, Loading, Ready, UnVisible, OnlyVisible, Interactive }
