import { afterAll, beforeAll, describe, expect, it, test } from "vitest";
import type { Id } from "#common/api.ts";
import { stepAbandoned } from "#common/notifications/processes.ts";
import { department } from "#common/records/department.ts";
import { notification } from "#common/records/notification.ts";
import { position } from "#common/records/position.ts";
import { quiz } from "#common/records/quiz.ts";
import { survey } from "#common/records/survey.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { assign, startProcess, complete, makeTemplate, show, stepOf, stepsOf } from "./processes/testing.ts";
import { startAttempt as beginTest, makeTest, completeTest } from "./quizzes/testing.ts";
import { answer, makeForm } from "./surveys/testing.ts";
import { dismissal } from "./users/dismissal.ts";

let vorkan: Testing;
let hr: SignedIn;
let first: SignedIn;
let second: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  [hr, first, second] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
});
afterAll(() => vorkan.close());

const others = "users.information.processes.active";

describe("order and rights", () => {
  const strict = { strict: true };
  const two = () => [stepOf([first.id]), stepOf([second.id])];
  /** The preparation, who then completes which step, and whether they may. */
  const cases: [string, object, () => object[], string, string, number][] = [
    ["whoever answers for the first step", strict, two, "", "first 0", 200],
    ["whoever answers for the second, before its turn", strict, two, "", "second 1", 422],
    ["the same when its turn has come", strict, two, "first 0", "second 1", 200],
    ["whoever answers for the second, the first", strict, two, "", "second 0", 403],
    ["the same in any order", {}, two, "", "second 1", 200],
    ["the employee, whose step it is not", {}, two, "", "employee 0", 403],
    ["the employee, who may", {}, () => [stepOf([]), stepOf([first.id])], "", "employee 0", 200],
    ["the employee, before the turn", strict, () => [stepOf([first.id]), stepOf([])], "", "employee 1", 422],
    ["a colleague, what the employee may", {}, () => [stepOf([]), stepOf([first.id])], "", "second 0", 403],
    ["somebody who may complete any step", {}, two, "", "approver 0", 200],
    ["the same before the turn", strict, two, "", "approver 1", 422],
    ["somebody who only looks on", {}, two, "", "reader 0", 403],
    ["somebody who does not know of it", {}, two, "", "stranger 0", 403],
    ["the employee, something hidden", { isHidden: true }, two, "", "employee 0", 403],
    ["the employee, something hidden with every key", { isHidden: true }, two, "", "boss 0", 403],
    ["a step that is completed, a second time", strict, two, "first 0", "first 0", 200],
  ];
  test.each(cases)("%s: %o", async (_, values, steps, before, now, status) => {
    const boss = vorkan.person(["all"]);
    const people: Record<string, SignedIn> = {
      first,
      second,
      employee: vorkan.person(),
      approver: vorkan.person(["processes.active.read", "processes.tread.approve"]),
      reader: vorkan.person(["processes.active.read"]),
      stranger: vorkan.person(["processes.tread.approve"]),
      boss,
    };
    const process = await startProcess(hr, (now.startsWith("boss") ? boss : people.employee!).id, steps(), values);
    const act = (said: string) => {
      const [who, place] = said.split(" ");
      return complete(people[who!]!, process.steps[Number(place)]!);
    };
    if (before) await act(before);
    const known = stepsOf(await show(hr, process.id));
    expect((await act(now)).status).toBe(status);
    if (status !== 200) expect(stepsOf(await show(hr, process.id))).toEqual(known);
  });

  /** Who sees an open and a hidden process. All of them may see their colleagues. */
  const lookAt = ["users.module.read", "users.location.other.read"];
  const readers: [string, () => SignedIn, string][] = [
    ["their employee", () => employee, "open"],
    ["whoever answers for a step", () => helper, "open hidden"],
    ["colleagues", () => vorkan.person(lookAt), ""],
    ["holders of the key to active ones", () => vorkan.person([...lookAt, "processes.active.read"]), "open hidden"],
    ["holders of the key to those of others", () => vorkan.person([...lookAt, `${others}.visible.other.read`]), "open"],
    ["holders of the key to hidden ones", () => vorkan.person([...lookAt, `${others}.hidden.other.read`]), "hidden"],
    [
      "those who delete and complete what they see",
      () => vorkan.person([...lookAt, "processes.module.write", "processes.tread.approve"]),
      "",
    ],
  ];
  let employee: SignedIn;
  let helper: SignedIn;
  const processes = {} as Record<"open" | "hidden", { id: Id; steps: Id[] }>;
  beforeAll(async () => {
    [employee, helper] = [vorkan.person(lookAt, { lastName: "Pylypenko" }), vorkan.person(lookAt)];
    const steps = [stepOf([helper.id], { type: "checklist", checklist: { name: "Desk", options: [{ text: "Lamp" }] } })];
    processes.open = await startProcess(hr, employee.id, steps, { name: "Parental leave" });
    processes.hidden = await startProcess(hr, employee.id, steps, { name: "Leaving", isHidden: true });
  });
  test.each(readers)("%s know of these alone, however they ask", async (_, who, expected) => {
    const reader = who();
    const namesOf = (ids: Id[]) => Object.keys(processes).filter((name) => ids.includes(processes[name as keyof typeof processes].id));
    const found = async (query: string) => {
      const { result, meta } = (await reader.get(`/processes/assign?relations=user,process,assign_treads&${query}`)).body;
      expect(meta.total).toBe(result.length);
      return namesOf(result);
    };
    const known = expected.split(" ").filter(Boolean);
    const opened = await Promise.all(Object.values(processes).map(async ({ id }) => ((await show(reader, id)).status === 200 ? [id] : [])));
    expect(namesOf(opened.flat())).toEqual(known);
    expect(await found("page=1")).toEqual(known);
    expect(await found("search=pylypenko")).toEqual(known);
    expect(await found(`responsibleUsersIds=${helper.id}`)).toEqual(known);

    const page = await reader.page("seen");
    for (const { id, steps } of Object.values(processes)) {
      const [{ options }] = stepsOf(await show(hr, id));
      const tick = { checklistOptionId: options[0].id, checklistOptionStatus: !options[0].status };
      expect((await hr.patch(`/processes/assign/treads/${steps[0]}`, tick)).status).toBe(200);
    }
    const events = (await page.received()).filter(({ name }) => name === "process:assign.update");
    expect(namesOf(events.map(({ payload }) => payload.data!.id!))).toEqual(known);

    const relations = "relations=processes,tread_responsible,process_assign_count,process_assign_responsible_count";
    const record = async ({ id }: SignedIn) => (await reader.get(`/users/common/${id}?${relations}`)).body;
    const [ofEmployee, ofHelper] = [await record(employee), await record(helper)];
    expect(ofEmployee.data.user[employee.id].processAssignedCount).toBe(known.length);
    expect(ofHelper.data.user[helper.id].processAssignResponsibleCount).toBe(known.length);
    const inRecord = namesOf(Object.keys(ofEmployee.data.processAssign ?? {}));
    expect(inRecord.filter((name) => !known.includes(name))).toEqual([]);
    expect([0, known.length]).toContain(ofHelper.data.user[helper.id].treadResponsible.length);
  });
});

