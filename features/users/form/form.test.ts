import { safeParse } from "valibot";
import { describe, expect, it } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import type { FormMode } from "#core/entity/itemPart.ts";
import type { Employee } from "#core/records/employee.ts";
import { toPersonBody } from "#kit/person/form/cards.tsx";
import { accessOf } from "./access.ts";
import { employeeCards } from "./cards.tsx";
import { employeeSchema } from "./rules.ts";
import { statusOnDismissal } from "./status.ts";
import { emptyValues, startValues, toCopy, type FormValues } from "./values.ts";

const today = "2026-12-31";
const person = (permissions: string[] = [], id = "other") => ({ id, role: { permissions } }) as unknown as Employee;
const access = (keys: (Permission | "owner")[], mode: FormMode = "edit", item?: Employee) =>
  accessOf({ id: "me", permissions: keys }, { mode, item: item ?? (mode === "edit" ? person() : undefined), hasTags: true });

describe("the rules", () => {
  const faults = (values: Partial<FormValues>, who = access(["all"])) => {
    const schema = employeeSchema(who, today, ((key: string) => key) as never);
    const whole = { ...emptyValues, firstName: "Nina", lastName: "Hai", email: "n@a.ua", roleId: "r", status: "active", hireDate: today };
    const { issues = [] } = safeParse(schema, { ...whole, ...values });
    return issues.map(({ message }) => message.replace("users:components.form.validation.", ""));
  };
  const contact = (type: string, value: string) => ({ contacts: [{ type, value }] }) as Partial<FormValues>;
  const studies = (startYear: string, endYear: string) => ({
    educations: [{ university: "KPI", degree: "BSc", specialty: "IT", startYear, endYear }],
  });

  it.each<[string, Partial<FormValues>, string[]]>([
    ["nothing wrong", {}, []],
    ["a long address", { email: `${"a".repeat(70)}@b.ua` }, ["email.max"]],
    ["a phone with blanks", { phone: "+380 44 123 4567" }, ["phone.invalid"]],
    ["a number that no country has", { phone: "+380000000000" }, ["phone.invalid"]],
    ["hyphens that a country writes", { phone: "+81312345678" }, []],
    ["a contact by phone", contact("phone", "0441234567"), ["phone.invalid"]],
    ["born today", { birthDate: today }, ["birthDate.max"]],
    ["born yesterday", { birthDate: "2026-12-30" }, []],
    ["born 126 years ago", { birthDate: "1900-12-31" }, ["birthDate.min"]],
    ["leaving on the first day", { dismissalDate: today, dismissalType: "resigned" }, []],
    ["leaving before it", { dismissalDate: "2026-12-30", dismissalType: "resigned" }, ["dismissalDate.less"]],
    ["dismissed without a day", { status: "archived" }, ["dismissalDate.required"]],
    ["one amount", { salary: "900", salaryCurrency: "UAH" }, []],
    ["a range the wrong way round", { salary: "900-900", salaryCurrency: "UAH" }, ["salary.invalid"]],
    ["a salary without a currency", { salary: "900" }, ["salaryCurrency.required"]],
    ["only the end of studies", studies("", "2020"), ["educations.startYear.required"]],
    ["studies that end before they begin", studies("2021", "2020"), ["educations.endYear.less"]],
    ["two faults in two places", { firstName: " ", salary: "900" }, ["firstName.required", "salaryCurrency.required"]],
    ["a password to be typed", { newPassword: "typed" }, ["password.required"]],
  ])("%s", (_, values, expected) => expect(faults(values)).toEqual(expected));

  it("ask nobody to mend what they may not change", () => {
    const clerk = access(["users.information.note.other.write"]);
    expect(faults({ firstName: "", phone: "044", hireDate: null, roleId: null }, clerk)).toEqual([]);
    const ofOwner = access(["all"], "edit", person(["owner"]));
    expect(faults({ phone: "044", hireDate: null, roleId: null }, ofOwner)).toEqual(["phone.invalid"]);
  });
});

describe("the request", () => {
  const body = (values: Partial<FormValues>, who = access(["all"])) =>
    toPersonBody(employeeCards, { ...emptyValues, ...values }, Object.keys(values), who);

  it("holds what the user may change, in the service's words", () => {
    const values: Partial<FormValues> = { genderId: "g", tags: ["t"], salary: "900", note: "n", status: "blocked" };
    expect(body(values)).toEqual({ gender: "g", tagIds: ["t"], salary: "900", note: "n", status: "blocked" });
    expect(body(values, access(["users.information.note.other.write"]))).toEqual({ note: "n" });
  });

  it.each<[string, Partial<FormValues>, FormMode, object]>([
    ["drawn after all", { newPassword: "drawn", password: "typed before" }, "create", { password: null }],
    ["typed", { newPassword: "typed", password: " secret " }, "edit", { password: "secret" }],
    ["locked again", { newPassword: "none", isTmpPassword: true, password: "typed before" }, "edit", {}],
    [
      "of somebody who is blocked meanwhile",
      { newPassword: "typed", password: "secret", status: "blocked" },
      "edit",
      { status: "blocked" },
    ],
  ])("has a password %s", (_, values, mode, expected) => {
    const { status = "active" } = values;
    const names = Object.keys(values).filter((name) => name !== "password");
    expect(toPersonBody(employeeCards, { ...emptyValues, ...values, status }, names, access(["all"], mode))).toEqual(expected);
  });

  it("is complete for whoever may only add people", () => {
    const adder = access(["users.module.write"], "create");
    const shown = employeeCards.filter(({ properties, isShown }) => (isShown ? isShown(adder) : adder.canEdit(properties[0]!)));
    expect(shown.map(({ title }) => title)).toEqual(["mainInfo", "jobInfo"]);
    const values = { ...startValues({ today, roleId: "r" }), firstName: "Nina", lastName: "Hai", email: "n@a.ua" };
    expect(body(values, adder)).toEqual({ firstName: "Nina", lastName: "Hai", email: "n@a.ua", isTmpPassword: true, password: null });
  });
});

it.each<[string, Parameters<typeof statusOnDismissal>, string]>([
  ["a day that has passed", ["past", "blocked", "blocked"], "archived"],
  ["a day ahead, of somebody blocked", ["ahead", "blocked", "blocked"], "blocked"],
  ["a day ahead, after one that had passed", ["ahead", "archived", "invited"], "invited"],
  ["a day ahead, of somebody who had left", ["ahead", "archived", "archived"], "active"],
  ["a day that had passed, taken back", ["none", "archived", "blocked"], "blocked"],
  ["no day, of somebody who had left", ["none", "archived", "archived"], "archived"],
])("%s decides what somebody is", (_, given, expected) => expect(statusOnDismissal(...given)).toBe(expected));

it("a copied colleague gives children as new ones, and no picture, as the candidate does who became an employee", () => {
  const children = [{ id: "child", name: "Ada" }];
  const [colleague, start] = [{ ...person(), firstName: "Nina", avatar: "face", children } as Employee, startValues({ today })];
  const copy = toCopy(colleague, start, access(["all"]));
  expect(copy).toMatchObject({ firstName: "Nina", avatar: null, candidateId: null, children: [{ name: "Ada" }] });
  expect(copy.children![0]).not.toHaveProperty("id");
  const former = { ...colleague, status: "archived", candidate: { id: "c" } } as Employee;
  expect(toCopy(former, start, access(["all"]))).toMatchObject({ status: "active", avatar: "face", candidateId: "c" });
});
