/*
 * Runs the hiring hooks against a started test server and a real app store, then checks what ends
 * up in that store. The server, the store and one candidate, vacancy and step are shared by the
 * tests. The first test expects an exact history of the candidate, so it has to run before the
 * others create further hirings. Hook results are snapshots, which is why nearly every step
 * renders the hooks anew.
 */
import { renderToStaticMarkup } from "react-dom/server";
import { Provider } from "react-redux";
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { RootState } from "#core/state/hooks.ts";
import { stubBrowser, signAs } from "#core/testing/page.ts";
import { startTesting, type Testing } from "#server/testing.ts";
import { useCandidateHistory } from "./histories.ts";
import { useHirings } from "./hirings.ts";
import { candidates, useCandidateOperations } from "./store.ts";

let vorkan: Testing;
const store = createAppStore();
/**
 * Hiring requests report through the candidate's item state, so their messages are read there.
 */
const response = () => candidates.store.read(store.getState() as RootState).item.response;
let candidateId: Id;
let vacancyId: Id;
let stepId: Id;

/** Returns the current results of the hooks. */
function renderHooks() {
  // Assigned while `Page` renders, which static rendering does synchronously, so it is set before
  // the return. Effects don't run in static rendering, hence the explicit `load` calls in the
  // tests.
  let result!: ReturnType<typeof useHirings> & {
    candidate: ReturnType<typeof useCandidateOperations>;
    history: ReturnType<typeof useCandidateHistory>;
  };
  function Page() {
    result = { ...useHirings(), candidate: useCandidateOperations(), history: useCandidateHistory({ list: candidateId }) };
    return null;
  }
  renderToStaticMarkup(
    <Provider store={store}>
      <Page />
    </Provider>,
  );
  return result;
}

// The server comes first because the browser stub needs its address and the sign-in needs a person
// from it. The ids must exist before the first render, since the history hook reads `candidateId`.
beforeAll(async () => {
  vorkan = await startTesting();
  stubBrowser(vorkan.url);
  signAs(vorkan.person(["all"]));
  candidateId = vorkan.store.insert(candidate, { firstName: "Nina", lastName: "Savchuk" });
  vacancyId = vorkan.store.insert(vacancy, { name: "Baker" });
  stepId = vorkan.store.insert(step, { name: "Call" });
  vorkan.store.insert(vacancyStep, { vacancyId, stepId, ordering: 0 });
});
afterAll(() => vorkan.close());

const author = expect.stringContaining("Koval"); // last name of the signed-in user
// the missing middle name leaves a second space
const candidateName = "Nina  Savchuk";

test("creating, moving and deleting a hiring updates the candidate and its history", async () => {
  // `create` extends `linkedVacancies` only if the store already holds that list, so the candidate
  // is loaded beforehand.
  await renderHooks().candidate.load(candidateId);
  const created = await renderHooks().create({ candidateId, vacancyId, steps: [{ stepId }] });
  expect(response()).toEqual({ type: "success", data: { name: "update", message: candidateName } });
  expect(renderHooks().candidate.get(candidateId)?.linkedVacancies).toMatchObject([{ vacancy: { name: "Baker" } }]);

  await renderHooks().update({ id: created!.result, steps: [{ stepId, status: "reject", note: "Too far away" }] });
  expect(renderHooks().get(created!.result)).toMatchObject({
    candidate: { name: candidateName },
    vacancy: { vacancySteps: [{ step: { name: "Call" } }] },
    linkedSteps: [{ status: "reject", note: "Too far away", current: true }],
  });
  // A fresh load of the candidate must not lose the joined vacancy.
  await renderHooks().candidate.load(candidateId);
  expect(renderHooks().candidate.get(candidateId)).toMatchObject({
    linkedVacancies: [{ vacancy: { name: "Baker" } }],
    associatedUser: null,
  });

  await renderHooks().remove(created!.result);
  expect(renderHooks().candidate.get(candidateId)?.linkedVacancies).toEqual([]);
  await renderHooks().history.load();
  // Newest first, so the deletion is on top and the creation at the bottom. `toEqual` also fixes
  // the number of entries at four.
  expect(renderHooks().history.list.map(({ field, user }) => [field, user?.lastName])).toEqual([
    ["vacancies", author],
    ["steps", author],
    ["steps", author],
    ["vacancies", author],
  ]);
});

test("a hiring is reloaded when its change is refused", async () => {
  const { result: id } = (await renderHooks().create({ candidateId, vacancyId, steps: [{ stepId }] }))!;
  const shown = () => renderHooks().get(id)?.status;
  // Changes the server's record behind the page's back, so the store still says "active".
  vorkan.store.update(candidateHiring, id, { status: "archived" });
  expect(shown()).toBe("active");
  // The step "gone" does not exist, so the service refuses the change.
  expect(await renderHooks().updateOrReload({ id, steps: [{ stepId: "gone", status: "pending" }] })).toBeUndefined();
  // The reload is started but not awaited by `updateOrReload`, so the new status has to be polled
  // for.
  await expect.poll(shown).toBe("archived");
});

test("a refused hiring stores the error and resolves with undefined", async () => {
  // The third part of the salary is not a number, and the error must name that field.
  expect(await renderHooks().create({ candidateId, vacancyId, candidateCashSalary: "100-200-abc" })).toBeUndefined();
  expect(response()).toMatchObject({ type: "error", data: { code: 422, fields: { candidateCashSalary: [expect.any(String)] } } });
});
