/*
 * Runs the hiring API against one started service and checks responses, stored rows, histories,
 * page updates and chat messages. Most tests create a vacancy, a candidate and a hiring through
 * the small helpers at the top, send requests as a recruiter with all permissions, and compare
 * steps as short texts such as "CALL pending, apply success". The store, the clock and the
 * recruiter are shared by all tests and never reset, so tests find rows by their own ids, and time
 * only moves forward from one test to the next. Tests with fixed dates therefore depend on where
 * they are in the order.
 */
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import type { Id } from "#common/api.ts";
import { orderingAt, shiftForInsert, shifted, shiftOf } from "#common/ordering.ts";
import { automation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiringStep, candidateHiring } from "#common/records/candidateHiring.ts";
import { candidateHistory } from "#common/records/candidateHistory.ts";
import { location } from "#common/records/location.ts";
import { platform } from "#common/records/platform.ts";
import { step } from "#common/records/step.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { dayOf } from "../../../engine/calendar.ts";
import { day } from "../../../engine/clock.ts";
import { readChange, writeChange } from "../../../engine/data/change.ts";
import { setSetting } from "../../../engine/settings.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../../../testing.ts";
import { chatKeys } from "../settings.ts";
import { nextMatchingDay } from "../../automations/runStepAutomations.ts";

const information = "candidates.information";
/**
 * The key order matters: createVacancy turns it into the order of the vacancy's steps, so "apply"
 * is the first step. The value is the step's type, which decides whether a hiring is closed while
 * it is on the step: "hired" gives the outcome "successful", "rejected" gives "rejected", and the
 * "process" steps give none.
 */
const pipelineTypes = {
  apply: "process",
  call: "process",
  task: "process",
  offer: "process",
  hired: "successful",
  rejected: "rejected",
} as const;
/**
 * These steps exist in the store, but createVacancy adds them to no vacancy. Tests use them for
 * moves outside the pipeline: "pool" has an ordinary type, while "withdrawn" is final, and the two
 * are treated differently.
 */
const otherTypes = { pool: "process", withdrawn: "withdrawn" } as const;
type Name = keyof typeof pipelineTypes | keyof typeof otherTypes;

let vorkan: Testing;
let recruiter: SignedIn;
/**
 * Empty until beforeAll has run. Tables of it.each are evaluated before that, so they must hold
 * texts or functions and must not read an id from here directly.
 */
const steps = {} as Record<Name, Id>;
let defaultVacancy: Id;
beforeAll(async () => {
  vorkan = await startTesting();
  const { store } = vorkan;
  // Closing dates and diagram periods are calendar days, so the expected dates below only hold in
  // a fixed timezone.
  setSetting(store, "main.timezone", "UTC");
  // Tests that expect a certain "today" count on this start. Those that come before the first call
  // of wait still run on 2027-01-15.
  vorkan.service.clock.moveTo(new Date("2027-01-15T10:00:00Z"));
  recruiter = vorkan.person(["all"]);
  for (const [name, type] of Object.entries({ ...pipelineTypes, ...otherTypes })) steps[name as Name] = store.insert(step, { name, type });
  // Must come after the loop, because createVacancy reads the ids of the steps.
  defaultVacancy = createVacancy();
});
afterAll(() => vorkan.close());

/** Advances the clock. The recruiter signs in again, because the session may have expired. */
function wait(milliseconds: number): void {
  vorkan.moveClock(milliseconds);
  // The request helpers take the recruiter as a default parameter, which is evaluated at each
  // call, so they use the new session from here on. A copy kept from before would still have the
  // old one.
  recruiter = vorkan.person(["all"]);
}

/** Creates a vacancy with default steps, some with their own automations. */
function createVacancy(automations: { [N in Name]?: object[] } = {}): Id {
  const vacancySteps = Object.keys(pipelineTypes).map((name) => ({
    stepId: steps[name as Name],
    automations: automations[name as Name] ?? [],
  }));
  // Goes through readChange and writeChange because the nested steps and automations have to
  // become rows of their own. Tests look them up later in vacancyStep and automation.
  return writeChange(vorkan.store, vacancy, readChange(vorkan.store, vacancy, { name: "Baker", vacancySteps }));
}
/**
 * Writes straight to the store, so it needs no request and no permission. All these candidates
 * have the same name unless a test overrides it, so they can only be told apart by id.
 */
const insertCandidate = (values: object = {}): Id => vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron", ...values });
/**
 * The body is spread last and overrides the defaults. The default candidate is inserted even if
 * the body names another one, so each call adds a candidate, and tests cannot rely on the total
 * number of candidates.
 */
const createHiring = (body: object = {}, by = recruiter) =>
  by.post("/candidates/vacancies", {
    candidateId: insertCandidate(),
    vacancyId: defaultVacancy,
    steps: [{ stepId: steps.apply }],
    ...body,
  });
/**
 * Does not check the status. Tests that expect a refusal call createHiring and look at the
 * response instead.
 */
const createHiringId = async (body: object = {}): Promise<Id> => (await createHiring(body)).body.result;
const patch = (id: Id, body: object, by = recruiter) => by.patch(`/candidates/vacancies/${id}`, body);

/** Converts a text such as "apply success, call pending" to the steps of a request. */
const entries = (text: string) =>
  text.split(", ").map((entry) => {
    // An entry without a status, such as "pool", leaves the second variable undefined. Spreading
    // undefined adds nothing, so the request then has no status key at all, which differs from
    // sending an empty one.
    const [name, status] = entry.split(" ");
    return { stepId: steps[name as Name], ...(status && { status }) };
  });
const nameOf = (id: Id) => Object.keys(steps).find((name) => steps[name as Name] === id);
/** Formats the steps of a response, which starts with the current one, here in capitals. */
const formatSteps = ({ body: { data, result } }: ApiResponse): string =>
  data.candidatesVacancy[result].linkedSteps
    .map((id: Id) => data.candidatesStep[id])
    .map(({ stepId, status, current }: { stepId: Id; status: string; current: boolean }) =>
      [current ? nameOf(stepId)!.toUpperCase() : nameOf(stepId), status].join(" "),
    )
    .join(", ");

