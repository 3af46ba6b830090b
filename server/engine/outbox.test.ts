/*
 * Checks that outgoing emails and the database agree when one of them fails. The service gets a
 * temporary data folder, so entries become files: written as ".part" before the commit, renamed
 * after it. The tests share the folder, so the later ones compare its content with an earlier
 * listing.
 */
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

it("stores no invitation whose email cannot be written, and sends it with the next attempt", async () => {
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  const owner = vorkan.person(["owner"]);
  // `roleId` is declared on the next line, which works because `invite` is first called after
  // that.
  const invite = () => owner.post("/users/common/invite", { email: "new@vorkan.test", role_id: roleId });
  const { roleId } = vorkan.store.first<{ roleId: string }>("SELECT roleId FROM user WHERE id = ?", vorkan.person().id)!;
  // Without its folder, the file cannot be written before the commit, so the transaction fails and
  // the token is not stored.
  renameSync(outbox, `${outbox}.away`);
  expect([(await invite()).status, vorkan.store.find(token, "true")]).toEqual([500, []]);
  expect(report).toHaveBeenCalledOnce();
  renameSync(`${outbox}.away`, outbox);
  expect([(await invite()).status, readdirSync(outbox).length]).toEqual([200, 1]);
});

const email = { kind: "letter", to: "olha@vorkan.test", subject: "Hello", text: "Hello" } as const;

it("sends no email of a failed transaction", () => {
  const { service, store, tenant } = vorkan;
  const before = readdirSync(outbox);
  const fail = () =>
    store.transaction(() => {
      service.outbox.send(tenant, email);
      // Fails during the commit, after `send` has registered its own callback. A ".part" file
      // written by then has to be removed again.
      store.beforeCommit(() => {
        throw new Error("no luck");
      });
    });
  expect(fail).toThrow("no luck");
  expect(readdirSync(outbox)).toEqual(before);
});

it("delivers an email later if the first attempt failed", async () => {
  const report = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
  const { service, tenant } = vorkan;
  const before = readdirSync(outbox);
  const sent = () => readdirSync(outbox).filter((file) => !before.includes(file));
  // Colons of `sentAt` become hyphens, followed by the `id`: 00:00:00.000Z and "late" give
  // 00-00-00.000Z-late.json.
  const name = "2027-01-01T00-00-00.000Z-late.json";
  // A folder with the name of the email's file prevents the delivery.
  mkdirSync(join(outbox, name));
  // The error comes from the rename after the commit, so the ".part" file and the delivery job are
  // kept.
  expect(() => service.outbox.send(tenant, { ...email, id: "late", sentAt: "2027-01-01T00:00:00.000Z" })).toThrow("rename");
  rmSync(join(outbox, name), { recursive: true });
  expect(sent()).toEqual([`${name}.part`]);
  // The job is due a minute after sending, so two minutes are enough.
  vorkan.moveClock(2 * minute);
  await service.jobs.runDue();
  expect(sent()).toEqual([name]);
  report.mockRestore();
});
