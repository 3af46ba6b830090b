import { afterAll, beforeAll, expect, it } from "vitest";
import { notificationDeclarations } from "#common/notifications/index.ts";
import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import { comment } from "#common/records/comment.ts";
import { startTesting, type Testing } from "../testing.ts";
import { createDemo } from "./index.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  await createDemo(vorkan.service, "demo");
  // Otherwise, notifications of due jobs would be included.
  await vorkan.service.jobs.runDue();
});
afterAll(() => vorkan.close());

it("all records reject unknown properties, and nobody is notified", async () => {
  const [owner, watcher] = [vorkan.person(["owner"]), vorkan.person(["all"])];
  const routes = vorkan.service.features.flatMap((feature) => feature.routes ?? []);
  const hasRoute = (method: string, path: string) => routes.some((route) => route.method === method && route.path === path);
  const lists = routes
    .map(({ path }) => path)
    .filter((path) => hasRoute("GET", path) && hasRoute("GET", `${path}/:id`) && hasRoute("PATCH", `${path}/:id`));
  const { store } = vorkan;
  const paths = [
    "/profile",
    `/candidates/vacancies/${store.find(candidatesVacancy, "true LIMIT 1")[0]!.id}`,
    `/comments/${store.find(comment, "true LIMIT 1")[0]!.id}`,
  ];
  for (const path of new Set(lists)) {
    // New employees have no notifications, and comments are only listed on their records.
    const [first] = (await owner.get(`${path}?page=1&perPage=1`)).body.result ?? [];
    if (first) paths.push(`${path}/${first}`);
  }
  expect(paths.length).toBeGreaterThan(20);

  const page = await watcher.page("open");
  for (const path of paths) {
    const before = (await owner.get(path)).body;
    const statuses = await Promise.all([{ nobody: "knows" }, { constructor: 1 }].map((sent) => owner.patch(path, sent)));
    expect([path, ...statuses.map(({ status }) => status)]).toEqual([path, 403, 403]);
    expect((await owner.get(path)).body).toEqual(before);
  }
  expect(await page.received()).toEqual([]);
});

it("the demo data contains a notification of every type", () => {
  const sentTypes = new Set(vorkan.store.all<{ type: string }>("SELECT DISTINCT type FROM notification").map(({ type }) => type));
  expect(notificationDeclarations.map(({ type }) => type).filter((type) => !sentTypes.has(type))).toEqual([]);
});
