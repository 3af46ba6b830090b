/*
 * Starts a server on test data and checks what deletions do to the records around the deleted one.
 * Two tables of functions feed the larger tests: `scenes` arranges data that a reader may not see,
 * and `losses` arranges records whose deletion affects others. Both mostly insert rows straight
 * into the store and then send the deletion through the API, so permissions and responses are
 * tested as well. The server, the administrator and two offices are shared, so each case creates
 * its own records. `deletionPortion.rows` is global state that two tests change, and it is reset
 * after each test.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, afterEach, beforeAll, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { comment } from "#common/records/comment.ts";
import { department } from "#common/records/department.ts";
import { field, fieldGroup } from "#common/records/field.ts";
import { usersFieldValue } from "#common/records/fieldValue.ts";
import { file } from "#common/records/file.ts";
import { group, groupsMembers } from "#common/records/group.ts";
import { knowledgeAccessArticle, knowledgeArticle, type AccessSubject } from "#common/records/knowledge.ts";
import { location } from "#common/records/location.ts";
import { message, messageChat } from "#common/records/message.ts";
import { position } from "#common/records/position.ts";
import { post } from "#common/records/post.ts";
import { processAssign, processAssignTread } from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizResult } from "#common/records/quizResult.ts";
import { skill, skillRange } from "#common/records/skill.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { user } from "#common/records/user.ts";
import { usersSkill } from "#common/records/userRows.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { deletionPortion } from "../engine/data/store.ts";
import { insertBalance, insertPolicy } from "./leave/testing.ts";
import { startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";

/**
 * Assigned in `beforeAll`, so tables evaluated while the file loads may use these variables only
 * inside functions. The test of an interrupted deletion starts a server of its own.
 */
let vorkan: Testing;
let admin: SignedIn;
let kyiv: Id;
let lviv: Id;
beforeAll(async () => {
  vorkan = await startTesting();
  admin = vorkan.person(["all"]);
  // The two offices stand for "own" and "other": recruiters belong to Kyiv, and applicants are
  // hired for Lviv unless a scene passes another office.
  [kyiv, lviv] = [createOffice("Kyiv"), createOffice("Lviv")];
});
afterAll(() => vorkan.close());

const createOffice = (name: string) => vorkan.store.insert(location, { name, country: "UA" });
const now = () => vorkan.store.now().toISOString();
/**
 * Creates a candidate whose single hiring ties them to an office. The hiring is archived because
 * an active one makes the server refuse to delete the office, which the office scene needs to do.
 * The default office is read at each call, after `beforeAll` has set it.
 */
const createApplicant = (locationId: Id | null = lviv) => {
  const id = vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  const vacancyId = vorkan.store.insert(vacancy, { name: "Baker" });
  return { id, hiring: vorkan.store.insert(candidateHiring, { candidateId: id, vacancyId, locationId, status: "archived" }) };
};
/**
 * Writes a link between two records directly with SQL. Link tables have a dot in their name, such
 * as `comment.files`, so the name must be quoted. It is put into the statement as text, while both
 * ids are bound as parameters.
 */
const addLink = (table: string, owner: Id, linked: Id) =>
  vorkan.store.run(`INSERT INTO "${table}" (owner, linked) VALUES (?, ?)`, owner, linked);

/**
 * A restricted piece of data, ready to be checked. Arranging a scene creates the records but
 * deletes nothing, so that access can be checked before `remove` is called.
 */
type Scene = {
  /** Path of restricted data. */
  url: string;
  /** User who must not see the data, neither before nor after the deletion. */
  reader: SignedIn;
  /** Restricted property, if the rest is public. */
  property?: string;
  /**
   * Sends the deletion or the change that takes the data's link away. The status of the returned
   * response must be 200.
   */
  remove: () => Promise<ApiResponse>;
};

/**
 * Creates a reader who may read candidates but belongs to Kyiv. With an applicant in Lviv, the
 * office is what keeps the data from them, whatever further keys are passed.
 */
const recruiter = (...keys: string[]) => vorkan.person(["candidates.information.main.read", ...keys], { locationId: kyiv });

/**
 * Results of employees and candidates. Their ids are passed twice, because evaluations store them as `evaluatee…`, other results as `userId`
 * and `candidateId`. Each reader has permission only for results of the other kind of people, or of another office.
 */
