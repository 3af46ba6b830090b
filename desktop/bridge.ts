// Preload script: exposes the platform as `desktopShell`.
import { contextBridge } from "electron";

contextBridge.exposeInMainWorld("desktopShell", { isDesktopShell: true, platform: process.platform });
