import { afterAll, beforeAll, expect, it } from "vitest";
import { startTesting, type Testing } from "../../testing.ts";
import { order } from "./testing.ts";

let testing: Testing;
beforeAll(async () => void (testing = await startTesting()));
afterAll(() => testing.close());

it("brings figures to the page that ordered them", async () => {
  const person = testing.person(["analytics.schemas.write", "analytics.reports.read", "analytics.reports.write"]);
  const page = await person.page("one");
  const { body } = await order(person, [["users", "countUsersAtPeriodEnd"]]);
  expect(body.data.analyticReport[body.result].status).toBe("pending");
  await testing.service.jobs.runDue();
  const names = (await page.received()).map(({ name }) => name);
  expect(names).toEqual(expect.arrayContaining(["analytics:report.update", "analytics:report.notification.is_ready"]));
  const { data } = (await person.get(`/analytics/reports/${body.result}?relations=blocks`)).body;
  expect(data.analyticReport[body.result].status).toBe("ready");
});
