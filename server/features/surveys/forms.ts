import { vacancySurveys } from "#common/records/added/surveys.ts";
import type { ApiEnvelope, Id } from "#common/api.ts";
import {
  survey,
  surveyScale,
  surveysApplicationBlock,
  surveysApplicationBlockField,
  surveysField,
  surveysFieldGridOption,
  surveysOption,
} from "#common/records/survey.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import { pick } from "../../engine/data/kind.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Feature } from "../../engine/feature.ts";
import { linkedTo, oneOf } from "../../engine/filters.ts";
import { listResponse, getVisible, listFor, withPickerAccess } from "../../engine/records.ts";
import { resource } from "../../engine/resource.ts";
import { reportMakerKeys } from "../analytics/public.ts";
import { canCreateLinks, collectLinks, linksRoute } from "../tokens/public.ts";
import { readBody, fieldAliases } from "./body.ts";
import { check } from "./check.ts";
import { resumeStuckRuns, updateRunsOfForm } from "./leaving.ts";
import { linkRoutes } from "./links.ts";
import { broadcastForm } from "./notifications.ts";

const path = "/surveys/common";

/** Cached, because counting would be the most expensive part of each list. */
const countResults = (store: Store, id: Id): number =>
  store.remember(
    `results of ${id}`,
    () => store.first<{ total: number }>("SELECT count(*) AS total FROM surveyResult WHERE surveyId = ?", id)!.total,
  );

/** Contents of vacancies that are left out, since forms show only the names of their vacancies. */
const vacancyKinds = ["vacancyStep", "platformsVacancy"];

function formListResponse(call: Call): ApiEnvelope<Id[]> {
  const kind = listKindFor(call);
  return listResponse(call, kind, listFor(call, kind), new ResponseBuilder(call, { without: vacancyKinds }));
}

/** Responds with a form, and with only the names of its respondents, since there can be thousands. */
function formResponse(call: Call): ApiEnvelope<Id> {
  const response = new ResponseBuilder(call, { without: vacancyKinds, publicOnly: ["user"] });
  const form = getVisible(call, formResource.kind, call.params.id!);
  response.add(formResource.kind, [form], call.query.names("relations"));
  return response.envelope(form.id);
}

/** The only form of this type, which every company has from the start. Users cannot create another. */
const enps = {
  name: "eNPS",
  type: "enps",
  scale: { type: "rating", payload: { min: 0, max: 10 } },
  fields: [{ fieldType: "survey", question: "How likely are you to recommend our company as a place to work?", isRequired: true }],
};

const formResource = resource({
  path,
  record: survey,
  permissions: { read: "surveys.forms.read", write: "surveys.module.write" },
  event: broadcastForm,
  orderBy: ["name", "status", "updated_at"],
  filters: { status: oneOf("status"), types: oneOf("type"), vacancyIds: linkedTo("vacancies") },
  properties: {
    tokens: { read: (person) => canCreateLinks(person, "survey") },
    vacancies: { read: "vacancies.module.read", write: "vacancies.module.write" },
  },
  derive: ({ id }, { store }) => ({ submitted: countResults(store, id) }),
  computedRelations: { tokens: collectLinks("surveyId") },
  // named here, so that questions and blocks are included only on request
  requestNames: { fields: "fields", applicationBlocks: "fields", tokens: ["tokens", "tokens.reusable"] },
  // users who see a record with a form may know its name and reviewer
  whenIncluded: { toPublic: (row) => pick(row, ["id", "name", "type", "responsibleId"]), included: ["responsible"], derive: () => ({}) },
  defaultRecords: { enps },
  fieldAliases,
  readBody,
  check,
  // evaluations no longer wait for answers to a deleted or blocked form
  inTransaction(call, { id, change }) {
    if (!change) resumeStuckRuns(call);
    else if (change.values.status) updateRunsOfForm(call, id);
  },
  rows: [
    { record: surveyScale },
    { record: surveysField, included: ["skill"] },
    { record: surveysOption, idLinks: ["fieldId"] },
    { record: surveysFieldGridOption },
    { record: surveysApplicationBlock },
    { record: surveysApplicationBlockField },
  ],
  routes: (kind) => [
    userRoute("GET", path, formListResponse),
    userRoute("GET", `${path}/:id`, formResponse),
    linksRoute(path, kind, "survey", "surveyAccess"),
    ...linkRoutes,
  ],
});

/** Users who create reports or schemas can select forms without permission to read them. They only get these properties. */
const listKindFor = withPickerAccess(formResource.kind, reportMakerKeys, ["id", "name", "type", "status"]);

export const surveys = {
  ...formResource,
  extensions: [
    {
      extension: vacancySurveys,
      // users who can edit a vacancy may select any form that they can read
      properties: { surveys: { read: "surveys.forms.read", write: "surveys.forms.read" } },
      filters: { surveyIds: linkedTo("surveys") },
    },
  ],
} satisfies Feature;