/** Returns the steps in the history of a hiring, after checking that the candidate's history has the same. */
async function stepHistory(id: Id): Promise<string[]> {
  // The history is requested by hiring, but the candidate's own history by candidate. The
  // comparison below therefore fits candidates who have a single hiring.
  const { candidateId } = vorkan.store.get(candidateHiring, id)!;
  const { data, result } = (await recruiter.get(`/candidates/vacancies/histories/${id}?orderBy=created_at&orderDir=ASC`)).body;
  const texts = result
    .map((entry: Id) => data.candidatesVacancyHistory[entry])
    .filter(({ field }: { field: string }) => field === "steps")
    .map(({ newValue, payload }: { newValue: Id; payload: { status?: string } }) =>
      [nameOf(vorkan.store.get(candidateHiringStep, newValue)!.stepId), payload.status].join(" "),
    );
  // Sorted by row, because entries written by one request can have the same time. The order has to
  // match the ascending order of the hiring's history.
  const candidateEntries = vorkan.store.find(candidateHistory, "candidateId = ? AND field = 'steps' ORDER BY _row", candidateId);
  expect(candidateEntries.map(({ payload }) => `${payload.step_name} ${payload.status}`)).toEqual(texts);
  return texts;
}

describe("steps", () => {
  // Each row has a title, the requests in order, the steps after the last request, and the history
  // that the last request alone has added. For "undoing a final step", four requests run, but the
  // expected history is just "hired unset", and the current step falls back to "call", which was
  // passed before.
  it.each([
    [
      "a step that turns pending becomes the current one",
      ["apply success, call pending"],
      "CALL pending, apply success",
      "apply success, call pending",
    ],
    [
      "the order of the entries does not matter",
      ["call pending, apply success"],
      "CALL pending, apply success",
      "apply success, call pending",
    ],
    ["the previous step is no longer pending", ["call pending"], "CALL pending, apply unset", "apply unset, call pending"],
    [
      "the last of several pending steps becomes current",
      ["call pending, task pending"],
      "TASK pending, apply unset, call unset",
      "apply unset, task pending",
    ],
    ["the later of two entries for a step applies", ["call pending, call reject"], "APPLY pending, call reject", "call reject"],
    ["an unchanged status has no effect", ["apply pending"], "APPLY pending", ""],
    [
      "a step outside the pipeline can become current",
      ["apply success, pool pending"],
      "POOL pending, apply success",
      "apply success, pool pending",
    ],
    ["a passed step stays the current one", ["apply success"], "APPLY success", "apply success"],
    ["a later step becomes current when it is passed", ["apply success", "task success"], "TASK success, apply success", "task success"],
    ["a later step becomes current when it is rejected", ["apply success", "call reject"], "CALL reject, apply success", "call reject"],
    [
      "an earlier step does not become current when it is passed",
      ["call pending", "call success", "apply success"],
      "CALL success, apply success",
      "apply success",
    ],
    ["a rejected step does not become current while another one is pending", ["task reject"], "APPLY pending, task reject", "task reject"],
    [
      "undoing a final step returns to the previous one",
      ["apply success", "call success", "hired pending", "hired unset"],
      "CALL success, apply success, hired unset",
      "hired unset",
    ],
    ["the current step stays if none has a status", ["apply unset"], "APPLY unset", "apply unset"],
    [
      "a finished hiring can start again",
      ["hired pending", "hired unset, apply pending"],
      "APPLY pending, hired unset",
      "apply pending, hired unset",
    ],
  ])("%s: %j", async (_, requests, expectedSteps, expectedHistory) => {
    const id = await createHiringId();
    let response: ApiResponse | undefined;
    let historyLength = 0;
    for (const request of requests) {
      // Creating the hiring already writes "apply pending" to the history, and earlier requests
      // add more. The length is taken again before each request, so after the loop it is the
      // length before the last one, and the slice below leaves only what that one added.
      historyLength = (await stepHistory(id)).length;
      response = await patch(id, { steps: entries(request) });
    }
    expect(formatSteps(response!)).toBe(expectedSteps);
    expect((await stepHistory(id)).slice(historyLength).join(", ")).toBe(expectedHistory);
  });

  // Each row has a colleague's change, the part of the message with which the later move is
  // refused, or undefined if it is accepted, and the steps after both requests. Two people making
  // the same move is no contradiction, and neither is a change of another field, such as the fee.
  it.each<[string, { steps?: string; status?: string; platformFee?: string }, string | undefined, string]>([
    ["has been rejected", { steps: "apply reject, rejected pending" }, "The step is “rejected” now", "REJECTED pending, apply reject"],
    ["was turned down on the step", { steps: "apply reject" }, "decided on the step “apply”", "APPLY reject"],
    ["is archived", { status: "archived" }, "archived this hiring", "APPLY pending"],
    ["was moved to the same step", { steps: "apply success, call pending" }, undefined, "CALL pending, apply success"],
    ["has not been moved", { platformFee: "5%" }, undefined, "CALL pending, apply success"],
  ])("refuse a move only if it contradicts a colleague's change: the candidate %s", async (_, colleagueChange, refusal, expectedSteps) => {
    // Renamed, because a variable called steps would hide the ids of the steps that are needed two
    // lines below.
    const { steps: text, ...values } = colleagueChange;
    const id = await createHiringId();
    // What the sender last saw: the hiring as it was just created. The service compares it with
    // the current state, which the colleague has changed by then. The colleague's own request has
    // no such value.
    const from = { status: "active", stepId: steps.apply, stepStatus: "pending" };
    await patch(id, { ...values, ...(text && { steps: entries(text) }) });
    const { status, body } = await patch(id, { from, steps: entries("apply success, call pending") });
    // An accepted move has no refusal text. The expected text is then empty, which any message
    // contains, and a missing message becomes an empty text, so in that case the status alone
    // decides.
    expect([status, body.message ?? ""]).toEqual([refusal ? 422 : 200, expect.stringContaining(refusal ?? "")]);
    // Read again instead of taken from the response, because a refused move must leave exactly
    // what the colleague has saved.
    expect(formatSteps(await recruiter.get(`/candidates/vacancies/${id}`))).toBe(expectedSteps);
  });

  it("cannot be entered after a colleague has removed them from the vacancy, except for final ones", async () => {
    const from = { status: "active", stepId: steps.apply, stepStatus: "pending" };
    const id = await createHiringId();
    // The vacancy does not have "pool", as if it had been removed. All three ways to enter a step
    // must refuse it: creating a hiring, creating a candidate with a hiring, and moving an
    // existing hiring with a known starting point. Without that starting point, a move to "pool"
    // is accepted, as the table above shows.
    const responses = [
      await createHiring({ steps: entries("pool") }),
      await recruiter.post("/candidates/common", {
        firstName: "Ada",
        lastName: "Byron",
        vacancies: [{ vacancyId: defaultVacancy, steps: entries("pool") }],
      }),
      await patch(id, { from, steps: entries("apply success, pool pending") }),
    ];
    const refusal = "The vacancy no longer has the step “pool”. Select another one";
    expect(responses.map(({ status, body }) => [status, body.message])).toEqual(responses.map(() => [422, refusal]));
    // The vacancy does not have "withdrawn" either, but its type is final, so a candidate can
    // still leave the process. The same starting point is valid, because the refused move has
    // changed nothing.
    expect(formatSteps(await patch(id, { from, steps: entries("apply reject, withdrawn pending") }))).toContain("WITHDRAWN pending");
  });

  it("can be missing at first: the first changed step becomes the current one", async () => {
    const id = await createHiringId({ steps: [{ stepId: "" }] });
    expect(formatSteps(await recruiter.get(`/candidates/vacancies/${id}`))).toBe("");
    // A passed step usually becomes current only if it comes later than the current one. Here
    // there is none to compare with, so "call" is current at once, even though it was never
    // pending.
    expect(formatSteps(await patch(id, { steps: entries("call success") }))).toBe("CALL success");
  });

  it("keep their note until another one is sent, and the history contains it with every change", async () => {
    const id = await createHiringId();
    const patchStep = (entry: object) => patch(id, { steps: [{ stepId: steps.apply, ...entry }] });
    await patchStep({ status: "pending", note: "Kind" });
    await patchStep({ status: "reject" });
    await patchStep({ status: "reject", note: null });
    const { data, result } = (await recruiter.get(`/candidates/vacancies/histories/${id}?orderDir=ASC`)).body;
    const payloads = result
      .map((entry: Id) => data.candidatesVacancyHistory[entry])
      .filter(({ field }: { field: string }) => field === "steps");
    // The first entry comes from creating the hiring. Each later one contains a status only if it
    // changed: sending "pending" again with a note records just the note, "reject" repeats the
    // kept note, and an explicit null clears it without mentioning the status.
    expect(payloads.map(({ payload }: { payload: object }) => payload)).toEqual([
      { note: null, status: "pending" },
      { note: "Kind" },
      { note: "Kind", status: "reject" },
      { note: null },
    ]);
  });

  it("close the hiring while a final step is pending, on the requested day or else today", async () => {
    // The date is sent along with the step "apply", which is not final, so it must not be kept:
    // the first check below expects no date.
    const id = await createHiringId({ closedAt: "2027-01-01" });
    const closing = async (body: object) => {
      const { closedStatus, closedAt, status } = (await patch(id, body)).body.data.candidatesVacancy[id];
      return [closedStatus, closedAt, status];
    };
    const today = "2027-01-15";
    expect(await closing({})).toEqual([null, null, "active"]);
    // A time is reduced to its day in the configured timezone, here 2027-01-10.
    const closedAt = "2027-01-10T08:30:00.000Z";
    expect(await closing({ steps: entries("hired pending"), closedAt })).toEqual(["successful", "2027-01-10", "active"]);
    // Without another step, an empty date keeps the existing one.
    expect(await closing({ closedAt: null })).toEqual(["successful", "2027-01-10", "active"]);
    // Moving from one final step to another is a new closing. The date of the previous one is not
    // carried over, and since none is sent, it becomes today.
    expect(await closing({ steps: entries("rejected pending") })).toEqual(["rejected", today, "active"]);
    // "hired" lost its pending status when "rejected" was entered, so undoing "rejected" leaves no
    // pending final step, and outcome and date are both cleared. The status stays "active"
    // throughout, because closing a hiring does not archive it.
    expect(await closing({ steps: entries("rejected unset") })).toEqual([null, null, "active"]);
  });
});

