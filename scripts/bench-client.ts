// What a browser fetches and how long it takes: up to the sign-in form, and up to the first drawn list.
import { resolve } from "node:path";
import { chromium, type CDPSession, type Page } from "playwright-core";
import { findBrowser } from "../journeys/support/browser.ts";
import { createDemo } from "../server/demo/index.ts";
import { startServer } from "../server/start.ts";

const slowdown = 4;

/** Counts the compressed bytes of scripts and styles that arrive. */
async function countBytes(session: CDPSession) {
  const kinds = new Map<string, string>();
  const bytes = { Script: 0, Stylesheet: 0 };
  await session.send("Network.enable");
  session.on("Network.responseReceived", ({ requestId, type }) => void kinds.set(requestId, type));
  session.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    const kind = kinds.get(requestId) as keyof typeof bytes;
    if (kind in bytes) bytes[kind] += encodedDataLength;
  });
  return bytes;
}

const sinceStart = (page: Page) => page.evaluate(() => performance.now());
const firstPaint = (page: Page) =>
  page.evaluate(
    () => performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? performance.getEntriesByType("paint")[0]?.startTime ?? 0,
  );
const kilobytes = ({ Script, Stylesheet }: { Script: number; Stylesheet: number }) =>
  `${Math.round((Script + Stylesheet) / 1000)} KB (scripts ${Math.round(Script / 1000)}, styles ${Math.round(Stylesheet / 1000)})`;

{
  const running = await startServer({ client: resolve(process.env.CLIENT_DIR ?? "build/client") });
  await createDemo(running.service, "demo");
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage({ baseURL: running.url });
  const session = await page.context().newCDPSession(page);
  const bytes = await countBytes(session);
  await session.send("Emulation.setCPUThrottlingRate", { rate: slowdown });

  await page.goto("/auth");
  await page.getByRole("button", { name: "Login" }).waitFor();
  console.log(`Client, processor slowed ${slowdown} times`);
  console.log(
    `  to the sign-in form   ${kilobytes(bytes)}, first paint ${Math.round(await firstPaint(page))} ms, usable ${Math.round(await sinceStart(page))} ms`,
  );

  await page.getByLabel("Email").fill("owner@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.getByRole("button", { name: "Login" }).click();
  await page.waitForURL("**/dashboard");
  await page.goto("/positions");
  await page.getByRole("link", { name: "Account executive" }).waitFor();
  console.log(
    `  to the first list     ${kilobytes(bytes)}, first paint ${Math.round(await firstPaint(page))} ms, drawn ${Math.round(await sinceStart(page))} ms`,
  );

  await browser.close();
  await running.close();
}
