/*
 * Tests the subdomain of a company and the replacement of its records by demo data. Every test
 * starts its own server with an owner and a colleague, so a test may rename the company, empty it
 * or break its store with triggers. The demo tests send a request, which leads to a background
 * job, and then follow the job through the events on open pages and the flags of the owner's
 * session. While demoLoading is set, other requests of the company are refused.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { ownerKeys } from "#common/permissions/roles.ts";
import { file } from "#common/records/file.ts";
import { position } from "#common/records/position.ts";
import { skill } from "#common/records/skill.ts";
import { tag } from "#common/records/tag.ts";
import { user } from "#common/records/user.ts";
import { usersContact, usersSkill } from "#common/records/userRows.ts";
import { writeChange, readChange } from "../engine/data/change.ts";
import { hour } from "../engine/clock.ts";
import { parts } from "../demo/parts.ts";
import { startTesting, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let owner: SignedIn;
let colleague: SignedIn;
beforeEach(async () => {
  vorkan = await startTesting();
  owner = vorkan.person(["owner"], { email: "petro@nova.test" });
  colleague = vorkan.person(["all"]);
});
afterEach(() => vorkan.close());

/**
 * The subdomain is changed like any other setting, so an invalid or taken name is refused by the
 * settings route.
 */
const rename = (person: SignedIn, name: string) => person.put("/settings", { data: [{ key: "main.subdomain", value: name }] });

describe("the subdomain", () => {
  it.each([
    ["nova", true],
    ["nova-hr", true],
    ["vorkan", true],
    ["acme", false],
    ["admin", false],
    ["ab", false],
    ["a-name-too-long-", false],
    ["-nova", false],
    ["nova-", false],
    ["123", false],
    ["Nova", false],
    ["nova.hr", false],
    ["", false],
  ])("%j is available: %s", async (name, isAvailable) => {
    // Takes the name "acme", which makes that case unavailable. "vorkan" stays available, because
    // it belongs to the company that asks.
    vorkan.service.tenants.create("acme");
    expect((await owner.get(`/tenants/domain/checkSubdomain/?domainName=${name}`)).body).toEqual({ data: isAvailable });
    // The check and the change itself must agree: a name that is reported as available can be
    // stored, and any other one gives 422.
    expect((await rename(owner, name)).status).toBe(isAvailable ? 200 : 422);
  });

  it("changes the company's URL immediately, and ends all sessions", async () => {
    const page = await colleague.page("open");
    const { status, body } = await rename(owner, "nova");
    expect([status, body.data.settings["main.subdomain"].value]).toEqual([200, "nova"]);
    await page.ended();
    const authStatus = async (name: string) => (await colleague.get("/auth", { "x-client": name })).status;
    // The old session must fail under the former name, the new name and the default address, so
    // that it does not survive at one of them.
    expect([await authStatus("vorkan"), await authStatus("nova"), await authStatus("localhost:3000")]).toEqual([401, 401, 401]);
    // The settings can be read without a session, so this shows that the new name leads to a
    // company, although nobody is signed in.
    expect((await vorkan.visitor.get("/settings", { "x-client": "nova" })).status).toBe(200);
  });

  it("does not change which company is the default, also after a restart", async () => {
    // Both servers use this directory. The first one has to be closed before the second starts, so
    // that the second finds the data as a restart would.
    const data = mkdtempSync(join(tmpdir(), "vorkan-"));
    const first = await startTesting({ data });
    first.service.tenants.rename(first.tenant, "nova");
    await first.close();
    const second = await startTesting({ data });
    // "localhost:3000" is not the name of a company and leads to the default one. It is compared
    // by id, since the company is called "nova" by now.
    expect(second.service.tenants.findByName("localhost:3000")?.id).toBe(first.tenant.id);
    // no other company can take the default name
    const otherCompany = second.service.tenants.create("acme");
    expect(second.service.tenants.isNameFree("vorkan", otherCompany)).toBe(false);
    await second.close();
    rmSync(data, { recursive: true });
  });
});

