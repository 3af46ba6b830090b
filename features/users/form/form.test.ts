/*
 * Tests the rules of the employee form as plain functions, without rendering it: permissions,
 * validation, the request body, the status around a dismissal and the values of a new employee.
 * Many cases turn a list of permission keys into an access with `accessOf`, then run the schema or
 * `toPersonBody` over `emptyValues` with a few values replaced. The current day is a constant that
 * is passed in, so the expected dates can be written out.
 */
import { safeParse } from "valibot";
import { describe, expect, it } from "vitest";
import type { Permission } from "#common/permissions/index.ts";
import type { FormMode } from "#core/entity/itemSlice.ts";
import type { Employee } from "#core/records/employee.ts";
import { toPersonBody } from "#kit/person/form/cards.tsx";
import { accessOf } from "./access.ts";
import { statusesFor } from "./AccessCard.tsx";
import { employeeCards } from "./cards.tsx";
import { employeeSchema } from "./rules.ts";
import { dismissalDateOn, statusOnDismissal } from "./status.ts";
import { emptyValues, generatedPassword, newEmployeeValues, toCopy, type FormValues } from "./values.ts";

const today = "2026-12-31";
/**
 * The id differs from the user's "me", so the record is not their own and its permissions are
 * taken from the role.
 */
const person = (permissions: string[] = [], id = "other") => ({ id, role: { permissions } }) as unknown as Employee;
/**
 * When editing, the default employee has a role without permissions, which locks no fields. In the
 * other modes there is no item unless one is given.
 */
const access = (keys: (Permission | "owner")[], mode: FormMode = "edit", item?: Employee) =>
  accessOf({ id: "me", permissions: keys }, { mode, item: item ?? (mode === "edit" ? person() : undefined), hasTags: true });

describe("the validation", () => {
  // The default user has all permissions, so no field escapes validation for lack of access. The
  // result lists the errors of all fields in order, and an unexpected additional one fails the
  // test too.
  const errorsOf = (values: Partial<FormValues>, formAccess = access(["all"])) => {
    // The translation function returns its key, so the messages can be compared as keys, such as
    // "phone.invalid" once the prefix is cut off.
    const schema = employeeSchema(formAccess, today, ((key: string) => key) as never);
    // The hire date is today, which makes today the earliest valid dismissal date in the cases
    // below.
    const valid = { ...emptyValues, firstName: "Nina", lastName: "Hai", email: "n@a.ua", roleId: "r", status: "active", hireDate: today };
    const { issues = [] } = safeParse(schema, { ...valid, ...values });
    return issues.map(({ message }) => message.replace("users:components.form.validation.", ""));
  };
  const contact = (type: string, value: string) => ({ contacts: [{ type, value }] }) as Partial<FormValues>;
  const education = (startYear: string, endYear: string) => ({
    educations: [{ university: "KPI", degree: "BSc", specialty: "IT", startYear, endYear }],
  });

  // Each row holds a name, what differs from the valid values, and the expected errors. Several
  // rows sit right at a limit: leaving on the first day passes and one day earlier fails, being
  // born yesterday passes and today fails. The long email address has 70 + 5 = 75 characters.
  it.each<[string, Partial<FormValues>, string[]]>([
    ["valid values", {}, []],
    ["a long email address", { email: `${"a".repeat(70)}@b.ua` }, ["email.max"]],
    ["a phone number with blanks", { phone: "+380 44 123 4567" }, ["phone.invalid"]],
    ["a phone number that cannot exist", { phone: "+380000000000" }, ["phone.invalid"]],
    ["a phone number that its country writes with hyphens", { phone: "+81312345678" }, []],
    ["a further phone number without the country code", contact("phone", "0441234567"), ["phone.invalid"]],
    ["born today", { birthDate: today }, ["birthDate.max"]],
    ["born yesterday", { birthDate: "2026-12-30" }, []],
    ["born 126 years ago", { birthDate: "1900-12-31" }, ["birthDate.min"]],
    ["leaving on the first day", { dismissalDate: today, dismissalType: "resigned" }, []],
    ["leaving before the first day", { dismissalDate: "2026-12-30", dismissalType: "resigned" }, ["dismissalDate.less"]],
    ["dismissed without a date", { status: "archived" }, ["dismissalDate.required"]],
    ["a salary with a currency", { salary: "900", salaryCurrency: "UAH" }, []],
    ["a salary range with equal ends", { salary: "900-900", salaryCurrency: "UAH" }, ["salary.invalid"]],
    ["a salary without a currency", { salary: "900" }, ["salaryCurrency.required"]],
    ["studies without a start", education("", "2020"), ["educations.startYear.required"]],
    ["studies that end before they begin", education("2021", "2020"), ["educations.endYear.less"]],
    ["two errors in two cards", { firstName: " ", salary: "900" }, ["firstName.required", "salaryCurrency.required"]],
    ["a missing password", { newPassword: "typed" }, ["password.required"]],
  ])("returns the errors for %s", (_, values, expected) => expect(errorsOf(values)).toEqual(expected));

  it("ignores fields that the user cannot edit", () => {
    // This user may write nothing but the note, so neither the empty first name nor the incomplete
    // phone number is reported.
    const employee = access(["users.information.note.other.write"]);
    expect(errorsOf({ firstName: "", phone: "044", hireDate: null, roleId: null }, employee)).toEqual([]);
    // `accessOf` locks the role and the hire date of an owner here, even for a user with all
    // permissions. The phone number stays editable, so it is the only one validated.
    const accessToOwner = access(["all"], "edit", person(["owner"]));
    expect(errorsOf({ phone: "044", hireDate: null, roleId: null }, accessToOwner)).toEqual(["phone.invalid"]);
  });
});

