/*
 * Exercises the profile and settings endpoints over requests to one started application, and
 * compares the responses with rows in its store. The store and its clock are shared by all tests
 * here, so a test creates its own persons, with just the permission keys it is about, and reads
 * rows by their ids. Rows are often inserted straight into the store, which lets a test set up
 * data that its person may not write. What `beforeAll` adds is relied on much further down: the
 * avatar, the taken email and the two settings.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { file } from "#common/records/file.ts";
import { gender } from "#common/records/gender.ts";
import { leaveBalance } from "#common/records/leaveBalance.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { quiz, quizResponsible } from "#common/records/quiz.ts";
import { quizResult } from "#common/records/quizResult.ts";
import { skill, skillRange } from "#common/records/skill.ts";
import { tag } from "#common/records/tag.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { usersContact, usersSkill } from "#common/records/userRows.ts";
import { setSetting } from "../engine/settings.ts";
import { errorsOf, startTesting, type Testing } from "../testing.ts";

/**
 * Has no value until `beforeAll` has run. Tables of `it.each` are evaluated earlier, so they may
 * mention it only inside functions.
 */
let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  setSetting(vorkan.store, "main.name", "Vorkan");
  setSetting(vorkan.store, "main.currency", "UAH");
  // The id "face" is what the avatar case below sends, so this file has to exist before that test.
  vorkan.store.insert(file, { id: "face", name: "Face", format: "png", mimetype: "image/png", size: 1, assignment: "avatar" });
  // Nobody signs in as this person. The row only occupies the email which the validation test
  // tries to take.
  vorkan.person([], { email: "taken@vorkan.test" });
});
afterAll(() => vorkan.close());

it("marks a temporary password as replaced only if the user sets a new one", async () => {
  const person = vorkan.person([], { isTmpPassword: true, email: "tmp@vorkan.test" });
  // The flag alone is refused, since this person has no permission keys. The stored row is read as
  // well, to prove that the refusal came before any writing.
  expect((await person.patch("/profile", { isTmpPassword: false })).status).toBe(403);
  expect(vorkan.store.get(user, person.id)!.isTmpPassword).toBe(true);
  // The same flag passes together with a password: `changeProfile` accepts "password" from
  // everybody and clears the flag itself, in the transaction that replaces the password.
  const { data } = (await person.patch("/profile", { password: "my own", isTmpPassword: false })).body;
  expect(data.profile[person.id].isTmpPassword).toBe(false);
  // Signing in proves that the new password was really stored, and not just the flag cleared.
  expect((await vorkan.visitor.post("/auth", { email: "tmp@vorkan.test", password: "my own" })).status).toBe(200);
});

it("returns the user's whole record and the requested relations", async () => {
  const person = vorkan.person(["positions.module.read"]);
  const { body } = await person.get("/profile?relations=role,position,contacts,skills_ranges,fields_values");
  const { roleId } = vorkan.store.get(user, person.id)!;
  expect(body.result).toBe(person.id);
  // A relation to one record is an id here, and the record itself lies under its own kind in
  // `data`. An empty relation stays in the profile as null.
  expect(body.data.profile[person.id]).toMatchObject({ firstName: "Olha", middleName: null, role: roleId, position: null });
  expect(body.data.profile[person.id]).toMatchObject({ timezone: null, contacts: [], skills: [], fieldsValues: [] });
  // `toEqual` permits no further properties, so a role that exposes more than these three fails.
  // Its permissions must be empty although the person was created with a key.
  expect(body.data.role[roleId!]).toEqual({ id: roleId, name: expect.any(String), permissions: [] });
  // A relation that was not requested has to be absent, not an empty list, so that a client can
  // tell "not loaded" from "none".
  expect((await person.get("/profile")).body.data.profile[person.id]).not.toHaveProperty("contacts");
});

it("sends skills and languages as records to which the profile refers", async () => {
  const language = { id: "spoken", language_id: "uk", language_range_id: "7", ordering: 0 };
  const person = vorkan.person(["profile.information.skills.read", "profile.information.languages.read"], { languages: [language] });
  const skillId = vorkan.store.insert(skill, { name: "Cooking" });
  // The profile's `skills` contain the id of this linking row, not that of the skill. `data.skill`
  // is therefore keyed by it too, with the skill nested inside; without a `rangeId` the range
  // becomes null.
  const id = vorkan.store.insert(usersSkill, { userId: person.id, skillId, ordering: 0 });
  const { data } = (await person.get("/profile?relations=skills_ranges,languages_ranges")).body;
  expect(data.profile[person.id]).toMatchObject({ skills: [id], languages: ["spoken"] });
  expect(data.skill[id]).toMatchObject({ skill: { name: "Cooking" }, range: null });
  // The language is stored as an object within the user. `addProfileEntries` moves it to
  // `data.language` unchanged and leaves only its id in the profile.
  expect(data.language.spoken).toEqual(language);
});

