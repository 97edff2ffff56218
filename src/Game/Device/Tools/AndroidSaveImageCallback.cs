namespace NativePlugin.Scripts.Utilities;

/// <summary>Is told by the plug-in whether a picture was saved.</summary>
public sealed class AndroidSaveImageCallback
{
    public Action<bool>? callback;

    public void onSaveImageCallback(bool saved) => callback?.Invoke(saved);
}