describe("assigning", () => {
  it("finds out who answers for each step, and leaves to whoever assigns it what would stop otherwise", async () => {
    const [head, boss, left] = [vorkan.person(), vorkan.person(), vorkan.person([], { status: "archived" })];
    const departmentId = vorkan.store.insert(department, { name: "Bakery", headUserId: head.id });
    const employee = vorkan.person([], { departmentId, supervisorUserId: boss.id });
    const treads = [
      stepOf(["departmentHead", head.id, "supervisor"]),
      stepOf([left.id, employee.id]),
      stepOf([left.id]),
      stepOf([left.id], { selfApproved: true }),
    ];
    const responsible = async (values: object) => {
      const { id } = await startProcess(hr, employee.id, treads, values);
      return stepsOf(await show(hr, id)).map((step) => step.responsible);
    };
    expect(await responsible({})).toEqual([[head.id, boss.id], [employee.id], [hr.id], []]);
    const hidden = treads.map((step) => ({ ...step, selfApproved: false }));
    const { id } = await startProcess(hr, employee.id, hidden, { isHidden: true });
    expect(stepsOf(await show(hr, id)).map((step) => step.responsible)).toEqual([[head.id, boss.id], [hr.id], [hr.id], [hr.id]]);
  });

  it.each<[string, (id: Id) => Promise<unknown>]>([
    ["is dismissed", (id) => hr.patch(`/users/common/${id}`, { status: "archived", dismissalDate: "2020-01-31" })],
    ["is deleted", (id) => hr.delete(`/users/common/${id}`)],
    [
      "has had the last day",
      async (id) => {
        vorkan.store.update(user, id, { dismissalDate: "2020-01-31" });
        dismissal.run({ service: vorkan.service, tenant: vorkan.tenant, dueAt: new Date(), payload: {} });
      },
    ],
  ])("lets no step stop when the only one who would complete it %s", async (_, leave) => {
    const [employee, boss, assigner] = [vorkan.person(), vorkan.person(), vorkan.person(["all"])];
    const leaving = vorkan.person(["processes.module.write", "processes.users.other.assign"], { supervisorUserId: boss.id });
    const alone = stepOf([leaving.id]);
    const treads = [alone, stepOf([leaving.id, second.id]), { ...alone, selfApproved: true }, alone];
    const { id, steps } = await startProcess(assigner, employee.id, treads, { strict: true });
    const { id: theirOwn } = await startProcess(leaving, employee.id, [alone], { name: "Begun by who leaves" });
    await leave(leaving.id);
    const remaining = async (process: Id) =>
      stepsOf(await show(hr, process)).map(({ responsible }) => responsible.filter((one: Id) => one !== leaving.id));
    expect(await remaining(id)).toEqual([[assigner.id], [second.id], [], [assigner.id]]);
    expect(await remaining(theirOwn)).toEqual([[boss.id]]);
    expect((await complete(assigner, steps[0]!)).status).toBe(200);
    const told = vorkan.store.find(notification, "userId = ?", boss.id).map(({ data }) => JSON.parse(data).name);
    expect(told).toEqual(["Begun by who leaves"]);
  });

  it("tells each time that a step has nobody left, also when somebody was back in between", async () => {
    const [assigner, alone, keeper] = [
      vorkan.person(["all"]),
      vorkan.person(),
      vorkan.person(["processes.tread.approve", "processes.active.read"]),
    ];
    await startProcess(assigner, vorkan.person().id, [stepOf([alone.id])]);
    vorkan.store.update(user, assigner.id, { status: "archived" });
    const told = () => vorkan.store.find(notification, "userId = ? AND type = ?", keeper.id, stepAbandoned.type).length;
    const counts: number[] = [];
    for (const status of ["blocked", "archived", "active", "blocked"]) {
      await hr.patch(`/users/common/${alone.id}`, { status, ...(status === "archived" && { dismissalDate: "2020-01-31" }) });
      // for many people, some notifications are sent a moment later
      await vorkan.service.jobs.runDue();
      counts.push(told());
    }
    expect(counts).toEqual([1, 1, 1, 2]);
  });

  it("makes a process of its own, which no change of the template reaches", async () => {
    const [form, employee] = [await makeForm(hr), vorkan.person()];
    const options = [{ text: "Lamp" }, { text: "Chair" }];
    const template = await makeTemplate(hr, [
      stepOf([first.id], { type: "checklist", checklist: { name: "Desk", options } }),
      stepOf([first.id], { type: "form", surveyIds: [form] }),
    ]);
    const { result: id } = (await assign(hr, employee.id, template)).body;
    const told = (step: { name: string; tread: object; options: { text: string }[] }) => ({
      ...step,
      options: step.options.map(({ text }) => text),
    });
    const before = stepsOf(await show(hr, id)).map(told);
    expect(before).toMatchObject([
      { ordering: 0, tread: { ordering: 0 }, options: ["Lamp", "Chair"], status: "pending" },
      { ordering: 1, tread: { ordering: 1 }, forms: [{ survey: form }] },
    ]);
    expect((await hr.patch(`/processes/${template}`, { name: "Farewell", treads: [stepOf([second.id])] })).status).toBe(200);
    expect(stepsOf(await show(hr, id)).map(told)).toEqual(before);
    await hr.delete(`/surveys/common/${form}`);
    await hr.delete(`/processes/${template}`);
    const after = await show(hr, id);
    expect(after.body.data.processAssign[id]).toMatchObject({ name: "Welcome", process: null });
    expect(stepsOf(after)[1]).toMatchObject({ forms: [] });
  });

  it.each<[string, () => Promise<{ by?: SignedIn; userId?: Id; processId?: Id }>, string, RegExp]>([
    [
      "what the employee has or had",
      async () => {
        const employee = vorkan.person();
        const processId = await makeTemplate(hr, [stepOf([])]);
        const { body } = await assign(hr, employee.id, processId);
        await complete(employee, body.data.processAssign[body.result].assignTreads[0]);
        return { userId: employee.id, processId };
      },
      "userId",
      /already/,
    ],
    [
      "a blocked form, by its name",
      async () => {
        const form = await makeForm(hr, { name: "Exit interview" });
        const processId = await makeTemplate(hr, [stepOf([]), stepOf([], { type: "form", surveyIds: [await makeForm(hr), form] })]);
        vorkan.store.update(survey, form, { status: "disable" });
        return { processId };
      },
      "processId",
      /“Exit interview”: This form is blocked/,
    ],
    [
      "a blocked test, by its name",
      async () => {
        const test = await makeTest(hr, undefined, { name: "Crane" });
        const processId = await makeTemplate(hr, [stepOf([], { type: "test", quizIds: [test] })]);
        vorkan.store.update(quiz, test, { status: "block" });
        return { processId };
      },
      "processId",
      /“Crane”: This test is blocked/,
    ],
    [
      "what whoever assigns it could not see afterwards",
      async () => ({ userId: hr.id, processId: await makeTemplate(hr, [stepOf([first.id])], { isHidden: true }) }),
      "userId",
      /hidden/,
    ],
    ["somebody unknown", async () => ({ userId: "nobody" }), "userId", /./],
  ])("refuses %s", async (_, prepare, field, message) => {
    const { userId = vorkan.person().id, processId = await makeTemplate(hr, [stepOf([])]) } = await prepare();
    const links = vorkan.store.find(token, "userId = ?", userId).length;
    const refused = await assign(hr, userId, processId);
    expect(faultsOf(refused)).toEqual({ status: 422, name: "validation", fields: [field] });
    expect(refused.body.fields[field][0]).toMatch(message);
    expect(vorkan.store.find(token, "userId = ?", userId)).toHaveLength(links);
  });

  it("takes the key to it, and shows the new process also to those who see no others", async () => {
    const processId = await makeTemplate(hr, [stepOf([first.id])]);
    expect((await assign(vorkan.person(["processes.module.write"]), vorkan.person().id, processId)).status).toBe(403);
    const assigner = vorkan.person(["processes.users.other.assign"]);
    const { status, body } = await assign(assigner, vorkan.person().id, processId);
    expect(status).toBe(200);
    expect(body.data.processAssign[body.result]).toMatchObject({ name: "Welcome", status: "started" });
    expect((await show(assigner, body.result)).status).toBe(403);
    const { userId } = body.data.processAssign[body.result];
    const taken = async (by: SignedIn, query: string) => (await by.get(`/processes/assign/taken?${query}`)).body.data;
    expect(await taken(assigner, `processId=${processId}`)).toEqual([userId]);
    expect(await taken(assigner, `userId=${userId}`)).toEqual([processId]);
    expect(await taken(vorkan.person(["processes.module.write"]), `userId=${userId}`)).toBeUndefined();
  });
});

