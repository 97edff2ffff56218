namespace Tilewren.Bench;

/// <summary>
/// One row of the table: the program's own way against a plain way to do the same, timed in one run, so that
/// the ratio holds on any machine.
/// </summary>
/// <param name="Name">What is measured; an argument of the program picks rows by a part of it.</param>
/// <param name="Aim">What we want: of the ratio where there is an "x", else of our own figure.</param>
/// <param name="Run">Does the work and returns both figures; NaN where there is no plain way.</param>
public sealed record Measurement(string Name, string Aim, Func<(double Ours, double Plain)> Run);
