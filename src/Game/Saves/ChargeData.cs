namespace MainGame;

/// <summary>One purchase, at the moment of its making.</summary>
public sealed class ChargeData(int id, float price, string transactionID)
{
    public float price = price;
    public int id = id;
    public DateTime time = DateTime.Now;
    public string transactionID = transactionID;
}