it("the password of a super user can only be changed by another one", () => {
  // The second employee has "all", which outranks the user's single permission, so `canEdit`
  // refuses although the user holds the permission for passwords.
  const canChangePassword = (item: Employee) => access(["users.other.password"], "edit", item).canEdit("newPassword");
  expect([canChangePassword(person()), canChangePassword(person(["all"]))]).toEqual([true, false]);
});

describe("the request", () => {
  // The names of the given values serve as the changed fields. The rest of `emptyValues` can be
  // read by `toBody` but is not sent.
  const body = (values: Partial<FormValues>, formAccess = access(["all"])) =>
    toPersonBody(employeeCards, { ...emptyValues, ...values }, Object.keys(values), formAccess);

  it("contains the fields that the user can edit, with the names that the service expects", () => {
    const values: Partial<FormValues> = { genderId: "g", tags: ["t"], salary: "900", note: "n", status: "blocked" };
    expect(body(values)).toEqual({ gender: "g", tagIds: ["t"], salary: "900", note: "n", status: "blocked" });
    expect(body(values, access(["users.information.note.other.write"]))).toEqual({ note: "n" });
  });

  it("contains null for cleared names and numbers, and rows without ids, which not every server expects", () => {
    // The row goes in with the id "c" and comes out without it, which relies on
    // `serverSupports("listChanges")` being false in the tests.
    const contact = { type: "other", value: "x", primary: false } as const;
    expect(body({ middleName: "", phone: "", city: "", contacts: [{ id: "c", ...contact }] })).toEqual({
      middleName: null,
      phone: null,
      city: "",
      contacts: [{ ...contact, ordering: 0 }],
    });
  });

  it.each<[string, Partial<FormValues>, FormMode, object]>([
    [
      "null for a generated password, even if one was typed before",
      { newPassword: generatedPassword, password: "before" },
      "create",
      { password: null },
    ],
    ["the typed password without blanks around it", { newPassword: "typed", password: " secret " }, "edit", { password: "secret" }],
    ["no password if it is switched off again", { newPassword: "none", isTmpPassword: true, password: "before" }, "edit", {}],
    [
      "no password if the employee is blocked in the same form",
      { newPassword: "typed", password: "secret", status: "blocked" },
      "edit",
      { status: "blocked" },
    ],
    ["no invitation if the employee is dismissed in the same form", { isInvite: true, status: "archived" }, "edit", { status: "archived" }],
    ["the invitation of a former employee", { isInvite: true, status: "inactive" }, "edit", { isInvite: true, status: "inactive" }],
  ])("contains %s", (_, values, mode, expected) => {
    // An existing employee gets a new password only while active, so rows without a status need
    // this default. It is not sent, since the changed names come from `values`.
    const { status = "active" } = values;
    expect(toPersonBody(employeeCards, { ...emptyValues, ...values, status }, Object.keys(values), access(["all"], mode))).toEqual(
      expected,
    );
  });

  it("is complete for users who may only add employees", () => {
    // Without permissions for any section, only `basicFields` are editable for this user.
    const creator = access(["users.module.write"], "create");
    // A card without `isShown` depends on its first property. "mainInfo" appears because of
    // `firstName`, while "password" does not, since `newPassword` needs a permission of its own.
    const shownCards = employeeCards.filter(({ properties, isShown }) => (isShown ? isShown(creator) : creator.canEdit(properties[0]!)));
    expect(shownCards.map(({ title }) => title)).toEqual(["mainInfo", "jobInfo"]);
    const values = { ...newEmployeeValues({ today, roleId: "r" }), firstName: "Nina", lastName: "Hai", email: "n@a.ua" };
    // The password card is hidden, yet its `toBody` contributes to the request. `isTmpPassword` is
    // a basic field and is sent, `newPassword` is not editable and falls back to "none", and for a
    // new employee this gives null, so that the service generates a password.
    expect(body(values, creator)).toEqual({ firstName: "Nina", lastName: "Hai", email: "n@a.ua", isTmpPassword: true, password: null });
  });
});

