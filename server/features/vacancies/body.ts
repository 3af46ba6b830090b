import { step } from "#common/records/step.ts";
import { isReversed, vacancyStep } from "#common/records/vacancy.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Stored } from "../../engine/data/load.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalid, type Faults } from "../../engine/refusal.ts";
import { readAutomations } from "../automations.ts";

const faults = {
  noSteps: {
    en: "A vacancy needs at least one step",
    ua: "Вакансія повинна мати хоча б один етап",
    ru: "У вакансии должен быть хотя бы один этап",
  },
  reversed: {
    en: "The range ends before it begins",
    ua: "Кінець діапазону менший за початок",
    ru: "Конец диапазона меньше начала",
  },
};

/** The word by which pickers offer "no office". */
const noOffice = "NULL";

/** Forms name what a vacancy is linked to by ids, and its pipeline "steps". Who made it nobody says. */
export function readBody(sent: Row, { store }: Call, record?: Stored): Row {
  const { steps, locationIds, employmentIds, userId: _user, vacancySteps: _rows, ...body } = sent;
  if (Array.isArray(locationIds)) body.locations = locationIds.filter((id) => id !== noOffice);
  if (employmentIds !== undefined) body.employments = employmentIds;
  if (steps !== undefined) body.vacancySteps = readSteps(store, steps);
  else if (!record) body.vacancySteps = store.find(step, '"default" ORDER BY ordering DESC').map(({ id }) => ({ stepId: id }));
  return body;
}

function readSteps(store: Store, sent: unknown): unknown {
  if (!Array.isArray(sent)) return sent;
  return sent.map((entry: Row | null, ordering) => {
    const { automations, ...row } = entry ?? {};
    const known = typeof row.id === "string" ? store.get(vacancyStep, row.id)?.id : undefined;
    return {
      ...row,
      ordering,
      ...(automations !== undefined && { automations: readAutomations(store, "vacancyStepId", known, automations) }),
    };
  });
}

export function check({ person }: Call, { values, rows }: Change, record?: Stored): void {
  if (!record) values.userId = person.id;
  const { cashSalaryMin, cashSalaryMax, cashCurrency, experienceFrom, experienceTo } = { ...record, ...values };
  const found: Faults = {};
  if (rows.vacancySteps?.length === 0) found.steps = [{ message: faults.noSteps }];
  if (!cashCurrency && (cashSalaryMin ?? cashSalaryMax ?? null) !== null) found.cashCurrency = [{ message: "required" }];
  if (isReversed(cashSalaryMin, cashSalaryMax)) found.cashSalaryMax = [{ message: faults.reversed }];
  if (isReversed(experienceFrom, experienceTo)) found.experienceTo = [{ message: faults.reversed }];
  if (Object.keys(found).length > 0) throw invalid(found);
}