describe("changes to the own record", () => {
  const day = "2024-02-29";
  // Each row holds a permission key, a body that this key alone must allow, and the part of the
  // record expected afterwards. The salary is sent with its currency because a salary without one
  // is rejected, as the validation cases show.
  it.each<[string, object, object]>([
    ["profile.module.write", { firstName: "Ада", phone: "+380441234567", birthDate: day }, { firstName: "Ада", birthDate: day }],
    ["profile.information.job.write", { hireDate: day }, { hireDate: day }],
    ["profile.information.salary.write", { salary: "1000-2000", salaryCurrency: "UAH" }, { salary: "1000-2000" }],
    ["profile.information.note.self.write", { note: "Hi" }, { note: "Hi" }],
    ["profile.avatar.change.write", { avatar: "face" }, { avatar: "face" }],
    ["users.avatar.other.write", { avatar: null }, { avatar: null }],
  ])("are allowed with %s: %j", async (key, body, expected) => {
    const person = vorkan.person([key]);
    const { body: response } = await person.patch("/profile", body);
    expect(response.data.profile[person.id]).toMatchObject(expected);
    // The response contains the record twice, as `profile` and as `user`, and both copies have to
    // show the change.
    expect(response.data.user[person.id]).toMatchObject(expected);

    // The right to write users must not extend to the own profile. The body also tries to change
    // the status and the role, and the comparison with the earlier row proves that a refused
    // request saves no part of it.
    const unauthorized = vorkan.person(["users.module.write"]);
    const before = vorkan.store.get(user, unauthorized.id);
    expect((await unauthorized.patch("/profile", { ...body, status: "archived", roleId: null })).status).toBe(403);
    expect(vorkan.store.get(user, unauthorized.id)).toEqual(before);
  });

  it("replace stored lists, and accept the property names of the form", async () => {
    const { store } = vorkan;
    const skillId = store.insert(skill, { name: "SQL" });
    const rangeId = store.insert(skillRange, { skillId, range: "Expert", ordering: 1 });
    const [genderId, tagId] = [store.insert(gender, { name: "Female" }), store.insert(tag, { name: "Mentor" })];
    // Gives keys such as "profile.information.children.write", one for each list that is sent
    // below.
    const keys = ["additional.contacts", "children", "languages", "skills", "tags"].map((part) => `profile.information.${part}.write`);
    const person = vorkan.person(keys);
    const relations = "contacts,children,languages_ranges,skills_ranges,tags";
    // `languageRanges` and `tagIds` are the form's names for `languages` and `tags`. The second
    // language has no `rangeId`, which is stored as null, and the ordering 0 and 1 comes from the
    // position in the list.
    const { data } = (
      await person.patch(`/profile?relations=${relations}`, {
        contacts: [{ type: "email", value: "own@vorkan.test", primary: true }],
        children: [{ name: "Мія", birthDate: "2020-01-01", gender: genderId }],
        languageRanges: [{ languageId: "uk", rangeId: "7" }, { languageId: "en" }],
        skills: [{ skillId, rangeId }],
        tagIds: [tagId],
      })
    ).body;
    const own = data.profile[person.id];
    expect(own.tags).toEqual([tagId]);
    expect(own.languages.map((id: string) => data.language[id])).toMatchObject([
      { language_id: "uk", language_range_id: "7", ordering: 0 },
      { language_id: "en", language_range_id: null, ordering: 1 },
    ]);
    expect(data.usersSkill[own.skills[0]]).toMatchObject({ skill: skillId, range: rangeId });
    expect(data.usersChildren[own.children[0]]).toMatchObject({ name: "Мія", gender: genderId });

    // Three cases in one request: an empty list removes the contacts, a child with an id is
    // updated in place, and lists that are not mentioned stay. The child's `birthDate` is left
    // out, so it must survive, whereas the explicit null clears `gender`.
    await person.patch("/profile", { contacts: [], children: [{ id: own.children[0], name: "Мія Марія", gender: null }] });
    const after = (await person.get(`/profile?relations=${relations}`)).body.data;
    expect(after.profile[person.id]).toMatchObject({ contacts: [], children: own.children, skills: own.skills, languages: own.languages });
    expect(after.usersChildren[own.children[0]]).toMatchObject({ name: "Мія Марія", birthDate: "2020-01-01", gender: null });
  });

  // Pairs a body with the fields that must be reported. A field is reported under the name that
  // was sent, hence "languageRanges", and a salary without a currency counts as an error of the
  // missing `salaryCurrency`.
  it.each<[object, string[]]>([
    [{ email: "taken@vorkan.test" }, ["email"]],
    [{ phone: "+380 44 123 45 67" }, ["phone"]],
    [{ timezone: "Europe/Atlantis" }, ["timezone"]],
    [{ salary: "2000-1000", salaryCurrency: "UAH" }, ["salary"]],
    [{ salary: "1000" }, ["salaryCurrency"]],
    [{ hireDate: "2030-01-01" }, ["hireDate"]],
    [{ contacts: [{ type: "phone", value: "tomorrow" }] }, ["contacts"]],
    [{ educations: [{ university: "KNU", degree: "BA", specialty: "Law", startYear: 2020, endYear: 2019 }] }, ["educations"]],
    [{ languageRanges: [{ rangeId: "7" }] }, ["languageRanges"]],
    [{ languages: "uk" }, ["languages"]],
    [{ children: [null] }, ["children"]],
    [{ skills: "all" }, ["skills"]],
  ])("are rejected: %j", async (body, fields) => {
    // The key "all" makes sure that a rejection comes from validation and not from a lacking
    // permission. The case with the hire date depends on the stored `testPeriod`: 2030-01-01 is
    // later than 2025-04-01.
    const person = vorkan.person(["all"], { hireDate: "2025-01-01", testPeriod: "2025-04-01" });
    expect(errorsOf(await person.patch("/profile", body))).toEqual({ status: 422, name: "validation", fields });
  });

  it("are rejected if a list is too long", async () => {
    const person = vorkan.person(["all"]);
    for (const [property, row] of Object.entries({ children: { name: "Мія" }, languages: { languageId: "uk" } })) {
      const save = (length: number) => person.patch("/profile", { [property]: Array(length).fill(row) });
      // The limit is inclusive: 500 rows pass and 501 do not. The rows are all equal, so
      // duplicates within a list are accepted as well.
      expect([(await save(501)).status, (await save(500)).status]).toEqual([422, 200]);
    }
  });
});