it("goes on step by step to its end, and tells who completed what", async () => {
  const employee = vorkan.person();
  const { id, steps } = await startProcess(hr, employee.id, [stepOf([first.id]), stepOf([]), stepOf([second.id])], { strict: true });
  const stands = async () => {
    const { body } = await show(employee, id);
    return [body.data.processAssign[id].status, ...stepsOf({ body } as never).map(({ status }) => status)].join(" ");
  };
  expect(await stands()).toBe("started pending unset unset");
  await complete(first, steps[0]!);
  expect(await stands()).toBe("started success pending unset");
  const { body } = await complete(employee, steps[1]!);
  expect(await stands()).toBe("started success success pending");
  // the response is enough to redraw the whole process
  expect(steps.map((step) => body.data.processAssignTread[step].status)).toEqual(["success", "success", "pending"]);
  await complete(second, steps[2]!);
  expect(await stands()).toBe("finished success success success");
  const { data } = (await show(employee, id)).body;
  expect(data.processAssign[id].completedAt).toBe(data.processAssignTread[steps[2]!].closedAt);
  expect(steps.map((step) => data.processAssignTread[step].closedBy)).toEqual([first.id, employee.id, second.id]);
});

it("answers a tick with this one option, and takes none of other steps", async () => {
  const employee = vorkan.person();
  const checklist = { name: "Desk", options: [{ text: "Lamp" }, { text: "Chair" }] };
  const { id, steps } = await startProcess(
    hr,
    employee.id,
    [1, 2].map(() => stepOf([first.id], { type: "checklist", checklist })),
  );
  const [{ options }, other] = stepsOf(await show(employee, id));
  const tick = (step: Id, option: Id, checklistOptionStatus: unknown = true) =>
    employee.patch(`/processes/assign/treads/${step}`, { checklistOptionId: option, checklistOptionStatus });
  const { data } = (await tick(steps[0]!, options[0].id)).body;
  expect(data.processAssignTreadChecklistOption).toEqual({ [options[0].id]: expect.objectContaining({ status: true }) });
  expect(data.processAssignTread[steps[0]!]).not.toHaveProperty("relChecklist");
  expect((await tick(steps[0]!, other.options[0].id)).status).toBe(422);
  expect((await tick(steps[0]!, options[1].id, "maybe")).status).toBe(422);
  const ticked = stepsOf(await show(employee, id)).map((step) => step.options.map(({ status }: { status: boolean }) => status));
  expect(ticked).toEqual([
    [true, false],
    [false, false],
  ]);
});

