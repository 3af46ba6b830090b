/*
 * Starts one service with a demo company for all tests here and checks the company through HTTP
 * routes and direct queries. Both tests share the same store, so a test that changed records would
 * affect what the other sees.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { notificationDeclarations } from "#common/notifications/index.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { comment } from "#common/records/comment.ts";
import { startTesting, type Testing } from "../testing.ts";
import { createDemo } from "./index.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  await createDemo(vorkan.service, "demo");
  // Due jobs send their notifications now, and not during a test.
  await vorkan.service.jobs.runDue();
});
afterAll(() => vorkan.close());

it("changes with only unknown properties are rejected for all records, and other pages receive no event", async () => {
  const [owner, watcher] = [vorkan.person(["owner"]), vorkan.person(["all"])];
  // The paths come from the routes that the features declare, so a new feature is tested without a
  // change here.
  const routes = vorkan.service.features.flatMap((feature) => feature.routes ?? []);
  const hasRoute = (method: string, path: string) => routes.some((route) => route.method === method && route.path === path);
  // Keeps a path only if it has a list, a single record and a change of that record: GET `/x`, GET
  // `/x/:id` and PATCH `/x/:id`.
  const listPaths = routes
    .map(({ path }) => path)
    .filter((path) => hasRoute("GET", path) && hasRoute("GET", `${path}/:id`) && hasRoute("PATCH", `${path}/:id`));
  const { store } = vorkan;
  // These do not come out of the filter below in a usable form, so they are named by hand. The
  // demo data must hold at least one vacancy and one comment, or `[0]!.id` throws.
  const paths = [
    "/profile",
    `/candidates/vacancies/${store.find(candidateHiring, "true LIMIT 1")[0]!.id}`,
    `/comments/${store.find(comment, "true LIMIT 1")[0]!.id}`,
  ];
  // A path occurs once per route, so one with GET and POST is in the list twice; the set removes
  // the repetition.
  for (const path of new Set(listPaths)) {
    // Some lists are empty, such as the notifications of a new employee.
    const [first] = (await owner.get(`${path}?page=1&perPage=1`)).body.result ?? [];
    if (first) paths.push(`${path}/${first}`);
  }
  // Without this limit, a filter that matches nothing would let the test pass with hardly any
  // paths.
  expect(paths.length).toBeGreaterThan(20);

  // Opened before the first change, because it has to be there to receive an event.
  const otherPage = await watcher.page("open");
  for (const path of paths) {
    const before = (await owner.get(path)).body;
    // Every plain object inherits `constructor`, so a lookup that also accepts inherited names
    // would take it for a known property.
    const statuses = await Promise.all([{ nobody: "knows" }, { constructor: 1 }].map((sent) => owner.patch(path, sent)));
    // The path is part of the comparison only so that a failure shows which one it was.
    expect([path, ...statuses.map(({ status }) => status)]).toEqual([path, 403, 403]);
    expect((await owner.get(path)).body).toEqual(before);
  }
  expect(await otherPage.received()).toEqual([]);
});

it("the demo data contains a notification of every type", () => {
  const sentTypes = new Set(vorkan.store.all<{ type: string }>("SELECT DISTINCT type FROM notification").map(({ type }) => type));
  // Compares the types that were not sent with an empty list, so a failure prints their names.
  expect(notificationDeclarations.map(({ type }) => type).filter((type) => !sentTypes.has(type))).toEqual([]);
});
