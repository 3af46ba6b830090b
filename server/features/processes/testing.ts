// Helpers for tests of processes.
import type { Id } from "#common/api.ts";
import type { ApiResponse, SignedIn } from "../../testing.ts";

/** Returns a step for these people, or for the employee if none are given. */
export const stepOf = (people: (Id | "departmentHead" | "supervisor")[], more: object = {}) => ({
  name: "Read the handbook",
  type: "text",
  selfApproved: people.length === 0,
  responsible: people.map((one) =>
    one === "departmentHead" || one === "supervisor" ? { type: one } : { type: "particular", particular: { userId: one } },
  ),
  ...more,
});

/** Creates a template. Returns its id. */
export async function makeTemplate(by: SignedIn, treads: object[], values: object = {}): Promise<Id> {
  const response = await by.post("/processes", { name: "Welcome", treads, ...values });
  if (response.status !== 200) throw new Error(JSON.stringify(response.body));
  return response.body.result;
}

export const assign = (by: SignedIn, userId: Id, processId: Id) => by.post("/processes/assign", { userId, processId });

/** Assigns a process to an employee. Returns its id and those of its steps. */
export async function startProcess(by: SignedIn, userId: Id, treads: object[], values: object = {}): Promise<{ id: Id; steps: Id[] }> {
  const { status, body } = await assign(by, userId, await makeTemplate(by, treads, values));
  if (status !== 200) throw new Error(JSON.stringify(body));
  return { id: body.result, steps: body.data.processAssign[body.result].assignTreads };
}

export const complete = (by: SignedIn, step: Id) => by.patch(`/processes/assign/treads/${step}`, { status: "success" });
export const getProcess = (by: SignedIn, id: Id) => by.get(`/processes/assign/${id}?relations=user,process,assign_treads`);

/** Returns the steps of a process with their contents in place of ids. */
export function stepsOf({ body: { data, result } }: ApiResponse) {
  const recordsOf = (kind: string, ids: Id[] = []) => ids.map((id) => data[kind][id]);
  return recordsOf("processAssignTread", data.processAssign[result].assignTreads).map((step) => ({
    ...step,
    responsible: recordsOf("processAssignTreadResponsible", step.responsible).map(({ user }) => user),
    forms: recordsOf("processAssignTreadSurvey", step.relSurveys),
    tests: recordsOf("processAssignTreadQuiz", step.relQuizzes),
    options: recordsOf("processAssignTreadChecklistOption", data.processAssignTreadChecklist?.[step.relChecklist]?.options),
  }));
}