// What the person may not read comes back as null or an empty list rather than an error. A key for
// writing contacts also reveals them, while the keys for reading other users' notes and salaries
// reveal nothing of the own ones.
it.each<[string[], object]>([
  [[], { salary: null, note: null, dismissalDate: null, dismissalComment: null, contacts: [], city: "Lviv" }],
  [["profile.information.salary.read"], { salary: "1000", note: null }],
  [["profile.information.dismissal.date.read"], { dismissalDate: "2099-01-01", dismissalComment: null }],
  [["profile.information.additional.contacts.write"], { contacts: [expect.any(String)] }],
  [["users.information.note.other.read", "users.information.salary.other.read"], { salary: null, note: null }],
])("with the permissions %j, the own record contains %j", async (keys, expected) => {
  const values = { salary: "1000", note: "Will be promoted", dismissalDate: "2099-01-01", dismissalComment: "Too slow", city: "Lviv" };
  const person = vorkan.person(keys, values);
  // Every case has a contact, so an empty list in the response means that it was hidden, not that
  // there was none.
  vorkan.store.insert(usersContact, { userId: person.id, type: "other", value: "x" });
  expect((await person.get("/profile?relations=contacts")).body.data.profile[person.id]).toMatchObject(expected);
});

it("links a messenger's account by a code that only its owner sees", async () => {
  const person = vorkan.person(["all"]);
  const codes = async () => Object.values<{ token: string }>((await person.get("/profile?relations=tokens")).body.data.token ?? {});
  // The page has to be opened before the code is created, because it is expected to receive the
  // message about it. That message carries only the user's id, and the code must be fetched by a
  // request.
  const otherWindow = await person.page("other");
  await person.post("/profile/integrations/telegram");
  expect(await otherWindow.received()).toEqual([{ name: "users:common.update", payload: { data: { id: person.id } } }]);
  const [first] = await codes();
  // Asking again replaces the code: one remains, and it differs from the first.
  await person.patch("/profile/integrations/telegram");
  const allCodes = await codes();
  const [second] = allCodes;
  expect(allCodes).toHaveLength(1);
  expect(second!.token).not.toBe(first!.token);

  // Sent by a visitor without a session, so the code alone decides whose account is linked. The
  // replaced code must give 404.
  const linkAccount = (code: string) => vorkan.visitor.post("/profile/integrations/telegram/account", { token: code, account: "ada" });
  expect([(await linkAccount(first!.token)).status, (await linkAccount(second!.token)).status]).toEqual([404, 200]);
  const account = async () => (await person.get("/profile")).body.data.profile[person.id].telegramId;
  expect(await account()).toBe("ada");
  // Unlinking removes both the account and the codes that are left.
  await person.delete("/profile/integrations/telegram");
  expect([await account(), await codes()]).toEqual([null, []]);
  expect((await person.post("/profile/integrations/discord")).status).toBe(404);
});

