/*
 * Checks the way of a policy through the form: `toValues` turns the stored policy into form
 * values, `policySchema` validates them, and `toBody` builds the request from the named
 * properties. The tests focus on null, omitted and textual values, which are easily lost or
 * changed on the way.
 */
import { safeParse } from "valibot";
import { expect, test } from "vitest";
import type { LeavePolicyEntry } from "../../store.ts";
import { policySchema } from "./rules.ts";
import { toBody, toValues } from "./values.ts";

/**
 * Has a transfer period but no action, the case in which `toValues` keeps null instead of the
 * default action.
 */
const policy = {
  name: "Office",
  typeId: "vacation",
  accrualPeriodMetric: "daily",
  firstAccrualCondition: "at_assignment",
  daysAmount: 1,
  firstAccrualAmount: 0,
  maxDaysValue: 20,
  transferPeriodMetric: "daily",
  transferPeriodRange: 1,
  transferAction: null,
  responsibles: [{ id: "step", type: "supervisor" }],
  rules: [],
} as unknown as LeavePolicyEntry;

test("a policy without a transfer action can be renamed, which does not change its transfer settings", () => {
  const values = { ...toValues(policy), name: "Everybody" };
  expect(safeParse(policySchema, values).issues).toBeUndefined();
  // Only the name is listed, yet the transfer settings are expected too, because `toBody` adds
  // them to each request.
  expect(toBody(values, ["name"])).toMatchObject({ name: "Everybody", transferPeriodMetric: "daily", transferAction: null });
});

test("a policy keeps its transfer to a fixed balance if the server omits the limit, and sends null instead of no rules", () => {
  // `transferActionLimit` is absent here, so the 5 has to end up in the field for a fixed amount.
  const stored = { ...policy, transferAction: "set_count", transferActionValue: 5, rules: null } as unknown as LeavePolicyEntry;
  const values = { ...toValues(stored), name: "Everybody" };
  expect(toBody(values, ["name", "rules"])).toMatchObject({ transferActionValue: 5, transferActionLimit: null, rules: [] });
});

test("rules are sent with only the properties that they have, and copies without ids", () => {
  const rules = [
    { id: "note", name: "noteRequired" },
    { id: "max", name: "maxDaysPerRequest", metric: null, value: ["5"] },
  ];
  const sentRules = (isCopy: boolean) => Object(toBody(toValues({ ...policy, rules } as LeavePolicyEntry, isCopy), ["rules"])).rules;
  expect(sentRules(false)).toEqual([
    { id: "note", name: "noteRequired" },
    { id: "max", name: "maxDaysPerRequest", value: ["5"] },
  ]);
  expect(sentRules(true)).toEqual([{ name: "noteRequired" }, { name: "maxDaysPerRequest", value: ["5"] }]);
});

test("a policy cannot grant more days than its maximum, even if the number was entered as text", () => {
  // Exactly one issue: 20 is below 24, but not below the first accrual of 0 or the minimum of 1.
  expect(safeParse(policySchema, { ...toValues(policy), daysAmount: "24" }).issues).toHaveLength(1);
});
