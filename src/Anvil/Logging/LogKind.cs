/*
 * Names four kinds of log entry, matching JournalLevel in names and order.
 */
namespace Anvil;

public enum LogKind { Info, Warning, Error, Exception }
