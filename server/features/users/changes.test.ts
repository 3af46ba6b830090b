/*
 * Follows employees through creation, invitation, dismissal, rehiring and deletion, and checks who
 * may make such changes. Most tests send a request as the shared administrator, then look at the
 * stored record, the outbox and whether signing in works. Generated passwords and tokens are read
 * from the text of the emails. The outbox is shared and `lastEmail` takes its newest message, so
 * it has to be read before another request sends one.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from "vitest";
import { personChanged } from "#common/notifications/users.ts";
import { file } from "#common/records/file.ts";
import { location } from "#common/records/location.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { setSetting } from "../../engine/settings.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../../testing.ts";
import { earlierEmploymentsSql } from "./earlierEmployments.ts";

let vorkan: Testing;
let admin: SignedIn;
let defaultRole: string;
beforeAll(async () => {
  vorkan = await startTesting();
  admin = vorkan.person(["all"]);
  defaultRole = vorkan.store.insert(role, { name: "Clerk", permissions: ["users.module.read"] });
  // Has to be set before the first employee is created, since the first test expects this role for
  // an employee created without one.
  setSetting(vorkan.store, "users.defaultRoleId", defaultRole);
});
afterAll(() => vorkan.close());

/**
 * Reads the store directly, so it shows values that a response could hide; it gives undefined once
 * the record is deleted.
 */
const record = (id: string) => vorkan.store.get(user, id);
const lastEmail = () => vorkan.service.outbox.sent.at(-1) as { to: string; text: string };
/**
 * Signing in as a visitor tests the password itself. The tests tell the outcomes apart by status:
 * 200 for success, 422 for a password that does not work, and 403 for a person whose access is
 * suspended.
 */
const signIn = (email: string, password: string) => vorkan.visitor.post("/auth", { email, password });
const fullName = { firstName: "Nina", lastName: "Savchuk" };

describe("a new employee", () => {
  it("gets the default role, today's hire date, and a password that only the email contains", async () => {
    const email = "nina@vorkan.test";
    // Both calls carry the same idempotency key, which makes the second one a repetition and not
    // an attempt to create another employee with the same address.
    const createEmployee = () =>
      admin.post("/users/common", { ...fullName, email, password: null, isTmpPassword: true }, { "idempotency-key": "nina" });
    const { status, body } = await createEmployee();
    // Taken after the first request. In the array below, the repeated request is awaited before
    // the outbox is counted again, so a second email would show up as a difference.
    const emailCount = vorkan.service.outbox.sent.length;
    // the client repeats the request if it received no response
    expect([status, (await createEmployee()).body.result, vorkan.service.outbox.sent.length]).toEqual([200, body.result, emailCount]);
    // only the year, since the day depends on the time zone
    const thisYear = vorkan.service.clock.now().toISOString().slice(0, 4);
    expect(record(body.result)).toMatchObject({ roleId: defaultRole, status: "active", isTmpPassword: true });
    expect(record(body.result)!.hireDate).toContain(thisYear);
    // The generated password is 16 characters without spaces, followed by a line break.
    const password = /It is (\S{16})\n/.exec(lastEmail().text)![1]!;
    // Searching the whole response as text finds the password in whichever property it might be.
    expect([lastEmail().to, JSON.stringify(body).includes(password)]).toEqual([email, false]);
    expect((await signIn(email, password)).status).toBe(200);
  });

  it("who has already left gets no email", async () => {
    const emailCount = vorkan.service.outbox.sent.length;
    // Both days are in the past, so the employment is over at creation. The null password asks for
    // a generated one, which would otherwise be emailed.
    const past = { ...fullName, email: "past@vorkan.test", hireDate: "2020-01-01", dismissalDate: "2021-01-01", password: null };
    expect((await admin.post("/users/common", past)).status).toBe(200);
    // Slicing at the earlier count leaves only messages sent since then.
    expect(vorkan.service.outbox.sent.slice(emailCount)).toEqual([]);
  });

  it("is rejected with the email address of another employee, in upper or lower case", async () => {
    const email = record(admin.id)!.email.toUpperCase();
    expect(errorsOf(await admin.post("/users/common", { ...fullName, email })).fields).toEqual(["email"]);
  });

  it("can be found by email address, but only by users who can read addresses", async () => {
    const { email } = record(admin.id)!;
    expect((await admin.get(`/users/email/${email.toUpperCase()}`)).body.result).toBe(admin.id);
    // A free address is a normal answer with a null result and not an error, so forms can check an
    // address before using it.
    expect(await admin.get("/users/email/free%40vorkan.test")).toMatchObject({ status: 200, body: { data: {}, result: null } });
    // The address is taken, but this reader gets the same null as for a free one.
    expect((await vorkan.person(["users.module.read"]).get(`/users/email/${email}`)).body.result).toBe(null);
  });
});

