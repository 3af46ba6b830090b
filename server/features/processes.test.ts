import { afterAll, beforeAll, expect, it } from "vitest";
import { position } from "#common/records/position.ts";
import { processTread, processTreadResponsible } from "#common/records/process.ts";
import { processAssign } from "#common/records/processAssign.ts";
import { quiz } from "#common/records/quiz.ts";
import { survey } from "#common/records/survey.ts";
import { faultsOf, startTesting, type Answer, type SignedIn, type Testing } from "../testing.ts";

let vorkan: Testing;
let hr: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  hr = vorkan.person(["processes.module.read", "processes.module.write"]);
});
afterAll(() => vorkan.close());

const byHead = { responsible: [{ type: "departmentHead" }] };
const step = (more: object = {}) => ({ name: "Read the handbook", type: "text", ...byHead, ...more });
const list = (...options: string[]) => ({ name: "Desk", options: options.map((text) => ({ text })) });
const make = (more: object = {}) => hr.post("/processes", { name: "Onboarding", treads: [step()], ...more });

/** Returns a response's steps with their contents in place of ids. */
function stepsOf({ body: { data, result } }: Answer) {
  const all = (kind: string, ids: string[] = []) => ids.map((id) => data[kind][id]);
  return all("processTread", data.process[result].treads).map((tread) => ({
    ...tread,
    surveys: all("survey", tread.surveys).map(({ name }) => name),
    responsible: all("processTreadResponsible", tread.responsible).map(({ type, particular }) => {
      const userId = particular && data.processTreadResponsibleParticular[particular].user;
      return userId ? data.position[data.user[userId].position].name : type;
    }),
    options: all("processTreadChecklistOption", data.processTreadChecklist?.[tread.checklist]?.options).map(({ text }) => text),
  }));
}

it.each([
  ["no step", { treads: [] }],
  ["a step that nobody completes", { treads: [step({ responsible: [] })] }],
  ["somebody in particular who is nobody", { treads: [step({ responsible: [{ type: "particular" }] })] }],
  ["an unknown colleague", { treads: [step({ responsible: [{ type: "particular", particular: { userId: "nobody" } }] })] }],
  ["a hidden step that only the employee could complete", { isHidden: true, treads: [step({ responsible: [], selfApproved: true })] }],
  ["a step without a form to answer", { treads: [step({ type: "form" })] }],
  ["a step without a test to take", { treads: [step({ type: "test", quizIds: [] })] }],
  ["a list without options", { treads: [step({ type: "checklist", checklist: list() })] }],
  ["a list without a name", { treads: [step({ type: "checklist", checklist: { ...list("Lamp"), name: " " } })] }],
  ["a step of no type", { treads: [step({ type: null })] }],
  ["more steps than any list could draw", { treads: Array.from({ length: 101 }, () => step()) }],
  ["a list that would keep everybody waiting", { treads: [step({ type: "checklist", checklist: list(..."x".repeat(2200)) })] }],
])("refuses %s", async (_, more) => {
  const { total } = (await hr.get("/processes")).body.meta;
  expect(faultsOf(await make(more))).toEqual({ status: 422, name: "validation", fields: ["treads"] });
  expect((await hr.get("/processes")).body.meta.total).toBe(total);
});

it("keeps the steps with all that belongs to their types, and gives it back in its order with the jobs of people", async () => {
  const { store } = vorkan;
  const office = vorkan.person([], { positionId: store.insert(position, { name: "Office manager" }) });
  const form = store.insert(survey, { name: "About you" });
  const made = await make({
    treads: [
      step({ type: "checklist", checklist: list("Lamp", "Chair", "Screen"), surveyIds: [form] }),
      step({
        type: "form",
        surveyIds: [form],
        // two colleagues may have added the same person
        responsible: [{ type: "supervisor" }, { type: "particular", particular: { userId: office.id } }, { type: "supervisor" }],
      }),
    ],
  });
  const asked = await hr.get(`/processes/${made.body.result}?relations=treads`);
  expect(stepsOf(asked)).toMatchObject([
    { options: ["Lamp", "Chair", "Screen"], surveys: [], responsible: ["departmentHead"] },
    { options: [], surveys: ["About you"], responsible: ["supervisor", "Office manager"] },
  ]);
  const listed = (await hr.get("/processes?relations=treads")).body;
  expect(listed.data.process[made.body.result].treads).toHaveLength(2);
  expect(Object.keys(listed.data).toSorted()).toEqual(["process", "processTread"]);
});

