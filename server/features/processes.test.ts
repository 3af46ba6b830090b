/*
 * Tests processes through HTTP requests, and looks into the store where a response would not show
 * enough. All tests share one server and its data, so records of earlier tests remain: the tests
 * compare totals before and after, or address a process by the id they got on creation. `step` and
 * `createProcess` supply a valid process, and each test overrides only what it is about. `stepsOf`
 * makes the responses comparable without knowing generated ids.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { processTread, processTreadResponsible } from "#common/records/process.ts";
import { processAssign } from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { survey } from "#common/records/survey.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
/**
 * May read and change processes, but has no `processes.active.read`, which the tests of
 * assignments need.
 */
let hr: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["processes.module.read", "processes.module.write"]);
});
afterAll(() => vorkan.close());

const byHead = { responsible: [{ type: "departmentHead" }] };
/**
 * Overrides replace whole properties: `step({ responsible: [] })` has nobody responsible, not the
 * department head.
 */
const step = (overrides: object = {}) => ({ name: "Read the handbook", type: "text", ...byHead, ...overrides });
const checklistOf = (...options: string[]) => ({ name: "Desk", options: options.map((text) => ({ text })) });
const createProcess = (overrides: object = {}) => hr.post("/processes", { name: "Onboarding", treads: [step()], ...overrides });

/** Returns the steps in a response, with names and texts in place of ids. People who are responsible appear as their position. */
function stepsOf({ body: { data, result } }: ApiResponse) {
  // Responses keep records by kind and id. The default covers steps that lack a relation, which
  // then give an empty list.
  const recordsOf = (kind: string, ids: string[] = []) => ids.map((id) => data[kind][id]);
  return recordsOf("processTread", data.process[result].treads).map((tread) => ({
    ...tread,
    surveys: recordsOf("survey", tread.surveys).map(({ name }) => name),
    responsible: recordsOf("processTreadResponsible", tread.responsible).map(({ type, particular }) => {
      // Only a responsible entry with a `particular` record leads to a user; others, such as
      // "departmentHead", appear as their type. The user needs a position in the response, or the
      // lookup of its name fails.
      const userId = particular && data.processTreadResponsibleParticular[particular].user;
      return userId ? data.position[data.user[userId].position].name : type;
    }),
    options: recordsOf("processTreadChecklistOption", data.processTreadChecklist?.[tread.checklist]?.options).map(({ text }) => text),
  }));
}

// Each row replaces properties of a process that is otherwise valid, so the error can only come
// from the named defect. Spreading the string of 2200 characters gives as many options of one
// letter.
it.each([
  ["no step", { treads: [] }],
  ["a step that nobody completes", { treads: [step({ responsible: [] })] }],
  ["a particular person who is not selected", { treads: [step({ responsible: [{ type: "particular" }] })] }],
  ["an unknown colleague", { treads: [step({ responsible: [{ type: "particular", particular: { userId: "nobody" } }] })] }],
  ["a hidden process that only the employee could complete", { isHidden: true, treads: [step({ responsible: [], selfApproved: true })] }],
  ["a step without a form to answer", { treads: [step({ type: "form" })] }],
  ["a step without a test to take", { treads: [step({ type: "test", quizIds: [] })] }],
  ["a list without options", { treads: [step({ type: "checklist", checklist: checklistOf() })] }],
  ["a list without a name", { treads: [step({ type: "checklist", checklist: { ...checklistOf("Lamp"), name: " " } })] }],
  ["a step without a type", { treads: [step({ type: null })] }],
  ["too many steps", { treads: Array.from({ length: 101 }, () => step()) }],
  ["a list with too many options", { treads: [step({ type: "checklist", checklist: checklistOf(..."x".repeat(2200)) })] }],
])("rejects %s", async (_, overrides) => {
  // The total is compared afterwards, since a rejected request must not leave a process behind.
  const { total } = (await hr.get("/processes")).body.meta;
  expect(errorsOf(await createProcess(overrides))).toEqual({ status: 422, name: "validation", fields: ["treads"] });
  expect((await hr.get("/processes")).body.meta.total).toBe(total);
});

