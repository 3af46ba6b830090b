import {
  survey,
  surveyScale,
  surveysApplicationBlock,
  surveysApplicationBlockField,
  surveysField,
  surveysFieldGridOption,
  surveysOption,
  vacancySurveys,
} from "#common/records/survey.ts";
import { pick } from "../../engine/data/kind.ts";
import type { Feature } from "../../engine/feature.ts";
import { linkedTo, oneOf } from "../../engine/filters.ts";
import { resource } from "../../engine/resource.ts";

const served = resource({
  path: "/surveys/common",
  record: survey,
  rights: { read: "surveys.forms.read", write: "surveys.module.write" },
  event: "surveys:common.update",
  orderBy: ["name", "status", "updated_at"],
  filters: { status: oneOf("status"), types: oneOf("type"), vacancyIds: linkedTo("vacancies") },
  counts: { submitted: "results" },
  asked: { fields: "fields", applicationBlocks: ["applications", "fields"] },
  words: { responsible: "responsibleId" },
  // whoever sees a record that names a form may know its name
  inside: { reduce: (row) => pick(row, ["id", "name", "type", "status"]) },
  rows: [
    { record: surveyScale },
    { record: surveysField, brings: ["skill"] },
    { record: surveysOption },
    { record: surveysFieldGridOption },
    { record: surveysApplicationBlock },
    { record: surveysApplicationBlockField },
  ],
});

export const surveys = {
  ...served,
  extensions: [
    {
      adds: vacancySurveys,
      members: { surveys: { read: "surveys.forms.read", write: "surveys.forms.read" } },
      filters: { surveyIds: linkedTo("surveys") },
    },
  ],
} satisfies Feature;
