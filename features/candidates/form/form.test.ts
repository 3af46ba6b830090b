/*
 * Tests the candidate form without rendering it, by calling the functions that validate, convert
 * and merge its values. Most cases build an access object from a list of permissions, pass values
 * through the cards' `toBody` functions with `toPersonBody`, and compare the resulting request
 * body. The hiring cases start from one stored candidate, whose hirings are partly hidden from the
 * form. The last two cases call `mergeCv` directly with the current, new and previous values.
 */
import { safeParse } from "valibot";
import { expect, it } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import type { FormMode } from "#core/entity/itemSlice.ts";
import { mergeValues } from "#kit/form/mergeValues.ts";
import { toPersonBody } from "#kit/person/form/cards.tsx";
import { findHiringErrors, newHiring, type HiringForm } from "../hiring/fields/hiringValues.ts";
import type { CandidateEntry } from "../store.ts";
import { accessOf } from "./access.ts";
import { candidateCards } from "./cards.tsx";
import { mergeCv } from "./cv.ts";
import { candidateSchema } from "./rules.ts";
import { emptyValues, toCopy, toValues, type FormValues } from "./values.ts";

/**
 * The vacancy id is derived from the hiring id, so two hirings share a vacancy only where a test
 * copies the `vacancyId`.
 */
const hiring = (id: string, status = "active", stepId = "call") => ({
  id,
  vacancyId: `vacancy of ${id}`,
  status,
  linkedSteps: [{ stepId, current: true }],
});
/**
 * Only h1 gets into the form: h2 is archived and h3 has no vacancy. Both must still turn up in the
 * request for an existing candidate.
 */
const stored = {
  firstName: "Nina",
  lastName: "Hai",
  contacts: [{ id: "c1", type: "telegram", value: "@nina", ordering: 0 }],
  files: [{ id: "f1", name: "CV", assignment: "file" }],
  linkedVacancies: [hiring("h1"), hiring("h2", "archived"), { ...hiring("h3"), vacancyId: null }],
} as unknown as CandidateEntry;

/**
 * The stored candidate is also passed in the create and copy modes, so these cases show that
 * `isNew` keeps its data out of the request.
 */
const access = (keys: Permission[], mode: FormMode = "edit") => accessOf({ permissions: keys }, { mode, item: stored });
const fullAccess = access(["all"]);
/**
 * The keys of `values` are passed as the names of the fields to send, so a body contains nothing
 * for fields that a test leaves out.
 */
const body = (values: Partial<FormValues>, userAccess = fullAccess) =>
  toPersonBody(candidateCards, { ...emptyValues, ...values }, Object.keys(values), userAccess);

/**
 * Passing null as the start leaves the job without one, which must be reported as a missing date
 * and not as a wrong order.
 */
const job = (startDate: string | null, endDate: string | null) => ({ experiences: [{ company: "A", position: "B", startDate, endDate }] });

// The last item of a row lists the user's permissions and defaults to all of them. With today set
// to 2026-12-31, a birth date of 2025-12-31 is exactly one year ago and passes, while 2026-01-01
// is one day too late. An empty hiring is reported when it is new, but not once it has an id.
it.each<[string, Partial<FormValues>, string[], Permission[]?]>([
  ["email and phone are optional", {}, []],
  ["an invalid email", { email: "nina@" }, ["email.valid"]],
  ["born a year ago", { birthDate: "2025-12-31" }, []],
  ["born less than a year ago", { birthDate: "2026-01-01" }, ["birthDate.max"]],
  ["a job that ends before it starts", job("2020-02-01", "2020-01-31"), ["experiences.startDate.less", "experiences.endDate.greater"]],
  ["a job without a start", job(null, "2020-01-31"), ["experiences.startDate.required"]],
  ["a new hiring without a vacancy", { vacancies: [newHiring] }, ["vacancyRequired", "stepIsRequired"]],
  ["a hiring whose vacancy was deleted", { vacancies: [{ ...newHiring, id: "h1" }] }, []],
  [
    "fields that the user cannot edit are not validated",
    { firstName: "", phone: "044" },
    [],
    ["candidates.information.tags.write", "tags.module.read"],
  ],
])("the form validates: %s", (_, values, expected, keys = ["all"]) => {
  // The translation function returns its key, so the expected messages are keys and do not depend
  // on the texts.
  const schema = candidateSchema(access(keys), "2026-12-31", (hiring) => findHiringErrors(hiring), ((key: string) => key) as never);
  // The row's values come last and can replace the valid names, as in the case with an empty first
  // name. Valibot leaves `issues` undefined on success, hence the default.
  const { issues = [] } = safeParse(schema, { ...emptyValues, firstName: "Nina", lastName: "Hai", status: "active", ...values });
  expect(issues.map(({ message }) => message.replace("candidates:components.form.validation.", ""))).toEqual(expected);
});

