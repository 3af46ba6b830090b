/*
 * Exercises processes assigned to employees through HTTP requests, and checks answers, events,
 * notifications and stored records. One server is started for the whole run and shared by the
 * tests, so records and settings written by an earlier test are still there in a later one. Tests
 * therefore create new employees and compare by their ids, or filter out what belongs to others. A
 * typical path is to build steps with `stepOf`, start them with `startProcess`, act on the
 * returned step ids with `complete`, and read the state back with `getProcess` and `stepsOf`. The
 * store is used directly to set up states and to inspect what responses do not show.
 */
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
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { assign, startProcess, complete, makeTemplate, getProcess, stepOf, stepsOf } from "./processes/testing.ts";
import { startAttempt, makeTest, completeTest } from "./quizzes/testing.ts";
import { answerForm, makeForm } from "./surveys/testing.ts";
import { dismissal } from "./users/dismissal.ts";

let vorkan: Testing;
let hr: SignedIn;
let first: SignedIn;
let second: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  // `first` and `second` get no permissions, so whatever they may do in a test comes from being
  // responsible for a step. `hr` has all permissions and is used for setup and for reading the
  // true state.
  [hr, first, second] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
});
afterAll(() => vorkan.close());

const permissionPrefix = "users.information.processes.active";

describe("order and permissions", () => {
  // With a strict order a step can be completed only once it is its turn. Without it, the second
  // step can be completed first, as one case below shows.
  const strict = { strict: true };
  const hidden = { isHidden: true };
  // These are functions because the table of cases is built before `beforeAll` has assigned
  // `first`. A step made with an empty list of people is one the employee completes themselves.
  const firstSelfApproved = () => [stepOf([]), stepOf([first.id])];
  const secondSelfApproved = () => [stepOf([first.id]), stepOf([])];
  type CompletionCase = {
    title: string;
    /** Key of `people` in the test. */
    by: string;
    /**
     * Counted from 1, so the test subtracts 1 to index the steps.
     */
    stepNumber: 1 | 2;
    status: number;
    process?: object;
    /** By default, `first` and `second` are each responsible for one of two steps. */
    steps?: () => object[];
    /** Whether the first step is completed before the request. */
    isFirstComplete?: boolean;
  };
  // The expected statuses follow one rule: 403 for someone who may not complete the step at all,
  // even if it is also too early, and 422 for someone who may, but before the step's turn.
  // Completing a step again is not an error and returns 200.
  const cases: CompletionCase[] = [
    { title: "the person responsible for the first step", by: "first", stepNumber: 1, status: 200, process: strict },
    { title: "the person responsible for the second step, before its turn", by: "second", stepNumber: 2, status: 422, process: strict },
    {
      title: "the person responsible for the second step, after the first",
      by: "second",
      stepNumber: 2,
      status: 200,
      process: strict,
      isFirstComplete: true,
    },
    { title: "the person responsible for the second step, for the first one", by: "second", stepNumber: 1, status: 403, process: strict },
    { title: "the person responsible for the second step, without a strict order", by: "second", stepNumber: 2, status: 200 },
    { title: "the employee, without self-approval", by: "employee", stepNumber: 1, status: 403 },
    { title: "the employee, with self-approval", by: "employee", stepNumber: 1, status: 200, steps: firstSelfApproved },
    {
      title: "the employee, with self-approval, before the step's turn",
      by: "employee",
      stepNumber: 2,
      status: 422,
      process: strict,
      steps: secondSelfApproved,
    },
    { title: "a colleague, for a step with self-approval", by: "second", stepNumber: 1, status: 403, steps: firstSelfApproved },
    { title: "a user with permission for all steps", by: "approver", stepNumber: 1, status: 200 },
    { title: "a user with permission for all steps, before the step's turn", by: "approver", stepNumber: 2, status: 422, process: strict },
    { title: "a user with permission to read", by: "reader", stepNumber: 1, status: 403 },
    { title: "a user who cannot see the process", by: "outsider", stepNumber: 1, status: 403 },
    { title: "the employee, for a hidden process", by: "employee", stepNumber: 1, status: 403, process: hidden },
    { title: "the employee, for a hidden process, with all permissions", by: "superuser", stepNumber: 1, status: 403, process: hidden },
    { title: "a completed step, a second time", by: "first", stepNumber: 1, status: 200, process: strict, isFirstComplete: true },
  ];
  test.each(cases)("completing a step returns $status for $title", async (completion) => {
    // The superuser must be the very employee of the process, because the case checks that even
    // all permissions do not let people act on a process hidden from them.
    const employee = vorkan.person(completion.by === "superuser" ? ["all"] : []);
    // Approval needs both permissions: `reader` and `outsider` each hold one half of what
    // `approver` has, and both are refused.
    const people: Record<string, SignedIn> = {
      first,
      second,
      employee,
      superuser: employee,
      approver: vorkan.person(["processes.active.read", "processes.tread.approve"]),
      reader: vorkan.person(["processes.active.read"]),
      outsider: vorkan.person(["processes.tread.approve"]),
    };
    // `steps` is called only here, when the people it refers to exist.
    const steps = completion.steps?.() ?? [stepOf([first.id]), stepOf([second.id])];
    const process = await startProcess(hr, employee.id, steps, completion.process);
    // This works only if `first` may complete the first step, which holds for the default steps. A
    // case that combines `isFirstComplete` with its own steps must keep to that.
    if (completion.isFirstComplete) await complete(first, process.steps[0]!);
    // Taken after the optional completion above, so that a later difference can come only from the
    // request under test.
    const stepsBefore = stepsOf(await getProcess(hr, process.id));
    const { status } = await complete(people[completion.by]!, process.steps[completion.stepNumber - 1]!);
    expect(status).toBe(completion.status);
    // A refused request must leave the steps untouched, not merely return an error. `hr` reads
    // them, since the person under test may not be able to.
    if (status !== 200) expect(stepsOf(await getProcess(hr, process.id))).toEqual(stepsBefore);
  });

  /** Permissions to see employees. */
  const userPermissions = ["users.module.read", "users.location.other.read"];
  /** Users, and which of an employee's two processes they see. */
  const readers: [name: string, reader: () => SignedIn, visible: ("open" | "hidden")[]][] = [
    ["their employee", () => employee, ["open"]],
    ["people responsible for a step", () => helper, ["open", "hidden"]],
    ["colleagues", () => vorkan.person(userPermissions), []],
    ["users with permission for active processes", () => vorkan.person([...userPermissions, "processes.active.read"]), ["open", "hidden"]],
    [
      "users with permission for processes of others",
      () => vorkan.person([...userPermissions, `${permissionPrefix}.visible.other.read`]),
      ["open"],
    ],
    [
      "users with permission for hidden processes",
      () => vorkan.person([...userPermissions, `${permissionPrefix}.hidden.other.read`]),
      ["hidden"],
    ],
    [
      "users who can delete and complete visible processes",
      () => vorkan.person([...userPermissions, "processes.module.write", "processes.tread.approve"]),
      [],
    ],
  ];
  // Assigned in `beforeAll` below. The table above reaches these two through functions, so it can
  // be built before they have a value.
  let employee: SignedIn;
  let helper: SignedIn;
  // Filled in `beforeAll`, first `open`, then `hidden`. `namesOf` returns names in this order, so
  // the lists in `readers` must keep it too.
  const processes = {} as Record<"open" | "hidden", { id: Id; steps: Id[] }>;
  beforeAll(async () => {
    // The last name is what the search for "pylypenko" has to find. Both people also get the
    // permissions to see employees, as they act as readers themselves.
    [employee, helper] = [vorkan.person(userPermissions, { lastName: "Pylypenko" }), vorkan.person(userPermissions)];
    // The helper has exactly one step in each process, which lets the number of steps be compared
    // with the number of processes further down. The single option gives the test something to
    // change.
    const steps = [stepOf([helper.id], { type: "checklist", checklist: { name: "Desk", options: [{ text: "Lamp" }] } })];
    processes.open = await startProcess(hr, employee.id, steps, { name: "Parental leave" });
    processes.hidden = await startProcess(hr, employee.id, steps, { name: "Leaving", isHidden: true });
  });
  test.each(readers)("%s see only the expected processes, in every request", async (_, createReader, expectedNames) => {
    const reader = createReader();
    // Turns ids into names in a fixed order and drops ids of other processes, such as those
    // started by earlier tests. The order of a response and repeated ids therefore do not matter.
    const namesOf = (ids: Id[]) => Object.keys(processes).filter((name) => ids.includes(processes[name as keyof typeof processes].id));
    const listNames = async (query: string) => {
      const { result, meta } = (await reader.get(`/processes/assign?relations=user,process,assign_treads&${query}`)).body;
      // The total must not betray processes that are left out of the list. The comparison holds as
      // long as everything the reader can see fits on one page.
      expect(meta.total).toBe(result.length);
      return namesOf(result);
    };
    // A process counts as readable if its own request returns 200. Otherwise it adds an empty
    // list, which `flat` removes.
    const readable = await Promise.all(
      Object.values(processes).map(async ({ id }) => ((await getProcess(reader, id)).status === 200 ? [id] : [])),
    );
    expect(namesOf(readable.flat())).toEqual(expectedNames);
    expect(await listNames("page=1")).toEqual(expectedNames);
    expect(await listNames("search=pylypenko")).toEqual(expectedNames);
    expect(await listNames(`responsibleUsersIds=${helper.id}`)).toEqual(expectedNames);

    // The page has to be open before the changes below, so that it can receive their events.
    const page = await reader.page("seen");
    for (const { id, steps } of Object.values(processes)) {
      const [{ options }] = stepsOf(await getProcess(hr, id));
      // The status is inverted rather than set to true, because the same two processes serve every
      // reader: each round has to be a real change, whatever the previous one left behind.
      const change = { checklistOptionId: options[0].id, checklistOptionStatus: !options[0].status };
      expect((await hr.patch(`/processes/assign/treads/${steps[0]}`, change)).status).toBe(200);
    }
    // Events are compared by the process they name, so several events for one process count once.
    const events = (await page.received()).filter(({ name }) => name === "process:assign.update");
    expect(namesOf(events.map(({ payload }) => payload.data!.id!))).toEqual(expectedNames);

    const relations = "relations=processes,tread_responsible,process_assign_count,process_assign_responsible_count";
    const getUser = async ({ id }: SignedIn) => (await reader.get(`/users/common/${id}?${relations}`)).body;
    const [ofEmployee, ofHelper] = [await getUser(employee), await getUser(helper)];
    // The counts in profiles must agree with what the reader sees. Someone who sees only the
    // hidden process gets 1 for the employee, and a colleague gets 0.
    expect(ofEmployee.data.user[employee.id].processAssignedCount).toBe(expectedNames.length);
    expect(ofHelper.data.user[helper.id].processAssignResponsibleCount).toBe(expectedNames.length);
    // some readers see neither the processes nor the steps in the profiles of others
    const inRecord = namesOf(Object.keys(ofEmployee.data.processAssign ?? {}));
    // Checks one direction only: the profile may show fewer processes than expected, but none
    // beyond them.
    expect(expectedNames).toEqual(expect.arrayContaining(inRecord));
    // Either no steps are shown or exactly the visible ones. With two visible processes, a length
    // of 1 would fail.
    expect([0, expectedNames.length]).toContain(ofHelper.data.user[helper.id].treadResponsible.length);
  });
});