describe("forms and tests of a step", () => {
  const given = async (more: object) => {
    const employee = vorkan.person();
    const { id } = await startProcess(hr, employee.id, [stepOf([first.id], more)]);
    return { employee, id, step: async () => stepsOf(await show(hr, id))[0] };
  };

  it("have a result each, and a link until they are answered", async () => {
    const forms = [await makeForm(hr), await makeForm(hr)];
    const { employee, step } = await given({ type: "form", surveyIds: forms });
    const page = await first.page("process");
    const [one, other] = (await step()).forms;
    expect((await answer(vorkan, other.link)).status).toBe(200);
    expect((await page.received()).map(({ name }) => name)).toContain("process:assign.update");
    const answered = await step();
    expect(answered.forms.map(({ link }: { link: string | null }) => link)).toEqual([one.link, null]);
    expect(answered.surveyResults.map((id: Id) => vorkan.store.get(surveyResult, id))).toMatchObject([
      { surveyId: forms[1], userId: employee.id },
    ]);
  });

  it("keep the link to a test until the attempt has ended", async () => {
    const { step } = await given({ type: "test", quizIds: [await makeTest(hr)] });
    const [{ link }] = (await step()).tests;
    const address = `/quizzes/external/${link.split("/").at(-1)}`;
    await beginTest(vorkan, address);
    expect(await step()).toMatchObject({ tests: [{ link }], quizzesResults: [expect.any(String)] });
    await completeTest(vorkan, address, ["Rye"]);
    expect(await step()).toMatchObject({ tests: [{ link: null }], quizzesResults: [expect.any(String)] });
  });

  it("do not tell by whom an anonymous form was answered", async () => {
    const { step } = await given({ type: "form", surveyIds: [await makeForm(hr, { isAnonymous: true })] });
    const page = await first.page("process");
    await answer(vorkan, (await step()).forms[0].link);
    expect(await step()).toMatchObject({ forms: [{ link: null }], surveyResults: [] });
    expect((await page.received()).map(({ name }) => name)).not.toContain("process:assign.update");
  });

  it("are handed to the employee where the process is hidden: they do not stand among their own", async () => {
    const employee = vorkan.person();
    const material = async () => [
      stepOf([first.id], { type: "form", surveyIds: [await makeForm(hr)] }),
      stepOf([first.id], { type: "test", quizIds: [await makeTest(hr)] }),
    ];
    const held = async () => (await employee.get("/profile?relations=tokens")).body.data.profile[employee.id].tokens.length;
    const { id } = await startProcess(hr, employee.id, await material(), { isHidden: true });
    expect(await held()).toBe(0);
    await startProcess(hr, employee.id, await material());
    expect(await held()).toBe(2);
    await answer(vorkan, stepsOf(await show(hr, id))[0].forms[0].link);
    const [{ surveyResults }] = stepsOf(await show(hr, id));
    expect(vorkan.store.get(surveyResult, surveyResults[0])).toMatchObject({ userId: employee.id });
  });

  it("end with the process, but for what was answered", async () => {
    const { employee, id, step } = await given({ type: "form", surveyIds: [await makeForm(hr), await makeForm(hr)] });
    await answer(vorkan, (await step()).forms[0].link);
    const { surveyResults } = await step();
    expect((await first.delete(`/processes/assign/${id}`)).status).toBe(403);
    expect((await hr.delete(`/processes/assign/${id}`)).status).toBe(200);
    expect(vorkan.store.find(token, "userId = ?", employee.id)).toEqual([]);
    expect(vorkan.store.get(surveyResult, surveyResults[0])).toBeTruthy();
    expect((await show(hr, id)).status).toBe(404);
  });
});

