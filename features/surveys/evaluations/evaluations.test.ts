/*
 * Tests the rules of evaluations as plain functions: the request built from the form, the
 * validation of the form and of an assignment, the way selected employees follow changed
 * respondent slots, and the choice of the last finisher. Most cases share one evaluation with two
 * slots, a required "Lead" and an optional "Colleague", and derive their values from it with the
 * functions that the form itself provides.
 */
import { safeParse } from "valibot";
import { describe, expect, test } from "vitest";
import type { Records } from "#common/api.ts";
import type { Scale } from "#common/scales.ts";
import type { SurveyEvaluationEntry } from "../store.ts";
import { assignSchema, updateRespondentSlots, respondentSlotsOf, toAssignment } from "./assign/rules.ts";
import { evaluationSchema } from "./form/rules.ts";
import { surveysNeedReviewer, toEvaluationFormValues, toEvaluationPayload } from "./form/values.ts";
import { lastFinisher } from "./runs/respondents.ts";

/**
 * Returns undefined for valid values, because there are no issues then. Each error is the path
 * joined by dots and the part of the message after its first colon, which leaves out the
 * translation namespace.
 */
const errorsOf = (schema: Parameters<typeof safeParse>[0], values: unknown) =>
  safeParse(schema, values).issues?.map(({ path, message }) => `${path?.map(({ key }) => key).join(".")}: ${message.split(":")[1]}`);

/**
 * The name is also the id, and only the slot with ordering 0 is required.
 */
const slot = (name: string, ordering: number, surveyId: string | null = "form") => ({
  id: name,
  name,
  ordering,
  required: ordering === 0,
  note: null,
  surveyId,
  survey: surveyId ? { id: surveyId, name: surveyId } : null,
});
/**
 * The cast is needed because the object has only a scale and respondents.
 */
const evaluation = {
  scale: { id: "own", type: "rating", payload: { min: 1, max: 5 } },
  respondents: [slot("Lead", 0), slot("Colleague", 1)],
} as unknown as SurveyEvaluationEntry;

describe("the request of an evaluation", () => {
  // A new evaluation is tested as a copy of the stored one. `needsReviewer` has no default, since
  // undefined is a case of its own below.
  const payloadOf = ({ isNew = false, needsReviewer }: { isNew?: boolean; needsReviewer?: boolean }) =>
    toEvaluationPayload({ responsibleId: "hr", ...toEvaluationFormValues(evaluation, { isCopy: isNew }) }, { isNew, needsReviewer });

  test("a new evaluation is sent with its scale, and its respondent slots have no ids", () => {
    expect(payloadOf({ isNew: true })).toMatchObject({
      scale: { type: "rating", payload: { min: 1, max: 5 } },
      respondents: [{ ordering: 0 }, { ordering: 1 }],
    });
    // `toMatchObject` ignores additional properties, so the absence of the id needs its own check.
    expect(payloadOf({ isNew: true }).respondents[0]).not.toHaveProperty("id");
  });

  test("the options of a scale are sent in the order of the form, each with its position", () => {
    // The options are deliberately listed against their ordering, so that the form values have to
    // sort them.
    const stored = {
      type: "custom",
      payload: {
        options: [
          { id: "b", label: "B", ordering: 1 },
          { id: "a", label: "A", ordering: 0 },
        ],
      },
    };
    const { scale } = toEvaluationFormValues({ ...evaluation, scale: stored } as unknown as SurveyEvaluationEntry, { isCopy: true });
    expect(scale!.payload.options).toMatchObject([{ id: "a" }, { id: "b" }]);
    // The reversed options are B and A, still with their old orderings 1 and 0. The request has to
    // number them again by their place in the list, so B gets 0 and A gets 1. The stored scale has
    // the same sequence and the same numbers, and leads to the same result.
    const moved = { ...scale!, payload: { options: scale!.payload.options!.toReversed() } };
    // Drafts of other clients keep the positions of the stored scale.
    for (const sent of [moved, stored as Scale])
      expect(toEvaluationPayload({ scale: sent }, { isNew: true, needsReviewer: false }).scale!.payload.options).toEqual([
        { id: "b", label: "B", ordering: 0 },
        { id: "a", label: "A", ordering: 1 },
      ]);
  });

  test("an existing evaluation is sent without its scale, and its respondent slots keep their ids", () => {
    expect(payloadOf({ isNew: false })).not.toHaveProperty("scale");
    expect(payloadOf({ isNew: false }).respondents).toMatchObject([{ id: "Lead" }, { id: "Colleague" }]);
  });

  // False sends an explicit null, while undefined, when the need is not known, sends no reviewer
  // at all. `toEqual` also makes sure that the request contains nothing else with a value.
  test.each([
    [true, { responsible: "hr" }],
    [false, { responsible: null }],
    [undefined, {}],
  ])("if `needsReviewer` is %s, the request contains %j", (needsReviewer, reviewer) =>
    expect(payloadOf({ needsReviewer })).toEqual({ respondents: expect.anything(), ...reviewer }),
  );

  // Only field "b" has to be verified, so "reviewed" needs a reviewer because of its second field.
  // "notLoaded" has no list of fields.
  const records = {
    survey: { reviewed: { fields: ["a", "b"] }, unreviewed: { fields: ["a"] }, notLoaded: {} },
    surveysField: { a: { verify: false }, b: { verify: true } },
  } as unknown as Records;
  // One survey that needs a reviewer settles the answer, even if another is not loaded. Without
  // such a survey, one that is not loaded leaves the answer open, and an empty list needs no
  // reviewer.
  test.each<[string[], boolean | undefined]>([
    [["unreviewed", "reviewed"], true],
    [["unreviewed"], false],
    [["unreviewed", "notLoaded"], undefined],
    [["notLoaded", "reviewed"], true],
    [[], false],
  ])("answers to %j need a reviewer: %s", (ids, isNeeded) => expect(surveysNeedReviewer(records, ids)).toBe(isNeeded));
});

