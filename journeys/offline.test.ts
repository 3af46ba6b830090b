import { createServer, request as ask } from "node:http";
import type { AddressInfo } from "node:net";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey.ts";

/** Returns the paths of all cached files. */
const keptBy = (page: Page) =>
  page.evaluate(async () =>
    (
      await Promise.all(
        (await caches.keys()).map(async (name) => (await (await caches.open(name)).keys()).map(({ url }) => new URL(url).pathname)),
      )
    ).flat(),
  );

journey("the browser keeps the client's files and forgets those of an older build", async ({ company }) => {
  const page = await company.visit("/auth", { isKept: true });
  // The service worker is ready shortly before it controls the page.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  const kept = () => keptBy(page);
  expect(await kept()).toContainEqual(expect.stringMatching(/vendors-.*\.js$/));

  await page.evaluate(async () =>
    (await caches.open("images")).put("/img/404.svg", new Response("old", { headers: { date: new Date(0).toUTCString() } })),
  );
  await page.evaluate(() => fetch("/img/404.svg"));
  await expect.poll(kept).not.toContain("/img/404.svg");

  const { status, type } = await page.evaluate(async () => {
    const reply = await fetch("/api/settings");
    return { status: reply.status, type: reply.headers.get("content-type") };
  });
  expect([status, type]).toEqual([200, expect.stringContaining("json")]);
  expect(await kept()).not.toContain("/api/settings");
});

journey("what a new build left as it was stays in the browser, and later visits ask for no code", async ({ company }) => {
  const asked: string[] = [];
  // The browser cached all files before this build.
  const date = new Date(Date.now() - 30 * 24 * 60 * 60 * 1000).toUTCString();
  const before = createServer(({ method, headers, url = "" }, response) => {
    asked.push(url);
    const asking = ask(company.url + url, { method, headers }, (answer) => {
      answer.pipe(response.writeHead(answer.statusCode!, { ...answer.headers, date }));
    });
    asking.on("error", () => response.destroy()).end();
  });
  await new Promise<void>((done) => before.listen(0, "127.0.0.1", done));
  const address = `http://localhost:${(before.address() as AddressInfo).port}/auth`;

  const page = await company.visit(address, { isKept: true });
  const email = page.getByRole("textbox", { name: "Email" });
  const isCode = (url: string) => /\.(js|css)$/.test(url) && url !== "/service-worker.js";
  const kept = () => keptBy(page);
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.goto(address);
  await email.waitFor();
  // The last file that a page preloads, with its dependencies.
  await expect.poll(kept).toContainEqual(expect.stringContaining("/Snackbars"));
  const missing = async () => {
    const there = await kept();
    return asked.filter((url) => isCode(url) && !there.includes(url));
  };
  await expect.poll(missing).toEqual([]);
  await page.evaluate(async () =>
    (await caches.open("assets")).put("/mark.js", new Response("", { headers: { date: new Date().toUTCString() } })),
  );
  asked.length = 0;
  await page.goto(address);
  await email.waitFor();
  expect(await kept()).toContainEqual(expect.stringContaining("/mark.js"));
  expect(asked.filter(isCode)).toEqual([]);
  before.close();
  before.closeAllConnections();
});

journey("a press that needs a file of an older version says so, and what was being typed outlasts the reload", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  // File with the code of dialogs.
  const gone = /RootModal/;
  await page.route(gone, (route) => route.fulfill({ status: 404 }));
  await page.reload();
  await page.getByRole("navigation").locator("a[href='/positions/new']").click();
  await page.getByLabel("Name").fill("Baker");
  await page.getByRole("navigation").getByRole("link", { name: "Calendar", exact: true }).click();
  page.once("dialog", (dialog) => void dialog.accept().then(() => page.unroute(gone)));
  await page.getByRole("button", { name: "Reload", exact: true }).click();
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).waitFor();
  await expect.poll(() => page.getByLabel("Name").inputValue()).toBe("Baker");
});

journey("a page that was opened without a connection comes once it is back", async ({ company }) => {
  const page = await company.signIn("hr", "/users", { isKept: true });
  const row = page.getByRole("row", { name: "Iryna Marchenko" });
  await row.waitFor();
  await page.context().setOffline(true);
  await row.click({ position: { x: 300, y: 20 } });
  await page.getByRole("button", { name: "Reload", exact: true }).waitFor();
  await page.context().setOffline(false);
  await page.getByRole("heading", { name: "Job info" }).waitFor();
});
