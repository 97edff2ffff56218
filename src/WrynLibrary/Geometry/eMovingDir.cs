namespace WrynFramework;

public enum eMovingDir { kNull, kUp, kDown, kLeft, kRight, kUp_Right, kUp_Left, kDown_Right, kDown_Left }