it("changes what is sent, also the kind of a responsible person, and leaves the rest", async () => {
  const { store } = vorkan;
  const [colleague, tests] = [vorkan.person([]).id, [store.insert(quiz, { name: "Safety" })]];
  const particular = { userId: colleague };
  const treads = [step({ responsible: [{ type: "particular", particular }] }), step({ type: "test", quizIds: tests })];
  const { body } = await make({ treads });
  const [first, second] = store.find(processTread, "processId = ? ORDER BY ordering", body.result);
  const [responsible] = store.find(processTreadResponsible, "treadId = ?", first!.id);

  const changed = await hr.patch(`/processes/${body.result}?relations=treads`, {
    treads: [
      { id: second!.id, name: "Safety first", ordering: 0 },
      { id: first!.id, ordering: 1, responsible: [{ id: responsible!.id, type: "supervisor" }] },
    ],
  });
  expect(stepsOf(changed)).toMatchObject([
    { id: second!.id, name: "Safety first", quizzes: tests, responsible: ["departmentHead"] },
    { id: first!.id, name: "Read the handbook", responsible: ["supervisor"] },
  ]);
  expect(store.find(processTreadResponsible, "treadId = ?", first!.id)).toMatchObject([{ id: responsible!.id }]);
});

it("takes their approval from employees when a process is hidden, unless nobody else could complete a step", async () => {
  const approved = (id: string) => vorkan.store.find(processTread, "processId = ?", id).map(({ selfApproved }) => selfApproved);
  const { result: shared } = (await make({ treads: [step({ selfApproved: true })] })).body;
  const { result: alone } = (await make({ treads: [step({ selfApproved: true, responsible: [] })] })).body;

  expect((await hr.patch(`/processes/${shared}`, { isHidden: true })).status).toBe(200);
  expect(approved(shared)).toEqual([false]);
  expect(faultsOf(await hr.patch(`/processes/${alone}`, { isHidden: true }))).toMatchObject({ status: 422, fields: ["treads"] });
  expect(approved(alone)).toEqual([true]);
  expect((await hr.get(`/processes/${alone}`)).body.data.process[alone].isHidden).toBe(false);
});

it("can still be renamed when a form of its steps is gone", async () => {
  const form = vorkan.store.insert(survey, { name: "Old" });
  const { result } = (await make({ treads: [step({ type: "form", surveyIds: [form] })] })).body;
  vorkan.store.remove(survey, form);
  expect((await hr.patch(`/processes/${result}`, { name: "Welcome" })).status).toBe(200);
});

it("comes with those who are in it now, and with the last one of those who were", async () => {
  const { result: processId } = (await make()).body;
  const assign = (name: string, status: "started" | "finished", day: number) =>
    vorkan.store.insert(processAssign, {
      name,
      status,
      processId,
      userId: vorkan.person([]).id,
      createdAt: `2026-01-0${day}T08:00:00.000Z`,
    });
  for (const [day, status] of (["finished", "started", "finished", "finished"] as const).entries()) assign(`${day}`, status, day + 1);
  const { data } = (await vorkan.person(["all"]).get(`/processes/${processId}?relations=assigned`)).body;
  expect(data.process[processId].assigned.map((id: string) => data.processAssign[id].name)).toEqual(["3", "1"]);
});

it("is for those who hold its keys, and tells them of every change", async () => {
  const { result } = (await make()).body;
  const [reader, colleague] = [vorkan.person(["processes.module.read"]), vorkan.person([])];
  expect((await colleague.get("/processes")).status).toBe(403);
  expect((await colleague.get(`/processes/${result}`)).status).toBe(403);
  expect((await reader.patch(`/processes/${result}`, { name: "Mine" })).status).toBe(403);
  expect((await vorkan.person(["all"]).post("/processes/assign", { processId: result, userId: colleague.id })).status).toBe(200);
  const whoIsIn = async (person: SignedIn) =>
    (await person.get(`/processes/${result}?relations=assigned`)).body.data.process[result].assigned;
  expect([await whoIsIn(reader), (await whoIsIn(vorkan.person(["processes.module.read", "processes.active.read"]))).length]).toEqual([
    [],
    1,
  ]);
  const [seen, unseen] = [await reader.page("reader"), await colleague.page("colleague")];
  await hr.patch(`/processes/${result}`, { strict: true });
  expect(await seen.received()).toMatchObject([{ name: "process:common.update", payload: { data: { id: result } } }]);
  expect(await unseen.received()).toEqual([]);
});
