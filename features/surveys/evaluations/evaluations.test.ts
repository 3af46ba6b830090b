import { safeParse } from "valibot";
import { describe, expect, test } from "vitest";
import type { Records } from "#common/api.ts";
import type { SurveyEvaluationEntry } from "../store.ts";
import { assignSchema, updateRespondentSlots, respondentSlotsOf, toAssignment } from "./assign/rules.ts";
import { evaluationSchema } from "./form/rules.ts";
import { needsReviewer, toEvaluationFormValues, toEvaluationPayload } from "./form/values.ts";
import { lastFinisher } from "./runs/respondents.ts";

const faultsOf = (schema: Parameters<typeof safeParse>[0], values: unknown) =>
  safeParse(schema, values).issues?.map(({ path, message }) => `${path?.map(({ key }) => key).join(".")}: ${message.split(":")[1]}`);

const place = (name: string, ordering: number, surveyId: string | null = "form") => ({
  id: name,
  name,
  ordering,
  required: !ordering,
  note: null,
  surveyId,
  survey: surveyId ? { id: surveyId, name: surveyId } : null,
});
const evaluation = {
  scale: { id: "own", type: "rating", payload: { min: 1, max: 5 } },
  respondents: [place("Lead", 0), place("Colleague", 1)],
} as unknown as SurveyEvaluationEntry;

describe("what an evaluation sends", () => {
  const payloadOf = (isNew: boolean, isReviewed?: boolean) =>
    toEvaluationPayload({ responsibleId: "hr", ...toEvaluationFormValues(evaluation, isNew) }, isNew, isReviewed);

  test("a copy has a scale and places of its own, a known one keeps both", () => {
    expect(payloadOf(true)).toMatchObject({
      scale: { type: "rating", payload: { min: 1, max: 5 } },
      respondents: [{ ordering: 0 }, { ordering: 1 }],
    });
    expect(payloadOf(true).respondents[0]).not.toHaveProperty("id");
    expect(payloadOf(false)).not.toHaveProperty("scale");
    expect(payloadOf(false).respondents).toMatchObject([{ id: "Lead" }, { id: "Colleague" }]);
  });

  test.each([
    [true, "hr"],
    [false, null],
    [undefined, undefined],
  ])("whoever rates the answers, where that is needed (%s): %s", (isReviewed, responsible) =>
    expect(payloadOf(false, isReviewed)).toEqual({ respondents: expect.anything(), ...(responsible !== undefined && { responsible }) }),
  );

  const records = {
    survey: { rated: { fields: ["a", "b"] }, plain: { fields: ["a"] }, named: {} },
    surveysField: { a: { verify: false }, b: { verify: true } },
  } as unknown as Records;
  test.each<[string[], boolean | undefined]>([
    [["plain", "rated"], true],
    [["plain"], false],
    [["plain", "named"], undefined],
    [["named", "rated"], true],
    [[], false],
  ])("answers to %j need somebody who rates them: %s", (ids, isNeeded) => expect(needsReviewer(records, ids)).toBe(isNeeded));
});

test.each<[string, object, string[] | undefined]>([
  ["all that it needs", {}, undefined],
  ["no respondents", { respondents: [] }, ["respondents: components.evaluationFormResponsibleField.validation.respondents.required"]],
  [
    "a place without name and form",
    { respondents: [{ name: " ", surveyId: "", required: true, note: "" }] },
    [
      "respondents.0.name: components.forms.validation.respondents.name.required",
      "respondents.0.surveyId: components.forms.validation.respondents.survey.required",
    ],
  ],
  ["nobody who rates", { responsibleId: "" }, ["responsibleId: components.forms.validation.responsible.required"]],
  ["no scale", { scale: null }, ["scale: components.forms.validation.scale.required"]],
])("an evaluation with %s", (_, change, faults) => {
  const values = { name: "Review", status: "enable", isAnonymous: false, responsibleId: "hr", ...toEvaluationFormValues(evaluation, true) };
  expect(
    faultsOf(
      evaluationSchema(() => true),
      { ...values, ...change },
    ),
  ).toEqual(faults);
});

test.each([true, false])("an evaluation that has lost whoever rates its answers can be changed without naming somebody: %s", (isLeft) => {
  const values = {
    name: "Review",
    status: "enable",
    isAnonymous: false,
    responsibleId: null,
    ...toEvaluationFormValues(evaluation, false),
  };
  expect(
    safeParse(
      evaluationSchema(() => true, isLeft),
      values,
    ).success,
  ).toBe(isLeft);
});

describe("who is asked about somebody", () => {
  const chosen = (...userIds: string[]) => respondentSlotsOf(evaluation).map((one, index) => ({ ...one, userId: userIds[index] ?? "" }));
  const optional = chosen().map((one) => ({ ...one, required: false }));

  test.each<[string, object, string[] | undefined]>([
    [
      "a required place stays empty",
      { respondents: chosen("", "b") },
      ["respondents.0.userId: modals.evaluationAssign.validation.respondent.required"],
    ],
    ["an optional one stays empty", { respondents: chosen("a") }, undefined],
    ["nobody at all", { respondents: optional }, ["respondents.root: modals.evaluationAssign.validation.respondents.min"]],
    ["about nobody", { entityId: "", respondents: chosen("a") }, ["entityId: modals.evaluationAssign.validation.evaluatee.required"]],
  ])("%s", (_, values, faults) => expect(faultsOf(assignSchema, { entityId: "somebody", ...values })).toEqual(faults));

  test("whoever was chosen stays in a place that a colleague moves, and leaves one that asks another form", () => {
    const places = [place("Client", 0), place("Colleague", 1, "other"), place("Lead", 2)];
    const followed = updateRespondentSlots({ ...evaluation, respondents: places } as unknown as SurveyEvaluationEntry, chosen("a", "b"));
    expect(followed.map(({ name, userId }) => [name, userId])).toEqual([
      ["Client", ""],
      ["Colleague", ""],
      ["Lead", "a"],
    ]);
  });

  test("an empty place is sent without anybody", () =>
    expect(toAssignment({ entityId: "c", respondents: chosen("a") }, "evaluatee_candidate")).toEqual({
      evaluable: { entityId: "c", entityType: "evaluatee_candidate" },
      respondents: [
        { surveyId: "form", userId: "a", ordering: 0 },
        { surveyId: "form", ordering: 1 },
      ],
    }));
});

test("the last to be done is the first of those who were so at the same time", () => {
  const at = (id: string, status: "completed" | "inReview", minute: number) => ({ id, status, updatedAt: `2027-01-01T10:0${minute}:00Z` });
  const list = [at("a", "completed", 1), at("b", "completed", 3), at("c", "completed", 3), at("d", "inReview", 5)];
  expect(lastFinisher(list)?.id).toBe("b");
  expect(lastFinisher([])).toBeUndefined();
});