describe("an employee", () => {
  let person: SignedIn;
  const change = (body: object) => admin.patch(`/users/common/${person.id}`, body);
  // A new person for each test, because the tests change status, password and address, and some
  // dismiss or delete the person.
  beforeEach(() => {
    person = vorkan.person(["users.module.read"], { hireDate: "2020-01-01" });
  });

  it("can register only by the latest invitation, and not after it was withdrawn", async () => {
    const roleId = vorkan.store.insert(role, { name: "Later", permissions: ["users.module.read"] });
    const invite = async () => {
      // The form still sends "active", but the invitation takes precedence: the stored status
      // becomes "invited".
      expect((await change({ isInvite: true, status: "active", password: null })).status).toBe(200);
      return /invite=(\S+)/.exec(lastEmail().text)![1]!;
    };
    const register = (token: string) => vorkan.visitor.post(`/auth/registration?invite=${token}`, { ...fullName, password: "secret" });
    const oldToken = await invite();
    expect(record(person.id)).toMatchObject({ status: "invited", invitationDate: expect.any(String) });
    // The person was signed in before, and the invitation ends that access until they register.
    expect((await person.get("/profile")).status).toBe(401);

    await change({ isInvite: false });
    expect(record(person.id)!.status).toBe("active");
    expect((await register(oldToken)).status).toBe(400);
    // Forms can send `isInvite: false` along with other changes when no invitation is open. There
    // is nothing to withdraw then, so the status must stay as it is.
    await change({ isInvite: false, phone: "+380441234567" });
    expect(record(person.id)!.status).toBe("active");

    const token = await invite();
    // A new invitation does not bring the token of the withdrawn one back to life.
    expect((await register(oldToken)).status).toBe(400);
    // Changed while the invitation is open, so that the registration can be seen to keep the later
    // role and hire date instead of those at the time of the invitation.
    await change({ roleId, hireDate: "2021-01-01" });
    // Registering fills in the existing record and creates no second employee.
    expect((await register(token)).body.data.id).toBe(person.id);
    expect(record(person.id)).toMatchObject({ status: "active", firstName: "Nina", roleId, hireDate: "2021-01-01" });
  });

  it.each([
    ["active", "active", 200],
    ["blocked", "blocked", 403],
    ["inactive", "inactive", 403],
    // dismissed employees do not get their access back
    ["archived", "inactive", 403],
  ] as const)("who was %s before an invitation is %s after its withdrawal", async (before, after, signInStatus) => {
    // A known password set beforehand lets the last step tell a suspended person (403) from one
    // whose password was lost (422).
    await change({ password: "old" });
    // Archiving requires a dismissal date. For the other rows the condition is false, and
    // spreading false adds nothing.
    await change({ status: before, ...(before === "archived" && { dismissalDate: "2024-01-01" }) });
    await change({ isInvite: true, password: null });
    // the second invitation must not replace the earlier status by "invited"
    await change({ isInvite: true, password: null });
    await change({ isInvite: false });
    const { status, email } = record(person.id)!;
    // For "archived", the withdrawal leads to "inactive", and the correct password gets 403. For
    // "active", the old password works again with 200.
    expect([status, (await signIn(email, "old")).status]).toEqual([after, signInStatus]);
  });

  it("is signed out on dismissal, and can be hired again", async () => {
    const page = await person.page("open");
    expect(errorsOf(await change({ status: "archived" })).fields).toEqual(["dismissalDate"]);
    // The trial period gives the later rehiring something to clear.
    await change({ hireDate: "2023-02-01", testPeriod: "2023-05-01" });
    await change({ status: "archived", dismissalDate: "2024-01-01", dismissalType: "resigned", dismissalComment: "Moved" });
    // Waits until the server closes the open page; without that, it would keep receiving events
    // after the dismissal.
    await page.ended();
    expect((await person.get("/profile")).status).toBe(401);
    await change({ status: "active", hireDate: "2024-05-01", dismissalDate: null });
    // The trial period and the dismissal details belong to the employment that ended, so a new
    // start must not inherit them.
    const expected = { status: "active", testPeriod: null, dismissalDate: null, dismissalType: null, dismissalComment: null };
    expect(record(person.id)).toMatchObject(expected);
    // without a date there is no dismissal, so its reason is not stored either
    await change({ dismissalType: "dismissed", dismissalComment: "No day was named" });
    expect(record(person.id)).toMatchObject(expected);
  });

  it("who is hired again keeps the earlier employments, while an undone dismissal ends none", async () => {
    // The condition is appended with AND, so the shared query has to end within its WHERE clause
    // and name the earlier employment `earlier`.
    const earlierEmployments = () => vorkan.store.all(`${earlierEmploymentsSql} AND userId = ? ORDER BY earlier.hireDate`, person.id);
    const resigned = { dismissalType: "resigned", dismissalComment: "Moved" };
    const dismiss = (dismissalDate: string) => change({ status: "archived", dismissalDate, ...resigned });
    await dismiss("2022-01-31");
    // No new hire date is sent, so this takes the dismissal back and the employment from 2020
    // simply continues.
    await change({ status: "active", dismissalDate: null });
    expect(earlierEmployments()).toEqual([]);
    await dismiss("2023-01-31");
    // A hire date after the dismissal starts a new employment. The one from 2020-01-01 to
    // 2023-01-31 is therefore kept as an earlier one.
    await change({ status: "active", hireDate: "2024-05-01", dismissalDate: null });
    const first = { hireDate: "2020-01-01", dismissalDate: "2023-01-31", ...resigned };
    expect(earlierEmployments()).toMatchObject([first]);
    await dismiss("2024-12-31");
    // a form can send the new hire date after the status
    await change({ status: "active", dismissalDate: null });
    // Only this request shows that the person was hired again, so the dismissal of 2024-12-31 must
    // still be known although the request before it cleared the date. The period from 2024-05-01
    // to 2024-12-31 then becomes the second entry.
    await change({ hireDate: "2025-02-01" });
    expect(earlierEmployments()).toMatchObject([first, { hireDate: "2024-05-01", dismissalDate: "2024-12-31" }]);
  });

  it("gets a typed password without an email, or a generated one with an email and a link for setting their own", async () => {
    const { email } = record(person.id)!;
    const emailCount = vorkan.service.outbox.sent.length;
    // Whoever types a password can pass it on personally, so no email goes out.
    await change({ password: "typed", isInvite: false });
    expect([(await signIn(email, "typed")).status, vorkan.service.outbox.sent.length]).toEqual([200, emailCount]);
    // The new password also ends the sessions opened before it.
    expect((await person.get("/profile")).status).toBe(401);
    // Null asks for a generated password, in contrast to leaving the property out, which keeps the
    // current one.
    await change({ password: null, sendChangePasswordEmail: true });
    expect((await signIn(email, "typed")).status).toBe(422);
    const token = /restore=(\S+)/.exec(lastEmail().text)![1]!;
    // The token from the link stands in for signing in, so a visitor can set the password with it.
    expect((await vorkan.visitor.post(`/auth/reset?restore=${token}`, { password: "own" })).status).toBe(200);
    expect((await signIn(email, "own")).status).toBe(200);
  });

  it("gets a new password or invitation after a change of the email address, and the old ones no longer work", async () => {
    const changeEmail = (email: string) => change({ email });
    // Random parts keep the addresses from clashing with those of other tests, as an address can
    // belong to one employee only.
    const [wrong, right] = [`ninna${Math.random()}@vorkan.test`, `nina${Math.random()}@vorkan.test`];
    await changeEmail(wrong);
    // Sends a password and a link to the wrong address; whoever reads that mailbox could use both.
    await change({ password: null, isTmpPassword: true, sendChangePasswordEmail: true });
    const [, oldPassword] = /It is (\S{16})\n/.exec(lastEmail().text)!;
    const [, restore] = /restore=(\S+)/.exec(lastEmail().text)!;
    await changeEmail(right);
    // The change of address alone triggers this email, without a request for a new password.
    expect(lastEmail()).toMatchObject({ to: right, text: expect.stringMatching(/It is \S{16}\n/) });
    const reset = await vorkan.visitor.post(`/auth/reset?restore=${restore}`, { password: "mine" });
    // The password sent to the wrong address fails with 422, and the link sent there with 400.
    expect([(await signIn(right, oldPassword!)).status, reset.status]).toEqual([422, 400]);

    await change({ isInvite: true, password: null });
    const [, invite] = /invite=(\S+)/.exec(lastEmail().text)!;
    // The first address is free again after the previous change, so it can serve as the new one.
    await changeEmail(wrong);
    expect([lastEmail().to, (await vorkan.visitor.get(`/auth/invite/${invite}`)).status]).toEqual([wrong, 400]);
    const [, newInvite] = /invite=(\S+)/.exec(lastEmail().text)!;
    // The renewed invitation carries the new address, which the registration form can then show.
    expect((await vorkan.visitor.get(`/auth/invite/${newInvite}`)).body.data.payload.email).toBe(wrong);
  });

  it.each([
    ["blocked", { status: "blocked" }, { status: "active" }, "gets a new password"],
    ["inactive", { status: "inactive" }, { status: "active" }, "gets a new password"],
    // they get an invitation or, after they have left, no emails
    ["invited", { isInvite: true }, { isInvite: false }, "has no password"],
    ["dismissed", { status: "archived", dismissalDate: "2024-01-01" }, { status: "active", dismissalDate: null }, "has no password"],
  ])("whose email address is corrected while they are %s", async (_, suspension, reactivation, expected) => {
    const [wrong, right] = [`ninna${Math.random()}@vorkan.test`, `nina${Math.random()}@vorkan.test`];
    // Finds the latest generated password sent to an address. Emails to others and emails without
    // a password become empty arrays, which `flatMap` removes, so the result is undefined if none
    // was sent.
    const passwordTo = (email: string) =>
      vorkan.service.outbox.sent.flatMap((sent) => (sent.to === email && /It is (\S{16})\n/.exec(sent.text)?.[1]) || []).at(-1);
    // Created by a request and not directly in the store, so that a generated password really goes
    // to the wrong address.
    const { result: id } = (await admin.post("/users/common", { ...fullName, email: wrong, hireDate: "2020-01-01" })).body;
    // The address changes while the person has no access. Whether a new password is due must
    // therefore be remembered until they are active again.
    for (const body of [suspension, { email: right }, reactivation])
      expect((await admin.patch(`/users/common/${id}`, body)).status).toBe(200);
    // In every row, the password that went to the wrong address must not open the account under
    // the corrected one.
    expect((await signIn(right, passwordTo(wrong)!)).status).toBe(422);
    const newPassword = passwordTo(right);
    // The check for undefined comes first, so no sign-in is tried when no password was sent.
    const canSignIn = newPassword !== undefined && (await signIn(right, newPassword)).status === 200;
    expect(canSignIn ? "gets a new password" : "has no password").toBe(expected);
  });

  it("keeps their own password with a new email address", async () => {
    // A typed password was never emailed, so a corrected address gives no reason to replace it,
    // unlike a generated one.
    await change({ password: "typed" });
    expect((await signIn(record(person.id)!.email, "typed")).status).toBe(200);
    const email = `own${Math.random()}@vorkan.test`;
    await change({ email });
    expect((await signIn(email, "typed")).status).toBe(200);
  });

  it("can be deleted, and pages do not reload the deleted record", async () => {
    const [page, watcher] = [await person.page("a"), await admin.page("b")];
    expect((await admin.delete(`/users/common/${person.id}`)).body.result).toBe(person.id);
    await page.ended();
    // Expected as the only event. An update event would make open pages request a record that no
    // longer exists.
    const deletion = { name: "records:item.delete", payload: { data: { kind: "user", id: person.id } } };
    expect([record(person.id), await watcher.received()]).toEqual([undefined, [deletion]]);
  });
});

