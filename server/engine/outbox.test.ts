import { mkdirSync, mkdtempSync, readdirSync, renameSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { token } from "#common/records/token.ts";
import { startTesting, type Testing } from "../testing.ts";
import { minute } from "./clock.ts";

const data = mkdtempSync(join(tmpdir(), "vorkan-outbox-"));
const outbox = join(data, "outbox");
let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting({ data })));
afterAll(async () => {
  await vorkan.close();
  rmSync(data, { recursive: true });
});

it("stores nothing that cannot tell those whom it concerns, and tells them the next time", async () => {
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  const owner = vorkan.person(["owner"]);
  const invite = () => owner.post("/users/common/invite", { email: "new@vorkan.test", role_id: roleId });
  const { roleId } = vorkan.store.first<{ roleId: string }>("SELECT roleId FROM user WHERE id = ?", vorkan.person().id)!;
  renameSync(outbox, `${outbox}.away`);
  expect([(await invite()).status, vorkan.store.find(token, "true")]).toEqual([500, []]);
  expect(report).toHaveBeenCalledOnce();
  renameSync(`${outbox}.away`, outbox);
  expect([(await invite()).status, readdirSync(outbox).length]).toEqual([200, 1]);
});

it("sends later what could not leave when it was stored, and never what was given up", async () => {
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  const { service, store, tenant } = vorkan;
  const letter = { kind: "letter", to: "olha@vorkan.test", subject: "Hello", text: "Hello" } as const;
  const before = readdirSync(outbox);
  const sent = () => readdirSync(outbox).filter((name) => !before.includes(name));
  const fail = () =>
    store.transaction(() => {
      service.outbox.send(tenant, letter);
      store.beforeCommit(() => {
        throw new Error("no luck");
      });
    });
  expect(fail).toThrow("no luck");
  expect(sent()).toEqual([]);

  const name = "2027-01-01T00-00-00.000Z-late.json";
  mkdirSync(join(outbox, name));
  expect(() => service.outbox.send(tenant, { ...letter, id: "late", sentAt: "2027-01-01T00:00:00.000Z" })).toThrow("rename");
  rmSync(join(outbox, name), { recursive: true });
  expect(sent()).toEqual([`${name}.part`]);
  vorkan.moveClock(2 * minute);
  await service.jobs.runDue();
  expect(sent()).toEqual([name]);
  report.mockRestore();
});