const resultScenes = (path: string, insert: (owner: object) => Id, keys: Record<"users" | "candidates", string[]>) => ({
  [`${path} of an employee`]: (): Scene => {
    // The employee has no permissions and exists only to own the result. The reader below gets the
    // keys for candidates' results, so a result that loses its employee must not start to count as
    // a candidate's.
    const userId = vorkan.person().id;
    const url = `${path}/${insert({ userId, evaluateeId: userId })}`;
    return { url, reader: recruiter(...keys.candidates), remove: () => admin.delete(`/users/common/${userId}`) };
  },
  [`${path} of a candidate, for a reader of employees' results`]: (): Scene => {
    // The reverse of the scene above: the owner is a candidate, and the reader may read employees'
    // results only. The result must stay closed to them when the candidate it belongs to is gone.
    const { id } = createApplicant();
    const url = `${path}/${insert({ candidateId: id, evaluatee_candidateId: id })}`;
    return { url, reader: vorkan.person(keys.users), remove: () => admin.delete(`/candidates/common/${id}`) };
  },
  [`${path} of a candidate of another office`]: (): Scene => {
    // Here the reader does have the permissions for candidates' results, so only the office of the
    // applicant's hiring, Lviv, hides this one. That office can no longer be found through the
    // candidate after the deletion.
    const { id } = createApplicant();
    const url = `${path}/${insert({ candidateId: id, evaluatee_candidateId: id })}`;
    return { url, reader: recruiter(...keys.candidates), remove: () => admin.delete(`/candidates/common/${id}`) };
  },
});

/** Attaches "warning.txt" to a comment about the reader. */
function attachWarning(about: (reader: SignedIn) => object, remove: (commentId: Id, reader: SignedIn) => Promise<ApiResponse>): Scene {
  const { store } = vorkan;
  // The reader is linked to a former candidate, because a comment can be about them either as an
  // employee or as that candidate. `about` chooses which of the two ids the comment gets.
  const reader = vorkan.person(["files.module.read"], { candidateId: createApplicant().id });
  // The administrator is the uploader, so the reader cannot owe access to having created the file.
  // In `attachCv` it is the other way round.
  const values = { name: "warning", format: "txt", mimetype: "text/plain", size: 1, assignment: "file", createdById: admin.id } as const;
  // The array is evaluated from left to right: first the file, then the comment, whose target
  // `about` derives from the reader. The link between the two needs both ids.
  const [id, commentId] = [store.insert(file, values), store.insert(comment, { text: "Late", userId: admin.id, ...about(reader) })];
  addLink("comment.files", commentId, id);
  return { url: `/files/${id}`, reader, remove: () => remove(commentId, reader) };
}
/** Attaches a CV to a candidate, whom the colleague who uploaded it may not see. */
function attachCv(remove: (candidateId: Id) => Promise<ApiResponse>): Scene {
  // The reader has no permissions at all. Their one connection to the file is that they uploaded
  // it, which must not be enough, neither while the CV belongs to the candidate nor afterwards.
  const [{ id: candidateId }, reader] = [createApplicant(), vorkan.person()];
  const values = { name: "cv", format: "pdf", mimetype: "application/pdf", size: 1, assignment: "file", createdById: reader.id } as const;
  const id = vorkan.store.insert(file, values);
  addLink("candidate.files", candidateId, id);
  return { url: `/files/${id}`, reader, remove: () => remove(candidateId) };
}
/**
 * Reads the user's row at the moment of the call, so it must run while the link to the candidate
 * is still set. The assertions hide a missing user or a null `candidateId` from the type checker.
 */
const formerCandidateOf = ({ id }: SignedIn) => vorkan.store.get(user, id)!.candidateId!;

/** Creates a private article that a position, department or group of the reader may not read. */
function closedArticle(entityType: AccessSubject, path: string, make: () => { subject: Id; reader: SignedIn }): Scene {
  // `make` must run first, because the access row refers to the subject it creates. The reader it
  // returns already belongs to that subject.
  const { subject, reader } = make();
  const id = vorkan.store.insert(knowledgeArticle, { name: "Plans", isPublic: false });
  // The property name is built from the type, so "position" fills `positionId` and "group" fills
  // `groupId`. This row is what closes the article to the reader, and it refers to the very record
  // that is deleted later.
  vorkan.store.insert(knowledgeAccessArticle, { knowledgeId: id, accessType: "close", entityType, [`${entityType}Id`]: subject });
  return { url: `/knowledge/common/${id}`, reader, remove: () => admin.delete(`${path}/${subject}`) };
}
/**
 * Readers with this key may read private articles in general. Without it they would be refused
 * anyway, and the scenes would prove nothing about the closing access row.
 */
