import { isDetail, toDetail, type Details } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import type { AnalyticsCategories, AnalyticsOptions } from "#common/records/analyticSchema.ts";
import { specOf } from "../catalogue.tsx";
import type { SchemaEntry } from "../store.ts";

export type FieldValues = { id?: Id; category: string; property: string; details: Details; options: AnalyticsOptions };
export type SectionValues = { id?: Id; name: string; fields: FieldValues[] };

export const newField: FieldValues = { category: "", property: "", details: {}, options: {} };
export const newSection: SectionValues = { name: "", fields: [newField] };

type Ordered = { ordering?: number | null };
export const byOrdering = (a: Ordered, b: Ordered) => (a.ordering ?? 0) - (b.ordering ?? 0);

/** Returns a schema's sections and their fields in order. */
export const sectionsInOrder = ({ sections }: Pick<SchemaEntry, "sections">) =>
  (sections ?? []).toSorted(byOrdering).map((section) => ({ ...section, fields: (section.fields ?? []).toSorted(byOrdering) }));

/** Converts sections to form values. A copy gets new ids. */
export function toSectionValues(schema: SchemaEntry, { isCopy }: { isCopy: boolean }): SectionValues[] {
  const keepId = (id: Id) => (isCopy ? {} : { id });
  return sectionsInOrder(schema).map(({ id, name, fields }) => ({
    ...keepId(id),
    name: name ?? "",
    fields: fields.map(({ id: fieldId, category, property, details, options }) => ({
      ...keepId(fieldId),
      category,
      property,
      details: details ?? {},
      options: options ?? {},
    })),
  }));
}

/** Returns the options of a newly selected property: all chart types, but no time step yet. */
export function optionsFor(categories: AnalyticsCategories, category: string, property: string): AnalyticsOptions {
  const { diagramType, xRange } = specOf(categories, category, property)?.options ?? {};
  return { ...(diagramType && { diagramType }), ...(xRange !== undefined && { xRange: "" }) };
}

/** Adds the details that were left empty: an empty string for a single record, else an empty list. */
export const toSentDetails = (details: Details = {}): Details =>
  Object.fromEntries(Object.entries(details).map(([name, value]) => [name, isDetail(name) ? toDetail(name, value) : value]));

/** Converts form values to the request. A chart has a single section; unchanged sections are not part of `values`. */
export function toBody({ sections, ...values }: Record<string, unknown>, format: unknown) {
  if (!sections) return values;
  const sentSections = (sections as SectionValues[]).slice(0, format === "text" ? undefined : 1);
  return {
    ...values,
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