// The bodies are functions, because the ids of the steps do not exist yet when the table is read.
// The field is the one the error must name, which need not be the one sent: a salary without a
// currency is reported at the currency, and the descending range 200-100 at the salary.
it.each([
  ["steps", () => ({ steps: [{ stepId: "unknown" }] })],
  ["steps", () => ({ steps: entries("apply done") })],
  ["steps", () => ({ steps: "apply" })],
  ["candidateCashCurrency", () => ({ candidateCashSalary: "100" })],
  ["candidateCashSalary", () => ({ candidateCashSalary: "200-100", candidateCashCurrency: "USD" })],
  ["vacancyId", () => ({ vacancyId: null })],
  ["candidateId", () => ({ candidateId: "unknown" })],
])("a hiring with an invalid %s is refused", async (field, body) => {
  // The condition matches all hirings of the shared store, so the test compares the numbers before
  // and after the request rather than expecting a fixed one.
  const count = () => vorkan.store.find(candidateHiring, "true").length;
  const before = count();
  expect(errorsOf(await createHiring(body()))).toEqual({ status: 422, name: "validation", fields: [field] });
  expect(count()).toBe(before);
});

describe("the board", () => {
  type Card = { hiring: Id; ordering: number };
  const names = ["apply", "call", "offer"] as const;
  const board = async (vacancyId: Id, by = recruiter, more = "") => (await by.get(`/candidates/steps?vacancyId=${vacancyId}${more}`)).body;
  // Keeps the order of the response, because the tests check that too. The index is the position
  // that the service reports, while the ordering is the stored sort value, which can have gaps.
  const columnOf = ({ data, result }: Awaited<ReturnType<typeof board>>, name: Name): (Card & { index: number })[] =>
    result
      .map((id: Id) => data.candidatesStep[id])
      .filter(({ stepId }: { stepId: Id }) => stepId === steps[name])
      .map(({ candidateVacancyId: hiring, ordering, index }: { candidateVacancyId: Id; ordering: number; index: number }) => ({
        hiring,
        ordering,
        index,
      }));

  it("keeps every card where it was dropped", async () => {
    const vacancyId = createVacancy();
    const columns: Record<string, Card[]> = { apply: [], call: [], offer: [] };
    const shiftCards = (name: string, shift: ReturnType<typeof shiftOf>) =>
      columns[name]!.forEach((card) => (card.ordering = shifted(card.ordering, shift)));
    // Each new card appears on top with the ordering 0, so the existing ones have to make room
    // first. After seven rounds the column starts with the newest card.
    for (let count = 0; count < 7; count += 1) {
      shiftCards("apply", shiftForInsert(0));
      columns.apply!.unshift({ hiring: await createHiringId({ vacancyId }), ordering: 0 });
    }
    // Moves cards between arbitrary columns and positions, and calculates the expected order as the client does.
    for (let round = 0; round < 60; round += 1) {
      // The formulas are fixed, so a failure can be repeated. They take turns: rounds 0, 3, 6 and
      // so on move a card from "apply" to "call", the next ones from "call" to "offer", and the
      // third ones move a card within "offer". The seventh card leaves "apply" in round 18, so
      // from round 21 on only the moves within "offer" remain.
      const from = names[(round * 7) % 3]!;
      const to = names[(round * round + 1) % 3]!;
      // In an empty column the position is 0, where there is no card, and the round is skipped.
      const card = columns[from]![(round * 5) % (columns[from]!.length || 1)];
      if (!card) continue;
      // A card that stays in its column can take as many positions as there are cards, while one
      // from another column can also go to the end. With two cards in the target column that makes
      // two or three positions.
      const targetIndex = (round * 3) % (columns[to]!.length + (from === to ? 0 : 1));
      // Calculated while the card is still in its column, so for a move within a column its own
      // ordering is part of the list.
      const ordering = orderingAt(
        columns[to]!.map((other) => other.ordering),
        targetIndex,
      );
      const staysInColumn = from === to;
      // The order of these steps matters. The card is taken out first, so the shift does not
      // affect it, and its old ordering is needed for that shift, so the new one is set at the
      // end. The column that the card leaves is not shifted and keeps a gap.
      columns[from]!.splice(columns[from]!.indexOf(card), 1);
      shiftCards(to, staysInColumn ? shiftOf(card.ordering, ordering) : shiftForInsert(ordering));
      columns[to]!.splice(targetIndex, 0, card);
      card.ordering = ordering;
      const entered = { stepId: steps[to], ordering };
      // Within a column only the ordering is sent, so the status of the step does not change.
      // Between columns, the step that was left is marked as passed and the new one becomes
      // pending.
      await patch(card.hiring, {
        steps: staysInColumn
          ? [entered]
          : [
              { stepId: steps[from], status: "success" },
              { ...entered, status: "pending" },
            ],
      });
      const response = await board(vacancyId);
      // Compares all three columns after each move, so a shift that wrongly affects an untouched
      // column is noticed in the round in which it happens.
      for (const name of names) expect(columnOf(response, name)).toEqual(columns[name]!.map((one, index) => ({ ...one, index })));
    }
  });

  it("returns the first cards of every column, all counts, and pages of one column", async () => {
    const vacancyId = createVacancy();
    const hirings: Id[] = [];
    // New cards appear on top, so the list is filled from the front and has the order of the
    // board.
    for (let count = 0; count < 27; count += 1) hirings.unshift(await createHiringId({ vacancyId }));
    // Takes the oldest of the 27 hirings, which is last in the list. That leaves 26 on "apply",
    // one more than the first page of a column holds.
    await patch(hirings.pop()!, { steps: entries("hired pending") });
    const firstPage = await board(vacancyId);
    expect(columnOf(firstPage, "apply").map(({ hiring }) => hiring)).toEqual(hirings.slice(0, 25));
    expect(columnOf(firstPage, "hired")).toHaveLength(1);
    const counts = { [steps.apply]: 26, [steps.call]: 0, [steps.task]: 0, [steps.offer]: 0, [steps.hired]: 1, [steps.rejected]: 0 };
    expect(firstPage.meta).toEqual({ total: 27, candidateStepsCountByStep: counts });
    expect(Object.keys(firstPage.data.vacancy)).toEqual([vacancyId]);
    expect(firstPage.data.candidatesVacancy[hirings[0]!]).not.toHaveProperty("linkedSteps");
    const next = await board(vacancyId, recruiter, `&stepIds=${steps.apply}&page=2`);
    expect(columnOf(next, "apply")).toEqual([{ hiring: hirings[25], ordering: expect.any(Number), index: 25 }]);
    // With a selected column, the total covers just that column, so it is 26 instead of 27. The
    // counts by step still cover the whole board, and they include columns without cards as 0.
    expect(next.meta).toEqual({ total: 26, candidateStepsCountByStep: counts });
  });

  it("hides archived hirings, and shows restored ones on top", async () => {
    const vacancyId = createVacancy();
    const id = await createHiringId({ vacancyId });
    // A second, newer card is above the first one. Without it, the restored hiring would be on top
    // even if restoring did not move it.
    await createHiringId({ vacancyId });
    const cards = async () => columnOf(await board(vacancyId), "apply").map(({ hiring }) => hiring);
    expect(formatSteps(await patch(id, { status: "archived" }))).toBe("APPLY pending");
    expect(await cards()).not.toContain(id);
    await patch(id, { status: "active" });
    expect((await cards())[0]).toBe(id);
  });
});

