import { extend, many } from "#common/record.ts";
import { commentVacancy } from "#common/records/added/vacancies.ts";
import { department } from "#common/records/department.ts";
import { platform } from "#common/records/platform.ts";
import { platformsVacancy, vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { signedIn } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { linkedTo, oneOf } from "../engine/filters.ts";
import { answerList, openByName } from "../engine/records.ts";
import { resource } from "../engine/resource.ts";
import { reportMakers } from "./analytics/public.ts";
import { countHirings, followsHirings } from "./candidates/public.ts";
import { awaitArchivingOf } from "./automations/public.ts";
import { commentsOn } from "./comments/public.ts";
import { check, readBody, words } from "./vacancies/body.ts";
import { careerPages, careerRoutes } from "./vacancies/career.ts";
import { careerSettings, tellOfPublication } from "./vacancies/news.ts";
import { placeOf } from "./vacancies/place.ts";
import { countRoutes } from "./dashboard/public.ts";

/** Counts only open vacancies unless a status is given. */
const counted = { permission: "vacancies.module.read", filters: widgetFilters.vacanciesCount, usual: ["status=open"] } as const;

const toPublish = { write: "vacancies.publications.publish" } as const;

const path = "/vacancies/common";

const served = resource({
  path,
  record: vacancy,
  permissions: { read: "vacancies.module.read", write: "vacancies.module.write" },
  event: "vacancies:item.update",
  orderBy: ["name", "created_at", "updated_at"],
  // statuses sort in reverse alphabetical order: open vacancies come first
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
  properties: {
    isPublished: toPublish,
    publicShortDescription: toPublish,
    publicSalary: toPublish,
    publicExperience: toPublish,
    publicEmploymentType: toPublish,
    publicOffice: toPublish,
  },
  asked: { vacancySteps: "steps", platformsVacancies: "platformVacancy" },
  derive: ({ id }, context) => ({ ...placeOf(context.store, id), ...countHirings(context, id) }),
  // users who may follow candidates see a vacancy's steps and their automations
  inside: {
    read: followsHirings("vacancies.module.read"),
    properties: { note: { read: "vacancies.module.read" } },
    brings: ["vacancySteps", "department"],
    derive: ({ id }, { store }) => placeOf(store, id),
  },
  fieldAliases: words,
  routes(kind) {
    const listed = openByName(kind, reportMakers, ["id", "name", "status"]);
    return [signedIn("GET", path, (call) => answerList(call, listed(call)))];
  },
  readBody,
  check,
  alongside({ store }, { id, before, change }) {
    if (before && change?.rows.vacancySteps) awaitArchivingOf(store, "vacancyId", id);
  },
  afterwards: tellOfPublication,
  rows: [
    { record: vacancyStep, brings: ["step"] },
    // platforms list their publications too
    { record: platformsVacancy, read: followsHirings("vacancies.module.read"), brings: ["platform"] },
  ],
});

/** A vacancy can be published on a platform several times. */
const published = { of: "publications", distinct: "vacancyId" };

export const vacancies = {
  ...served,
  routes: [...served.routes, ...countRoutes("/vacancies/widgets", served.kind, counted), ...careerRoutes],
  settings: careerSettings,
  publicPages: careerPages,
  extensions: [
    commentsOn("vacancies", commentVacancy, ({ person }) => ({
      read: person.can("vacancies.comments.read"),
      write: person.can("vacancies.comments.write"),
      removeOthers: person.can("vacancies.comments.other.delete"),
    })),
    { adds: extend(department, { vacancies: many("vacancy", "departmentId") }), counts: { vacanciesCount: "vacancies" } },
    { adds: extend(platform, { publications: many("platformsVacancy", "platformId") }), counts: { vacanciesCount: published } },
  ],
} satisfies Feature;
