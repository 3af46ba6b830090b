import { safeParse } from "valibot";
import { expect, it } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import { mergeValues } from "#kit/form/joining.ts";
import { toPersonBody } from "#kit/person/form/cards.tsx";
import { findHiringErrors, newHiring, type HiringForm } from "../hiring/fields/hiringValues.ts";
import type { CandidateEntry } from "../store.ts";
import { accessOf } from "./access.ts";
import { candidateCards } from "./cards.tsx";
import { withCv } from "./cv.ts";
import { candidateSchema } from "./rules.ts";
import { emptyValues, toCopy, toValues, type FormValues } from "./values.ts";

const hiring = (id: string, status = "active", stepId = "call") => ({
  id,
  vacancyId: `vacancy of ${id}`,
  status,
  linkedSteps: [{ stepId, current: true }],
});
const stored = {
  firstName: "Nina",
  lastName: "Hai",
  contacts: [{ id: "c1", type: "telegram", value: "@nina", ordering: 0 }],
  files: [{ id: "f1", name: "CV", assignment: "file" }],
  linkedVacancies: [hiring("h1"), hiring("h2", "archived"), { ...hiring("h3"), vacancyId: null }],
} as unknown as CandidateEntry;

const access = (keys: Permission[], mode: FormMode = "edit") => accessOf({ permissions: keys }, { mode, item: stored });
const everything = access(["all"]);
const body = (values: Partial<FormValues>, who = everything) =>
  toPersonBody(candidateCards, { ...emptyValues, ...values }, Object.keys(values), who);

const job = (startDate: string | null, endDate: string | null) => ({ experiences: [{ company: "A", position: "B", startDate, endDate }] });

it.each<[string, Partial<FormValues>, string[], Permission[]?]>([
  ["nobody has to have an address or a phone", {}, []],
  ["an address that is none", { email: "nina@" }, ["email.valid"]],
  ["born a year ago", { birthDate: "2025-12-31" }, []],
  ["born since", { birthDate: "2026-01-01" }, ["birthDate.max"]],
  ["a job that ends before it begins", job("2020-02-01", "2020-01-31"), ["experiences.startDate.less", "experiences.endDate.greater"]],
  ["a job without a beginning", job(null, "2020-01-31"), ["experiences.startDate.required"]],
  ["a new hiring on nothing", { vacancies: [newHiring] }, ["vacancyRequired", "stepIsRequired"]],
  ["a hiring whose vacancy is gone", { vacancies: [{ ...newHiring, id: "h1" }] }, []],
  ["what others have to mend", { firstName: "", phone: "044" }, [], ["candidates.information.tags.write", "tags.module.read"]],
])("the form knows what is wrong: %s", (_, values, expected, keys = ["all"]) => {
  const schema = candidateSchema(access(keys), "2026-12-31", (hiring) => findHiringErrors(hiring), ((key: string) => key) as never);
  const { issues = [] } = safeParse(schema, { ...emptyValues, firstName: "Nina", lastName: "Hai", status: "active", ...values });
  expect(issues.map(({ message }) => message.replace("candidates:components.form.validation.", ""))).toEqual(expected);
});

it.each<[string, Permission[], FormMode, object]>([
  ["may only archive", ["candidates.archive.delete"], "edit", { status: "archived" }],
  ["may only add people", ["candidates.create"], "create", { status: "archived" }],
  ["has no tags to choose from", ["candidates.information.tags.write"], "edit", {}],
  ["looks after the tags", ["candidates.information.tags.write", "tags.module.read"], "edit", { tagIds: ["t"] }],
  ["names people", ["candidates.information.main.write"], "edit", { birthDate: "2000-01-01", gender: "g", email: null }],
])("somebody who %s sends no more than that", (_, keys, mode, expected) => {
  const values = { status: "archived", birthDate: "2000-01-01", genderId: "g", email: null, tags: ["t"], vacancies: [] } as const;
  expect(body(values as unknown as Partial<FormValues>, access(keys, mode))).toEqual(expected);
});

