// Runs in the window before the page, and tells it where it is.
import { contextBridge } from "electron";

contextBridge.exposeInMainWorld("desktopShell", { isDesktopShell: true, platform: process.platform });