it("a candidate has only one active hiring for a vacancy, and a history of all", async () => {
  const [vacancyId, candidateId] = [createVacancy(), insertCandidate()];
  const refused = { status: 422, name: "validation", fields: ["vacancyId"] };
  const first = await createHiringId({ vacancyId, candidateId });
  expect(errorsOf(await createHiring({ vacancyId, candidateId }))).toEqual(refused);
  await patch(first, { status: "archived" });
  const second = await createHiringId({ vacancyId, candidateId });
  // Restoring is checked like creating: the second hiring is still active, so the first one has to
  // stay archived until the second is deleted.
  expect(errorsOf(await patch(first, { status: "active" }))).toEqual(refused);
  await recruiter.delete(`/candidates/vacancies/${second}`);
  expect((await patch(first, { status: "active" })).status).toBe(200);
  const history = vorkan.store.find(candidateHistory, "candidateId = ? AND field = 'vacancies' ORDER BY _row", candidateId);
  // An entry goes from null to the hiring when it starts or is restored, and back to null when it
  // is archived or deleted. The two refused requests leave no entries.
  expect(history.map(({ oldValue, newValue }) => [oldValue, newValue])).toEqual([
    [null, first],
    [first, null],
    [null, second],
    [second, null],
    [null, first],
  ]);
});