describe("assigning", () => {
  it("determines the responsible people of each step, or assigns it to the user who starts the process", async () => {
    // An archived user stands for someone who is named in a template but no longer works here.
    const [head, boss, dismissed] = [vorkan.person(), vorkan.person(), vorkan.person([], { status: "archived" })];
    const departmentId = vorkan.store.insert(department, { name: "Bakery", headUserId: head.id });
    const employee = vorkan.person([], { departmentId, supervisorUserId: boss.id });
    // The head is named twice, by role and by id, to check that they appear once. The other steps
    // name the archived person next to someone active, alone, and alone with self-approval.
    const treads = [
      stepOf(["departmentHead", head.id, "supervisor"]),
      stepOf([dismissed.id, employee.id]),
      stepOf([dismissed.id]),
      stepOf([dismissed.id], { selfApproved: true }),
    ];
    // Reads the process again after starting it, so that the result is what was stored for each
    // step, in order.
    const responsible = async (steps: object[], values: object = {}) => {
      const { id } = await startProcess(hr, employee.id, steps, values);
      return stepsOf(await getProcess(hr, id)).map((step) => step.responsible);
    };
    // Step by step: the two roles resolve to head and boss; the archived person is dropped and the
    // employee stays; nobody is left, so `hr`, who starts the process, takes over; with
    // self-approval nobody is needed, so the list stays empty.
    expect(await responsible(treads)).toEqual([[head.id, boss.id], [employee.id], [hr.id], []]);
    // the employee cannot be responsible for steps of a hidden process
    const hiddenTreads = treads.map((step) => ({ ...step, selfApproved: false }));
    // The second step now loses both of its people and falls to `hr`. So does the fourth, which
    // can no longer rely on self-approval.
    expect(await responsible(hiddenTreads, { isHidden: true })).toEqual([[head.id, boss.id], [hr.id], [hr.id], [hr.id]]);
  });

  // There are three ways to leave, by two requests and by a scheduled job, and the same
  // expectations apply to each.
  it.each<[string, (id: Id) => Promise<unknown>]>([
    ["is dismissed", (id) => hr.patch(`/users/common/${id}`, { status: "archived", dismissalDate: "2020-01-31" })],
    ["is deleted", (id) => hr.delete(`/users/common/${id}`)],
    [
      "reaches the last working day",
      async (id) => {
        // The date is written straight to the store, so that no request handles the dismissal and
        // the job below has to do it.
        vorkan.store.update(user, id, { dismissalDate: "2020-01-31" });
        dismissal.run({ service: vorkan.service, tenant: vorkan.tenant, dueAt: new Date(), payload: {} });
      },
    ],
  ])("reassigns steps when their only responsible person %s", async (_, leave) => {
    const [employee, boss, assigner] = [vorkan.person(), vorkan.person(), vorkan.person(["all"])];
    // The leaving person may start processes too, because the case without a remaining starter
    // needs one that they started.
    const leaving = vorkan.person(["processes.module.write", "processes.users.other.assign"], { supervisorUserId: boss.id });
    const onlyLeaving = stepOf([leaving.id]);
    // The four steps differ in who is left afterwards: nobody, `second`, the employee by
    // self-approval, and nobody again in a later step that is not active yet.
    const treads = [onlyLeaving, stepOf([leaving.id, second.id]), { ...onlyLeaving, selfApproved: true }, onlyLeaving];
    const { id, steps } = await startProcess(assigner, employee.id, treads, { strict: true });
    // Here the person who started the process is also the one who leaves, so the steps cannot fall
    // back to the starter.
    const { id: ownProcessId } = await startProcess(leaving, employee.id, [onlyLeaving], { name: "Started by the leaving employee" });
    await leave(leaving.id);
    // a dismissed employee remains one of the responsible people
    const remaining = async (process: Id) =>
      stepsOf(await getProcess(hr, process)).map(({ responsible }) => responsible.filter((one: Id) => one !== leaving.id));
    // Steps without anyone left go to the person who started the process, including the last one,
    // whose turn has not come. The shared step keeps `second`, and the self-approved one needs no
    // replacement.
    expect(await remaining(id)).toEqual([[assigner.id], [second.id], [], [assigner.id]]);
    // With the starter gone as well, the supervisor of the leaving person takes over.
    expect(await remaining(ownProcessId)).toEqual([[boss.id]]);
    expect((await complete(assigner, steps[0]!)).status).toBe(200);
    // The boss must hear of the process they took over and of no other, since the steps of the
    // first process went to `assigner`.
    const notifiedNames = vorkan.store.find(notification, "userId = ?", boss.id).map(({ data }) => JSON.parse(data).name);
    expect(notifiedNames).toEqual(["Started by the leaving employee"]);
  });

  it("notifies each time that a step has no responsible person left, also after one had returned", async () => {
    // `approver` is the one whose notifications are counted: they may complete any step, so they
    // can act when nobody is responsible.
    const [assigner, onlyResponsible, approver] = [
      vorkan.person(["all"]),
      vorkan.person(),
      vorkan.person(["processes.tread.approve", "processes.active.read"]),
    ];
    await startProcess(assigner, vorkan.person().id, [stepOf([onlyResponsible.id])]);
    // With the starter archived and no supervisor given, there is nobody to take over the step, so
    // it is left without a responsible person.
    vorkan.store.update(user, assigner.id, { status: "archived" });
    const countNotifications = () => vorkan.store.find(notification, "userId = ? AND type = ?", approver.id, stepAbandoned.type).length;
    const counts: number[] = [];
    // The first block leaves the step without anyone and notifies once. Going from blocked to
    // archived changes nothing about that, and neither does the return to active. The second block
    // is a new loss, so the count rises to 2.
    for (const status of ["blocked", "archived", "active", "blocked"]) {
      // A dismissal date is sent only with "archived". For the other statuses the spread of
      // `false` adds nothing.
      await hr.patch(`/users/common/${onlyResponsible.id}`, { status, ...(status === "archived" && { dismissalDate: "2020-01-31" }) });
      // if many people are notified, a job notifies some of them
      await vorkan.service.jobs.runDue();
      counts.push(countNotifications());
    }
    expect(counts).toEqual([1, 1, 1, 2]);
  });

  it("copies the template, whose later changes do not affect the process", async () => {
    const [form, employee] = [await makeForm(hr), vorkan.person()];
    const options = [{ text: "Lamp" }, { text: "Chair" }];
    const template = await makeTemplate(hr, [
      stepOf([first.id], { type: "checklist", checklist: { name: "Desk", options } }),
      stepOf([first.id], { type: "form", surveyIds: [form] }),
    ]);
    const { result: id } = (await assign(hr, employee.id, template)).body;
    // Reduces options to their texts, so that the steps can be compared by what people read in
    // them.
    const withOptionTexts = (step: { name: string; tread: object; options: { text: string }[] }) => ({
      ...step,
      options: step.options.map(({ text }) => text),
    });
    // The state before the template changes, against which the later one is compared as a whole.
    const before = stepsOf(await getProcess(hr, id)).map(withOptionTexts);
    expect(before).toMatchObject([
      { ordering: 0, tread: { ordering: 0 }, options: ["Lamp", "Chair"], status: "pending" },
      { ordering: 1, tread: { ordering: 1 }, forms: [{ survey: form }] },
    ]);
    // Changes both the name and the steps of the template, so a process that still read either
    // from it would differ below.
    expect((await hr.patch(`/processes/${template}`, { name: "Farewell", treads: [stepOf([second.id])] })).status).toBe(200);
    expect(stepsOf(await getProcess(hr, id)).map(withOptionTexts)).toEqual(before);
    await hr.delete(`/surveys/common/${form}`);
    // After the deletions the process keeps its own name and loses just the reference to the
    // template. The deleted form disappears from its step, while the step itself remains.
    await hr.delete(`/processes/${template}`);
    const after = await getProcess(hr, id);
    // "Welcome" is the default name of `makeTemplate`
    expect(after.body.data.processAssign[id]).toMatchObject({ name: "Welcome", process: null });
    expect(stepsOf(after)[1]).toMatchObject({ forms: [] });
  });

  // Each entry prepares its situation and returns only the ids that matter to it, followed by the
  // field to be blamed and the pattern of its message.
  it.each<[string, () => Promise<{ by?: SignedIn; userId?: Id; processId?: Id }>, string, RegExp]>([
    [
      "a process that the employee has or had",
      async () => {
        const employee = vorkan.person();
        const processId = await makeTemplate(hr, [stepOf([])]);
        const { body } = await assign(hr, employee.id, processId);
        // The only step is completed, which finishes the process. The rejection thus also covers
        // processes that are over, not just running ones.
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
        // A usable form comes first in the same step, so the message has to pick out the blocked
        // one by name.
        const processId = await makeTemplate(hr, [stepOf([]), stepOf([], { type: "form", surveyIds: [await makeForm(hr), form] })]);
        // The form is blocked only after the template exists, so the check has to happen when the
        // process is assigned.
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
      "a process that the assigning user could not see afterwards",
      async () => ({ userId: hr.id, processId: await makeTemplate(hr, [stepOf([first.id])], { isHidden: true }) }),
      "userId",
      /hidden/,
    ],
    ["an unknown employee", async () => ({ userId: "nobody" }), "userId", /./],
  ])("rejects %s", async (_, prepare, field, message) => {
    // The defaults apply to whatever `prepare` leaves out: a new employee, and a template with one
    // self-approved step that could be assigned without trouble.
    const { userId = vorkan.person().id, processId = await makeTemplate(hr, [stepOf([])]) } = await prepare();
    // Tokens are the links to forms and tests. Comparing their number before and after shows that
    // a rejected assignment leaves none behind.
    const linkCount = vorkan.store.find(token, "userId = ?", userId).length;
    const response = await assign(hr, userId, processId);
    expect(errorsOf(response)).toEqual({ status: 422, name: "validation", fields: [field] });
    expect(response.body.fields[field][0]).toMatch(message);
    expect(vorkan.store.find(token, "userId = ?", userId)).toHaveLength(linkCount);
  });

  it("requires permission, and responds with the new process even if the user cannot see it later", async () => {
    const processId = await makeTemplate(hr, [stepOf([first.id])]);
    // Permission to change templates is not enough to assign them to other people.
    expect((await assign(vorkan.person(["processes.module.write"]), vorkan.person().id, processId)).status).toBe(403);
    const assigner = vorkan.person(["processes.users.other.assign"]);
    const { status, body } = await assign(assigner, vorkan.person().id, processId);
    expect(status).toBe(200);
    expect(body.data.processAssign[body.result]).toMatchObject({ name: "Welcome", status: "started" });
    // The response above is the one chance for this user to see the process. Having started it
    // does not let them open it afterwards.
    expect((await getProcess(assigner, body.result)).status).toBe(403);
  });

  it("can leave out who already has a process, or which processes an employee has", async () => {
    // Both people may read the two lists, so the permission to assign is the only difference
    // between them.
    const readKeys = ["processes.module.read", "users.module.read"];
    const [assigner, reader] = [vorkan.person([...readKeys, "processes.users.other.assign"]), vorkan.person(readKeys)];
    const [userId, processId] = [vorkan.person().id, await makeTemplate(hr, [stepOf([first.id])])];
    await assign(assigner, userId, processId);
    const isListed = async (by: SignedIn, path: string, id: string) => (await by.get(path)).body.result.includes(id);
    // Each path is paired with the id that its filter should leave out.
    for (const [path, id] of [
      [`/users/common?withoutProcess=${processId}`, userId],
      [`/processes?notAssignedTo=${userId}`, processId],
    ] as const) {
      expect(await isListed(assigner, path, id)).toBe(false);
      // The same path without its query must list the record, which proves that it was missing
      // above because of the filter.
      expect(await isListed(assigner, path.slice(0, path.indexOf("?")), id)).toBe(true);
      // without permission, the filter reveals nothing
      expect(await isListed(reader, path, id)).toBe(true);
    }
    // other clients find the same in the records of the employee and of the template
    const owner = vorkan.person(["owner"]);
    for (const path of [`/users/common/${userId}?relations=processes`, `/processes/${processId}?relations=assigned`]) {
      const { processAssign, user, process } = (await owner.get(path)).body.data;
      // Exactly one assignment is expected, linking the two ids, whether it is reached from the
      // employee or from the template.
      expect(Object.values(processAssign)).toEqual([expect.objectContaining({ user: userId, process: processId })]);
      expect([user, process]).toEqual([expect.objectContaining({ [userId]: expect.anything() }), { [processId]: expect.anything() }]);
    }
  });
});

it("runs a process step by step to its end, and returns who completed each step", async () => {
  const employee = vorkan.person();
  // The middle step has nobody responsible, so the employee completes it, and three different
  // people take part.
  const { id, steps } = await startProcess(hr, employee.id, [stepOf([first.id]), stepOf([]), stepOf([second.id])], { strict: true });
  // Joins the status of the process and those of its steps, as in "started pending unset unset",
  // so each stage can be compared at a glance.
  const statuses = async () => {
    const response = await getProcess(employee, id);
    return [response.body.data.processAssign[id].status, ...stepsOf(response).map(({ status }) => status)].join(" ");
  };
  // In a strict process only the step whose turn it is becomes pending. Later ones stay unset
  // until the one before them succeeds.
  expect(await statuses()).toBe("started pending unset unset");
  await complete(first, steps[0]!);
  expect(await statuses()).toBe("started success pending unset");
  const { body } = await complete(employee, steps[1]!);
  expect(await statuses()).toBe("started success success pending");
  expect(body.data.processAssignTread[body.result]).toMatchObject({ status: "success", closedBy: employee.id });
  await complete(second, steps[2]!);
  expect(await statuses()).toBe("finished success success success");
  const { data } = (await getProcess(employee, id)).body;
  // The process ends at the very moment its last step is closed, so the two times must be equal.
  expect(data.processAssign[id].completedAt).toBe(data.processAssignTread[steps[2]!].closedAt);
  expect(steps.map((step) => data.processAssignTread[step].closedBy)).toEqual([first.id, employee.id, second.id]);
});

it("responds to a ticked option with that option alone, and rejects options of other steps", async () => {
  const employee = vorkan.person();
  const checklist = { name: "Desk", options: [{ text: "Lamp" }, { text: "Chair" }] };
  const checklistStep = stepOf([first.id], { type: "checklist", checklist });
  // Both steps come from the same values, so their options have equal texts and can be told apart
  // only by id.
  const { id, steps } = await startProcess(hr, employee.id, [checklistStep, checklistStep]);
  const [{ options }, other] = stepsOf(await getProcess(employee, id));
  // The employee ticks the options, although `first` is responsible for the steps.
  const tickOption = (step: Id, option: Id, checklistOptionStatus: unknown = true) =>
    employee.patch(`/processes/assign/treads/${step}`, { checklistOptionId: option, checklistOptionStatus });
  const { data } = (await tickOption(steps[0]!, options[0].id)).body;
  // `toEqual` allows no further keys, so the response must not include the second option of the
  // step.
  expect(data.processAssignTreadChecklistOption).toEqual({ [options[0].id]: expect.objectContaining({ status: true }) });
  expect(data.processAssignTread[steps[0]!]).not.toHaveProperty("relChecklist");
  // The option exists, but belongs to the other step, so it is refused.
  expect((await tickOption(steps[0]!, other.options[0].id)).status).toBe(422);
  expect((await tickOption(steps[0]!, options[1].id, "maybe")).status).toBe(422);
  const optionStatuses = stepsOf(await getProcess(employee, id)).map((step) =>
    step.options.map(({ status }: { status: boolean }) => status),
  );
  // Just the first tick had an effect. Neither refused request changed an option in either step.
  expect(optionStatuses).toEqual([
    [true, false],
    [false, false],
  ]);
});

describe("forms and tests of a step", () => {
  // `step` is a function that reads the process anew on every call, so tests can compare the state
  // before and after an answer.
  const startWithMaterial = async (stepValues: object) => {
    const employee = vorkan.person();
    const { id } = await startProcess(hr, employee.id, [stepOf([first.id], stepValues)]);
    return { employee, id, step: async () => stepsOf(await getProcess(hr, id))[0] };
  };

  it("have one result each, and a link until they are answered", async () => {
    const forms = [await makeForm(hr), await makeForm(hr)];
    const { employee, step } = await startWithMaterial({ type: "form", surveyIds: forms });
    const page = await first.page("process");
    const [one, other] = (await step()).forms;
    // The second form is answered first, so that results and links have to be matched to their
    // form and not to their position.
    expect((await answerForm(vorkan, other.link)).status).toBe(200);
    expect((await page.received()).map(({ name }) => name)).toContain("process:assign.update");
    const answered = await step();
    expect(answered.forms.map(({ link }: { link: string | null }) => link)).toEqual([one.link, null]);
    // The result belongs to the employee although the form was answered by its link alone, without
    // a signed-in person being passed.
    expect(answered.surveyResults.map((id: Id) => vorkan.store.get(surveyResult, id))).toMatchObject([
      { surveyId: forms[1], userId: employee.id },
    ]);
  });

  it("keep the link to a test until the attempt has ended", async () => {
    const { step } = await startWithMaterial({ type: "test", quizIds: [await makeTest(hr)] });
    const [{ link }] = (await step()).tests;
    // The last segment of the link is what identifies the test in the external requests.
    const path = `/quizzes/external/${link.split("/").at(-1)}`;
    await startAttempt(vorkan, path);
    // Starting the attempt already creates a result, but the link stays so that the employee can
    // return to it. Completing it removes the link and adds no second result.
    expect(await step()).toMatchObject({ tests: [{ link }], quizzesResults: [expect.any(String)] });
    await completeTest(vorkan, path, ["Rye"]);
    expect(await step()).toMatchObject({ tests: [{ link: null }], quizzesResults: [expect.any(String)] });
  });

  it("do not reveal who answered an anonymous form", async () => {
    const { step } = await startWithMaterial({ type: "form", surveyIds: [await makeForm(hr, { isAnonymous: true })] });
    const page = await first.page("process");
    await answerForm(vorkan, (await step()).forms[0].link);
    // The link disappears, which shows that the form was answered, but the step does not refer to
    // the result.
    expect(await step()).toMatchObject({ forms: [{ link: null }], surveyResults: [] });
    // Unlike an answer to a form with names, this one sends no event about the process.
    expect((await page.received()).map(({ name }) => name)).not.toContain("process:assign.update");
  });

  it("do not appear in the employee's profile if the process is hidden", async () => {
    const employee = vorkan.person();
    // A function, so that each of the two processes gets its own form and test.
    const material = async () => [
      stepOf([first.id], { type: "form", surveyIds: [await makeForm(hr)] }),
      stepOf([first.id], { type: "test", quizIds: [await makeTest(hr)] }),
    ];
    const countTokens = async () => (await employee.get("/profile?relations=tokens")).body.data.profile[employee.id].tokens.length;
    const { id } = await startProcess(hr, employee.id, await material(), { isHidden: true });
    expect(await countTokens()).toBe(0);
    await startProcess(hr, employee.id, await material());
    // The visible process adds one form and one test. The two links of the hidden process are
    // still left out, otherwise this would be 4.
    expect(await countTokens()).toBe(2);
    // A hidden form can still be answered by its link, and the result is stored under the employee
    // as usual.
    await answerForm(vorkan, stepsOf(await getProcess(hr, id))[0].forms[0].link);
    const [{ surveyResults }] = stepsOf(await getProcess(hr, id));
    expect(vorkan.store.get(surveyResult, surveyResults[0])).toMatchObject({ userId: employee.id });
  });

  it("are deleted with the process, except for results", async () => {
    // Two forms, of which one is answered, leave both a result that must survive and an open link
    // that must go.
    const { employee, id, step } = await startWithMaterial({ type: "form", surveyIds: [await makeForm(hr), await makeForm(hr)] });
    await answerForm(vorkan, (await step()).forms[0].link);
    const { surveyResults } = await step();
    // Being responsible for a step does not allow deleting the process.
    expect((await first.delete(`/processes/assign/${id}`)).status).toBe(403);
    expect((await hr.delete(`/processes/assign/${id}`)).status).toBe(200);
    expect(vorkan.store.find(token, "userId = ?", employee.id)).toEqual([]);
    expect(vorkan.store.get(surveyResult, surveyResults[0])).toBeTruthy();
    expect((await getProcess(hr, id)).status).toBe(404);

    // Repeated with a test that nobody started, since its link has to be removed as well.
    const withTest = await startWithMaterial({ type: "test", quizIds: [await makeTest(hr)] });
    await hr.delete(`/processes/assign/${withTest.id}`);
    expect(vorkan.store.find(token, "userId = ?", withTest.employee.id)).toEqual([]);
  });
});

it("notifies responsible people of their first step and later of each active one, and employees only of visible processes", async () => {
  const [employee, helper] = [vorkan.person(), vorkan.person()];
  // Returns one list for the employee and one for the helper, in the order of `_row`, with the
  // common prefix cut off. An entry then reads like "active_step: Walk".
  const notificationTexts = () =>
    [employee, helper].map(({ id }) =>
      vorkan.store
        .find(notification, "userId = ? ORDER BY _row", id)
        .map(({ type, data }) => `${type.replace("process:assign.notification.", "")}: ${JSON.parse(data).stepName}`),
    );
  // Self-approval is switched off explicitly, so that the named people are the ones responsible.
  const namedStep = (name: string, people: Id[]) => stepOf(people, { name, selfApproved: false });
  const steps = [namedStep("Desk", [helper.id]), namedStep("Walk", [helper.id]), namedStep("Lunch", [employee.id, helper.id])];
  const runProcess = async (values: object) => {
    const process = await startProcess(hr, employee.id, steps, { strict: true, ...values });
    // `hr` completes the steps because they are neither of the two people whose notifications are
    // compared.
    for (const step of process.steps) await complete(hr, step);
  };
  await runProcess({});
  // At the start the employee hears of the process and of Lunch, their first own step. When Desk
  // is done, Walk is announced to them as the employee, and when Walk is done, Lunch as a
  // responsible person.
  const ofEmployee = ["process: Desk", "responsible.assigned: Lunch", "active_step: Walk", "responsible.active_step: Lunch"];
  // The helper is responsible for all three steps, but is told at the start of the first one only.
  // The others follow when they become active.
  const ofHelper = ["responsible.assigned: Desk", "responsible.active_step: Walk", "responsible.active_step: Lunch"];
  expect(notificationTexts()).toEqual([ofEmployee, ofHelper]);
  await runProcess({ isHidden: true });
  // For the hidden process the helper gets the same three again, while the employee's list does
  // not grow, even though Lunch names them.
  expect(notificationTexts()).toEqual([ofEmployee, [...ofHelper, ...ofHelper]]);
});

it("posts visible processes to the company's chat if that is enabled", async () => {
  const chatMessages = () => vorkan.service.outbox.sent.map(({ text }) => text);
  const start = (values: { name: string; isHidden?: boolean }) =>
    startProcess(hr, vorkan.person([], { firstName: "Ada", lastName: "Byron" }).id, [stepOf([first.id])], values);
  // Started before the settings are saved, so it must not appear in the chat.
  await start({ name: "Quiet" });
  const data = [
    { key: "processes.discord.notifications.assigned", value: "true" },
    { key: "processes.discord.webhook.url", value: "https://chat.example/1" },
  ];
  expect((await hr.put("/settings", { data })).status).toBe(200);
  await start({ name: "Welcome" });
  await start({ name: "Leaving", isHidden: true });
  // The whole outbox is compared, so this also fails if an earlier test in the run has sent
  // anything through it.
  expect(chatMessages()).toEqual(["The process “Welcome” has begun for Ada Byron"]);
});

it("lists processes that match a search and the properties of their employees", async () => {
  const baker = vorkan.store.insert(position, { name: "Baker" });
  // The names are chosen so that the order by first name, Ada and Bob, is the reverse of that by
  // last name, Abel and Zimmer.
  const [ada, bob] = [
    vorkan.person([], { firstName: "Ada", lastName: "Zimmer", positionId: baker }),
    vorkan.person([], { firstName: "Bob", lastName: "Abel" }),
  ];
  const adasProcess = await startProcess(hr, ada.id, [stepOf([first.id])], { name: "Quest 1" });
  const bobsProcess = await startProcess(hr, bob.id, [stepOf([])], { name: "Quest 2" });
  // This was the only step, so Bob's process is finished and the filter by status can tell the two
  // apart.
  await complete(bob, bobsProcess.steps[0]!);
  const names = { [adasProcess.id]: "Ada", [bobsProcess.id]: "Bob" };
  // The search for "quest" keeps processes of other tests out. An unexpected id is returned as it
  // is, so it shows up in the comparison instead of vanishing.
  const list = async (query: string) =>
    (await hr.get(`/processes/assign?relations=user&search=quest&orderDir=ASC&${query}`)).body.result.map((id: Id) => names[id] ?? id);
  expect(await list("orderBy=process")).toEqual(["Ada", "Bob"]);
  expect(await list("orderBy=user")).toEqual(["Ada", "Bob"]);
  // Sorting by user follows the configured name format. The setting stays in force for the
  // requests below, which is why the last sorted list is reversed as well.
  await hr.put("/settings", { data: [{ key: "users.formatName", value: "last.first.middle" }] });
  expect(await list("orderBy=user")).toEqual(["Bob", "Ada"]);
  expect(await list(`positionIds=${baker}`)).toEqual(["Ada"]);
  expect(await list("processStatus=finished")).toEqual(["Bob"]);
  expect(await list(`userIds=${ada.id}`)).toEqual(["Ada"]);
  // `NULL` selects employees without a location, which neither of the two was given.
  expect(await list("locationIds=NULL&orderBy=user")).toEqual(["Bob", "Ada"]);
  // The two words match in different places, the employee's last name and the name of the process.
  // Both must match, or Bob's "Quest 2" would be found too.
  const { body } = await hr.get("/processes/assign?search=zimmer%20quest&relations=user,process,assign_treads");
  expect(body.result).toEqual([adasProcess.id]);
  // the list shows the progress and people's positions
  const listedStep = body.data.processAssignTread[adasProcess.steps[0]!];
  expect(listedStep).toMatchObject({ name: "Read the handbook", status: "pending" });
  expect(listedStep).not.toHaveProperty("responsible");
  expect(body.data.user[ada.id].position).toBe(baker);
});
