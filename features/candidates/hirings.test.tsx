import { renderToStaticMarkup } from "react-dom/server";
import { Provider } from "react-redux";
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import { step } from "#common/records/step.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import type { RootState } from "#core/state/hooks.ts";
import { openPage, signAs } from "#core/testing/page.ts";
import { startTesting, type Testing } from "#server/testing.ts";
import { useCandidateHistory } from "./histories.ts";
import { useHirings } from "./hirings.ts";
import { candidates, useCandidateOperations } from "./store.ts";

let vorkan: Testing;
const store = createAppStore();
const response = () => candidates.store.read(store.getState() as RootState).item.response;
let candidateId: Id;
let vacancyId: Id;
let stepId: Id;

/** Returns the current results of the hooks. */
function look() {
  let found!: ReturnType<typeof useHirings> & {
    candidate: ReturnType<typeof useCandidateOperations>;
    history: ReturnType<typeof useCandidateHistory>;
  };
  function Page() {
    found = { ...useHirings(), candidate: useCandidateOperations(), history: useCandidateHistory({ list: candidateId }) };
    return null;
  }
  renderToStaticMarkup(
    <Provider store={store}>
      <Page />
    </Provider>,
  );
  return found;
}

beforeAll(async () => {
  vorkan = await startTesting();
  openPage(vorkan.url);
  signAs(vorkan.person(["all"]));
  candidateId = vorkan.store.insert(candidate, { firstName: "Nina", lastName: "Savchuk" });
  vacancyId = vorkan.store.insert(vacancy, { name: "Baker" });
  stepId = vorkan.store.insert(step, { name: "Call" });
  vorkan.store.insert(vacancyStep, { vacancyId, stepId, ordering: 0 });
});
afterAll(() => vorkan.close());

test("a hiring is made, moved and deleted; messages and the history tell whose it is", async () => {
  await look().candidate.load(candidateId);
  const made = await look().create({ candidateId, vacancyId, steps: [{ stepId }] });
  expect(response()).toEqual({ type: "success", data: { name: "update", message: "Nina  Savchuk" } });
  expect(look().candidate.get(candidateId)?.linkedVacancies).toMatchObject([{ vacancy: { name: "Baker" } }]);

  await look().update({ id: made!.result, steps: [{ stepId, status: "reject", note: "Too far away" }] });
  expect(look().get(made!.result)).toMatchObject({
    candidate: { name: "Nina  Savchuk" },
    vacancy: { vacancySteps: [{ step: { name: "Call" } }] },
    linkedSteps: [{ status: "reject", note: "Too far away", current: true }],
  });
  await look().candidate.load(candidateId);
  expect(look().candidate.get(candidateId)).toMatchObject({ linkedVacancies: [{ vacancy: { name: "Baker" } }], associatedUser: null });

  await look().remove(made!.result);
  expect(look().candidate.get(candidateId)?.linkedVacancies).toEqual([]);
  await look().history.load();
  expect(look().history.list.map(({ field, user }) => [field, user?.lastName])).toEqual([
    ["vacancies", expect.stringContaining("Koval")],
    ["steps", expect.stringContaining("Koval")],
    ["steps", expect.stringContaining("Koval")],
    ["vacancies", expect.stringContaining("Koval")],
  ]);
});

test("a hiring whose change was refused, or whose answer was lost, is shown as it is now", async () => {
  const { result: id } = (await look().create({ candidateId, vacancyId, steps: [{ stepId }] }))!;
  const shown = () => look().get(id)?.status;
  vorkan.store.update(candidatesVacancy, id, { status: "archived" });
  expect(shown()).toBe("active");
  expect(await look().change({ id, steps: [{ stepId: "gone", status: "pending" }] })).toBeUndefined();
  await expect.poll(shown).toBe("archived");
});

test("a refused hiring tells why and gives nothing", async () => {
  expect(await look().create({ candidateId, vacancyId, candidateCashSalary: "100-200-abc" })).toBeUndefined();
  expect(response()).toMatchObject({ type: "error", data: { code: 422, fields: { candidateCashSalary: [expect.any(String)] } } });
});