describe("a candidate's form", () => {
  const save = (id: Id, body: object) => recruiter.patch(`/candidates/common/${id}`, body);
  const hiringsOf = (id: Id) => vorkan.store.find(candidateHiring, "candidateId = ? ORDER BY _row", id);

  it("sends all hirings: new ones are created, existing ones keep what is not sent, missing ones are deleted", async () => {
    const [first, second, third] = [createVacancy(), createVacancy(), createVacancy()];
    const newHiring = (vacancyId: Id) => ({ id: "", vacancyId, steps: [{ stepId: steps.call }], platformFee: "5%" });
    const { result: id } = (
      await recruiter.post("/candidates/common", { firstName: "Ada", lastName: "Byron", vacancies: [newHiring(first), newHiring(second)] })
    ).body;
    const [kept] = hiringsOf(id);
    // One hiring is closed, and another one for the same vacancy starts.
    await save(id, { vacancies: [newHiring(first), { id: kept!.id, vacancyId: first, status: "archived" }, newHiring(third)] });
    // The first hiring keeps its fee although it was not sent, and the one for the second vacancy
    // is gone because it was missing. The new hiring for the first vacancy comes before the
    // archived one in the request and is still accepted, so the rule of one active hiring applies
    // to the result of the whole request.
    expect(hiringsOf(id).map(({ vacancyId, status, platformFee }) => [vacancyId, status, platformFee])).toEqual([
      [first, "archived", "5%"],
      [first, "active", "5%"],
      [third, "active", "5%"],
    ]);
    expect(formatSteps(await recruiter.get(`/candidates/vacancies/${kept!.id}`))).toBe("CALL pending");
    // Another candidate's form names this hiring. It must be refused, and the hiring must not
    // change hands.
    const foreign = await save(insertCandidate(), { vacancies: [{ id: kept!.id, vacancyId: first }] });
    expect([foreign.status, vorkan.store.get(candidateHiring, kept!.id)!.candidateId]).toEqual([422, id]);
  });

  it("can send single changed hirings, and keeps one that a colleague has added meanwhile", async () => {
    const candidateId = insertCandidate();
    const [existing, added] = [
      await createHiringId({ candidateId, vacancyId: createVacancy() }),
      await createHiringId({ candidateId, vacancyId: createVacancy() }),
    ];
    // A plain list of hirings is complete, so missing ones are deleted. The form with "change"
    // lists only what is different, so the hiring added by the colleague survives.
    const change = [{ id: existing, status: "archived", steps: entries("rejected pending") }];
    // archiving the candidate also archives the hiring that is not sent
    expect((await save(candidateId, { status: "archived", vacancies: { change } })).status).toBe(200);
    // The second hiring is archived along with the candidate but has no outcome, because its step
    // is not final.
    expect(hiringsOf(candidateId).map(({ id, status, closedStatus }) => [id, status, closedStatus])).toEqual([
      [existing, "archived", "rejected"],
      [added, "archived", null],
    ]);
  });

  it("archives all hirings with the candidate, and reports only closed ones in the chat", async () => {
    const candidateId = insertCandidate();
    const [closed] = [
      await createHiringId({ candidateId, vacancyId: createVacancy() }),
      await createHiringId({ candidateId, vacancyId: createVacancy() }),
    ];
    const vacancies = hiringsOf(candidateId).map(({ id, vacancyId }) => ({ id, vacancyId, status: "archived" }));
    // The store is shared, so the chat stays enabled for the tests that follow.
    setSetting(vorkan.store, chatKeys.enabled, "true");
    setSetting(vorkan.store, chatKeys.webhook, "https://chat.test/x");
    const [rejectedOne, openOne] = vacancies;
    await save(candidateId, {
      status: "archived",
      vacancies: [{ ...rejectedOne, steps: entries("apply reject, rejected pending") }, openOne],
    });
    expect(formatSteps(await recruiter.get(`/candidates/vacancies/${closed}`))).toBe("REJECTED pending, apply reject");
    // Matching a list also compares its length, so this means exactly one message since the
    // service started. The hiring that was archived while still open must not cause another one.
    expect(vorkan.service.outbox.sent).toMatchObject([{ channel: "discord", text: expect.stringContaining("Ada Byron") }]);
    expect(hiringsOf(candidateId).map(({ status }) => status)).toEqual(["archived", "archived"]);
  });

  it("does not change hirings of which it sends only the id", async () => {
    const candidateId = insertCandidate();
    const id = await createHiringId({ candidateId });
    await patch(id, { status: "archived" });
    const archived = vorkan.store.get(candidateHiring, id);
    // Any time written by the following requests would differ from the saved copy by a day, so
    // even an update that changes nothing else is noticed.
    wait(day);
    await save(candidateId, { vacancies: [{ id }] });
    await save(candidateId, { status: "archived", vacancies: { change: [] } });
    expect(vorkan.store.get(candidateHiring, id)).toEqual(archived);
  });

  it("archives hirings that it does not send, and does not restore them with the candidate", async () => {
    const candidateId = insertCandidate();
    const id = await createHiringId({ candidateId });
    // The first round archives the hiring together with the candidate. The second restores the
    // candidate, and the hiring has to stay archived.
    for (const status of ["archived", "active"]) {
      await save(candidateId, { status });
      expect(vorkan.store.get(candidateHiring, id)!.status).toBe("archived");
    }
  });
});