it("hirings keep their steps, and those stay that are over or have lost their vacancy", () => {
  const [known] = toValues(stored).vacancies!;
  const begun: HiringForm = { ...newHiring, vacancyId: "v", stepId: "first" };
  const deleted: HiringForm = { ...known!, id: "deleted by a colleague", vacancyId: "another" };
  const { vacancies } = body({ vacancies: [known!, begun, deleted] }) as { vacancies: Record<string, unknown>[] };
  expect(vacancies.map(({ id, steps }) => [id, steps])).toEqual([
    ["h1", undefined],
    [undefined, [{ stepId: "first" }]],
    [undefined, [{ stepId: "call" }]],
    ["h2", undefined],
    ["h3", undefined],
  ]);
});

it("a hiring that a colleague has begun on the same vacancy is the same one", () => {
  const [known] = toValues(stored).vacancies!;
  const theirs: HiringForm = { ...known!, candidateCashSalary: "900", candidateCashCurrency: "UAH" };
  const mine: HiringForm = { ...newHiring, vacancyId: known!.vacancyId, stepId: "first", platformFee: "10" };
  const { vacancies } = body({ vacancies: [mine, theirs] }) as { vacancies: object[] };
  expect(vacancies[0]).toMatchObject({ id: "h1", platformFee: "10", candidateCashSalary: "900", candidateCashCurrency: "UAH" });
  expect(vacancies.map((hiring) => "steps" in hiring)).toEqual([false, false, false]);
});

it("what a colleague does with the hirings meanwhile stands beside what is done here", () => {
  const [first] = toValues(stored).vacancies!;
  const added = { ...first!, id: "added" };
  const mine = { ...first!, platformFee: "10" };
  const theirs = { ...first!, candidateCashSalary: "900", stepId: "offer" };
  expect(mergeValues([first!], [mine], [theirs, added])).toEqual([{ ...theirs, platformFee: "10" }, added]);
});

it("a copy is another person: nothing of it names what is stored, and papers and ended hirings stay behind", () => {
  const copy = access(["all"], "copy");
  const sent = toPersonBody(candidateCards, { ...emptyValues, ...toCopy(stored), files: [] }, Object.keys(emptyValues), copy);
  expect(sent).toMatchObject({ firstName: "Nina", contacts: [{ value: "@nina" }], files: [] });
  expect(sent.vacancies).toMatchObject([{ vacancyId: "vacancy of h1", steps: [{ stepId: "call" }] }]);
  expect(JSON.stringify(sent)).not.toMatch(/"(c1|f1|h1|h2|h3)"/);
});

it("a CV fills in what is empty or came from the last one, and adds to lists", () => {
  const link = (value: string) => ({ platform: "other", link: value });
  const held = { ...emptyValues, firstName: "Typed", phone: "+380441234567", portfolios: [link("typed"), link("both")] };
  const cv = { firstName: "Read", lastName: "Read", phone: "+380447654321", portfolios: [link("both"), link("new")] };
  expect(withCv(held, cv, { phone: "+380441234567" })).toEqual({
    lastName: "Read",
    phone: "+380447654321",
    portfolios: [link("typed"), link("both"), link("new")],
  });
});

it("the CV of another person takes along what the one before had told, but nothing that was typed", () => {
  const before = {
    firstName: "Solomiia",
    lastName: "Vitruk",
    phone: "+380441234567",
    city: "Lviv",
    portfolios: [{ platform: "other", link: "hers" }],
  };
  const held = { ...emptyValues, ...before, city: "Typed", portfolios: [...before.portfolios, { platform: "other", link: "typed" }] };
  expect(withCv(held, { firstName: "Taras", lastName: "Bilyk" }, before)).toEqual({
    firstName: "Taras",
    lastName: "Bilyk",
    phone: "",
    portfolios: [{ platform: "other", link: "typed" }],
  });
});
