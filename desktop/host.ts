// The program around the client's own window. An installed one brings the client along; a developer's shows what a service gives out.
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { app, BrowserWindow, net, protocol, shell } from "electron";
import { isHarmless, isSameDocument } from "./addresses.ts";
import { fileFor } from "./files.ts";

const scheme = "app";
const built = join(app.getAppPath(), "build");
const start = app.isPackaged ? `${scheme}://localhost/index.html` : process.env.VORKAN_WINDOW || "http://localhost:3000";

protocol.registerSchemesAsPrivileged([{ scheme, privileges: { standard: true, secure: true, supportFetchAPI: true, corsEnabled: true } }]);

async function answer({ url }: Request): Promise<Response> {
  const file = fileFor(url, join(built, "client"));
  const missing = () => new Response(null, { status: 404 });
  return file ? net.fetch(pathToFileURL(file).href).catch(missing) : missing();
}

const report = ({ message }: Error) => console.error(message);

/** Opens an address where it belongs: in the system's browser or its program for mails and calls. */
function handOut(address: string) {
  if (isHarmless(address)) shell.openExternal(address).catch(report);
}

function createWindow() {
  const window = new BrowserWindow({
    width: 1400,
    height: 900,
    webPreferences: { contextIsolation: true, nodeIntegration: false, preload: join(built, "desktop/bridge.cjs") },
  });
  const { webContents } = window;
  webContents.setWindowOpenHandler(({ url }) => {
    // a page of the client that was to stand beside this one takes its place
    if (isSameDocument(url, start)) window.loadURL(url).catch(report);
    else handOut(url);
    return { action: "deny" };
  });
  // nothing would lead back from a foreign page, or from a file that the service shows
  webContents.on("will-navigate", (event) => {
    if (isSameDocument(event.url, start)) return;
    event.preventDefault();
    handOut(event.url);
  });
  // embedded pages could otherwise start programs by themselves
  webContents.session.setPermissionRequestHandler((_contents, permission, decide) => decide(permission !== "openExternal"));
  window.loadURL(start).catch(report);
  if (!app.isPackaged) webContents.openDevTools({ mode: "detach" });
}

app.on("window-all-closed", () => {
  if (process.platform !== "darwin") app.quit();
});

void app.whenReady().then(() => {
  if (app.isPackaged) protocol.handle(scheme, answer);
  createWindow();
  app.on("activate", () => {
    if (BrowserWindow.getAllWindows().length === 0) createWindow();
  });
});