const privateReadKeys = ["knowledge.module.private.read"];

/**
 * A function, not a constant, because the test runs twice and reads the offices that `beforeAll`
 * creates. The records of a scene are only inserted when its own function is called.
 */
const scenes = (): Record<string, () => Scene> => ({
  "a former colleague, when the office is deleted": () => {
    // Uses an office of its own, because the scene deletes it and the shared ones must remain for
    // the other scenes.
    const id = createOffice("Odesa");
    // The colleague is archived, since an office with a current employee cannot be deleted. The
    // salary has to be filled, because an empty one would look the same as a hidden one.
    const former = vorkan.person([], { locationId: id, status: "archived", salary: "900" });
    const keys = ["users.module.read", "users.information.dismissed.other.read", "users.information.salary.other.read"];
    const reader = vorkan.person(keys, { locationId: kyiv });
    // The reader may open the profile itself, so a status of 200 says nothing here. Naming the
    // property makes the test look for the salary in the response.
    return { url: `/users/common/${former.id}`, reader, property: "salary", remove: () => admin.delete(`/locations/${id}`) };
  },
  "a former candidate, when the office is deleted": () => {
    const id = createOffice("Dnipro");
    return { url: `/candidates/common/${createApplicant(id).id}`, reader: recruiter(), remove: () => admin.delete(`/locations/${id}`) };
  },
  "a candidate, when the only hiring is deleted": () => {
    // Deletes the hiring and keeps the candidate, who then has no office at all. A recruiter of
    // Kyiv must not take "no office" for their own.
    const { id, hiring } = createApplicant();
    return { url: `/candidates/common/${id}`, reader: recruiter(), remove: () => admin.delete(`/candidates/vacancies/${hiring}`) };
  },
  "a CV that the user uploaded, when the candidate is deleted": () => attachCv((id) => admin.delete(`/candidates/common/${id}`)),
  "a CV that the user uploaded, when it is removed from the candidate": () =>
    attachCv((id) => admin.patch(`/candidates/common/${id}`, { files: [] })),
  "emails of a candidate of another office": () => {
    // The chat is tied to the candidate only by the link row inserted below. Deleting the
    // candidate breaks that link while the letters remain, and a recruiter of another office must
    // still be refused.
    const { id } = createApplicant();
    const chat = vorkan.store.insert(messageChat, { name: "Work", type: "candidates", address: "ada@mail.test", lastLetterAt: now() });
    vorkan.store.insert(message, {
      chatId: chat,
      message: "My salary",
      messageType: "inbox",
      from: "ada@mail.test",
      to: "jobs@vorkan.test",
    });
    addLink("messageChat.candidates", chat, id);
    const reader = recruiter("messages.module.candidates.read");
    return { url: `/messages/chats/${chat}`, reader, remove: () => admin.delete(`/candidates/common/${id}`) };
  },
  ...resultScenes("/surveys/results", (owner) => vorkan.store.insert(surveyResult, owner), {
    users: ["surveys.results.users.other.read", "surveys.information.users.results.other.read"],
    candidates: ["surveys.results.candidates.read", "surveys.information.candidates.results.read"],
  }),
  ...resultScenes(
    "/surveys/common/evaluations/results",
    (owner) => vorkan.store.insert(surveyEvaluationResult, { name: "Yearly", assignedAt: now(), ...owner }),
    { users: ["surveys.evaluation.results.user.read"], candidates: ["surveys.evaluation.results.candidate.read"] },
  ),
  ...resultScenes(
    "/quizzes/results",
    (owner) => vorkan.store.insert(quizResult, { quizId: vorkan.store.insert(quiz, { name: "Bread" }), status: "passed", ...owner }),
    {
      users: ["quizzes.results.users.read", "quizzes.information.users.results.read"],
      candidates: ["quizzes.results.candidates.read", "quizzes.information.candidates.results.read"],
    },
  ),
  "a file about the reader, when the comment is deleted": () =>
    attachWarning(
      ({ id }) => ({ employeeId: id }),
      (commentId) => admin.delete(`/comments/${commentId}`),
    ),
  "a file about the reader, when it is removed from the comment": () =>
    attachWarning(
      ({ id }) => ({ employeeId: id }),
      (commentId) => admin.patch(`/comments/${commentId}`, { files: [] }),
    ),
  "a file about the reader as a former candidate, when the candidate is deleted": () =>
    attachWarning(
      (reader) => ({ candidateId: formerCandidateOf(reader) }),
      (_, reader) => admin.delete(`/candidates/common/${formerCandidateOf(reader)}`),
    ),
  "a file about the reader as a former candidate, removed from the comment before the reader was hired": () =>
    attachWarning(
      (reader) => ({ candidateId: formerCandidateOf(reader) }),
      async (commentId, reader) => {
        // The id has to be read before the next statement clears it. It is needed again to restore
        // the link and to delete the candidate.
        const candidateId = formerCandidateOf(reader);
        // Puts the reader back into the state before they were hired, so that the file leaves the
        // comment while no user is linked to the candidate. The link is restored before the
        // candidate is deleted.
        vorkan.store.update(user, reader.id, { candidateId: null });
        await admin.patch(`/comments/${commentId}`, { files: [] });
        vorkan.store.update(user, reader.id, { candidateId });
        return admin.delete(`/candidates/common/${candidateId}`);
      },
    ),
  "an article that a position may not read, when the position is deleted": () =>
    closedArticle("position", "/positions", () => {
      const subject = vorkan.store.insert(position, { name: "Baker" });
      return { subject, reader: vorkan.person(privateReadKeys, { positionId: subject }) };
    }),
  "an article that a department may not read, when the department is deleted": () =>
    closedArticle("department", "/departments", () => {
      const subject = vorkan.store.insert(department, { name: "Bakery" });
      return { subject, reader: vorkan.person(privateReadKeys, { departmentId: subject }) };
    }),
  "an article that a group may not read, when the group is deleted": () =>
    closedArticle("group", "/groups", () => {
      // Membership of a group is stored in rows of its own, not in a property of the user as with
      // positions and departments. The reader therefore has to exist before the row below can join
      // the two.
      const [subject, reader] = [vorkan.store.insert(group, { name: "Sunday" }), vorkan.person(privateReadKeys)];
      vorkan.store.insert(groupsMembers, { groupId: subject, userId: reader.id });
      return { subject, reader };
    }),
});

