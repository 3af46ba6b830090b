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
import { token } from "#common/records/token.ts";
import { signedIn, type Call } from "../../engine/call.ts";
import type { Context } from "../../engine/context.ts";
import { pick } from "../../engine/data/kind.ts";
import { load } from "../../engine/data/load.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Feature } from "../../engine/feature.ts";
import { linkedTo, oneOf } from "../../engine/filters.ts";
import { answerList, existing, listFor, openByName } from "../../engine/records.ts";
import { resource } from "../../engine/resource.ts";
import { reportMakers } from "../analytics/public.ts";
import { linkOf, linksRoute, canHandOut, tokenKind } from "../tokens/public.ts";
import { readBody, fieldAliases } from "./body.ts";
import { check } from "./check.ts";
import { resumeStuckRuns } from "./leaving.ts";
import { linkRoutes } from "./links.ts";
import { announceForm } from "./news.ts";

const path = "/surveys/common";

/** Counting results for each page would be its most expensive part. */
const countResults = (store: Store, id: Id): number =>
  store.remember(
    `results of ${id}`,
    () => store.first<{ total: number }>("SELECT count(*) AS total FROM surveyResult WHERE surveyId = ?", id)!.total,
  );

/** The menu needs only this link. There may be thousands of others. */
function reusableLink(id: Id, { store, person, web = "" }: Context) {
  if (!canHandOut(person, "survey")) return undefined;
  const [link] = store.find(token, "surveyId = ? AND type = 'surveyAccessReusable'", id);
  return link ? { ...pick(link, ["id", "token"]), link: linkOf(web, link) } : null;
}

/** Forms show only the names of vacancies that use them. */
const ofVacancies = ["vacancyStep", "platformsVacancy"];

/** A form for all employees has thousands of links. Lists need only the public one. */
function answerForms(call: Call) {
  const reply = new ResponseBuilder(call, { without: ["token", ...ofVacancies] });
  const kind = listed(call);
  const answer = answerList(call, kind, listFor(call, kind), reply);
  if (!call.query.names("relations").includes("tokens")) return answer;
  const forms = answer.result.map((id) => reply.data.survey![id]!);
  const links = forms.flatMap(({ reusable }) => reusable?.id ?? []);
  reply.add(tokenKind, load(call, tokenKind, links));
  for (const form of forms) form.tokens = form.reusable ? [form.reusable.id] : [];
  return answer;
}

/** Names are enough for thousands of respondents. */
function answerForm(call: Call): ApiEnvelope<Id> {
  const reply = new ResponseBuilder(call, { without: ofVacancies, inPart: ["user"] });
  const form = existing(call, served.kind, call.params.id!);
  reply.add(served.kind, [form], call.query.names("relations"));
  return reply.envelope(form.id);
}

/** Nobody can create such a form, so every company has one. */
const enps = {
  name: "eNPS",
  type: "enps",
  scale: { type: "rating", payload: { min: 0, max: 10 } },
  fields: [{ fieldType: "survey", question: "How likely are you to recommend our company as a place to work?", isRequired: true }],
};

const served = resource({
  path,
  record: survey,
  permissions: { read: "surveys.forms.read", write: "surveys.module.write" },
  event: announceForm,
  orderBy: ["name", "status", "updated_at"],
  filters: { status: oneOf("status"), types: oneOf("type"), vacancyIds: linkedTo("vacancies") },
  properties: {
    tokens: { read: (person) => canHandOut(person, "survey") },
    vacancies: { read: "vacancies.module.read", write: "vacancies.module.write" },
  },
  derive: ({ id }, context) => ({ submitted: countResults(context.store, id), reusable: reusableLink(id, context) }),
  asked: { fields: "fields", applicationBlocks: "fields" },
  // users who see a record with a form may know its name and reviewer
  inside: { reduce: (row) => pick(row, ["id", "name", "type", "responsibleId"]), brings: ["responsible"], derive: () => ({}) },
  firsts: { enps },
  fieldAliases,
  readBody,
  check,
  alongside(call, { change }) {
    if (!change) resumeStuckRuns(call);
  },
  rows: [
    { record: surveyScale },
    { record: surveysField, brings: ["skill"] },
    { record: surveysOption },
    { record: surveysFieldGridOption },
    { record: surveysApplicationBlock },
    { record: surveysApplicationBlockField },
  ],
  routes: (kind) => [
    signedIn("GET", path, answerForms),
    signedIn("GET", `${path}/:id`, answerForm),
    linksRoute(path, kind, "survey", "surveyAccess"),
    ...linkRoutes,
  ],
});

const listed = openByName(served.kind, reportMakers, ["id", "name", "type", "status"]);

export const surveys = {
  ...served,
  extensions: [
    {
      adds: vacancySurveys,
      properties: { surveys: { read: "surveys.forms.read", write: "surveys.forms.read" } },
      filters: { surveyIds: linkedTo("surveys") },
    },
  ],
} satisfies Feature;