describe("demo data", () => {
  // The default owner is read at the time of the call, so it is the one of the current test.
  // Replacing is the default, because most of these tests already have records that would
  // otherwise cause a refusal.
  const requestDemo = (demoData: unknown, { person = owner, isReplacing = true } = {}) =>
    person.post("/tenants/demo", { demoData, isReplacing });
  const session = async () => (await owner.get("/auth")).body.data;
  const countPeople = async () => (await owner.get("/users/common?perPage=1000")).body.meta.total;
  const countPositions = (name: string) => vorkan.store.find(position, "name = ?", name).length;
  const addDemoData = () => changeData(true);
  const removeDemoData = () => changeData(false);
  /** Declines the offer of demo data, which is the same request as removing it. */
  const declineDemoData = removeDemoData;
  /** Runs the job. Returns the names of its events, of which each of two open pages receives one. */
  async function changeData(demoData: boolean): Promise<string[]> {
    // The pages are opened before the request, so that they are there when the event is sent. The
    // colleague therefore needs a valid session, which a replacement ends.
    const pages = await Promise.all([owner.page("owner"), colleague.page("colleague")]);
    expect((await requestDemo(demoData)).body).toEqual({ data: true });
    // Waits until the job has run, as the response to the request comes before its end.
    await vorkan.service.jobs.runDue();
    const events = (await Promise.all(pages.map((page) => page.received()))).flat();
    // without the events of daily jobs that are due because of the new data
    const ownEvents = events.filter(({ name }) => name.startsWith("tenants."));
    // The payload tells success from failure. A failed addition gives "tenants.createDemoData
    // failed" twice, once for each page.
    return ownEvents.map(({ name, payload }) => (payload.isReplaced ? name : `${name} failed`));
  }

  it("replaces all data except the owner's and the company's, and can be removed", async () => {
    const { store } = vorkan;
    const [skillId, tagId] = [store.insert(skill, { name: "Chess" }), store.insert(tag, { name: "Founder" })];
    const contacts = [{ type: "telegram", value: "@petro", primary: true }];
    const addFile = (name: string) =>
      store.insert(file, { name, format: "png", mimetype: "image/png", size: 1, assignment: "avatar", createdById: owner.id });
    const avatar = addFile("face");
    // Nothing refers to this file, so it has to disappear, while the owner's avatar is kept.
    addFile("unused");
    // The avatar and the contacts belong to the owner and stay. The skill, the tag and the
    // position are records of the company that will be deleted, so the owner must lose these
    // references.
    const ownValues = { avatar, contacts, skills: [{ skillId }], tags: [tagId], positionId: store.insert(position, { name: "Founder" }) };
    writeChange(store, user, readChange(store, user, ownValues, owner.id), owner.id);
    await owner.put("/settings", { data: [{ key: "main.name", value: "Nova" }] });

    expect(await addDemoData()).toEqual(["tenants.createDemoData", "tenants.createDemoData"]);
    expect(await session()).toMatchObject({
      id: owner.id,
      permissions: ownerKeys,
      demoMode: true,
      demoLoading: false,
      demoOnboardingCompleted: true,
    });
    // The colleague was deleted with the other data, and the session with them.
    expect((await colleague.get("/auth")).status).toBe(401);
    expect(await countPeople()).toBeGreaterThan(40);
    expect([countPositions("Founder"), countPositions("Talent partner")]).toEqual([0, 1]);
    expect(store.find(usersContact, "userId = ?", owner.id)).toMatchObject(contacts);
    expect(store.find(usersSkill, "userId = ?", owner.id)).toEqual([]);
    expect(store.find(file, "name IN ('face', 'unused')")).toMatchObject([{ id: avatar }]);
    expect((await owner.get("/profile?relations=tags,position")).body.data.profile[owner.id]).toMatchObject({
      email: "petro@nova.test",
      tags: [],
      position: null,
    });
    expect((await owner.get("/users/owner")).body.result).toBe(owner.id);

    // The next call of changeData opens a page for a colleague, so a new one has to replace the
    // deleted one.
    colleague = vorkan.person();
    expect(await removeDemoData()).toEqual(["tenants.deleteDemoData", "tenants.deleteDemoData"]);
    // Removing the data ends the demo mode, but the offer stays completed and is not made again.
    expect(await session()).toMatchObject({ demoMode: false, demoLoading: false, demoOnboardingCompleted: true });
    // The owner is the one person left, as the colleague created above is deleted too.
    expect([await countPeople(), countPositions("Talent partner")]).toEqual([1, 0]);
    expect((await owner.get("/settings")).body.data.settings["main.name"].value).toBe("Nova");
    // the search index contains no deleted records, neither old nor new ones
    store.remove(position, store.insert(position, { name: "Talent scout" }));
    // "talent" would match the removed demo position "Talent partner" as well as "Talent scout",
    // which was inserted and removed just before. A total of 0 shows that both are gone from the
    // index.
    expect((await owner.get("/positions?page=1&perPage=5&search=talent")).body.meta.total).toBe(0);
  });

  it("is added and removed without blocking other companies", async () => {
    vorkan.service.tenants.create("patient");
    /** Counts the responses to another company until the data has been replaced. */
    async function countResponses(withDemoData: boolean) {
      await requestDemo(withDemoData);
      let count = 0;
      // Ends when the job clears the flag. Each round waits for a complete response, so the count
      // tells how often the replacement let other work through.
      while (vorkan.tenant.demoLoading) {
        expect((await vorkan.visitor.get("/settings", { "x-client": "patient" })).status).toBe(200);
        count += 1;
      }
      return count;
    }
    // requests are answered between single records, and not only between the parts of the demo company
    expect(await countResponses(true)).toBeGreaterThan(2 * parts.length);
    // Removing does not fill the parts of the demo company, so their number is no measure here and
    // a small fixed limit is used.
    expect(await countResponses(false)).toBeGreaterThan(5);
  });

  it("changes nothing if it fails, and notifies waiting pages", async () => {
    // Keeps the expected error out of the output and records it for the check below.
    const logError = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
    vorkan.store.insert(position, { name: "Founder" });
    // Demo posts cannot be inserted, so the job fails after it has already deleted the old
    // records. This is the moment at which a failure could lose data.
    vorkan.store.exec("CREATE TRIGGER broken AFTER INSERT ON post BEGIN SELECT raise(ABORT, 'disk full'); END");
    // Not awaited yet, because the next steps have to happen while the job is running.
    const addition = addDemoData();
    // A missing "Founder" means that the old data is deleted but not yet restored. The short
    // interval is needed to notice this before the job fails.
    await vi.waitUntil(() => countPositions("Founder") === 0, { interval: 1, timeout: 60_000 });
    // This session begins in the middle of the replacement, so undoing the replacement must not
    // undo the session.
    const newSession = vorkan.service.sessions.start(vorkan.store, owner.id);
    // A change accepted now could be lost when the old data is restored, so it is refused instead.
    expect((await owner.put("/settings", { data: [{ key: "main.name", value: "Lost" }] })).status).toBe(503);
    // the event ends the waiting, also after a failure
    expect(await addition).toEqual(["tenants.createDemoData failed", "tenants.createDemoData failed"]);
    // users who signed in meanwhile stay signed in
    expect((await vorkan.visitor.get("/auth", { Authorization: `Bearer ${newSession.token}` })).status).toBe(200);
    expect(logError).toHaveBeenCalledWith(expect.objectContaining({ message: "disk full" }));
    expect(await session()).toMatchObject({ demoMode: false, demoLoading: false, demoOnboardingCompleted: false });
    // Both people and "Founder" are back, and no demo position remains.
    expect([await countPeople(), countPositions("Founder"), countPositions("Talent partner")]).toEqual([2, 1, 0]);
  });

  it("is not replaced twice if a full disk prevents storing the end of the job", async () => {
    const logError = vi.spyOn(vorkan.service, "report").mockImplementation(() => {});
    const raiseError = "BEGIN SELECT raise(ABORT, 'disk full'); END";
    // Affects the deletion of the job's own row and nothing else. The replacement succeeds, but
    // its end cannot be stored, so the job still looks unfinished.
    vorkan.store.exec(`CREATE TRIGGER full BEFORE DELETE ON job WHEN old.name = 'tenants.demo' ${raiseError}`);
    // Without the demo mode the request would count as declining the offer, and nothing would be
    // replaced.
    vorkan.service.tenants.update(vorkan.tenant, { demoMode: true });
    await removeDemoData();
    expect(logError).toHaveBeenCalledWith(expect.objectContaining({ message: "disk full" }));
    vorkan.store.exec("DROP TRIGGER full");
    vorkan.store.insert(position, { name: "Founder" });
    // The trigger is gone and an hour has passed, so a repeated job would be able to run now. It
    // would delete "Founder", which was entered after the replacement.
    vorkan.moveClock(hour);
    await vorkan.service.jobs.runDue();
    expect(countPositions("Founder")).toBe(1);
  });

  it("does not replace records that were entered before the first offer was accepted", async () => {
    // a colleague would count as an entered record, too
    vorkan.store.remove(user, colleague.id);
    const id = vorkan.store.insert(position, { name: "Founder" });
    // With isReplacing false the request is refused with 409 as long as there are entered records,
    // here the position.
    expect((await requestDemo(true, { isReplacing: false })).status).toBe(409);
    expect(countPositions("Founder")).toBe(1);
    vorkan.store.remove(position, id);
    expect((await requestDemo(true, { isReplacing: false })).status).toBe(200);
    // Lets the accepted job finish before the server is closed after the test.
    await vorkan.service.jobs.runDue();
  });

  it("can be declined without losing data", async () => {
    // No demo data was added before, so there is nothing to remove and no event is sent.
    expect(await declineDemoData()).toEqual([]);
    // The owner and the colleague are still there, and the offer is marked as completed.
    expect([await countPeople(), (await session()).demoOnboardingCompleted]).toEqual([2, true]);
  });

  it("blocks other requests while it is being replaced, and is not started twice", async () => {
    const status = async (path: string) => (await colleague.get(path)).status;
    expect(await status("/system/seeds/status")).toBe(200);
    // Sets the flag without a job, so that the state cannot end during the test.
    vorkan.service.tenants.update(vorkan.tenant, { demoLoading: true });
    expect([await status("/system/seeds/status"), await status("/positions")]).toEqual([503, 503]);
    // "/system/seeds" adds demo data, too
    expect([(await requestDemo(true)).status, (await owner.get("/system/seeds")).status]).toEqual([409, 409]);
  });

  it("requires the owner and an explicit choice", async () => {
    expect([(await requestDemo(true, { person: colleague })).status, (await colleague.get("/system/seeds")).status]).toEqual([403, 403]);
    // The choice must be a boolean. The text "false" is truthy in JavaScript, so accepting it
    // could add the data that somebody wanted to decline.
    expect([(await requestDemo(undefined)).status, (await requestDemo("false")).status]).toEqual([422, 422]);
    // Checking a name is also reserved for the owner, like the change that follows it.
    expect((await colleague.get("/tenants/domain/checkSubdomain/?domainName=nova")).status).toBe(403);
  });
});