// Restores the size even when a test fails halfway, so that a small portion does not leak into the
// next test. `void` keeps the hook from returning the assigned number.
afterEach(() => void (deletionPortion.rows = 500));

// The same scenes run with two portion sizes, because a deletion spread over several steps passes
// through states in which some links are already gone. With 1, even a deletion that touches two
// rows needs more than one portion.
it.each([
  ["at once", 500],
  ["in portions", 1],
])("a deletion %s makes no restricted data readable", async (_, rows) => {
  deletionPortion.rows = rows;
  // Outcomes are collected by scene and compared once at the end, so a failure shows the names of
  // all scenes that leak instead of stopping at the first one.
  const results: Record<string, unknown> = {};
  for (const [name, arrange] of Object.entries(scenes())) {
    const { url, reader, property, remove } = arrange();
    // Any status other than 200 counts as hidden, whether access is denied or the record is not
    // found. With a property, the first user in the response must also have a truthy value for it.
    async function canSee(person: SignedIn) {
      const { status, body } = await person.get(url);
      return status === 200 && (!property || !!Object.values<Record<string, unknown>>(body.data.user)[0]![property]);
    }
    // A user with all permissions shows that the data exists and remains.
    const check = async () => ({ reader: await canSee(reader), admin: await canSee(admin) });
    // The elements are awaited from left to right, so the two checks enclose the deletion. The
    // first one proves that the data was restricted to begin with.
    results[name] = [await check(), (await remove()).status, await check()];
  }
  // Every scene must give the same triple: hidden from the reader but visible to the
  // administrator, then status 200, then the same again. If the data itself disappeared, `admin`
  // would be false and the scene would fail.
  const hidden = { reader: false, admin: true };
  expect(results).toEqual(Object.fromEntries(Object.keys(results).map((name) => [name, [hidden, 200, hidden]])));
});

