using System.Text;

namespace WrynFramework;

public static class BigIntHelper
{
    /// <summary>Separates a number's digits, counted from its end, into groups of this size.</summary>
    public static string Convert2CurrencyFormat(string msg, int offset)
    {
        var text = new StringBuilder();
        for (var i = 0; i < msg.Length; i++)
        {
            text.Append(msg[i]);
            var left = msg.Length - 1 - i;
            if (left >= 2 && offset != 0 && left % offset == 0) text.Append(',');
        }
        return text.ToString();
    }
}