// Each row isolates one rule of `canEdit`. Tags need the permission to read their list as well as
// the one to write them. The right to edit the main information does not cover the status, so the
// status is missing from the last result.
it.each<[string, Permission[], FormMode, object]>([
  ["may only archive", ["candidates.archive.delete"], "edit", { status: "archived" }],
  // new candidates can have any status
  ["may only add people", ["candidates.create"], "create", { status: "archived" }],
  ["may edit tags but not read their list", ["candidates.information.tags.write"], "edit", {}],
  ["may edit tags", ["candidates.information.tags.write", "tags.module.read"], "edit", { tagIds: ["t"] }],
  [
    "may edit the main information",
    ["candidates.information.main.write"],
    "edit",
    { birthDate: "2000-01-01", gender: "g", email: null, phone: null },
  ],
])("a user who %s sends only the permitted values", (_, keys, mode, expected) => {
  // All rows send the same values, so any difference between the bodies comes from the permissions
  // and the mode.
  const values = {
    status: "archived",
    birthDate: "2000-01-01",
    genderId: "g",
    email: null,
    phone: "",
    tags: ["t"],
    vacancies: [],
  } as const;
  expect(body(values as unknown as Partial<FormValues>, access(keys, mode))).toEqual(expected);
});

// The start year "2015" becomes the number 2015 and the empty end year is left out, but the empty
// degree stays, because only years are treated this way.
it("a new candidate is sent without an empty birthday and empty years", () => {
  const study = { university: "KPI", specialty: "IT", degree: "", startYear: "2015", endYear: "" };
  const sent = body({ birthDate: null, educations: [study] }, access(["all"], "create"));
  // The JSON round trip drops undefined properties, which is how the empty birthday disappears.
  expect(JSON.parse(JSON.stringify(sent))).toEqual({
    educations: [{ university: "KPI", specialty: "IT", degree: "", startYear: 2015 }],
  });
});

it("existing hirings are sent without steps, and hirings that the form does not show are included", () => {
  const [existing] = toValues(stored).vacancies!;
  const added: HiringForm = { ...newHiring, vacancyId: "v", stepId: "first" };
  // The id is not among the stored hirings, so `toHiringBodies` removes it and the row counts as
  // new. It needs a vacancy of its own, or it would be merged into h1.
  const deletedByColleague: HiringForm = { ...existing!, id: "deleted", vacancyId: "another" };
  const { vacancies } = body({ vacancies: [existing!, added, deletedByColleague] }) as { vacancies: Record<string, unknown>[] };
  expect(vacancies.map(({ id, steps }) => [id, steps])).toEqual([
    ["h1", undefined],
    [undefined, [{ stepId: "first" }]],
    // created again
    [undefined, [{ stepId: "call" }]],
    // not in the form: archived, and without a vacancy
    ["h2", undefined],
    ["h3", undefined],
  ]);
});