it.each(["1890-01-01", "2999-01-01"])(
  "rejects the birth date %s, but no other changes of a person who already has it",
  async (birthDate) => {
    // The date is stored directly, past the validation, like a value that was there before the
    // rule.
    const [editor, person] = [vorkan.person(["all"]), vorkan.person([], { birthDate })];
    const change = (birth: string, more = {}) => editor.patch(`/users/common/${person.id}`, { birthDate: birth, ...more });
    // The form repeats the stored date, which counts as unchanged, so the new city is accepted.
    expect((await change(birthDate, { city: "Lviv" })).status).toBe(200);
    expect((await change("1990-01-01")).status).toBe(200);
    // The same date is rejected now, because the record holds 1990-01-01 and going back would be a
    // change.
    expect(errorsOf(await change(birthDate))).toMatchObject({ status: 422, fields: ["birthDate"] });
  },
);

describe("permissions for employees", () => {
  const accountKeys = ["users.module.read", "users.module.write", "users.other.password", "users.other.invite", "users.role.other.write"];
  const recordKeys = ["users.block.archived.other.write", "users.information.general.other.write", "users.information.job.other.write"];
  let [kyiv, lviv] = ["", ""];
  let manager: SignedIn;
  let administrator: SignedIn;
  let owner: SignedIn;
  let colleague: SignedIn;
  let employeeInLviv: SignedIn;
  beforeAll(() => {
    [kyiv, lviv] = ["Kyiv", "Lviv"].map((name) => vorkan.store.insert(location, { name })) as [string, string];
    // The manager may read employees of every office but holds no key for changing them, and none
    // for salaries. Both gaps are tested below.
    manager = vorkan.person([...accountKeys, ...recordKeys, "users.location.other.read"], { locationId: kyiv });
    administrator = vorkan.person(["all"]);
    owner = vorkan.person(["owner"]);
    colleague = vorkan.person([], { locationId: kyiv });
    employeeInLviv = vorkan.person([], { locationId: lviv });
  });
  const roleOf = (person: SignedIn) => record(person.id)!.roleId;

  // The status is 403 where the person or the action is out of the manager's reach, and 422 where
  // the colleague may be changed but not to this value. Functions delay reading the people until
  // `beforeAll` has created them.
  it.each<[string, () => [SignedIn, object], number]>([
    ["typing an administrator's password", () => [administrator, { password: "mine" }], 403],
    ["generating a new password for an administrator", () => [administrator, { password: null }], 403],
    ["redirecting an administrator's emails", () => [administrator, { email: "mine@vorkan.test" }], 403],
    ["redirecting the owner's emails", () => [owner, { email: "mine@vorkan.test" }], 403],
    ["blocking an administrator", () => [administrator, { status: "blocked" }], 403],
    ["dismissing an administrator on a later day", () => [administrator, { dismissalDate: "2099-01-01" }], 403],
    ["inviting an administrator again", () => [administrator, { isInvite: true }], 403],
    ["giving an administrator another role", () => [administrator, { roleId: defaultRole }], 403],
    ["making somebody an administrator", () => [colleague, { roleId: roleOf(administrator) }], 422],
    ["making somebody the owner", () => [colleague, { roleId: roleOf(owner) }], 422],
    ["giving oneself another role", () => [manager, { roleId: defaultRole }], 403],
    ["blocking the owner", () => [owner, { status: "blocked" }], 403],
    ["inviting the owner again", () => [owner, { isInvite: true }], 403],
    ["blocking oneself", () => [manager, { status: "blocked" }], 403],
    ["changing people of other offices", () => [employeeInLviv, { phone: "+380441234567" }], 403],
    ["sending somebody to another office", () => [colleague, { locationId: lviv }], 422],
  ])("do not allow %s", async (_, getChange, status) => {
    const [person, body] = getChange();
    const before = record(person.id);
    expect((await manager.patch(`/users/common/${person.id}`, body)).status).toBe(status);
    // Comparing the whole record shows that a rejected request saves no part of its changes.
    expect(record(person.id)).toEqual(before);
  });

  it("allow generating a colleague's password and changing the permitted fields of a form", async () => {
    expect((await manager.patch(`/users/common/${colleague.id}`, { password: null })).status).toBe(200);
    expect(lastEmail().to).toBe(record(colleague.id)!.email);
    // As with any form, a field without permission is dropped and the rest is saved: the salary
    // stays null although the status is 200.
    expect((await manager.patch(`/users/common/${colleague.id}`, { phone: "+380441234567", salary: "9000" })).status).toBe(200);
    expect(record(colleague.id)).toMatchObject({ phone: "+380441234567", salary: null });
  });

  it("do not allow deleting the owner, an administrator, oneself or people of other offices", async () => {
    const responses = await Promise.all(
      [owner, administrator, manager, employeeInLviv].map(({ id }) => manager.delete(`/users/common/${id}`)),
    );
    expect(responses.map(({ status }) => status)).toEqual([403, 403, 403, 403]);
  });

  it("do not allow getting more access by an invitation, a changed email address or a move to another office", async () => {
    const write = ["users.information.general.other.write", "users.other.invite", "profile.information.job.write"];
    const employee = vorkan.person(["users.module.read", "users.information.dismissed.other.read", ...write], { locationId: kyiv });
    const [blocked, archived] = (["blocked", "archived"] as const).map((status) => vorkan.person([], { locationId: kyiv, status }));
    const change = async ({ id }: SignedIn, body: object) => (await employee.patch(`/users/common/${id}`, body)).status;
    // The withdrawal also gives the colleague their earlier status back, which the next checks
    // rely on.
    expect([await change(colleague, { isInvite: true }), await change(colleague, { isInvite: false })]).toEqual([200, 200]);
    // an invitation would restore the access of people who lost it
    expect([await change(blocked!, { isInvite: true }), await change(archived!, { isInvite: true })]).toEqual([403, 403]);
    // a new address would receive the colleague's password
    expect(await change(colleague, { email: "mine@vorkan.test" })).toBe(403);
    // users who can edit records of their office could edit those of another one
    expect(errorsOf(await employee.patch("/profile", { locationId: lviv }))).toMatchObject({ status: 422, fields: ["locationId"] });
    // This reader can move because they hold no key for editing colleagues, so another office
    // gives them nothing more to change.
    const reader = vorkan.person(["users.module.read", "profile.information.job.write"], { locationId: kyiv });
    expect((await reader.patch("/profile", { locationId: lviv })).status).toBe(200);
  });

  it("do not allow changing files or notifications of employees in other offices", async () => {
    // Has the key for files and may read other offices, so a refusal can only come from the rule
    // about changing their employees.
    const employee = vorkan.person([...accountKeys, "users.location.other.read", "users.information.files.other.write"], {
      locationId: kyiv,
    });
    async function statuses({ id: userId }: SignedIn) {
      const contract = vorkan.store.insert(file, {
        name: "Contract",
        format: "pdf",
        mimetype: "application/pdf",
        size: 1,
        assignment: "file",
      });
      // The link ties the file to the employee. Without it, the file would belong to nobody and
      // the office could not matter.
      vorkan.store.addLinks(user, userId, "files", [contract]);
      const switched = { userId, type: personChanged.type, state: true };
      // The requests run one after another, and renaming has to precede deletion, after which the
      // file is gone.
      return [
        (await employee.patch(`/files/${contract}`, { name: "Mine" })).status,
        (await employee.send("DELETE", "/files", { ids: [contract] })).status,
        (await employee.patch("/notifications/settings", switched)).status,
      ];
    }
    expect([await statuses(colleague), await statuses(employeeInLviv)]).toEqual([
      [200, 200, 200],
      [403, 403, 403],
    ]);
  });
});
