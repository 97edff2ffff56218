namespace Anvil;

/// <summary>Something loaded that many components share: a picture, a sound, a motion.</summary>
public interface IAsset;
