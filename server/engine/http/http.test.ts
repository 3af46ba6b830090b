import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { position } from "#common/records/position.ts";
import { user } from "#common/records/user.ts";
import { startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { masked } from "./log.ts";

let vorkan: Testing;
let person: SignedIn;
const lines: string[] = [];
beforeAll(async () => {
  vorkan = await startTesting({ origins: ["https://vorkan.example"], web: "https://{tenant}.firm.test", log: (line) => lines.push(line) });
  person = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

it.each([
  ["acme", 200],
  ["Acme", 200],
  ["vorkan", 200],
  ["localhost:3000", 200],
  ["127", 200],
  ["localhost", 200],
  ["firm", 200],
  ["", 200],
  ["nobody", 400],
  ["../register", 400],
  ["constructor", 400],
])("knows the company of a page on %j", async (name, status) => {
  const acme = vorkan.service.tenants.named("acme") ?? vorkan.service.tenants.create("acme");
  const answer = await vorkan.visitor.get("/settings", { "x-client": name });
  expect(answer.status).toBe(status);
  if (status === 400) expect(answer.body).toEqual({ name: "error", message: "There is no company at this address" });
  else expect(answer.headers.get("x-client-id")).toBe(name.toLowerCase() === "acme" ? acme.id : vorkan.tenant.id);
});

it("names the company in the addresses of letters, also the one that needs no name on this machine", async () => {
  expect(vorkan.service.webAddress(vorkan.tenant)).toBe("https://vorkan.firm.test");
  const local = await startTesting();
  expect(local.service.webAddress(local.tenant)).toMatch(/^http:\/\/localhost:\d+$/);
  await local.close();
});

it.each([
  ["en", "Please sign in"],
  ["ua", "Увійдіть, будь ласка"],
  ["ru", "Войдите, пожалуйста"],
  ["uk", "Please sign in"],
])("refuses in the language %s", async (language, message) => {
  const answer = await vorkan.visitor.get("/positions", { "x-lang": language });
  expect([answer.status, answer.body]).toEqual([401, { name: "error", message }]);
});

it.each([
  ["an unknown address", "GET", "/nothing", undefined, 404],
  ["an address that only begins like one", "GET", "/positions/1/2", undefined, 404],
  ["a method that is not offered", "PUT", "/positions", {}, 404],
  ["a broken escape in the path", "GET", "/positions/%E0%A4%A", undefined, 404],
  ["a body that is no JSON", "POST", "/positions", "{name", 422],
  ["a body that is a list", "POST", "/positions", [], 422],
  ["a body of more than a megabyte", "POST", "/positions", { name: "x".repeat(2 ** 20) }, 413],
  ["a list of what a thousand records are linked to", "GET", `/positions?users=${Array(1000).fill("x".repeat(36)).join()}`, undefined, 200],
  ["a long article", "POST", "/positions", { name: "Long", extra: "x".repeat(900_000) }, 200],
])("answers %s", async (_, method, path, body, status) => {
  const answer = await person.send(method, path, body);
  expect([answer.status, answer.headers.get("cache-control")]).toEqual([status, "no-store"]);
  if (status !== 200) expect(answer.body).toEqual({ name: "error", message: expect.any(String) });
});

it("does nothing for somebody who was blocked while the body was on its way", async () => {
  const cook = vorkan.person(["all"]);
  const { readable, writable } = new TextEncoderStream();
  const asked = vi.spyOn(vorkan.service.sessions, "bearer");
  const headers = { ...cook.headers, "content-type": "application/json" };
  const answer = fetch(`${vorkan.url}/api/positions`, { method: "POST", headers, body: readable, duplex: "half" } as RequestInit);
  const writer = writable.getWriter();
  await writer.write('{"name":');
  await expect.poll(() => asked.mock.calls.length).toBe(1);
  vorkan.store.update(user, cook.id, { status: "blocked" });
  await writer.write('"Late"}');
  await writer.close();
  expect((await answer).status).toBe(401);
  expect(vorkan.store.find(position, "name = 'Late'")).toEqual([]);
});

it.each([
  ["/candidates/common", "vacancies"],
  ["/vacancies/common", "steps"],
  ["/surveys/common", "fields"],
  ["/quizzes", "questions"],
])("does not take a long text apart that %s gets in place of one of its %s", async (path, property) => {
  const before = process.cpuUsage();
  const answer = await person.post(path, { name: "Long", firstName: "Olha", lastName: "Moroz", [property]: ["x".repeat(1_000_000)] });
  const { user, system } = process.cpuUsage(before);
  expect([answer.status, (user + system) / 1000 < 500]).toEqual([422, true]);
});

it.each([
  ["https://vorkan.example", "https://vorkan.example"],
  ["app://localhost", "app://localhost"],
  ["https://evil.example", null],
])("lets pages of %s in or not", async (origin, allowed) => {
  const asked = await fetch(`${vorkan.url}/api/positions`, {
    method: "OPTIONS",
    headers: { Origin: origin, "Access-Control-Request-Method": "PATCH" },
  });
  expect([asked.status, asked.headers.get("access-control-allow-origin")]).toEqual([204, allowed]);
  if (allowed) expect(asked.headers.get("access-control-allow-headers")).toContain("x-sse-id");
  const answered = await person.get("/positions", { Origin: origin });
  expect(answered.headers.get("access-control-expose-headers")).toBe(allowed && "x-client-id, x-event, x-image-width, x-image-height");
});

it("tells with every reply how far the events have come", async () => {
  const newest = async () => Number((await person.get("/positions")).headers.get("x-event"));
  const before = await newest();
  const { body } = await person.post("/positions", { name: "Cook" });
  await person.patch(`/positions/${body.result}`, { name: "Head cook" });
  expect(await newest()).toBeGreaterThan(before);
});

it("keeps only the session's own business going while data are replaced", async () => {
  vorkan.service.tenants.update(vorkan.tenant, { demoLoading: true });
  const paths = ["/positions", "/profile", "/settings", "/auth", "/system/nothing", "/nothing"];
  expect(await Promise.all(paths.map(async (path) => (await person.get(path)).status))).toEqual([503, 503, 200, 200, 404, 503]);
  vorkan.service.tenants.update(vorkan.tenant, { demoLoading: false });
});

it("does not open the clock outside of tests", async () => {
  vorkan.service.settings.test = false;
  expect((await vorkan.visitor.post("/system/clock", { now: "2030-01-01" })).status).toBe(404);
  vorkan.service.settings.test = true;
  expect((await vorkan.visitor.post("/system/clock", { now: "2030-01-01" })).body.now).toMatch(/^2030-01-01/);
});

describe("the request log", () => {
  const token = "dqOp3K4nZ-_x1Yt7Qq0wVb8sLr2mHc5eJf9gUa6iXoE";
  it.each([
    [`/api/auth/refresh/${token}`, "/api/auth/refresh/***"],
    [`/api/auth/registration?invite=${token}&a=b`, "/api/auth/registration?invite=***&a=b"],
    ["/api/auth/?view=short", "/api/auth/?view=***"],
    [
      "/api/positions/5aea15d1-5fe2-4d97-8d50-8ff40ced5856?relations=users",
      "/api/positions/5aea15d1-5fe2-4d97-8d50-8ff40ced5856?relations=users",
    ],
  ])("writes %s without its secrets", (url, line) => expect(masked(url)).toBe(line));

  it("has a line for each request", async () => {
    await vorkan.visitor.get(`/auth/refresh/${token}`);
    await expect.poll(() => lines.at(-1)).toMatch(/^GET \/api\/auth\/refresh\/\*\*\* 401 [\d.]+ ms$/);
  });
});