it("shows nothing of a large deletion that was interrupted, and finishes it after the next start", async () => {
  // The data must be in a directory on disk, because the second server has to find what the first
  // one left behind.
  const data = mkdtempSync(join(tmpdir(), "vorkan-deletion-"));
  let { store, close } = await startTesting({ data });
  const [vacancyId, candidateId] = [
    store.insert(vacancy, { name: "Baker" }),
    store.insert(candidate, { firstName: "Ada", lastName: "Byron" }),
  ];
  // Three hirings and the three comments below depend on the vacancy. That is more than one
  // portion of 2 rows can handle, so the deletion cannot finish at once.
  const hirings = ["1", "2", "3"].map((candidateCashSalary) =>
    store.insert(candidateHiring, { candidateId, vacancyId, candidateCashSalary }),
  );
  for (let count = 0; count < 3; count++) store.insert(comment, { text: "Fast", vacancyId } as object);
  // Counts comments and hirings, in queries and, with the schema, in the stored tables.
  const counts = (schema = "") =>
    ["comment WHERE true", "candidatesVacancy WHERE vacancyId IS NOT NULL"].map(
      (rows) => store.first<{ count: number }>(`SELECT count(*) AS count FROM ${schema}${rows}`)!.count,
    );
  expect(counts()).toEqual([3, 3]);

  // With portions of 2, the removal takes two of the three comments out of the stored table: 3 - 2
  // = 1 remains, and the 3 hirings still hold the vacancy's id. Queries without the schema must
  // already show 0 of both.
  deletionPortion.rows = 2;
  store.remove(vacancy, vacancyId);
  expect([counts(), counts("main.")]).toEqual([
    [0, 0],
    [1, 3],
  ]);
  // Closing the server before its jobs have run is the interruption. The expectations after the
  // restart come before `runDue`, so they test the hiding and not the finished work.
  await close();
  const restarted = await startTesting({ data });
  // Later lines, including `counts`, must use the new store, so the variables are reassigned. The
  // parentheses are required, because a statement that starts with a brace would be read as a
  // block.
  ({ store, close } = restarted);
  expect(counts()).toEqual([0, 0]);
  // Hirings outlive their vacancy and only lose the link. A hiring that had been deleted would
  // give undefined here, which does not equal null.
  expect(hirings.map((id) => store.get(candidateHiring, id)?.vacancyId)).toEqual([null, null, null]);
  // The portion size is still 2, so the remaining comment and the three hirings are handled in the
  // same small steps. Afterwards the stored tables must agree with what queries showed all along.
  await restarted.service.jobs.runDue();
  expect([counts("main."), store.hasUnfinishedDeletions]).toEqual([[0, 0], false]);
  // This closes the second server. It has to happen before the directory with its data is removed.
  await close();
  rmSync(data, { recursive: true });
});

// Each case puts something current into the office. The second one creates an archived hiring and
// then activates it, which is the difference from the scenes where an office can be deleted.
it.each([
  ["an employee", (locationId: Id) => vorkan.person([], { locationId })],
  ["an active hiring", (locationId: Id) => vorkan.store.update(candidateHiring, createApplicant(locationId).hiring, { status: "active" })],
])("refuses to delete an office with %s", async (_, occupy) => {
  const office = vorkan.store.insert(location, { name: "Lviv 2" });
  occupy(office);
  expect((await admin.delete(`/locations/${office}`)).status).toBe(422);
});

/**
 * Other records that the deletion dialog lists: those that are deleted too, and those that only lose a link. Some cases also create records
 * that it must not list, such as the members of a group.
 */