it("stores steps with the data of their types, and returns them in order, with the positions of responsible people", async () => {
  const { store } = vorkan;
  // The position gives `stepsOf` a name to return for this person instead of a generated id.
  const office = vorkan.person([], { positionId: store.insert(position, { name: "Office manager" }) });
  const form = store.insert(survey, { name: "About you" });
  const created = await createProcess({
    treads: [
      step({ type: "checklist", checklist: checklistOf("Lamp", "Chair", "Screen"), surveyIds: [form] }),
      step({
        type: "form",
        surveyIds: [form],
        // two colleagues may have added the same person
        responsible: [{ type: "supervisor" }, { type: "particular", particular: { userId: office.id } }, { type: "supervisor" }],
      }),
    ],
  });
  const response = await hr.get(`/processes/${created.body.result}?relations=treads`);
  // The checklist step was sent with a form, which must not be stored because its type does not
  // use it. The second step was sent with "supervisor" twice and keeps one: `toMatchObject` also
  // compares the length of arrays.
  expect(stepsOf(response)).toMatchObject([
    { options: ["Lamp", "Chair", "Screen"], surveys: [], responsible: ["departmentHead"] },
    { options: [], surveys: ["About you"], responsible: ["supervisor", "Office manager"] },
  ]);
  // lists leave out the contents of steps
  const listed = (await hr.get("/processes?relations=treads")).body;
  expect(listed.data.process[created.body.result].treads).toHaveLength(2);
  // Comparing all kinds, not just looking for some, also fails if a list starts to include
  // responsible people or checklists.
  expect(Object.keys(listed.data).toSorted()).toEqual(["process", "processTread"]);
});

it("changes only sent properties, including the type of a responsible person", async () => {
  const { store } = vorkan;
  const quizIds = [store.insert(quiz, { name: "Safety" })];
  const particular = { userId: vorkan.person([]).id };
  const treads = [step({ responsible: [{ type: "particular", particular }] }), step({ type: "test", quizIds })];
  const { body } = await createProcess({ treads });
  // The ids are needed to address existing records in the patch. Sorting by `ordering` puts the
  // handbook step first, as it was sent.
  const [first, second] = store.find(processTread, "processId = ? ORDER BY ordering", body.result);
  const [responsible] = store.find(processTreadResponsible, "treadId = ?", first!.id);

  // Swaps the two steps and leaves out most of their properties. The test step comes without its
  // type and quizzes, and the handbook step without its name.
  const changed = await hr.patch(`/processes/${body.result}?relations=treads`, {
    treads: [
      { id: second!.id, name: "Safety first", ordering: 0 },
      { id: first!.id, ordering: 1, responsible: [{ id: responsible!.id, type: "supervisor" }] },
    ],
  });
  // `quizzes` still holds ids, because `stepsOf` translates only surveys, responsible people and
  // options. "supervisor" shows that the link to the particular person is gone: with it, `stepsOf`
  // would look up a position.
  expect(stepsOf(changed)).toMatchObject([
    { id: second!.id, name: "Safety first", quizzes: quizIds, responsible: ["departmentHead"] },
    { id: first!.id, name: "Read the handbook", responsible: ["supervisor"] },
  ]);
  // The same id proves that the record was updated in place, not deleted and added again.
  expect(store.find(processTreadResponsible, "treadId = ?", first!.id)).toMatchObject([{ id: responsible!.id }]);
});

it("disables self-approval when a process is hidden, and rejects that if nobody else could complete a step", async () => {
  const selfApprovals = (id: string) => vorkan.store.find(processTread, "processId = ?", id).map(({ selfApproved }) => selfApproved);
  const { result: withHead } = (await createProcess({ treads: [step({ selfApproved: true })] })).body;
  // Accepted while the process is visible, since the employee can approve the step; only hiding it
  // leaves nobody.
  const { result: employeeOnly } = (await createProcess({ treads: [step({ selfApproved: true, responsible: [] })] })).body;

  expect((await hr.patch(`/processes/${withHead}`, { isHidden: true })).status).toBe(200);
  // The department head can still complete this step, so hiding succeeds and just takes
  // self-approval away.
  expect(selfApprovals(withHead)).toEqual([false]);
  expect(errorsOf(await hr.patch(`/processes/${employeeOnly}`, { isHidden: true }))).toMatchObject({ status: 422, fields: ["treads"] });
  // The rejected patch must change nothing: neither the steps nor `isHidden` below.
  expect(selfApprovals(employeeOnly)).toEqual([true]);
  expect((await hr.get(`/processes/${employeeOnly}`)).body.data.process[employeeOnly].isHidden).toBe(false);
});