describe("automations", () => {
  const archiveAutomation = (rule: object) => [{ type: "archivation", archivation: rule }];
  const confirmationFor = (vacancyId: Id, name: Name, enable: boolean) => {
    // An automation belongs either to a step of one vacancy or to the step itself. The sort
    // expression is 0 for the former and 1 for the latter, so the vacancy's own automation is
    // found first. One must exist, or reading its id fails.
    const [found] = vorkan.store.find(
      automation,
      "vacancyStepId IN (SELECT id FROM vacancyStep WHERE vacancyId = ? AND stepId = ?) OR stepId = ? ORDER BY vacancyStepId IS NULL",
      vacancyId,
      steps[name],
      steps[name],
    );
    // The service ignores this candidate. Automations apply to the candidate of the hiring.
    return { id: found!.id, enable, entityId: "another candidate" };
  };
  let automatedVacancy: Id;
  beforeAll(() => {
    // Shared by the tests below, which each create their own hirings for it. The three steps have
    // the three relevant kinds: an immediate rule, one that waits three days, and an email.
    automatedVacancy = createVacancy({
      call: archiveAutomation({ rule: "immediately" }),
      task: archiveAutomation({ rule: "afterTime", days: 3 }),
      offer: [{ type: "mail", theme: "Welcome" }],
    });
  });

  // The last column lists the automations in the history by whether they were enabled. An ignored
  // confirmation and a rule that is not due yet leave no entry, while a declined one and an email
  // that cannot be sent are both recorded as not enabled.
  it.each([
    ["a confirmed one runs", "call", "call", true, "archived", [true]],
    ["a declined one does not run, which the history contains", "call", "call", false, "active", [false]],
    ["the confirmation of another step is ignored", "task", "call", true, "active", []],
    ["a scheduled one does not run immediately, even if it is confirmed", "task", "task", true, "active", []],
    ["an email without a mailbox is not sent", "offer", "offer", true, "active", [false]],
  ] as const)("%s", async (_, enteredStep, confirmedStep, enable, status, enabledInHistory) => {
    const id = await createHiringId({ vacancyId: automatedVacancy });
    const response = await patch(id, {
      steps: entries(`${enteredStep} pending`),
      automationParams: [confirmationFor(automatedVacancy, confirmedStep, enable)],
    });
    expect(response.body.data.candidatesVacancy[id].status).toBe(status);
    const { data = {} } = (await recruiter.get(`/candidates/vacancies/histories/${id}`)).body;
    const found = Object.values<{ field: string; payload: { enable: boolean } }>(data.candidatesVacancyHistory);
    expect(found.filter(({ field }) => field === "automations").map(({ payload }) => payload.enable)).toEqual(enabledInHistory);
  });

  it("archive candidates who are already on the step when a rule is added or shortened", async () => {
    const vacancyId = createVacancy();
    const [early, late] = [await createHiringId({ vacancyId }), await createHiringId({ vacancyId })];
    const statuses = () => [early, late].map((id) => vorkan.store.get(candidateHiring, id)!.status);
    const changeRule = async (days: number) => {
      const rows = vorkan.store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", vacancyId);
      const rule = { type: "archivation", rule: "afterTime", days };
      // Sends the rows with their ids, so all steps of the vacancy are kept and only the rules of
      // "apply" change.
      const sent = rows.map(({ id, stepId }) => ({ id, stepId, automations: stepId === steps.apply ? [rule] : [] }));
      expect((await recruiter.patch(`/vacancies/common/${vacancyId}`, { steps: sent })).status).toBe(200);
      await vorkan.service.jobs.runDue();
      return statuses();
    };
    wait(2 * day);
    // Leaving the step and coming back restarts the time. Now "early" has been on "apply" for two
    // days and "late" for none, so a rule of two days, but not one of ten, archives just "early".
    await patch(late, { steps: entries("call pending") });
    await patch(late, { steps: entries("apply pending") });
    expect(await changeRule(10)).toEqual(["active", "active"]);
    expect(await changeRule(2)).toEqual(["archived", "active"]);
    // The time of a restored hiring starts again.
    await patch(early, { status: "active" });
    // Although the rule is shorter now, nobody is archived: "early" was restored a moment ago, and
    // no time has passed for "late" either.
    expect(await changeRule(1)).toEqual(["active", "active"]);
    wait(2 * day);
    await vorkan.service.jobs.runDue();
    expect(statuses()).toEqual(["archived", "archived"]);
    // It also starts again if the rule, which is one day now, does not change.
    await patch(early, { status: "active" });
    // Each round advances by half a day and a minute. After the first, 12 hours and 1 minute have
    // passed, which is too short for the rule of one day, and after the second 24 hours and 2
    // minutes.
    for (const expected of ["active", "archived"]) {
      wait(day / 2 + 60_000);
      await vorkan.service.jobs.runDue();
      expect(statuses()[0]).toBe(expected);
    }
  });

  it("archive candidates who stay on a step, without an author in the history", async () => {
    const [staying, leaving, returning] = [
      await createHiringId({ vacancyId: automatedVacancy }),
      await createHiringId({ vacancyId: automatedVacancy }),
      await createHiringId({ vacancyId: automatedVacancy }),
    ] as const;
    const ids = [staying, leaving, returning];
    // The rule is declined when the step is entered, but it waits three days and is not affected
    // by that: the candidate who stays is archived anyway.
    for (const id of ids)
      await patch(id, { steps: entries("task pending"), automationParams: [confirmationFor(automatedVacancy, "task", false)] });
    // The step "call" has an immediate rule, but no confirmation is sent, so both hirings stay
    // active after this move.
    await patch(leaving, { steps: entries("call pending") });
    await patch(returning, { steps: entries("call pending") });
    wait(day);
    // The three days of this hiring start here, one day after those of the one that stays.
    await patch(returning, { steps: entries("task pending") });
    const statuses = () => ids.map((id) => vorkan.store.get(candidateHiring, id)!.status);
    // Opened after all moves, so the updates it receives come from the automations alone.
    const page = await recruiter.page("board");
    // The first round ends one minute before three days on the step, the second exactly at three
    // days. The returning candidate started a day later and is archived in the third round. The
    // one who left is never archived.
    for (const [later, expected] of [
      [2 * day - 60_000, ["active", "active", "active"]],
      [60_000, ["archived", "active", "active"]],
      [day, ["archived", "active", "archived"]],
    ] as const) {
      wait(later);
      await vorkan.service.jobs.runDue();
      expect(statuses()).toEqual(expected);
    }
    const updates = (await page.received()).filter(({ name }) => name === "candidates.update");
    const archivedCandidates = [staying, returning].map((id) => vorkan.store.get(candidateHiring, id)!.candidateId);
    // One update for each archived candidate, in the order of archiving, and none for the rounds
    // in which nothing happened.
    expect(updates.map(({ payload }) => payload.data!.id)).toEqual(archivedCandidates);
    const { data } = (await recruiter.get(`/candidates/vacancies/histories/${staying}`)).body;
    const entry = Object.values<{ field: string; createdById: Id | null; payload: object }>(data.candidatesVacancyHistory).find(
      ({ field }) => field === "automations",
    );
    expect(entry).toMatchObject({
      createdById: null,
      payload: { enable: true, archivationRule: "afterTime", targetType: "vacancy_steps" },
    });
  });

  // The next day is strictly later than the given one: on the 20th, a rule for the 20th gives the
  // next month. A day that a month does not have becomes its last one, so 31 gives 28 February
  // 2027. For the 29 February rule, 28 February 2027 already counts as its day, and the next is 29
  // February 2028. Months are counted from 1.
  it.each([
    ["2027-01-15", { frequency: "months", days: 20, months: null }, "2027-01-20"],
    ["2027-01-20", { frequency: "months", days: 20, months: null }, "2027-02-20"],
    ["2027-01-31", { frequency: "months", days: 31, months: null }, "2027-02-28"],
    ["2027-12-31", { frequency: "months", days: 1, months: null }, "2028-01-01"],
    ["2027-02-28", { frequency: "years", days: 29, months: 2 }, "2028-02-29"],
    ["2027-03-01", { frequency: "years", days: 1, months: 3 }, "2028-03-01"],
  ] as const)("after %s, the rule %j next applies on %s", (after, rule, expected) => expect(nextMatchingDay(after, rule)).toBe(expected));
});

it("counts a candidate once for a vacancy and for a platform, and archived ones not as active", async () => {
  const [vacancyId, candidateId, platformId] = [createVacancy(), insertCandidate(), vorkan.store.insert(platform, { name: "Fair" })];
  // The candidate gets three hirings with this platform, two of them for the same vacancy, one
  // archived and one active. Counting hirings instead of candidates would give 2 for the vacancy
  // and 3 for the platform.
  await patch(await createHiringId({ candidateId, vacancyId, platformId }), { status: "archived" });
  for (const id of [vacancyId, createVacancy()]) await createHiringId({ candidateId, vacancyId: id, platformId });
  const { vacancy: found } = (await recruiter.get(`/vacancies/common/${vacancyId}`)).body.data;
  expect(found[vacancyId]).toMatchObject({ feedback: 1, candidatesCount: 1, activeCandidatesCount: 1 });
  expect((await recruiter.get("/platforms")).body.data.platform[platformId].candidatesCount).toBe(1);
  // The hiring is active, but its candidate is archived. It raises the number of candidates to 2,
  // but not that of active ones, which is the rule in isInProgressSql.
  await createHiringId({ candidateId: insertCandidate({ status: "archived" }), vacancyId });
  const { vacancy: counted } = (await recruiter.get(`/vacancies/common/${vacancyId}`)).body.data;
  expect(counted[vacancyId]).toMatchObject({ candidatesCount: 2, activeCandidatesCount: 1 });
});

