/*
 * Defines the tags resource as a dictionary with a filter by application and a check of the
 * applications that are sent.
 */
import { tag, tagApplications } from "#common/records/tag.ts";
import { dictionary } from "../engine/dictionary.ts";
import type { Filter } from "../engine/filters.ts";
import { invalidFields } from "../engine/httpError.ts";
import type { Resource } from "../engine/resource.ts";

/** Filters tags by the kind of record that can have them. */
const application: Filter = {
  of: [],
  // One common entry is enough: a tag for ["users", "questions"] is found when ["users"] is
  // requested.
  where: (requested) => ({
    sql: "EXISTS (SELECT 1 FROM json_each(applications) AS held JOIN json_each(?) AS asked ON asked.value = held.value)",
    values: [JSON.stringify(requested)],
  }),
};

/**
 * An empty list passes, because every is true without entries.
 */
const areApplications = (value: unknown) => Array.isArray(value) && value.every((entry) => tagApplications.includes(entry));

/**
 * Values without applications are accepted unchecked, so other fields can be changed alone.
 */
const check: Resource<typeof tag>["check"] = (_call, { values }) => {
  if ("applications" in values && !areApplications(values.applications)) throw invalidFields({ applications: "choice" });
};

export const tags = dictionary("tags", tag, { filters: { application }, check });
