// Main process of the desktop app. Installed apps include the client; in development, it loads from a service.
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { app, BrowserWindow, net, protocol, shell } from "electron";
import { isSafeUrl, isSameDocument } from "./urls.ts";
import { fileFor } from "./files.ts";

const scheme = "app";
const buildFolder = join(app.getAppPath(), "build");
const startUrl = app.isPackaged ? `${scheme}://localhost/index.html` : process.env.VORKAN_WINDOW || "http://localhost:3000";

protocol.registerSchemesAsPrivileged([{ scheme, privileges: { standard: true, secure: true, supportFetchAPI: true, corsEnabled: true } }]);

async function handleRequest({ url }: Request): Promise<Response> {
  const file = fileFor(url, join(buildFolder, "client"));
  const notFound = () => new Response(null, { status: 404 });
  return file ? net.fetch(pathToFileURL(file).href).catch(notFound) : notFound();
}

const report = ({ message }: Error) => console.error(message);

/** Opens a URL in the system's browser, mail or phone app. */
function openExternally(url: string) {
  if (isSafeUrl(url)) shell.openExternal(url).catch(report);
}

function createWindow() {
  const window = new BrowserWindow({
    width: 1400,
    height: 900,
    webPreferences: { contextIsolation: true, nodeIntegration: false, preload: join(buildFolder, "desktop/bridge.cjs") },
  });
  const { webContents } = window;
  webContents.setWindowOpenHandler(({ url }) => {
    // Pages of the client open in this window instead of a new one.
    if (isSameDocument(url, startUrl)) window.loadURL(url).catch(report);
    else openExternally(url);
    return { action: "deny" };
  });
  // Other websites and stored files open in the system's browser, because this window has no back button.
  webContents.on("will-navigate", (event) => {
    if (isSameDocument(event.url, startUrl)) return;
    event.preventDefault();
    openExternally(event.url);
  });
  // With the permission "openExternal", embedded pages could start programs.
  webContents.session.setPermissionRequestHandler((_contents, permission, decide) => decide(permission !== "openExternal"));
  window.loadURL(startUrl).catch(report);
  if (!app.isPackaged) webContents.openDevTools({ mode: "detach" });
}

app.on("window-all-closed", () => {
  if (process.platform !== "darwin") app.quit();
});

void app.whenReady().then(() => {
  if (app.isPackaged) protocol.handle(scheme, handleRequest);
  createWindow();
  app.on("activate", () => {
    if (BrowserWindow.getAllWindows().length === 0) createWindow();
  });
});