// The row without an id is dropped, and the values entered in it are laid over the row with the
// id. Its step is not taken over, and its missing salary does not replace the 900 or the currency.
it("a new hiring is merged with one that a colleague has added for the same vacancy", () => {
  const [existing] = toValues(stored).vacancies!;
  const theirs: HiringForm = { ...existing!, candidateCashSalary: "900", candidateCashCurrency: "UAH" };
  const mine: HiringForm = { ...newHiring, vacancyId: existing!.vacancyId, stepId: "first", platformFee: "10" };
  const { vacancies } = body({ vacancies: [mine, theirs] }) as { vacancies: object[] };
  expect(vacancies[0]).toMatchObject({ id: "h1", platformFee: "10", candidateCashSalary: "900", candidateCashCurrency: "UAH" });
  // the merged hiring, and the two that the form does not show
  expect(vacancies.map((hiring) => "steps" in hiring)).toEqual([false, false, false]);
});

// The arguments are the initial rows, the user's rows and the latest stored rows. The fee differs
// from the initial row only on the user's side, and the salary and step only on the colleague's,
// so all three changes survive.
it("a colleague's changes to hirings are merged with the user's own", () => {
  const [first] = toValues(stored).vacancies!;
  const added = { ...first!, id: "added" };
  const mine = { ...first!, platformFee: "10" };
  const theirs = { ...first!, candidateCashSalary: "900", stepId: "offer" };
  expect(mergeValues([first!], [mine], [theirs, added])).toEqual([{ ...theirs, platformFee: "10" }, added]);
});

it("a copy contains no stored ids, no files and no archived hirings", () => {
  const copy = access(["all"], "copy");
  // The names of all form fields are passed, so an id left in any of the lists would show up in
  // the body.
  const sent = toPersonBody(candidateCards, { ...emptyValues, ...toCopy(stored), files: [] }, Object.keys(emptyValues), copy);
  expect(sent).toMatchObject({ firstName: "Nina", contacts: [{ value: "@nina" }], files: [] });
  expect(sent.vacancies).toMatchObject([{ vacancyId: "vacancy of h1", steps: [{ stepId: "call" }] }]);
  // The pattern includes the quotes, so it finds a bare id such as "h1" but not the vacancy id
  // "vacancy of h1".
  expect(JSON.stringify(sent)).not.toMatch(/"(c1|f1|h1|h2|h3)"/);
});

// The typed first name is missing from the result because `mergeCv` returns only the values to
// set. The phone equals the previous CV's and is replaced, and the portfolio found in both lists
// appears once.
it("a CV fills fields that are empty or unchanged since the last CV, and extends lists", () => {
  const link = (value: string) => ({ platform: "other", link: value });
  const current = { ...emptyValues, firstName: "Typed", phone: "+380441234567", portfolios: [link("typed"), link("both")] };
  const cv = { firstName: "Read", lastName: "Read", phone: "+380447654321", portfolios: [link("both"), link("new")] };
  expect(mergeCv(current, cv, { phone: "+380441234567" })).toEqual({
    lastName: "Read",
    phone: "+380447654321",
    portfolios: [link("typed"), link("both"), link("new")],
  });
});

// The names differ and the new CV has no email or phone in common with the previous one, so it
// counts as another person's. The unchanged phone is emptied and the row "hers" is removed, while
// the edited city is absent from the result and therefore stays. The names are emptied first,
// which lets the new ones fill them.
it("the CV of another person removes the values of the previous CV, except those that the user has edited", () => {
  const previous = {
    firstName: "Solomiia",
    lastName: "Vitruk",
    phone: "+380441234567",
    city: "Lviv",
    portfolios: [{ platform: "other", link: "hers" }],
  };
  const current = {
    ...emptyValues,
    ...previous,
    city: "Typed",
    portfolios: [...previous.portfolios, { platform: "other", link: "typed" }],
  };
  expect(mergeCv(current, { firstName: "Taras", lastName: "Bilyk" }, previous)).toEqual({
    firstName: "Taras",
    lastName: "Bilyk",
    phone: "",
    portfolios: [{ platform: "other", link: "typed" }],
  });
});
