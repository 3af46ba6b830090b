/*
 * Sends requests to a running test server, and checks behaviour that concerns the whole API
 * instead of one feature: finding the company, errors, limits, origins, events, locking and the
 * log. The tests share one server, one signed-in person and the collected log lines. Tests that
 * shift the clock by an hour or lock the company therefore undo this before they end, because
 * later ones depend on the same state.
 */
import { subscribe, unsubscribe } from "node:diagnostics_channel";
import type { Server } from "node:http";
import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { position } from "#common/records/position.ts";
import { user } from "#common/records/user.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { hour } from "../clock.ts";
import { maskSecrets } from "./log.ts";

let vorkan: Testing;
let person: SignedIn;
const lines: string[] = [];
beforeAll(async () => {
  // The company's name replaces "{tenant}" in URLs. Log lines are collected in `lines` for the
  // last test.
  vorkan = await startTesting({ origins: ["https://vorkan.example"], web: "https://{tenant}.firm.test", log: (line) => lines.push(line) });
  person = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

// "constructor" is a property that every plain object inherits, so it must not be taken for the
// name of a company.
it.each([
  ["acme", 200],
  ["Acme", 200],
  // These names stand for the default company: its own, a local host, and the host without a company's name.
  ["vorkan", 200],
  ["localhost:3000", 200],
  ["127", 200],
  ["localhost", 200],
  ["firm", 200],
  ["", 200],
  ["nobody", 400],
  ["../register", 400],
  ["constructor", 400],
])("finds the company for the name %j", async (name, status) => {
  // Only the first row creates this company. The others find it on the shared server.
  const acme = vorkan.service.tenants.findByName("acme") ?? vorkan.service.tenants.create("acme");
  const response = await vorkan.visitor.get("/settings", { "x-client": name });
  expect(response.status).toBe(status);
  if (status === 400) expect(response.body).toEqual({ name: "error", message: "There is no company at this address" });
  else expect(response.headers.get("x-client-id")).toBe(name.toLowerCase() === "acme" ? acme.id : vorkan.tenant.id);
});

it("includes the name of the company in URLs, except for the default company on localhost", async () => {
  expect(vorkan.service.webUrl(vorkan.tenant)).toBe("https://vorkan.firm.test");
  const local = await startTesting();
  expect(local.service.webUrl(local.tenant)).toMatch(/^http:\/\/localhost:\d+$/);
  await local.close();
});

it.each([
  ["en", "Please sign in"],
  ["ua", "Увійдіть, будь ласка"],
  ["ru", "Войдите, пожалуйста"],
  // The code of Ukrainian is "ua". Errors are in English for unknown codes.
  ["uk", "Please sign in"],
])("translates errors to %s", async (language, message) => {
  const response = await vorkan.visitor.get("/positions", { "x-lang": language });
  expect([response.status, response.body]).toEqual([401, { name: "error", message }]);
});

// The thousand ids make a URL of about 37,000 characters, more than the 16 KiB that Node allows
// for all headers by default. The two long bodies lie on either side of the limit of 2 ** 20
// bytes: the first exceeds it by its JSON syntax alone.
it.each([
  ["an unknown address", "GET", "/nothing", undefined, 404],
  ["a URL that only starts like an existing one", "GET", "/positions/1/2", undefined, 404],
  ["a method that is not offered", "PUT", "/positions", {}, 404],
  ["a broken escape in the path", "GET", "/positions/%E0%A4%A", undefined, 404],
  ["a body that is no JSON", "POST", "/positions", "{name", 422],
  ["a body that is a list", "POST", "/positions", [], 422],
  ["a body of more than a megabyte", "POST", "/positions", { name: "x".repeat(2 ** 20) }, 413],
  ["a filter with a thousand ids", "GET", `/positions?users=${Array(1000).fill("x".repeat(36)).join()}`, undefined, 200],
  ["a body of almost a megabyte", "POST", "/positions", { name: "Long", extra: "x".repeat(900_000) }, 200],
])("answers %s", async (_, method, path, body, status) => {
  const response = await person.send(method, path, body);
  expect([response.status, response.headers.get("cache-control")]).toEqual([status, "no-store"]);
  if (status !== 200) expect(response.body).toEqual({ name: "error", message: expect.any(String) });
});

/** Creates a position with a body that arrives in two parts, and returns the status of the response. */
async function createSlowly({ headers }: SignedIn, name: string, meanwhile: () => void): Promise<number> {
  const { readable, writable } = new TextEncoderStream();
  // The spy stays in place between calls of this function, so its count has to be reset before
  // each request.
  const authentications = vi.spyOn(vorkan.service.sessions, "bearer").mockClear();
  // `fetch` accepts a stream as a body only with `duplex: "half"`.
  const response = fetch(`${vorkan.url}/api/positions`, {
    method: "POST",
    headers: { ...headers, "content-type": "application/json" },
    body: readable,
    duplex: "half",
  } as RequestInit);
  const writer = writable.getWriter();
  await writer.write('{"name":');
  // Waits until the server has authenticated the request by its headers. The body is still
  // incomplete then, so `meanwhile` runs between the authentication and the end of the upload.
  await expect.poll(() => authentications.mock.calls.length).toBe(1);
  meanwhile();
  await writer.write(JSON.stringify(name) + "}");
  await writer.close();
  return (await response).status;
}

it("rejects a request if its user is blocked during the upload", async () => {
  const colleague = vorkan.person(["all"]);
  const block = () => vorkan.store.update(user, colleague.id, { status: "blocked" });
  // The user was still active when the request began, so 401 requires another check after the body
  // has arrived. The empty result below shows that nothing was stored.
  expect(await createSlowly(colleague, "Late", block)).toBe(401);
  expect(vorkan.store.find(position, "name = 'Late'")).toEqual([]);
});

it("accepts a request whose access token expires during the upload", async () => {
  const status = await createSlowly(person, "Slow", () => vorkan.moveClock(hour));
  // Moved back before the status is checked, so that a failure does not leave the clock changed
  // for other tests.
  vorkan.moveClock(-hour);
  expect(status).toBe(200);
});

it("gives a large file on a slow connection an hour to arrive", async () => {
  let server: Server | undefined;
  // Node publishes its server object on this channel with each incoming request. This gives access
  // to a server that the test does not hold itself.
  const readServer = (message: unknown) => void ({ server } = message as { server: Server });
  subscribe("http.server.request.start", readServer);
  await person.get("/positions");
  unsubscribe("http.server.request.start", readServer);
  expect(server!.requestTimeout).toBe(hour);
});

it.each([
  ["/candidates/common", "vacancies"],
  ["/vacancies/common", "steps"],
  ["/surveys/common", "fields"],
  ["/quizzes", "questions"],
])("%s quickly rejects a long text in place of an entry in the list of %s", async (path, property) => {
  // Measures processor time instead of elapsed time, so waiting does not count. The server runs in
  // the same process, so its work is included.
  const before = process.cpuUsage();
  const response = await person.post(path, { name: "Long", firstName: "Olha", lastName: "Moroz", [property]: ["x".repeat(1_000_000)] });
  const { user: userTime, system: systemTime } = process.cpuUsage(before);
  expect(response.status).toBe(422);
  // In microseconds.
  expect(userTime + systemTime).toBeLessThan(500_000);
});

it.each([
  ["https://vorkan.example", "https://vorkan.example"],
  // The origin of the desktop window is always allowed.
  ["app://localhost", "app://localhost"],
  ["https://evil.example", null],
])("allows only configured origins: %s", async (origin, allowed) => {
  const preflight = await fetch(`${vorkan.url}/api/positions`, {
    method: "OPTIONS",
    headers: { Origin: origin, "Access-Control-Request-Method": "PATCH" },
  });
  // The preflight succeeds for foreign origins, too. The browser refuses them because the header
  // with the allowed origin is missing.
  expect([preflight.status, preflight.headers.get("access-control-allow-origin")]).toEqual([204, allowed]);
  if (allowed) expect(preflight.headers.get("access-control-allow-headers")).toContain("x-sse-id");
  const response = await person.get("/positions", { Origin: origin });
  // For a foreign origin, `allowed` is null, and so is the result for a missing header.
  expect(response.headers.get("access-control-expose-headers")).toBe(allowed && "x-client-id, x-event, x-image-width, x-image-height");
});

it("returns the number of the latest event with every response", async () => {
  const latestEvent = async () => Number((await person.get("/positions")).headers.get("x-event"));
  const before = await latestEvent();
  const { body } = await person.post("/positions", { name: "Cook" });
  await person.patch(`/positions/${body.result}`, { name: "Head cook" });
  // Compares only the order, because the number of events that a change causes is not fixed here.
  expect(await latestEvent()).toBeGreaterThan(before);
});

it("asks reverse proxies to pass on live events immediately", async () => {
  const { headers, body } = await fetch(`${vorkan.url}/api/sse`, { headers: person.headers });
  expect(headers.get("x-accel-buffering")).toBe("no");
  // The stream of events stays open until the client cancels it.
  await body!.cancel();
});

it("allows only a few paths while the company's data is being replaced", async () => {
  vorkan.service.tenants.update(vorkan.tenant, { demoLoading: true });
  // "/system/nothing" passes the lock and is then not found, while "/nothing" is stopped by the
  // lock before anything looks for its route.
  const statuses = { "/positions": 503, "/profile": 503, "/settings": 200, "/auth": 200, "/system/nothing": 404, "/nothing": 503 };
  for (const [path, status] of Object.entries(statuses)) expect([path, (await person.get(path)).status]).toEqual([path, status]);
  vorkan.service.tenants.update(vorkan.tenant, { demoLoading: false });
});

it("changes the clock only in test mode", async () => {
  vorkan.service.settings.test = false;
  // Outside test mode, the route answers like an unknown address.
  expect((await vorkan.visitor.post("/system/clock", { now: "2030-01-01" })).status).toBe(404);
  vorkan.service.settings.test = true;
  expect((await vorkan.visitor.post("/system/clock", { now: "2030-01-01" })).body.now).toMatch(/^2030-01-01/);
});

describe("the request log", () => {
  // Has 43 characters, and is recognized by its length and alphabet. "short" below is masked only
  // because of its parameter's name, and the id stays readable despite its 36 characters.
  const token = "dqOp3K4nZ-_x1Yt7Qq0wVb8sLr2mHc5eJf9gUa6iXoE";
  it.each([
    [`/api/auth/refresh/${token}`, "/api/auth/refresh/***"],
    [`/api/auth/registration?invite=${token}&a=b`, "/api/auth/registration?invite=***&a=b"],
    ["/api/auth/?view=short", "/api/auth/?view=***"],
    [
      "/api/positions/5aea15d1-5fe2-4d97-8d50-8ff40ced5856?relations=users",
      "/api/positions/5aea15d1-5fe2-4d97-8d50-8ff40ced5856?relations=users",
    ],
  ])("writes %s without its secrets", (url, line) => expect(maskSecrets(url)).toBe(line));

  it("has a line for each request", async () => {
    await vorkan.visitor.get(`/auth/refresh/${token}`);
    // The line is written when the response closes, which can be after the client has received it.
    await expect.poll(() => lines.at(-1)).toMatch(/^GET \/api\/auth\/refresh\/\*\*\* 401 [\d.]+ ms$/);
  });
});