// the arguments are the timing, the status in the form and the saved status
it.each<[string, string, Parameters<typeof statusOnDismissal>]>([
  ["a past date", "archived", ["past", "blocked", "blocked"]],
  ["a future date for a blocked employee", "blocked", ["ahead", "blocked", "blocked"]],
  ["a past date that is replaced by a future one", "invited", ["ahead", "archived", "invited"]],
  ["a future date for a dismissed employee", "active", ["ahead", "archived", "archived"]],
  ["a past date that is removed again", "blocked", ["none", "archived", "blocked"]],
  ["no date for a dismissed employee", "archived", ["none", "archived", "archived"]],
])("after selecting %s as the dismissal date, the status is %s", (_, expected, args) => expect(statusOnDismissal(...args)).toBe(expected));

it("selecting another status removes a planned dismissal, and selecting the saved one restores it", () => {
  // The dismissal is only planned: the date lies ahead and the saved status is still active.
  const saved = { status: "active", dismissalDate: "2027-03-15" } as const;
  expect(dismissalDateOn("blocked", saved.dismissalDate, saved)).toBeNull();
  expect(dismissalDateOn("active", null, saved)).toBe("2027-03-15");
  // For the status "archived", the date in the form is kept and the saved one does not replace it.
  expect(dismissalDateOn("archived", "2026-12-30", saved)).toBe("2026-12-30");
});

it("the status select shows that a dismissed employee becomes active", () => {
  // While both arguments are "archived", "active" is not among the choices. It is added once the
  // second one is "active", so that the select can display it.
  expect(statusesFor("archived", "archived")).toEqual(["archived", "inactive"]);
  expect(statusesFor("archived", "active")).toContain("active");
});

describe("a new employee", () => {
  const children = [{ id: "child", name: "Ada" }];
  // The avatar, the children's ids and the dismissal date are set because a copy must not take
  // them over.
  const colleague = { ...person(), firstName: "Nina", avatar: "face", children, dismissalDate: "2027-01-31" } as Employee;
  const initialValues = newEmployeeValues({ today });

  it("copied from a colleague has the same children without their ids, but no picture and no last day", () => {
    // The access has all permissions, so nothing is missing from the copy merely because the user
    // could not edit it.
    const copy = toCopy(colleague, initialValues, access(["all"]));
    expect(copy.dismissalDate).toBeUndefined();
    expect(copy).toMatchObject({ firstName: "Nina", avatar: null, candidateId: null, children: [{ name: "Ada" }] });
    expect(copy.children![0]).not.toHaveProperty("id");
  });

  it("hired from a candidate is active and has the candidate's picture", () => {
    // The linked `candidate` is what sets this record apart from a colleague; `toEmployee` in the
    // users form adds it. The picture is then kept, the id becomes `candidateId`, and the status
    // "archived" gives way to "active".
    const candidate = { ...colleague, status: "archived", candidate: { id: "c" } } as Employee;
    expect(toCopy(candidate, initialValues, access(["all"]))).toMatchObject({ status: "active", avatar: "face", candidateId: "c" });
  });
});
