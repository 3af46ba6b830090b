import { isDetail, toDetail, type Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import type { AnalyticsCategories, AnalyticsOptions } from "#common/records/analyticSchema.ts";
import { specOf } from "../catalogue.tsx";
import type { SchemaEntry } from "../store.ts";

/** A figure of the schema. `property` is its name in the catalogue, `details` are its default filters. */
export type FieldValues = { id?: Id; category: string; property: string; details: Details; options: AnalyticsOptions };
export type SectionValues = { id?: Id; name: string; fields: FieldValues[] };

export const newField: FieldValues = { category: "", property: "", details: {}, options: {} };
export const newSection: SectionValues = { name: "", fields: [newField] };

type Ordered = { ordering?: number | null };
export const byOrdering = (a: Ordered, b: Ordered) => (a.ordering ?? 0) - (b.ordering ?? 0);

/** Returns a schema's sections and their fields in order. */
export const sectionsInOrder = ({ sections }: Pick<SchemaEntry, "sections">) =>
  (sections ?? []).toSorted(byOrdering).map((section) => ({ ...section, fields: (section.fields ?? []).toSorted(byOrdering) }));

/** Converts sections to form values. A copy has no ids, so that the server creates new ones. */
export function toSectionValues(schema: SchemaEntry, { isCopy }: { isCopy: boolean }): SectionValues[] {
  const idUnlessCopied = (id: Id) => (isCopy ? {} : { id });
  return sectionsInOrder(schema).map(({ id, name, fields }) => ({
    ...idUnlessCopied(id),
    name: name ?? "",
    fields: fields.map(({ id: fieldId, category, property, details, options }) => ({
      ...idUnlessCopied(fieldId),
      category,
      property,
      details: details ?? {},
      options: options ?? {},
    })),
  }));
}

/** Returns the options of a newly selected figure: all its chart types, and an empty time step if it needs one. */
export function optionsFor(categories: AnalyticsCategories, category: string, property: string): AnalyticsOptions {
  const { diagramType, xRange } = specOf(categories, category, property)?.options ?? {};
  return { ...(diagramType && { diagramType }), ...(xRange !== undefined && { xRange: "" }) };
}

/** Converts a figure's filters to the request. Empty filters are sent, too: as "" if they select a single record, otherwise as []. */
export const toSentDetails = (details: Details = {}): Details =>
  Object.fromEntries(Object.entries(details).map(([name, value]) => [name, isDetail(name) ? toDetail(name, value) : value]));

/** Converts form values to the request. They contain the sections only if the user has changed them. */
export function toBody({ sections, ...values }: Record<string, unknown>, format: unknown) {
  if (!sections) return values;
  const maxSections = format === "text" ? Infinity : 1;
  const sentSections = (sections as SectionValues[]).slice(0, maxSections);
  return {
    ...values,
    // sections are sent without ids, because the server identifies them by their position
    sections: sentSections.map(({ name, fields }, ordering) => ({
      name,
      ordering,
      fields: fields.map(({ id, category, property, details, options }, index) => ({
        ...(id && { id }),
        category,
        property,
        details: toSentDetails(details),
        options,
        ordering: index,
      })),
    })),
  };
}
