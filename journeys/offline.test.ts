import { createServer, request as sendRequest } from "node:http";
import type { AddressInfo } from "node:net";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey.ts";

/** Returns the paths of all cached files. */
const cachedPaths = (page: Page) =>
  page.evaluate(async () => {
    const paths: string[] = [];
    for (const name of await caches.keys()) {
      const cache = await caches.open(name);
      for (const { url } of await cache.keys()) paths.push(new URL(url).pathname);
    }
    return paths;
  });

journey("the browser caches the client's files and removes those of an older build", async ({ company }) => {
  const page = await company.visit("/auth", { usesServiceWorker: true });
  // Not `serviceWorker.ready`, which resolves shortly before the service worker controls the page.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  const readCache = () => cachedPaths(page);
  expect(await readCache()).toContainEqual(expect.stringMatching(/vendors-.*\.js$/));

  // The request for an outdated file deletes it from the cache.
  await page.evaluate(async () => {
    const outdated = new Response("old", { headers: { date: new Date(0).toUTCString() } });
    await (await caches.open("images")).put("/img/404.svg", outdated);
    await fetch("/img/404.svg");
  });
  await expect.poll(readCache).not.toContain("/img/404.svg");

  // Responses of the API are not cached.
  const { status, type } = await page.evaluate(async () => {
    const response = await fetch("/api/settings");
    return { status: response.status, type: response.headers.get("content-type") };
  });
  expect([status, type]).toEqual([200, expect.stringContaining("json")]);
  expect(await readCache()).not.toContain("/api/settings");
});

journey("files that a new build has not changed stay cached, and later visits request no code", async ({ company }) => {
  const requestedUrls: string[] = [];
  // The proxy dates all files a month back, as if the browser had cached them before this build.
  const date = new Date(Date.now() - 30 * 24 * 60 * 60 * 1000).toUTCString();
  const proxy = createServer(({ method, headers, url = "" }, response) => {
    requestedUrls.push(url);
    const serviceRequest = sendRequest(company.url + url, { method, headers }, (serviceResponse) => {
      serviceResponse.pipe(response.writeHead(serviceResponse.statusCode!, { ...serviceResponse.headers, date }));
    });
    serviceRequest.on("error", () => response.destroy()).end();
  });
  await new Promise<void>((done) => proxy.listen(0, "127.0.0.1", done));
  const proxyUrl = `http://localhost:${(proxy.address() as AddressInfo).port}/auth`;

  const page = await company.visit(proxyUrl, { usesServiceWorker: true });
  const email = page.getByRole("textbox", { name: "Email" });
  const isCode = (url: string) => /\.(js|css)$/.test(url) && url !== "/service-worker.js";
  const readCache = () => cachedPaths(page);
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.goto(proxyUrl);
  await email.waitFor();
  // "Snackbars" is the last file that a page preloads. When it is cached, so are the others.
  await expect.poll(readCache).toContainEqual(expect.stringContaining("/Snackbars"));
  const missing = async () => {
    const cached = await readCache();
    return requestedUrls.filter((url) => isCode(url) && !cached.includes(url));
  };
  await expect.poll(missing).toEqual([]);
  // This file would be missing if the next visit deleted the cache.
  await page.evaluate(async () =>
    (await caches.open("assets")).put("/mark.js", new Response("", { headers: { date: new Date().toUTCString() } })),
  );
  requestedUrls.length = 0;
  await page.goto(proxyUrl);
  await email.waitFor();
  expect(await readCache()).toContainEqual(expect.stringContaining("/mark.js"));
  expect(requestedUrls.filter(isCode)).toEqual([]);
  proxy.close();
  proxy.closeAllConnections();
});

journey("if a file of an older build is missing, a message offers a reload, which keeps the input", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  // The file with the code of dialogs.
  const missingFile = /RootModal/;
  await page.route(missingFile, (route) => route.fulfill({ status: 404 }));
  await page.reload();
  await page.getByRole("navigation").locator("a[href='/positions/new']").click();
  await page.getByLabel("Name").fill("Baker");
  await page.getByRole("navigation").getByRole("link", { name: "Calendar", exact: true }).click();
  // The browser asks for confirmation, after which the file of the new build is available.
  page.once("dialog", (dialog) => void dialog.accept().then(() => page.unroute(missingFile)));
  await page.getByRole("button", { name: "Reload", exact: true }).click();
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).waitFor();
  await expect.poll(() => page.getByLabel("Name").inputValue()).toBe("Baker");
});

journey("a page opened offline loads when the connection returns", async ({ company }) => {
  const page = await company.signIn("hr", "/users", { usesServiceWorker: true });
  const row = page.getByRole("row", { name: "Iryna Marchenko" });
  await row.waitFor();
  await page.context().setOffline(true);
  await row.click({ position: { x: 300, y: 20 } });
  await page.getByRole("button", { name: "Reload", exact: true }).waitFor();
  await page.context().setOffline(false);
  await page.getByRole("heading", { name: "Job info" }).waitFor();
});

journey.for([
  ["first", /assets\/start-.*\.js/, 1],
  // The browser requests this one twice, first to preload it.
  ["main", /assets\/client-.*\.js/, 2],
] as const)("if the %s script of a page is lost, the page starts when the connection returns", async ([, file, requests], { company }) => {
  const page = await company.visit("/favicon.png");
  let lostRequests = 0;
  await page.route(file, (route) => {
    lostRequests += 1;
    return lostRequests <= requests ? route.abort() : route.continue();
  });
  await page.goto("/auth");
  await page.getByRole("textbox", { name: "Email" }).waitFor();
  expect(lostRequests).toBeGreaterThan(requests);
});
