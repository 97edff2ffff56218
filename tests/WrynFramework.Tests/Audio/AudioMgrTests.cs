/*
 * Plays one-second clips through AudioMgr into a silent output and compares the names then
 * playing, the ids returned and the calls made at an end. The constructor has to supply the file
 * reader and the sound bundle before a test plays anything. Time moves only through Step, so a
 * sound ends after a known number of steps, and -1 stands for a request that was refused.
 */
using Anvil;

namespace WrynFramework.Tests;

/// <summary>Each clip is a second long and counts 0.2 s more.</summary>
public sealed class AudioMgrTests : PlayerTest
{
    readonly List<string> m_Calls = [];

    public AudioMgrTests()
    {
        // Other paths get null, so text.json is in the bundle but has no sound to give.
        Stage.Assets.Read = path => path.EndsWith(".wav") ? OneSecond() : null;
        AddBundle("sound", ("music.wav", []), ("bgm_game.wav", []), ("button.wav", []), ("tile.wav", []), ("text.json", []));
        Lines.Clear();
    }

    static AudioMgr Audio => AudioMgr.S;

    /// <summary>
    /// Sorted, so the text doesn't depend on the order in which the sounds began.
    /// </summary>
    string Heard => string.Join(' ', ((SilentOutput)Stage.Host.Sound).Playing.Order());

    /// <summary>
    /// Writes a WAV file with one channel at 8000 samples a second and 2 bytes each, so 16000 bytes
    /// last one second. The header adds 36 to the size after the first 8 bytes.
    /// </summary>
    static byte[] OneSecond()
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + 16000);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(8000);
        writer.Write(16000);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(16000);
        writer.Write(new byte[16000]);
        return file.ToArray();
    }

    [Fact]
    public void MusicGoesOnUntilAnotherPieceComes()
    {
        var id = Audio.PlayBg("music", callBack: unit => m_Calls.Add($"{unit}"));
        Step(15);
        // The same piece again keeps its unit and id and doesn't start over.
        Assert.Equal(id, Audio.PlayBg("music"));
        Assert.Equal(("music", $"{id}"), (Heard, string.Join(' ', m_Calls)));
        var next = Audio.PlayBg("bgm_game");
        // The tuple is evaluated from left to right, so Heard is read before Stop, which finds the
        // replaced unit gone.
        Assert.Equal(("bgm_game", true, false), (Heard, next > id, Audio.Stop(id)));
    }

    [Fact]
    public void MusicSwitchedOffAndOnPlaysAgain()
    {
        var id = Audio.PlayBg("music");
        Audio.isMusicEnable = false;
        Assert.Equal(("", -1), (Heard, Audio.PlayBg("music")));
        Audio.isMusicEnable = true;
        Assert.Equal((id, "music"), (Audio.PlayBg("music"), Heard));
    }

    [Fact]
    public void TheSwitchesAreKeptAndMeanTheirOwn()
    {
        Audio.PlayBg("music");
        Audio.PlaySound("tile", loop: true);
        Audio.isSoundEnable = false;
        Assert.Equal("music", Heard);
        Assert.Equal((-1, -1, -1), (Audio.PlaySound("tile"), Audio.PlaySoundShoot("tile"), Audio.PlaySoundSingleton("tile", true)));
        // The switches must outlive the node, so they can't be kept in it alone.
        Audio.Node.DestroyNow();
        Assert.Equal((false, true), (Audio.isSoundEnable, Audio.isMusicEnable));
    }

    [Fact]
    public void QuickRepeatsShareAUnitUntilTheLastHasEnded()
    {
        var id = Audio.PlaySoundShoot("button", 0.5f);
        Step(8);
        // Two shots sound at once under one id.
        Assert.Equal((id, "button button"), (Audio.PlaySoundShoot("button"), Heard));
        Step(11);
        // A lone sound is over within 14 steps, but the repeat came at step 8, so the unit still
        // lives at 19. By step 22, 14 after the repeat, it has ended.
        Assert.True(Audio.SetVolume(id, 1));
        Step(3);
        Assert.False(Audio.SetVolume(id, 1));
        Assert.NotEqual(id, Audio.PlaySoundShoot("button"));
        // With one button sounding, replace: false is refused, while true stops the old one and
        // leaves a single new one.
        Assert.Equal(-1, Audio.PlaySoundSingleton("button", replace: false));
        Assert.NotEqual(-1, Audio.PlaySoundSingleton("button", replace: true));
        Assert.Equal("button", Heard);
    }

    [Fact]
    public void AnEndIsToldAndMayStartTheNext()
    {
        EnumEventSystem.S.Register(77, (_, param) => m_Calls.Add(((AudioUnit)param[0]).audioName));
        // The callback starts a sound while the old one is being ended. The event 77 is given for
        // tile alone, so button adds no call.
        Audio.PlaySound("tile", false, _ => Audio.PlaySound("button"), 77);
        Step(14);
        Assert.Equal(("tile", "button"), (string.Join(' ', m_Calls), Heard));
    }

    [Fact]
    public void APausedSoundGoesOnWhereItWas()
    {
        var id = Audio.PlaySound("tile");
        Step(5);
        Audio.Pause(id);
        Step(30);
        Assert.Equal("", Heard);
        Audio.Resume(id);
        Assert.Equal("tile", Heard);
        // Steps spent in the pause don't count: 5 before and 9 after make the 14 within which the
        // sound ends.
        Step(9);
        Assert.False(Audio.Stop(id));
    }

    [Fact]
    public void WhatIsNoSoundPlaysNothing()
    {
        // Three ways to fail: an asset that is no sound, a name in no bundle and an empty name.
        Assert.Equal((-1, -1, -1), (Audio.PlaySound("text"), Audio.PlaySound("lost"), Audio.PlaySound("")));
        Assert.Contains("Asset Is Invalid AudioClip:text", Texts);
        for (var i = 0; i < 8; i++) Audio.PlaySound("tile");
        Assert.Equal(8, Audio.Node.Components.OfType<SoundSource>().Count());
        Step(14);
        // Eight sounds at once need eight sources; when they have ended, five are kept and the
        // rest removed.
        Assert.Equal(5, Audio.Node.Components.OfType<SoundSource>().Count());
    }
}
