/*
 * Checks how form values turn into stored drafts and back, and how rows lose their ids when a
 * record is copied into a new one. The first test runs the field descriptions of several real
 * forms through writing and reading. The others use small made-up descriptions to pin down single
 * rules, such as dropped values, completed rows and presets.
 */
import { expect, test } from "vitest";
import { readDraft, withNewRows, writeDraft, type DraftFields } from "#kit/drafts/draftFields.ts";
import type { Draft } from "#kit/drafts/draftsStore.ts";
import { personDraftFields } from "#kit/person/form/values.ts";
import { newAutomation } from "../automations/public.ts";
import type { StepEntry } from "../steps/public.ts";
import { draftFieldsFor, stepOf } from "../vacancies/form/values.ts";
import { draftFields as widgetFields } from "../dashboard/editor/formWidgets.ts";
import { draftFields as processFields, newTread } from "../processes/form/values.ts";
import { draftFields as policyFields, emptyPolicy } from "../leave/policies/form/values.ts";
import { draftFields as requestFields, emptyValues as emptyRequest } from "../leave/requests/form/values.ts";

type Values = Record<string, unknown>;
/**
 * Builds a stored draft in mode "edit"; the options are spread last, so a test can override the
 * mode or add a base.
 */
const draftOf = (data: Values, options?: Partial<Draft>) =>
  ({ id: "1", createdAt: 0, type: "", mode: "edit", name: "", data, ...options }) as const;

const widget = { id: "w", type: "base", name: "today", size: "1:1", payload: {} };
/**
 * Has both an id and a responsibleId, with different values, to show that the renaming of a step's
 * responsibleId to id leaves the approvers inside it alone.
 */
const approver = { id: "hr", responsibleId: "entry" };

// Each case lists the form's values and the stored data they must become. One form field can map
// to different stored names: the value "3" goes to hoursNumber, "0.5" to dayPart. In the vacancy
// case the first step takes its description from the note of the step entry, while the second
// keeps "Bake" because its description is custom.
test.each<[form: string, fields: DraftFields<any>, empty: Values, values: Values, data: Values]>([
  ["hours off", requestFields, emptyRequest, { value: "3" }, { hoursNumber: "3" }],
  ["half a day off", requestFields, emptyRequest, { value: "0.5" }, { dayPart: "0.5" }],
  [
    "a yearly policy",
    policyFields,
    emptyPolicy,
    { accrualPeriodDetail: { day: "1", month: "3" } },
    { accrualPeriodDetail: { day: "1", month: "3" } },
  ],
  [
    "the approvers of a policy",
    policyFields,
    emptyPolicy,
    { responsibles: [{ responsibleId: "step", type: "particular", users: [approver] }] },
    { responsibleUsers: [{ id: "step", type: "particular", users: [approver] }] },
  ],
  [
    "the rules of a policy",
    policyFields,
    emptyPolicy,
    { rules: [{ type: "maxDaysPerRequest", value: "5" }] },
    { rules: [{ name: "maxDaysPerRequest", value: "5" }] },
  ],
  [
    "a process without a checklist",
    processFields,
    { treads: [] },
    { treads: [{ ...newTread, name: "Lunch", type: "text" }] },
    { treads: [{ name: "Lunch", description: "", type: "text", selfApproved: false, responsible: [], surveyIds: [], quizIds: [] }] },
  ],
  [
    "a vacancy with the texts of its steps",
    draftFieldsFor(() => ({ note: "Call **first**", automations: [{ type: "archivation" }] }) as StepEntry),
    { steps: [] },
    { steps: [stepOf("call"), { ...stepOf("trial"), customDescription: true, description: "Bake" }] },
    {
      steps: [
        { ...stepOf("call"), description: "Call **first**", automations: [{ ...newAutomation, type: "archivation" }] },
        { ...stepOf("trial"), customDescription: true, description: "Bake", automations: [{ ...newAutomation, type: "archivation" }] },
      ],
    },
  ],
  [
    "the widgets of a panel",
    widgetFields,
    { widgets: [] },
    { widgets: [{ ...widget, cell: 7 }] },
    { widgets: [{ ...widget, coordinates: ["1", "1"] }] },
  ],
])("the draft of %s has the common format, and one of an earlier version is still read", (_, fields, empty, values, data) => {
  // Only the names in the case count as changed, so the rest of the empty values must not appear
  // in the written data.
  const state = { values: { ...empty, ...values }, changedNames: Object.keys(values), empty, isNew: false };
  expect(writeDraft(fields, state)).toEqual(data);
  // Reads the stored format and also the plain form values, which must both give the same result.
  for (const stored of [data, values]) expect(readDraft(fields, draftOf(stored), empty)).toEqual(values);
});

