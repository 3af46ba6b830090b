/*
 * Tests which form a candidate receives on entering a step of a vacancy whose automation sends
 * one. Each case stores its own forms, vacancy, step, automation and candidate, then adds the
 * candidate to the vacancy with a request that says whether the automation is enabled and which
 * form to send. The outcome is read from the response, from the candidate's tokens and from the
 * hiring history.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { automation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiringHistory } from "#common/records/candidateHistory.ts";
import { step } from "#common/records/step.ts";
import { survey } from "#common/records/survey.ts";
import { token } from "#common/records/token.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { startTesting, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const hiringPermissions = [
  "candidates.information.main.read",
  "candidates.information.vacancies.read",
  "candidates.information.vacancies.write",
];
/**
 * The recruiter has these permissions in all cases, so that the cases differ in their extra keys
 * and not in access to the candidate.
 */
const allOffices = ["candidates.location.other.read", "candidates.location.other.write"];

/**
 * Taken from the signature of insert: its first parameter is the kind of record, its second the
 * values.
 */
type FormValues = Parameters<typeof vorkan.store.insert<typeof survey>>[1];
/**
 * With requestsOther the request names the other form, keys are added to the recruiter's
 * permissions, and isDeleted removes the form of the step before the candidate enters.
 */
type Options = { enable: boolean; requestsOther?: boolean; keys?: string[]; isDeleted?: boolean };
/** The form of the step is called "Task", and another one "Other". */
const cases: [name: string, formValues: FormValues, options: Options, assigned: string | undefined][] = [
  ["the form of the step", {}, { enable: true }, "Task"],
  ["no form if it is disabled", {}, { enable: false }, undefined],
  ["another form, if the user can read forms", {}, { enable: true, requestsOther: true, keys: ["surveys.forms.read"] }, "Other"],
  ["the form of the step, even if another one is requested", {}, { enable: true, requestsOther: true }, "Task"],
  ["no blocked form", { status: "disable" }, { enable: true }, undefined],
  ["no form that is only for employees", { type: "enps" }, { enable: true }, undefined],
  ["no deleted form", {}, { enable: true, isDeleted: true }, undefined],
];

test.each(cases)(
  "a candidate who enters a step gets %s",
  async (_, formValues, { enable, requestsOther, keys = [], isDeleted }, expected) => {
    const { store } = vorkan;
    const recruiter = vorkan.person([...hiringPermissions, ...allOffices, ...keys]);
    const [surveyId, otherSurveyId] = [store.insert(survey, { name: "Task", ...formValues }), store.insert(survey, { name: "Other" })];
    const [vacancyId, stepId] = [store.insert(vacancy, { name: "Baker" }), store.insert(step, { name: "Task" })];
    const vacancyStepId = store.insert(vacancyStep, { vacancyId, stepId });
    const id = store.insert(automation, { vacancyStepId, type: "form", surveyId });
    // The form is removed after the automation was stored, so that the automation refers to a form
    // that is gone.
    if (isDeleted) store.remove(survey, surveyId);
    const candidateId = store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
    const automationParams = [{ id, enable, additional: { surveyId: requestsOther ? otherSurveyId : surveyId } }];
    const response = await recruiter.post("/candidates/vacancies", { candidateId, vacancyId, steps: [{ stepId }], automationParams });
    // No form is expected for two different reasons. A disabled automation is a valid request and
    // gives 200, while an enabled one whose form cannot be sent gives 422.
    const isRefused = enable && !expected;
    expect(response.status).toBe(isRefused ? 422 : 200);

    // A refused request must not leave a token behind either, so this is checked before the test
    // returns early.
    const forms = store.find(token, "candidateId = ?", candidateId).map((link) => store.get(survey, link.surveyId!)!.name);
    expect(forms).toEqual(expected ? [expected] : []);
    if (isRefused) return;
    // The history has an entry also when the automation was disabled. It then holds enable: false
    // and still names the form of the step, "Task".
    const [historyEntry] = store.find(candidateHiringHistory, "candidateVacancyId = ? AND field = 'automations'", response.body.result);
    expect(historyEntry!.payload).toMatchObject({ enable: !!expected, surveyName: expected ?? "Task" });
  },
);