it("tells those whose turn it is, each once, and the employee of nothing hidden", async () => {
  const [employee, helper] = [vorkan.person(), vorkan.person()];
  const told = () =>
    [employee, helper].map(({ id }) =>
      vorkan.store
        .find(notification, "userId = ? ORDER BY _row", id)
        .map(({ type, data }) => `${type.replace("process:assign.notification.", "")}: ${JSON.parse(data).stepName}`),
    );
  const named = (name: string, people: Id[]) => stepOf(people, { name, selfApproved: false });
  const steps = [named("Desk", [helper.id]), named("Walk", [helper.id]), named("Lunch", [employee.id, helper.id])];
  const run = async (values: object) => {
    const process = await startProcess(hr, employee.id, steps, { strict: true, ...values });
    for (const step of process.steps) await complete(hr, step);
  };
  await run({});
  const ofHelper = ["responsible.assigned: Desk", "responsible.active_step: Walk", "responsible.active_step: Lunch"];
  expect(told()).toEqual([
    ["process: Desk", "responsible.assigned: Lunch", "active_step: Walk", "responsible.active_step: Lunch"],
    ofHelper,
  ]);
  await run({ isHidden: true });
  expect(told()).toEqual([expect.objectContaining({ length: 4 }), [...ofHelper, ...ofHelper]]);
});