it("includes the users who assigned links, and hides tokens for signing in", async () => {
  const [person, assigner] = [vorkan.person(), vorkan.person()];
  // Uses the type as the token's text too, which keeps the two tokens distinct. Both name the same
  // assigner.
  const addToken = (type: "invitation" | "surveyAccess") =>
    vorkan.store.insert(token, { token: type, type, userId: person.id, payload: { assigned_by_user_id: assigner.id } });
  addToken("invitation");
  const link = addToken("surveyAccess");
  const { data } = (await person.get("/profile?relations=tokens")).body;
  // Only the survey link may appear. The person comes first among the users because `addAssigners`
  // adds the assigner after the own record.
  expect([Object.keys(data.token), Object.keys(data.user)]).toEqual([[link], [person.id, assigner.id]]);
});

it("counts the results of tests for which the user is responsible, only on request", async () => {
  const [person, colleague] = [vorkan.person(), vorkan.person()];
  const { store } = vorkan;
  const [own, other] = [store.insert(quiz, { name: "Fire" }), store.insert(quiz, { name: "Water" })];
  store.insert(quizResponsible, { quizId: own, userId: person.id });
  // Of three results, two belong to the test for which the person is responsible, so a count of 2
  // proves the filter. The colleague took all three but is responsible for none, which gives 0.
  for (const quizId of [own, own, other]) store.insert(quizResult, { quizId, userId: colleague.id });
  const count = async (reader: typeof person, query = "?relations=quizzes_responsible_count") =>
    (await reader.get(`/profile${query}`)).body.data.profile[reader.id].quizzesResponsibleCount;
  expect([await count(person), await count(colleague), await count(person, "")]).toEqual([2, 0, undefined]);
});

it("returns only the user's own balances, with their types", async () => {
  const { store } = vorkan;
  const typeId = store.insert(leavePolicyType, { name: "Vacation", icon: "flight" });
  const policyId = store.insert(leavePolicy, { name: "Usual", typeId });
  const [person, hr] = [vorkan.person(), vorkan.person(["all"])];
  const balance = (userId: string, overrides = {}) =>
    store.insert(leaveBalance, { userId, policyId, daysCount: 7, startDate: "2026-01-01", ...overrides });
  const balanceId = balance(person.id);
  // An ended balance of the same person, which must not be listed.
  balance(person.id, { endedAt: "2026-06-01T00:00:00.000Z" });
  for (const path of ["available-days/some-widget", "available-days-preview"]) {
    const { result, data } = (await person.get(`/profile/widget/${path}?relations=policy`)).body;
    expect([result, data.leavePolicyType[typeId].name]).toEqual([[balanceId], "Vacation"]);
    // Even with the key "all", somebody else's balances stay out, because the query is limited to
    // the caller's own id.
    expect((await hr.get(`/profile/widget/${path}`)).body.result).toEqual([]);
  }
});

it("rejects a form that was opened before another change", async () => {
  const person = vorkan.person(["profile.module.write"]);
  const { updatedAt } = vorkan.store.get(user, person.id)!;
  // Both saves send the `updatedAt` that was read at the start, like two windows with the same old
  // form.
  const save = (city: string) => person.patch("/profile", { city }, { "if-match": updatedAt });
  // Lets the first save store a later `updatedAt`. With an equal one, the second save could not be
  // recognised as outdated.
  vorkan.moveClock(1000);
  expect([(await save("Lviv")).status, (await save("Kyiv")).status]).toEqual([200, 412]);
  expect(vorkan.store.get(user, person.id)!.city).toBe("Lviv");
});

const isMainSetting = (key: string) => key.startsWith("main.");
// The clients are given as functions because `vorkan` is still unset when this table is built. The
// keys are compared in order, and settings outside "main." are ignored.
it.each([
  ["a visitor", () => vorkan.visitor, ["main.name"]],
  ["a signed-in user", () => vorkan.person(), ["main.name", "main.currency", "main.subdomain"]],
])("returns the settings for %s", async (_, createClient, keys) => {
  const { status, body } = await createClient().get("/settings");
  expect(status).toBe(200);
  expect(Object.keys(body.data.settings).filter(isMainSetting)).toEqual(keys);
  expect(body.meta.core.languages).toEqual(["en", "ua", "ru"]);
});

it("does not return the settings for an expired session", async () => {
  // A session that is not valid is refused, although the same visitor gets the public settings
  // without any.
  expect((await vorkan.visitor.get("/settings", { Authorization: "Bearer expired" })).status).toBe(401);
});
