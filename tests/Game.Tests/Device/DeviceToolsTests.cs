/*
 * Checks what the device helpers answer on a desktop, on a phone that refuses everything and on
 * phones with a known or empty id. The plug-ins are replaced through OutsideServices while the
 * game starts. Answers arrive through callbacks, which AskForAll collects in _answers, so their
 * order and number are checked too.
 */
using GAIDReader;
using SdkAdapter;
using Tilewren.Tests.Reports;
using Vesko.Tools;
using Vesko.Tools.Utilities;

namespace Tilewren.Tests.Device;

public sealed class DeviceToolsTests : ReportsTest
{
    /// <summary>A phone whose player refuses everything, with plug-ins that know one id.</summary>
    sealed class Phone : INativePlugins
    {
        public string? Id { get; set; }

        public object? Call(string plugin, string method, params object?[] args)
        {
            // A request for permissions is known by its arguments and not by its name. The checker
            // hears one refusal for each permission in the list, yet the caller must be told just
            // once.
            if (args is [List<string> permissions, AndroidPermissionChecker checker]) permissions.ForEach(checker.OnPermissionDenied);
            // Stands for a device without the class that knows the advertising id; the caller
            // still has to get an answer, with no id.
            if (method == "getGAID") throw new InvalidOperationException("no such class");
            return method == "getDeviceID" ? Id : null;
        }
    }

    readonly List<string> _answers = [];

    void AskForAll()
    {
        AndroidNativeTool.CheckAndroidExternalStoragePermission(granted => _answers.Add($"files {granted}"));
        GAIDHelper.GetGAID((id, limited) => _answers.Add($"id {id ?? "none"} {limited}"));
        // Lets the callbacks arrive before the answers are compared.
        Wait(0.1);
    }

    [Fact]
    public void The_desktop_has_a_clipboard_and_files_but_no_id_for_advertisers()
    {
        Start();
        AskForAll();
        PlinthShareTools.SaveImage("picture.png", saved => _answers.Add($"saved {saved}"));
        NativeTools.CopyTextToClipboard("copied");
        Wait(0.1);
        Assert.Equal(["files True", "id none False", "saved False"], _answers);
        Assert.Equal("copied", NativeTools.ReadClipboardText());
    }

    [Fact]
    public void A_refusal_is_told_once()
    {
        Start(() => OutsideServices.S.Plugins = new Phone());
        AskForAll();
        Assert.Equal(["files False", "id none False"], _answers);
    }

    [Theory]
    [InlineData("given")]
    [InlineData("")]
    public void The_first_id_of_a_device_stays(string given)
    {
        var phone = new Phone { Id = given };
        Start(() => OutsideServices.S.Plugins = phone);
        var id = DeviceTools.GetDevice();
        // An empty id is replaced by a new GUID.
        Assert.True(given == "" ? Guid.TryParse(id, out _) : id == given);
        // The device now gives another id, so the old one can only come from what was saved at the
        // first call.
        phone.Id = "another";
        Start(() => OutsideServices.S.Plugins = phone);
        Assert.Equal(id, DeviceTools.GetDevice());
    }
}