it("renames a process even if a form of its steps was deleted", async () => {
  const form = vorkan.store.insert(survey, { name: "Old" });
  const { result } = (await createProcess({ treads: [step({ type: "form", surveyIds: [form] })] })).body;
  // Leaves a step of type "form" without its form, which would be rejected if sent. The patch
  // below sends no steps, so this must not block it.
  vorkan.store.remove(survey, form);
  expect((await hr.patch(`/processes/${result}`, { name: "Welcome" })).status).toBe(200);
});

it("returns a process with its assignments or their numbers", async () => {
  const { result: processId } = (await createProcess()).body;
  // The creation times are a day apart and ascending, and the index in the name makes the order
  // visible in the result.
  for (const [index, status] of (["finished", "started", "finished"] as const).entries())
    vorkan.store.insert(processAssign, {
      name: `${index} ${status}`,
      status,
      processId,
      userId: vorkan.person([]).id,
      createdAt: `2026-01-0${index + 1}T08:00:00.000Z`,
    });
  const owner = vorkan.person(["all"]);
  const { data } = (await owner.get(`/processes/${processId}?relations=assigned`)).body;
  // The newest assignment comes first, the reverse of the order of insertion.
  expect(data.process[processId].assigned.map((id: string) => data.processAssign[id].name)).toEqual([
    "2 finished",
    "1 started",
    "0 finished",
  ]);
  const { data: counted } = (await owner.get(`/processes/${processId}?relations=assigned.count`)).body;
  // Two of the three assignments are finished, so only one counts as started.
  expect(counted.process[processId]).toMatchObject({ assignedCount: 3, startedCount: 1 });
  // Asking for the numbers alone must not load the assignments themselves.
  expect(counted.processAssign).toBeUndefined();
});

it("shows processes and their assignments only with permission", async () => {
  const { result } = (await createProcess()).body;
  const [reader, colleague] = [vorkan.person(["processes.module.read"]), vorkan.person([])];
  expect((await colleague.get("/processes")).status).toBe(403);
  expect((await colleague.get(`/processes/${result}`)).status).toBe(403);
  expect((await reader.patch(`/processes/${result}`, { name: "Mine" })).status).toBe(403);
  expect((await vorkan.person(["all"]).post("/processes/assign", { processId: result, userId: colleague.id })).status).toBe(200);
  const assignmentsFor = async (person: SignedIn) => {
    // Requests the list and the number together, to check that both follow the same permission.
    const { assigned, assignedCount } = (await person.get(`/processes/${result}?relations=assigned,assigned.count`)).body.data.process[
      result
    ];
    return [assigned.length, assignedCount];
  };
  // One assignment exists, but the number must not reveal it to somebody who cannot see the list.
  expect(await assignmentsFor(reader)).toEqual([0, 0]);
  expect(await assignmentsFor(vorkan.person(["processes.module.read", "processes.active.read"]))).toEqual([1, 1]);
});

it("notifies open pages of users who can read a process about its changes", async () => {
  const { result } = (await createProcess()).body;
  // Both pages open after the process was created, so the creation is not among the messages they
  // receive.
  const readerPage = await vorkan.person(["processes.module.read"]).page("reader");
  const colleaguePage = await vorkan.person([]).page("colleague");
  await hr.patch(`/processes/${result}`, { strict: true });
  expect(await readerPage.received()).toMatchObject([{ name: "process:common.update", payload: { data: { id: result } } }]);
  // Without permission to read processes, the page must not even learn that one changed.
  expect(await colleaguePage.received()).toEqual([]);
});
