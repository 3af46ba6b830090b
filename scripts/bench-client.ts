// Measures the client's requests and times: until the sign-in form, until the first list, and for common clicks.
// Times depend on the machine; requests, bytes and rendered components hardly do.
import { chromium, type CDPSession, type Page } from "playwright-core";
import { location } from "../common/records/location.ts";
import { findBrowser } from "../journeys/support/browser.ts";
import { createDemo } from "../server/demo/index.ts";
import { startServer } from "../server/start.ts";

const slowdown = 4;

type Request = { at: number; kind?: string; bytes: number };

/** Records the time and size of every request. */
async function recordRequests(session: CDPSession) {
  const requests = new Map<string, Request>();
  await session.send("Network.enable");
  session.on("Network.requestWillBeSent", ({ requestId, request, wallTime }) => {
    if (request.url.startsWith("http")) requests.set(requestId, { at: wallTime * 1000, bytes: 0 });
  });
  session.on("Network.responseReceived", ({ requestId, type }) => void Object.assign(requests.get(requestId) ?? {}, { kind: type }));
  session.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    Object.assign(requests.get(requestId) ?? {}, { bytes: encodedDataLength });
  });
  return requests;
}

/** Node of React's component tree. `alternate` is its previous version. */
type Fiber = { tag: number; flags: number; child: Fiber | null; sibling: Fiber | null; alternate: Fiber | null };

/** Counts rendered components by React's developer tools hook. */
function countRendered() {
  /** React's tags of function components, forwarded refs and memoized components. */
  const componentTags = [0, 11, 14, 15];
  /** React's flag for components that rendered. */
  const hasRendered = 1;
  let count = 0;
  function walk(first: Fiber | null, isParentNew = false) {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const isNew = isParentNew || !fiber.alternate;
      if (componentTags.includes(fiber.tag) && (isNew || fiber.flags & hasRendered)) count++;
      // React reuses the child if nothing below has rendered.
      const isChildReused = !isNew && fiber.child === fiber.alternate!.child;
      if (!isChildReused) walk(fiber.child, isNew);
    }
  }
  Object.assign(globalThis, {
    takeRenderCount() {
      const taken = count;
      count = 0;
      return taken;
    },
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot: (_: unknown, { current }: { current: Fiber }) => walk(current),
      onCommitFiberUnmount() {},
      onPostCommitFiberRoot() {},
    },
  });
}
/** Returns the number of components rendered since the last call. */
const takeRenderCount = (page: Page) => page.evaluate(() => (globalThis as unknown as { takeRenderCount: () => number }).takeRenderCount());

/** Waits until an element appears, and describes the time, requests and bytes up to then. */
async function measureStart(page: Page, requests: Map<string, Request>, selector: string) {
  const appeared = await page.waitForFunction(
    (target) => document.querySelector(target) && { at: performance.timeOrigin + performance.now(), time: performance.now() },
    selector,
    { polling: "raf" },
  );
  const { at, time } = (await appeared.jsonValue())!;
  const paint = await page.evaluate(() => performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? 0);
  await page.waitForTimeout(1000);
  const loaded = [...requests.values()].filter((request) => request.at <= at);
  const size = (kind: string) => Math.round(loaded.reduce((sum, request) => sum + (request.kind === kind ? request.bytes : 0), 0) / 1000);
  return `${loaded.length} requests, scripts ${size("Script")} KB, styles ${size("Stylesheet")} KB, first paint ${Math.round(paint)} ms, rendered ${Math.round(time)} ms`;
}

/** Link that covers the whole row of a list. */
const rowLink = "[data-cover]";

const print = (label: string, figures: string) => console.log(`  ${label.padEnd(25)}${figures}`);

/** Returns the time from clicking a link until its page has painted. */
async function timeClick(page: Page, path: string, target: string) {
  await takeRenderCount(page);
  const time = await page.evaluate(
    ([href, selector]) =>
      new Promise<number>((done) => {
        const start = performance.now();
        const check = () => {
          if (document.querySelector(selector!)) setTimeout(() => done(performance.now() - start));
          else requestAnimationFrame(check);
        };
        document.querySelector<HTMLElement>(`a[href='${href}']`)!.click();
        requestAnimationFrame(check);
      }),
    [path, target],
  );
  await page.waitForTimeout(1000);
  return `${Math.round(time)} ms, ${await takeRenderCount(page)} components`;
}

{
  const running = await startServer();
  await createDemo(running.service, "demo");
  const { store } = running.service.tenants.default!;
  for (let number = 1; number <= 25; number++) store.insert(location, { name: `Office ${number}`, country: "PL", city: "Warsaw" });
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage({ baseURL: running.url });
  await page.addInitScript(countRendered);
  const session = await page.context().newCDPSession(page);
  const requests = await recordRequests(session);
  await session.send("Emulation.setCPUThrottlingRate", { rate: slowdown });

  console.log(`Client, processor slowed ${slowdown} times`);
  await page.goto("/auth", { waitUntil: "commit" });
  print("to the sign-in form", await measureStart(page, requests, "button[type=submit]"));

  await page.getByLabel("Email").fill("owner@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill("demo");
  await page.getByRole("button", { name: "Login" }).click();
  await page.waitForURL("**/dashboard");
  await session.send("Network.setCacheDisabled", { cacheDisabled: true });
  await session.send("Network.setBypassServiceWorker", { bypass: true });
  requests.clear();
  await page.goto("/positions", { waitUntil: "commit" });
  print("to the first list", await measureStart(page, requests, rowLink));

  // The pages of the menu load in the background meanwhile.
  await page.waitForTimeout(5000);
  print("click to a list", await timeClick(page, "/locations", `tbody ${rowLink}`));
  print("click to its form", await timeClick(page, "/locations/new", "#postalCode"));
  await timeClick(page, "/positions", "a[href='/positions/new']");
  print("click to the list again", await timeClick(page, "/locations", `tbody ${rowLink}`));

  await browser.close();
  await running.close();
}
