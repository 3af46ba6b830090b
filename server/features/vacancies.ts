import { extend, many } from "#common/record.ts";
import { department } from "#common/records/department.ts";
import { platform } from "#common/records/platform.ts";
import { platformsVacancy, vacancy, vacancyStep } from "#common/records/vacancy.ts";
import type { Context } from "../engine/context.ts";
import { linksOf } from "../engine/data/links.ts";
import type { Row } from "../engine/data/table.ts";
import type { Feature } from "../engine/feature.ts";
import { linkedTo, oneOf } from "../engine/filters.ts";
import { resource } from "../engine/resource.ts";
import { check, readBody } from "./vacancies/body.ts";

/** A vacancy lies where its office is, unless it has several. */
function placeOf({ id }: Row, { store }: Context): Row {
  const { table, from, to } = linksOf(vacancy.kind, "locations", vacancy.relations.locations);
  const offices = store.all<Row>(
    `SELECT country, city FROM location JOIN ${table} AS links ON location.id = links.${to} WHERE links.${from} = ? LIMIT 2`,
    id as string,
  );
  return offices.length === 1 ? { ...offices[0] } : { country: null, city: null };
}

const toPublish = { write: "vacancies.publications.publish" } as const;

const served = resource({
  path: "/vacancies/common",
  record: vacancy,
  rights: { read: "vacancies.module.read", write: "vacancies.module.write" },
  event: "vacancies:item.update",
  orderBy: ["name", "created_at", "updated_at"],
  // as words the statuses stand the other way round: open vacancies come first
  sorts: { department: ["department.name"], status: ["status", "-name"], statusAndName: ["-status", "name"] },
  filters: {
    status: oneOf("status"),
    isPublished: oneOf("isPublished"),
    country: linkedTo("locations.country"),
    departmentIds: oneOf("departmentId"),
    platformIds: linkedTo("platformsVacancies.platform"),
    stepIds: linkedTo("vacancySteps.step"),
    locationIds: linkedTo("locations", "NULL"),
    employmentIds: linkedTo("employments"),
  },
  members: {
    isPublished: toPublish,
    publicShortDescription: toPublish,
    publicSalary: toPublish,
    publicExperience: toPublish,
    publicEmploymentType: toPublish,
    publicOffice: toPublish,
  },
  asked: { vacancySteps: "steps", platformsVacancies: "platformVacancy" },
  // there are no hirings yet
  derive: (record, context) => ({ ...placeOf(record, context), feedback: 0, candidatesCount: 0, activeCandidatesCount: 0 }),
  readBody,
  check,
  rows: [
    { record: vacancyStep, brings: ["step"] },
    { record: platformsVacancy, brings: ["platform"] },
  ],
});

/** A vacancy can stand on a platform twice, and is counted once. */
const published = {
  of: "publications",
  where: () => ({
    sql: `counted._row = (SELECT min(_row) FROM platformsVacancy AS first
      WHERE first.platformId = counted.platformId AND first.vacancyId = counted.vacancyId)`,
    values: [],
  }),
};

export const vacancies: Feature = {
  ...served,
  extensions: [
    { adds: extend(department, { vacancies: many("vacancy", "departmentId") }), counts: { vacanciesCount: "vacancies" } },
    { adds: extend(platform, { publications: many("platformsVacancy", "platformId") }), counts: { vacanciesCount: published } },
  ],
};
