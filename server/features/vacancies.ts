/*
 * Declares vacancies as a resource and adds what surrounds them: widget counts, career pages,
 * comments, and counts on departments and platforms. The declaration holds permissions, sort
 * orders and filters, which `resource` turns into routes and a kind. Hooks take part in a save:
 * `readBody` and `check` deal with the request, `inTransaction` schedules archiving, and
 * `beforeCommit` handles notifications of publication.
 */
import { extend, many } from "#common/record.ts";
import { commentVacancy } from "#common/records/added/vacancies.ts";
import { department } from "#common/records/department.ts";
import { platform } from "#common/records/platform.ts";
import { platformsVacancy, vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { userRoute } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { linkedTo, oneOf } from "../engine/filters.ts";
import { listResponse, withPickerAccess } from "../engine/records.ts";
import { resource } from "../engine/resource.ts";
import { reportMakerKeys } from "./analytics/public.ts";
import { countHirings, readableWithHirings } from "./candidates/public.ts";
import { scheduleArchivingFor } from "./automations/public.ts";
import { commentsOn } from "./comments/public.ts";
import { check, readBody, fieldAliases } from "./vacancies/body.ts";
import { careerPages, careerRoutes } from "./vacancies/career.ts";
import { careerSettings, notifyOfPublication } from "./vacancies/notifications.ts";
import { publicLocationOf } from "./vacancies/publicLocation.ts";
import { countRoutes } from "./dashboard/public.ts";

/** Counts only open vacancies unless a status is given. */
const countWidget = {
  permission: "vacancies.module.read",
  filters: widgetFilters.vacanciesCount,
  defaultFilters: ["status=open"],
} as const;

/**
 * Restricts writing only. A person without this permission can still save the other properties of
 * the same form; the values of these are ignored.
 */
const publishPermission = { write: "vacancies.publications.publish" } as const;

/**
 * Used for the resource and for its list route below, which must stay at the same address.
 */
const path = "/vacancies/common";

const vacancyResource = resource({
  path,
  record: vacancy,
  permissions: { read: "vacancies.module.read", write: "vacancies.module.write" },
  event: "vacancies:item.update",
  orderBy: ["name", "created_at", "updated_at"],
  // in descending order, the statuses are "open", "close", "archive"; vacancies with the same status are sorted by name from A to Z
  sorts: { department: ["department.name"], status: ["status", "-name"], statusAndName: ["-status", "name"] },
  filters: {
    status: oneOf("status"),
    isPublished: oneOf("isPublished"),
    country: linkedTo("locations.country"),
    departmentIds: oneOf("departmentId"),
    platformIds: linkedTo("platformsVacancies.platform"),
    stepIds: linkedTo("vacancySteps.step"),
    // "NULL" selects vacancies without an office
    locationIds: linkedTo("locations", "NULL"),
    employmentIds: linkedTo("employments"),
  },
  properties: {
    isPublished: publishPermission,
    publicShortDescription: publishPermission,
    publicSalary: publishPermission,
    publicExperience: publishPermission,
    publicEmploymentType: publishPermission,
    publicOffice: publishPermission,
  },
  requestNames: { vacancySteps: "steps", platformsVacancies: "platformVacancy" },
  // These values are worked out from other records by the vacancy's id.
  derive: ({ id }, context) => ({ ...publicLocationOf(context.store, id), ...countHirings(context, id) }),
  // users who can read hirings see a vacancy's steps and their automations
  whenIncluded: {
    read: readableWithHirings("vacancies.module.read"),
    properties: { note: { read: "vacancies.module.read" } },
    included: ["vacancySteps", "department"],
    // Leaves out the numbers of hirings, which only the vacancy's own response contains.
    derive: ({ id }, { store }) => publicLocationOf(store, id),
  },
  fieldAliases,
  routes(kind) {
    // The kind is chosen for each call, so it can differ between people. Picker access names just
    // the three properties listed here.
    const kindFor = withPickerAccess(kind, reportMakerKeys, ["id", "name", "status"]);
    return [userRoute("GET", path, (call) => listResponse(call, kindFor(call)))];
  },
  readBody,
  check,
  inTransaction({ store }, { id, before, change }) {
    // Runs when the steps of an existing vacancy change. A new vacancy has no `before`, and a
    // change of the name alone has no rows of steps, so neither schedules anything.
    if (before && change?.rows.vacancySteps) scheduleArchivingFor(store, "vacancyId", id);
  },
  beforeCommit: notifyOfPublication,
  rows: [
    { record: vacancyStep, included: ["step"] },
    // platforms list their publications too
    { record: platformsVacancy, read: readableWithHirings("vacancies.module.read"), included: ["platform"] },
  ],
});

/** A vacancy can be published on a platform several times. */
const publishedVacancies = { of: "publications", distinct: "vacancyId" };

/**
 * `routes` has to follow the spread, because the later property wins; it repeats the resource's
 * own routes to keep them. Departments count vacancies directly, as each has one `departmentId`.
 * Platforms count distinct vacancies among their publications, so two links to the same vacancy
 * count as one.
 */
export const vacancies = {
  ...vacancyResource,
  routes: [...vacancyResource.routes, ...countRoutes("/vacancies/widgets", vacancyResource.kind, countWidget), ...careerRoutes],
  settings: careerSettings,
  publicPages: careerPages,
  extensions: [
    commentsOn("vacancies", commentVacancy, ({ person }) => ({
      read: person.can("vacancies.comments.read"),
      write: person.can("vacancies.comments.write"),
      removeOthers: person.can("vacancies.comments.other.delete"),
    })),
    { extension: extend(department, { vacancies: many("vacancy", "departmentId") }), counts: { vacanciesCount: "vacancies" } },
    {
      extension: extend(platform, { publications: many("platformsVacancy", "platformId") }),
      counts: { vacanciesCount: publishedVacancies },
    },
  ],
} satisfies Feature;
