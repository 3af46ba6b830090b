/*
 * Serves reports under /analytics/reports and registers the job that calculates them. A POST goes
 * to orderReport, the job registered under calculationJobName does the calculation, and the GET
 * routes return the stored rows of reports, blocks and figures. Access has two levels: reportKind
 * is visible to people who can read or order reports, while requireRead also demands the read
 * permission for the list and for a single report.
 */
import { analyticBlock, analyticReport, analyticSectionFieldValue } from "#common/records/analyticReport.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Feature } from "../../engine/feature.ts";
import { oneOf } from "../../engine/filters.ts";
import { lossesRoute } from "../../engine/losses.ts";
import { listResponse, recordResponse, listFor } from "../../engine/records.ts";
import type { Person } from "../../engine/person.ts";
import { forbidden } from "../../engine/httpError.ts";
import type { Resource } from "../../engine/resource.ts";
import { remove } from "../../engine/writing.ts";
import { calculationJob } from "./calculationJob.ts";
import { lossOf, withoutDeletedRecords } from "./withoutDeletedRecords.ts";
import { calculationJobName } from "./makeReport.ts";
import { withRecordNames } from "./withRecordNames.ts";
import { orderReport } from "./orderReport.ts";
import { visibleWith, reportKeys } from "./permissions.ts";

/**
 * Stricter than reportKeys, which also admits people who can only order reports. The update event
 * and the reading routes both depend on it.
 */
const canRead = (person: Person) => person.can("analytics.reports.read");

export const reportKind: Resource<typeof analyticReport> = {
  record: analyticReport,
  ...visibleWith(reportKeys),
  write: "analytics.reports.write",
  // Not sent to users who can only order reports, because they cannot open them.
  event: ({ service, tenant, page }, id) => service.events.send(tenant, "analytics:report.update", { data: { id } }, canRead, page),
  sorts: { name: ["name"], status: ["status"], updatedAt: ["updatedAt"] },
  // Blocks are only included on request.
  requestNames: { blocks: "blocks" },
  filters: {
    status: oneOf("status"),
    schemas: {
      of: [],
      // Finds reports with at least one block of the given schemas. The ids are passed as one JSON
      // array, so a single placeholder serves any number of them, and an empty array matches no
      // report.
      where: (schemaIds) => ({
        sql: "analyticReport.id IN (SELECT reportId FROM analyticBlock WHERE schemaId IN (SELECT value FROM json_each(?)))",
        values: [JSON.stringify(schemaIds)],
      }),
    },
  },
};
const blockKind: Kind<typeof analyticBlock> = {
  record: analyticBlock,
  included: ["schema"],
  indexes: [["reportId"], ["schemaId"]],
  // other clients show the name as it is, before that of the schema
  derive: ({ name }) => ({ name: name ?? "" }),
};
const valueKind: Kind<typeof analyticSectionFieldValue> = {
  record: analyticSectionFieldValue,
  included: ["field", "section"],
  // Adapts the details of a figure to the records that still exist, without changing what is
  // stored.
  derive({ details, lost }, { store }) {
    // The form for repeating a report starts with these details, so it must not contain deleted records.
    const existingDetails = withoutDeletedRecords(store, details);
    // Compares the stored details with the existing ones, so it covers only deletions since the
    // figure was stored.
    const lostSince = lossOf(details, existingDetails);
    // If one of two skills was deleted since, the result is "later"; if both were, it is "all".
    // Without a new loss, the stored value of lost remains.
    return { details: existingDetails, lost: lostSince === "some" ? "later" : (lostSince ?? lost) };
  },
  indexes: [["blockId"], ["fieldId"]],
};

const path = "/analytics/reports";

/**
 * Wraps a route's handler so that the permission is checked first. Without it the handler does not
 * run and the request fails as forbidden.
 */
const requireRead =
  <Result>(handle: (call: Call) => Result) =>
  (call: Call) => {
    if (!canRead(call.person)) throw forbidden();
    return handle(call);
  };

/** Reports with calculated results. */
export const reports: Feature = {
  kinds: [reportKind, blockKind, valueKind],
  routes: [
    // The list never includes results, even on request.
    userRoute(
      "GET",
      path,
      requireRead((call) =>
        listResponse(call, reportKind, listFor(call, reportKind), new ResponseBuilder(call, { without: [analyticSectionFieldValue.kind] })),
      ),
    ),
    userRoute(
      "GET",
      `${path}/:id`,
      requireRead((call) => withRecordNames(call, recordResponse(call, reportKind, call.params.id!))),
    ),
    userRoute("POST", path, (call) => orderReport(call, reportKind)),
    userRoute("DELETE", `${path}/:id`, (call) => remove(call, reportKind)),
    lossesRoute(path, reportKind),
  ],
  jobs: { [calculationJobName]: calculationJob(reportKind) },
};
