/*
 * Tests how the demo companies are opened, reopened and protected, with real servers on a
 * temporary data folder. Each test begins with an empty folder, starts a server, lets `openDemo`
 * create or update the companies, and signs in over HTTP with the password from the returned hint.
 * A test that starts the service again must close the earlier one first, because a second service
 * on the same data is refused.
 */
import { mkdtempSync, readdirSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { user } from "#common/records/user.ts";
import { minute } from "../engine/clock.ts";
import { hasOwnPassword, setPassword, sharePassword } from "../engine/passwords.ts";
import type { Tenant } from "../engine/tenants.ts";
import { ownerOf } from "../features/ownership.ts";
import { userByEmail } from "../features/users/kind.ts";
import { startServer } from "../start.ts";
// Lowers the cost of hashing passwords.
import "../testing.ts";
import { openDemo } from "./index.ts";

let data: string;
beforeEach(() => void (data = mkdtempSync(join(tmpdir(), "vorkan-"))));
// Runs after the test has closed its services, which keep their data in this folder.
afterEach(() => rmSync(data, { recursive: true }));

/** Signs in with the password at the end of the hint, and returns the status of the response. */
async function signIn(url: string, hint: string, company: string): Promise<number> {
  // The hint "… with the password another" gives "another". A text without spaces is sent whole,
  // so tests can also pass a bare password such as "my-own".
  const body = JSON.stringify({ email: "owner@vorkan.test", password: hint.split(" ").at(-1) });
  return (await fetch(`${url}/api/auth`, { method: "POST", headers: { "x-client": company }, body })).status;
}

it("completes an interrupted first start, and returns a working password", async () => {
  const interrupted = await startServer({ data });
  // Leaves a company without demo data, as a start that stopped halfway would.
  interrupted.service.tenants.create("vorkan");
  await interrupted.close();

  const { url, service, close } = await startServer({ data });
  const hint = await openDemo(service);
  // One hint must work for both companies, the one that existed already and the one that was
  // added.
  expect([await signIn(url, hint, "vorkan"), await signIn(url, hint, "acme")]).toEqual([200, 200]);
  // From the second call on, the hint no longer contains the password and refers to the earlier
  // output.
  expect(await openDemo(service)).toContain("that the first start printed");
  await close();
});

it("replaces the demo's passwords in companies of older versions, but keeps those that users have set", async () => {
  const { url, service, close } = await startServer({ data });
  await openDemo(service);
  const { store } = service.tenants.default!;
  // Older versions did not store which passwords belong to the demo.
  store.exec("UPDATE password SET isDemo = 0");
  const [hr, admin] = ["hr@vorkan.test", "admin@vorkan.test"].map((email) => userByEmail(store, email)!.id) as [string, string];
  await setPassword(store, hr, "my-own");
  // The administrator gets a copy of the password that the other user has set.
  sharePassword(store, hr, admin);
  expect(await signIn(url, await openDemo(service, "another"), "vorkan")).toBe(200);
  // The user who set the password keeps it, while the copy does not count as the administrator's
  // own.
  expect([hasOwnPassword(store, hr), hasOwnPassword(store, admin)]).toEqual([true, false]);

  // After the demo data was deleted and added again, the other accounts had copies of the owner's password.
  const owner = ownerOf(store)!.id;
  await setPassword(store, owner, "my-own");
  service.clock.moveTo(new Date(Date.now() + minute));
  // Leaves only the owner's password, so that the copies made next are the only other ones.
  store.run("DELETE FROM password WHERE userId <> ?", owner);
  for (const account of [hr, admin]) sharePassword(store, owner, account);
  store.exec("UPDATE password SET isDemo = 0");
  await openDemo(service, "third");
  // Only the owner has set a password, so the flag alone cannot decide: all three rows have
  // `isDemo = 0`.
  expect([owner, hr, admin].map((account) => hasOwnPassword(store, account))).toEqual([true, false, false]);
  expect(await signIn(url, "my-own", "vorkan")).toBe(200);
  await close();
});

it("names only the owner after the demo data is deleted, and keeps a password that the owner has set", async () => {
  const { url, service, close } = await startServer({ data });
  await openDemo(service, "demo12345");
  const [tenant, other] = service.tenants.all() as [Tenant, Tenant];
  for (const { name, store } of [tenant, other]) {
    // Starts the owner's session directly in the store, so this step does not depend on a
    // password.
    const { token } = service.sessions.start(store, ownerOf(store)!.id);
    const headers = { "x-client": name, Authorization: `Bearer ${token}` };
    await fetch(`${url}/api/tenants/demo`, { method: "POST", headers, body: JSON.stringify({ demoData: false }) });
  }
  // Waits for the result, since the deletion may continue after the response. The condition "true"
  // selects all users, so only the owner may be left.
  await expect
    .poll(() => [tenant, other].map(({ store }) => store.find(user, "true").map(({ email }) => email)), { timeout: 20_000 })
    .toEqual([["owner@vorkan.test"], ["owner@vorkan.test"]]);
  expect(await openDemo(service)).toMatch(/^Sign in as owner@vorkan.test\n/);

  // Only the first company's owner sets a password. The new demo password must therefore work in
  // the second company and leave the first one as it is.
  await setPassword(tenant.store, ownerOf(tenant.store)!.id, "my-own");
  expect(await openDemo(service, "another")).toMatch(/^Sign in as owner@vorkan.test\nwith the password another$/);
  expect([await signIn(url, "my-own", tenant.name), await signIn(url, "another", other.name)]).toEqual([200, 200]);
  await close();
});

it.each([
  ["register.db", "register.db"],
  ["tenants", "None of the companies"],
])("does not create new companies next to existing files if %s is missing", async (missing, message) => {
  const first = await startServer({ data });
  const hint = await openDemo(first.service);
  await first.close();
  // Counts files at any depth but not folders, so additional stored contents would show as a
  // higher number.
  const files = () => readdirSync(join(data, "files"), { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile()).length;
  const before = files();
  renameSync(join(data, missing), join(data, "elsewhere"));

  const report = vi.spyOn(console, "error").mockImplementation(() => {});
  // Tries twice, because a first failure must not leave something behind that lets the next start
  // succeed with empty companies.
  for (const _ of ["first try", "second try"]) await expect(startServer({ data })).rejects.toThrow(message);
  report.mockRestore();
  // A failed start may have created the path again, which could block the renaming below; `force`
  // accepts that there is nothing to remove.
  rmSync(join(data, missing), { recursive: true, force: true });
  renameSync(join(data, "elsewhere"), join(data, missing));
  const { url, close } = await startServer({ data });
  // The first hint still works and the number of files is the same, so no second set of demo files
  // was stored.
  expect([await signIn(url, hint, "vorkan"), files()]).toEqual([200, before]);
  await close();
});

it.each([
  ["cannot be read", (file: string) => writeFileSync(file, "x".repeat(5000))],
  ["was restored incompletely", (file: string) => writeFileSync(file, "")],
])("if the data of one company %s, opens the others and keeps its name reserved", async (_, damage) => {
  const first = await startServer({ data });
  const hint = await openDemo(first.service, "demo12345");
  const { id } = first.service.tenants.default!;
  await first.close();
  // Damages every file whose name begins with the company's id, including any that lie beside the
  // main one.
  for (const name of readdirSync(join(data, "tenants"))) if (name.startsWith(id)) damage(join(data, "tenants", name));

  const report = vi
    .spyOn(console, "error")
    .mockReset()
    .mockImplementation(() => {});
  const { url, service, close } = await startServer({ data });
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringContaining('"vorkan"') }));
  await openDemo(service);
  // The damaged company refuses the sign-in with 400 and the other one works. The name "vorkan"
  // must not be free, or a new company could take the place of the damaged one.
  expect([await signIn(url, hint, "vorkan"), await signIn(url, hint, "acme"), service.tenants.isNameFree("vorkan")]).toEqual([
    400,
    200,
    false,
  ]);
  await close();
});

it("does not start a second service with the same data", async () => {
  const { close } = await startServer({ data });
  // The first service is still open here and is closed only after the second was refused.
  await expect(startServer({ data })).rejects.toThrow("Another service");
  await close();
});