const losses: Record<string, () => [path: string, deleted: object, unlinked?: object]> = {
  "a policy: its balances": () => {
    const id = insertPolicy(vorkan);
    // Two balances of 10 and 4.5 days for different employees give a count of 2 and a sum of 14.5,
    // so the dialog has to add up days as well as count rows.
    for (const days of [10, 4.5]) insertBalance(vorkan, vorkan.person().id, id, days);
    return [`/leave/policy/${id}`, { leavePolicyAssign: 2, leaveDays: 14.5 }];
  },
  "a skill: the levels of employees": () => {
    const id = vorkan.store.insert(skill, { name: "Baking" });
    // The range is deleted with the skill but missing from the expected list, which holds only the
    // 3 rows of employees.
    vorkan.store.insert(skillRange, { skillId: id, range: "Good" });
    for (let people = 0; people < 3; people++) vorkan.store.insert(usersSkill, { skillId: id, userId: vorkan.person().id });
    return [`/skills/${id}`, { usersSkill: 3 }];
  },
  "a group of fields: their values": () => {
    const groupId = vorkan.store.insert(fieldGroup, { name: "Clothes", entity: "users" });
    const fieldId = vorkan.store.insert(field, { name: "Size", type: "text", groupId });
    vorkan.store.insert(usersFieldValue, { fieldId, userId: vorkan.person().id, value: "M" });
    return [`/fields/groups/${groupId}`, { usersFieldValue: 1 }];
  },
  "a group: its posts and their comments": () => {
    const groupId = vorkan.store.insert(group, { name: "Sunday" });
    // The membership must not be listed. What is expected is the post and, one step further down,
    // the comment on that post.
    vorkan.store.insert(groupsMembers, { groupId, userId: vorkan.person().id });
    const postId = vorkan.store.insert(post, { title: "Flour", text: "More", groupId } as object);
    vorkan.store.insert(comment, { text: "Yes", postId } as object);
    return [`/groups/${groupId}`, { post: 1, comment: 1 }];
  },
  "a post: its comments": () => {
    const postId = vorkan.store.insert(post, { text: "More flour" });
    vorkan.store.insert(comment, { text: "Yes", postId } as object);
    return [`/posts/${postId}`, { comment: 1 }];
  },
  "an employee's process: the comments on its steps": () => {
    const assignId = vorkan.store.insert(processAssign, { name: "Welcome", userId: vorkan.person().id });
    const processStepId = vorkan.store.insert(processAssignTread, { assignId, name: "Bread", type: "text" });
    vorkan.store.insert(comment, { text: "Yes", processStepId } as object);
    return [`/processes/assign/${assignId}`, { comment: 1 }];
  },
  "a vacancy: its hirings": () => {
    const vacancyId = vorkan.store.insert(vacancy, { name: "Baker" });
    // `createApplicant` also makes a hiring, but for another vacancy, so only this one counts. It
    // is expected among the records that lose a link, not among the deleted ones.
    vorkan.store.insert(candidateHiring, { candidateId: createApplicant().id, vacancyId });
    return [`/vacancies/common/${vacancyId}`, {}, { candidatesVacancy: 1 }];
  },
  "a department: its employees": () => {
    const departmentId = vorkan.store.insert(department, { name: "Bakery" });
    vorkan.person([], { departmentId });
    return [`/departments/${departmentId}`, {}, { user: 1 }];
  },
  "an article: the articles below it": () => {
    // The count is 1 for the inner article, as the list leaves out the record being deleted
    // itself. The cast is needed because `map` returns an array of unknown length.
    const [top, inner] = ["Top", "Inner"].map((name) => vorkan.store.insert(knowledgeArticle, { name })) as [Id, Id];
    vorkan.store.update(knowledgeArticle, inner, { parentId: top });
    return [`/knowledge/common/${top}`, { knowledgeArticle: 1 }];
  },
  "an employee: their personal files": () => {
    const { id } = vorkan.person();
    // Both files are created by the employee, but only the one stored as personal is expected in
    // the list. The other one must not be counted.
    const values = { name: "diary", format: "txt", mimetype: "text/plain", size: 1, assignment: "direct", createdById: id } as const;
    vorkan.store.insert(file, { ...values, location: "personal" });
    vorkan.store.insert(file, values);
    return [`/users/common/${id}`, { file: 1 }];
  },
};

it.each(Object.entries(losses))("lists before a deletion what is lost with %s", async (_, arrange) => {
  const [path, deleted, unlinked = {}] = arrange();
  const { data } = (await admin.get(`${path}/losses`)).body;
  // Turns the list into an object by kind, so the order does not matter. The comparison is exact,
  // so a kind that should not be listed fails the test.
  const counts = (lost: { kind: string; count: number }[]) => Object.fromEntries(lost.map(({ kind, count }) => [kind, count]));
  expect([counts(data.deleted), counts(data.left)]).toEqual([deleted, unlinked]);
  // Without permission for the record, the response is 403 or 404.
  expect((await vorkan.person().get(`${path}/losses`)).status).toBeGreaterThanOrEqual(403);
  // Deleting after the list was requested shows that asking for losses changes nothing and that
  // the announced deletion is really possible.
  expect((await admin.delete(path)).status).toBe(200);
  // Personal files are only created in the case of an employee.
  expect(vorkan.store.find(file, "location = 'personal'")).toEqual([]);
});

it("lists no losses of a deletion that would be refused", async () => {
  // The new person holds this role, which is why it cannot be deleted. The list of losses must
  // answer with the same error as the deletion itself, so both bodies are compared.
  const { roleId } = vorkan.store.get(user, vorkan.person().id)!;
  const losses = await admin.get(`/roles/${roleId}/losses`);
  expect([losses.status, losses.body]).toEqual([422, (await admin.delete(`/roles/${roleId}`)).body]);
});