it("tells the company's chat, if it wants that, of what is not hidden", async () => {
  const told = () => vorkan.service.outbox.sent.map(({ text }) => text);
  const run = (name: string, isHidden: boolean) =>
    startProcess(hr, vorkan.person([], { firstName: "Ada", lastName: "Byron" }).id, [stepOf([first.id])], { name, isHidden });
  await run("Quiet", false);
  const data = [
    { key: "processes.discord.notifications.assigned", value: "true" },
    { key: "processes.discord.webhook.url", value: "https://chat.example/1" },
  ];
  expect((await hr.put("/settings", { data })).status).toBe(200);
  await run("Welcome", false);
  await run("Leaving", true);
  expect(told()).toEqual(["The process “Welcome” has begun for Ada Byron"]);
});

it("is found by employee and process, and narrowed by what the employee's record says", async () => {
  const baker = vorkan.store.insert(position, { name: "Baker" });
  const [ada, bob] = [
    vorkan.person([], { firstName: "Ada", lastName: "Zimmer", positionId: baker }),
    vorkan.person([], { firstName: "Bob", lastName: "Abel" }),
  ];
  const a = await startProcess(hr, ada.id, [stepOf([first.id])], { name: "Quest 1" });
  const b = await startProcess(hr, bob.id, [stepOf([])], { name: "Quest 2" });
  await complete(bob, b.steps[0]!);
  const list = async (query: string) =>
    (await hr.get(`/processes/assign?relations=user&search=quest&orderDir=ASC&${query}`)).body.result.map((id: Id) =>
      id === a.id ? "Ada" : id === b.id ? "Bob" : id,
    );
  expect(await list("orderBy=process")).toEqual(["Ada", "Bob"]);
  expect(await list("orderBy=user")).toEqual(["Ada", "Bob"]);
  await hr.put("/settings", { data: [{ key: "users.formatName", value: "last.first.middle" }] });
  expect(await list("orderBy=user")).toEqual(["Bob", "Ada"]);
  expect(await list(`positionIds=${baker}`)).toEqual(["Ada"]);
  expect(await list("processStatus=finished")).toEqual(["Bob"]);
  expect(await list(`userIds=${ada.id}`)).toEqual(["Ada"]);
  expect(await list("locationIds=NULL&orderBy=user")).toEqual(["Bob", "Ada"]);
  const { body } = await hr.get("/processes/assign?search=zimmer%20quest&relations=user,process,assign_treads");
  expect(body.result).toEqual([a.id]);
  // the list shows the progress and people's positions
  expect(body.data.processAssignTread[a.steps[0]!]).toMatchObject({ name: "Read the handbook", status: "pending" });
  expect(body.data.processAssignTread[a.steps[0]!]).not.toHaveProperty("responsible");
  expect(body.data.user[ada.id].position).toBe(baker);
});