// The hiring starts on "apply" on 10 March and passes both steps on 11 March, so "call" is never
// pending. In April the candidate is still on "call" but has left "apply", so that period has just
// one step.
it.each([
  ["current_state", { call: 1 }],
  ["all_time", { apply: 1, call: 1 }],
  ["period_all_candidates&period=custom&start=2027-03-01&end=2027-03-31", { apply: 1, call: 1 }],
  ["period_all_candidates&period=custom&start=2027-04-01&end=2027-04-30", { call: 1 }],
])("a diagram of %s contains a step that the candidate has passed without entering it", async (timeRange, expected) => {
  vorkan.service.clock.moveTo(new Date("2027-03-10T10:00:00Z"));
  // Advances nothing, but signs the recruiter in again after the jump of the clock.
  wait(0);
  const vacancyId = createVacancy();
  const id = await createHiringId({ vacancyId });
  wait(day);
  for (const name of ["apply", "call"]) await patch(id, { steps: entries(`${name} success`) });
  const url = `/candidates/widget/analytics-preview?dataToDisplay=hiringSteps&filters[vacancies][0]=${vacancyId}&timeRange=${timeRange}`;
  const points: { name: string; value: number }[] = (await recruiter.get(url)).body.data.result;
  // The whole object is compared, so a step without candidates must not appear, not even with the
  // value 0.
  expect(Object.fromEntries(points.map(({ name, value }) => [name, value]))).toEqual(expected);
});

describe("permissions", () => {
  const main = `${information}.main.read`;
  const [read, write] = [`${information}.vacancies.read`, `${information}.vacancies.write`];
  it.each([
    ["a user without permissions", [], []],
    ["a reader of candidates", [main], []],
    ["a reader of hirings", [main, read], ["read hiring", "read history"]],
    ["an editor of hirings", [main, read, write], ["read hiring", "read history", "change hiring", "create hiring"]],
    ["a reader of the board", [main, "kanban.module"], ["read board"]],
  ])("%s can only use certain requests", async (_, keys, allowed) => {
    // Everyone here may use hirings of other offices, so a refusal can only come from the keys in
    // the table.
    const person = vorkan.person(["candidates.location.other.read", "candidates.location.other.write", ...keys]);
    const id = await createHiringId();
    const responses = {
      "read hiring": await person.get(`/candidates/vacancies/${id}`),
      "read history": await person.get(`/candidates/vacancies/histories/${id}`),
      "change hiring": await patch(id, { steps: entries("call pending") }, person),
      "create hiring": await createHiring({}, person),
      "read board": await person.get(`/candidates/steps?vacancyId=${defaultVacancy}`),
    };
    const statuses = Object.entries(responses).map(([name, { status }]) => [name, status]);
    // Checks all five requests for each person, so a permission that allows too much fails just
    // like one that allows too little.
    expect(statuses).toEqual(Object.keys(responses).map((name) => [name, allowed.includes(name) ? 200 : 403]));
  });

  it("for other offices and salaries apply to hirings, the board and the counts", async () => {
    const [here, there] = ["Here", "There"].map((name) => vorkan.store.insert(location, { name }));
    const vacancyId = createVacancy();
    const pay = { candidateCashSalary: "900", candidateCashCurrency: "USD" };
    const ours = await createHiringId({ vacancyId, locationId: here, ...pay });
    const theirs = await createHiringId({ vacancyId, locationId: there });
    // This person has no permission for other offices or for salaries, so only hirings of their
    // own office are accessible, and without pay.
    const person = vorkan.person([main, read, write, "kanban.module", "vacancies.module.read"], { locationId: here! });
    expect((await person.get(`/candidates/vacancies/${theirs}`)).status).toBe(403);
    expect((await patch(theirs, { status: "archived" }, person)).status).toBe(403);
    // Without the permission to read hirings, the board still includes the hiring and the
    // candidate of each visible card. The card of the other office is missing from the total as
    // well.
    const viewer = vorkan.person([main, "kanban.module"], { locationId: here! });
    const { data, meta, result } = (await viewer.get(`/candidates/steps?vacancyId=${vacancyId}`)).body;
    expect([data.candidatesStep[result[0]].candidateVacancy, Object.keys(data.candidatesVacancy), meta.total]).toEqual([ours, [ours], 1]);
    expect(data.candidate[data.candidatesVacancy[ours].candidate]).toMatchObject({ lastName: "Byron", tags: [] });
    await createHiringId({ vacancyId, locationId: here, steps: entries("hired pending") });
    // The vacancy has three hirings, but the one in the other office is not counted. Of the
    // remaining two, one is on "hired" and has an outcome, so a single one is active.
    expect((await person.get(`/vacancies/common/${vacancyId}`)).body.data.vacancy[vacancyId]).toMatchObject({
      feedback: 2,
      activeCandidatesCount: 1,
    });
    // The request mixes a permitted change with two that are not. It is not refused: the status is
    // applied, while the salary and the office are ignored. The salary is null in the response
    // because it is hidden, and the store still has 900.
    const changed = (await patch(ours, { candidateCashSalary: "1", locationId: there, status: "archived" }, person)).body.data
      .candidatesVacancy[ours];
    expect(changed).toMatchObject({ status: "archived", candidateCashSalary: null, locationId: here });
    expect(vorkan.store.get(candidateHiring, ours)!.candidateCashSalary).toBe("900");
  });

  it("to read hirings include the vacancy with its steps and automations, but not its notes", async () => {
    const vacancyId = createVacancy({ call: [{ type: "mail" }] });
    vorkan.store.update(vacancy, vacancyId, { note: "Pay more if needed" });
    const { data } = (await vorkan.person([main, read]).get(`/candidates/vacancies/${await createHiringId({ vacancyId })}`)).body;
    // Six is the number of steps in pipelineTypes, which every vacancy from createVacancy has. The
    // note is present as null instead of being left out.
    expect(data.vacancy[vacancyId].vacancySteps).toHaveLength(6);
    expect(data.vacancy[vacancyId].note).toBe(null);
    expect(Object.keys(data.automation)).toHaveLength(1);
  });
});