// Each change replaces some of the valid values, and undefined means that no error is expected. A
// name that consists only of a space counts as missing.
test.each<[string, object, string[] | undefined]>([
  ["all required values", {}, undefined],
  ["no respondents", { respondents: [] }, ["respondents: components.evaluationFormResponsibleField.validation.respondents.required"]],
  [
    "a respondent slot without a name and a survey",
    { respondents: [{ name: " ", surveyId: "", required: true, note: "" }] },
    [
      "respondents.0.name: components.forms.validation.respondents.name.required",
      "respondents.0.surveyId: components.forms.validation.respondents.survey.required",
    ],
  ],
  ["no reviewer", { responsibleId: "" }, ["responsibleId: components.forms.validation.responsible.required"]],
  ["no scale", { scale: null }, ["scale: components.forms.validation.scale.required"]],
])("the form validates an evaluation with %s", (_, change, errors) => {
  const values = {
    name: "Review",
    status: "enable",
    isAnonymous: false,
    responsibleId: "hr",
    ...toEvaluationFormValues(evaluation, { isCopy: true }),
  };
  // The surveys are said to need a reviewer in all cases, since an empty `responsibleId` is
  // expected to be an error here.
  expect(errorsOf(evaluationSchema({ surveysNeedReviewer: () => true }), { ...values, ...change })).toEqual(errors);
});

test.each([true, false])("without a reviewer, an evaluation can be saved only if it has lost its reviewer (%s)", (hasLostReviewer) => {
  const values = {
    name: "Review",
    status: "enable",
    isAnonymous: false,
    responsibleId: null,
    ...toEvaluationFormValues(evaluation, { isCopy: false }),
  };
  // A reviewer is needed in both runs, so `hasLostReviewer` alone decides whether the missing one
  // is accepted.
  expect(safeParse(evaluationSchema({ surveysNeedReviewer: () => true, hasLostReviewer }), values).success).toBe(hasLostReviewer);
});

describe("the assignment of respondents", () => {
  // Assigns users to the slots by position, and slots without a user get an empty string:
  // `withUsers("a")` fills "Lead" and leaves "Colleague" empty.
  const withUsers = (...userIds: string[]) => respondentSlotsOf(evaluation).map((one, index) => ({ ...one, userId: userIds[index] ?? "" }));
  // With no required slot, only the rule that at least one slot must be filled can fail.
  const optional = withUsers().map((one) => ({ ...one, required: false }));

  // An error about a single slot has its index in the path, while the one about the whole list is
  // at `respondents.root`.
  test.each<[string, object, string[] | undefined]>([
    [
      "a required slot is empty",
      { respondents: withUsers("", "b") },
      ["respondents.0.userId: modals.evaluationAssign.validation.respondent.required"],
    ],
    ["an optional slot is empty", { respondents: withUsers("a") }, undefined],
    ["all slots are empty", { respondents: optional }, ["respondents.root: modals.evaluationAssign.validation.respondents.min"]],
    [
      "no evaluated person",
      { entityId: "", respondents: withUsers("a") },
      ["entityId: modals.evaluationAssign.validation.evaluatee.required"],
    ],
  ])("%s", (_, values, errors) => expect(errorsOf(assignSchema, { entityId: "somebody", ...values })).toEqual(errors));

  test("a selected employee stays in a slot that was moved, and is removed from one with another survey", () => {
    // "Lead" moves from the first place to the last with the same survey and keeps "a".
    // "Colleague" keeps its place but gets another survey, so "b" is removed. "Client" is new and
    // starts empty.
    const slots = [slot("Client", 0), slot("Colleague", 1, "other"), slot("Lead", 2)];
    const updated = updateRespondentSlots({ ...evaluation, respondents: slots } as unknown as SurveyEvaluationEntry, withUsers("a", "b"));
    expect(updated.map(({ name, userId }) => [name, userId])).toEqual([
      ["Client", ""],
      ["Colleague", ""],
      ["Lead", "a"],
    ]);
  });

  // The second slot is expected without `userId`, so sending the empty string of the form would
  // fail the test.
  test("an empty slot is sent without a user", () =>
    expect(toAssignment({ entityId: "c", respondents: withUsers("a") }, "evaluatee_candidate")).toEqual({
      evaluable: { entityId: "c", entityType: "evaluatee_candidate" },
      respondents: [
        { surveyId: "form", userId: "a", ordering: 0 },
        { surveyId: "form", ordering: 1 },
      ],
    }));
});

test("if two respondents finished last at the same time, the first of them in the list counts as the last finisher", () => {
  // The minute must be a single digit, because the 0 before it is fixed.
  const at = (id: string, status: "completed" | "inReview", minute: number) => ({ id, status, updatedAt: `2027-01-01T10:0${minute}:00Z` });
  // "d" has the latest time but is still in review, so it does not count. "b" and "c" share minute
  // 3, and "b" comes first.
  const list = [at("a", "completed", 1), at("b", "completed", 3), at("c", "completed", 3), at("d", "inReview", 5)];
  expect(lastFinisher(list)?.id).toBe("b");
  expect(lastFinisher([])).toBeUndefined();
});