test("a form takes from a draft what it understands, completes rows, and keeps the defaults of a new record", () => {
  const empty: Values = { name: "", manager: null, isOpen: false, tags: [], steps: [], days: 1 };
  const fields = { manager: "head", steps: { row: { title: "", checks: [{ text: "", done: false }] } } };
  const steps = [{ title: "Pack", checks: [{ text: "Keys" }] }, { id: "2" }];
  // Against the empty values, the name (an object for a string), isOpen (a string for a boolean),
  // tags (a string for an array) and the unknown key are dropped. The empty head becomes a null
  // manager, and days stays "3" although its default is a number.
  const data = { name: { en: "Move" }, head: "", isOpen: "yes", tags: "none", steps, days: "3", unknown: 1 };
  expect(readDraft(fields, draftOf(data), empty)).toEqual({
    manager: null,
    steps: [
      { title: "Pack", checks: [{ text: "Keys", done: false }] },
      { id: "2", title: "", checks: [] },
    ],
    days: "3",
  });
  // A row that is null discards the whole steps field but not the valid days beside it.
  expect(readDraft(fields, draftOf({ steps: [null], days: "3" }), empty)).toEqual({ days: "3" });

  const values = { ...empty, manager: "preset", tags: ["new"] };
  const written = writeDraft(fields, { values, changedNames: ["tags"], empty, isNew: true });
  // A new record also stores unchanged values that are not empty: the preset manager and the
  // default days of 1. The empty name, the false isOpen and the empty steps are left out.
  expect(written).toEqual({ head: "preset", tags: ["new"], days: 1 });
  // Values equal to the draft's base are not read back as changes, so only the tags remain.
  expect(readDraft(fields, draftOf(written, { mode: "create", base: { ...empty, manager: "preset" } }), empty)).toEqual({ tags: ["new"] });
});

test("the rows of a new record have no ids, but keep those of the records they refer to", () => {
  // The sample rows tell which ids belong to rows of the record: steps and checks have one, params
  // has an empty array and so keeps its ids.
  const fields = { manager: "head", steps: { row: { title: "", checks: [{ text: "" }], params: [] } } };
  const step = { title: "Pack", checks: [{ text: "Keys" }], params: [{ id: "automation" }] };
  const values = { manager: { id: "1" }, steps: [{ ...step, id: "2", checks: [{ id: "3", text: "Keys" }] }] };
  // Ids "2" and "3" disappear, while the manager's "1" and the param's "automation" stay, since
  // they point to other records.
  expect(withNewRows(fields, values)).toEqual({ ...values, steps: [step] });
  // A described field that is absent is not added.
  expect(withNewRows(fields, { name: "Move" })).toEqual({ name: "Move" });

  const answer = { id: "4", fieldId: "size", fieldValuesOptions: [{ id: "5", optionId: "large" }] };
  const person = { contacts: [{ id: "6", value: "@ada" }], fieldGroups: [{ fields: [answer] }], files: [{ id: "cv" }] };
  // The ids of the contact, the answer and its option go; fieldId, optionId and the file's id
  // stay.
  expect(withNewRows(personDraftFields, person)).toEqual({
    contacts: [{ value: "@ada" }],
    fieldGroups: [{ fields: [{ fieldId: "size", fieldValuesOptions: [{ optionId: "large" }] }] }],
    files: [{ id: "cv" }],
  });
});
