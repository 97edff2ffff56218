/*
 * Keeps purchase counts, totals and charge entries in a record that SaveDataMgr creates and loads
 * from the store; each change here saves just the field it touches.
 */
using WrynFramework;

namespace MainGame;

/// <summary>The record of purchases. The game sells nothing yet.</summary>
[BindMMKVData]
public sealed class IAPSaveData : BaseMMKVData
{
    /// <summary>
    /// The exporter finds fields by reflection, public ones only, and builds their keys from the
    /// field names.
    /// </summary>
    public Dictionary<int, int> purchaseRecord = [];
    public float totalPurchasePrice;
    public int totalPurchaseTimes;
    public List<ChargeData> chargeDatas = [];
    public DateTime lastPurchaseTime;

    public DateTime LastPurchaseTime { get => lastPurchaseTime; set => Save(ref lastPurchaseTime, value); }

    public float GetTotalPurchasePrice() => totalPurchasePrice;
    public void AddTotalPurchasePrice(float price) => Save(ref totalPurchasePrice, totalPurchasePrice + price);
    public void AddTotalPurchaseTimes() => Save(ref totalPurchaseTimes, totalPurchaseTimes + 1);

    /// <summary>
    /// 0 for a product without a record.
    /// </summary>
    public int GetBuyCount(int productId) => purchaseRecord.GetValueOrDefault(productId);
    public void ClearBuyRecord() => Save(ref purchaseRecord, []);

    /// <summary>The first record of a product takes the count; each further one adds a single purchase.</summary>
    public void AddBuyRecord(int productId, int count)
    {
        // TryAdd fails for a known product: (7, 3), then (7, 5), leaves 4. At int.MaxValue the
        // count stays, rather than wrapping to a negative.
        if (!purchaseRecord.TryAdd(productId, count) && purchaseRecord[productId] < int.MaxValue) purchaseRecord[productId]++;
        // The dictionary was changed in place, so it is stored by name, with no new value to
        // assign.
        SaveFieldToMMKV(nameof(purchaseRecord), purchaseRecord);
    }

    public void AddChargeData(ChargeData chargeData) => Save(ref chargeDatas, [.. chargeDatas, chargeData]);
    public void ResetChargeData() => Save(ref chargeDatas, []);
}