it("hirings end or reopen when the type of their current step changes", async () => {
  const stepId = vorkan.store.insert(step, { name: "Declined", type: "process" });
  const vacancyId = createVacancy();
  vorkan.store.insert(vacancyStep, { vacancyId, stepId });
  const id = await createHiringId({ vacancyId, steps: [{ stepId }] });
  const enteredOn = dayOf(vorkan.store, vorkan.service.clock.now());
  // Separates the day on which the step was entered from today. The closing date has to be the
  // former, which could not be told apart without this wait.
  wait(3 * day);
  const outcomeAfterChangeTo = async (type: string) => {
    await recruiter.patch(`/steps/${stepId}`, { type });
    const { closedStatus, closedAt } = vorkan.store.get(candidateHiring, id)!;
    return [closedStatus, closedAt];
  };
  expect(await outcomeAfterChangeTo("rejected")).toEqual(["rejected", enteredOn]);
  expect(await outcomeAfterChangeTo("process")).toEqual([null, null]);
});

it("restored hirings start on the first step if the vacancy no longer has theirs", async () => {
  const vacancyId = createVacancy();
  const id = await createHiringId({ vacancyId, steps: entries("call pending") });
  // The hiring has to be archived before the step is removed, because a vacancy cannot lose a step
  // while candidates are on it.
  await patch(id, { status: "archived" });
  const kept = vorkan.store.find(vacancyStep, "vacancyId = ? AND stepId <> ? ORDER BY ordering", vacancyId, steps.call);
  await recruiter.patch(`/vacancies/common/${vacancyId}`, { steps: kept.map((row) => ({ id: row.id, stepId: row.stepId })) });
  // The old step stays in the list, but without a status, and the vacancy's first remaining step
  // becomes the pending one.
  expect(formatSteps(await patch(id, { status: "active" }))).toBe("APPLY pending, call unset");
});

it("a step cannot be removed from a vacancy while candidates are on it, nor deleted while hirings contain it", async () => {
  const vacancyId = createVacancy();
  const id = await createHiringId({ vacancyId });
  const kept = vorkan.store.find(vacancyStep, "vacancyId = ? AND stepId <> ?", vacancyId, steps.apply);
  const removeStep = () =>
    recruiter.patch(`/vacancies/common/${vacancyId}`, { steps: kept.map((row) => ({ id: row.id, stepId: row.stepId })) });
  const response = await removeStep();
  expect(response.body.fields.steps).toEqual(["Candidates stand on these steps: apply"]);
  // Leaves "apply", so the vacancy can lose that step. "pool" is not part of the vacancy, but the
  // hiring contains it now, which is enough to prevent deleting it.
  await patch(id, { steps: entries("pool pending") });
  expect((await removeStep()).status).toBe(200);
  expect((await recruiter.delete(`/steps/${steps.pool}`)).status).toBe(422);
  await recruiter.delete(`/vacancies/common/${vacancyId}`);
  // The hiring outlives its vacancy without a reference to it, which is the state that
  // hasVacancySql excludes.
  expect(vorkan.store.get(candidateHiring, id)!.vacancyId).toBe(null);
});

it.each([
  ["", "active"],
  ["&status=archived", "archived"],
  ["&status=all", "active archived"],
  ["&status=all&hiringStatus=active", "active"],
])("a list and a diagram of a vacancy's candidates with the filters %j contain the %s ones", async (filters, expected) => {
  const vacancyId = createVacancy();
  // The third candidate stays active, but the hiring is archived. No filter in the table finds
  // them, not even the one for all statuses, whereas a candidate who was archived together with
  // the hiring is still found.
  const ids = { active: insertCandidate(), archived: insertCandidate(), rejected: insertCandidate() };
  for (const candidateId of Object.values(ids)) await createHiring({ candidateId, vacancyId });
  await recruiter.patch(`/candidates/common/${ids.archived}`, { status: "archived" });
  await patch(vorkan.store.find(candidateHiring, "candidateId = ?", ids.rejected)[0]!.id, { status: "archived" });
  const found = (await recruiter.get(`/candidates/common?vacancyIds=${vacancyId}${filters}`)).body.result;
  expect(Object.entries(ids).flatMap(([name, id]) => (found.includes(id) ? name : []))).toEqual(expected.split(" "));
  // The diagram has another name for the candidate's status but the same one for the hiring's. It
  // must count as many candidates as the list returns.
  const diagram = `dataToDisplay=vacancies&vacancies=${vacancyId}${filters.replace("&status", "&candidatesStatus")}`;
  const { data } = (await recruiter.get(`/candidates/widget/analytics-preview?${diagram}`)).body;
  expect(data.result).toMatchObject([{ value: found.length }]);
});

it("hirings of a deleted vacancy no longer match filters, and their steps can be deleted", async () => {
  const deletedVacancy = createVacancy();
  const own = vorkan.store.insert(step, { name: "Bake", type: "process" });
  vorkan.store.insert(vacancyStep, { vacancyId: deletedVacancy, stepId: own });
  const candidateId = insertCandidate();
  await createHiringId({ candidateId, vacancyId: deletedVacancy, steps: [{ stepId: own }] });
  const found = async () => (await recruiter.get(`/candidates/common?stepIds=${own}`)).body.result;
  // The list is read before the deletion is tried. The refusal leaves the step in place, so the
  // same two requests can be repeated once the vacancy is deleted.
  expect([await found(), (await recruiter.delete(`/steps/${own}`)).status]).toEqual([[candidateId], 422]);
  await recruiter.delete(`/vacancies/common/${deletedVacancy}`);
  expect([await found(), (await recruiter.delete(`/steps/${own}`)).status]).toEqual([[], 200]);
});

it("changing or deleting a hiring updates the modification time of its candidate", async () => {
  const id = await createHiringId();
  const { candidateId } = vorkan.store.get(candidateHiring, id)!;
  const latest = async () => (await recruiter.get("/candidates/common?orderBy=updated_at&orderDir=DESC&page=1&perPage=1")).body.result[0];
  for (const work of [
    () => patch(id, { steps: entries("apply success, call pending") }),
    () => recruiter.delete(`/candidates/vacancies/${id}`),
  ]) {
    // Both advances are needed to avoid equal times: the first makes the newcomer later than the
    // hiring's candidate, the second makes the change later than the newcomer. Deleting comes
    // last, because the hiring no longer exists afterwards.
    vorkan.moveClock(1000);
    const newcomer = insertCandidate();
    expect(await latest()).toBe(newcomer);
    vorkan.moveClock(1000);
    await work();
    expect(await latest()).toBe(candidateId);
  }
});
