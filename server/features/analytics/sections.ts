/*
 * Turns the sections of a schema's form into rows, and matches them with the rows already stored.
 * `readSections` only validates: it checks each figure against the catalogue entry for the
 * schema's kind, and numbers sections and fields in the order sent. `saveFields` takes its result
 * and writes to the store, so it has to run second and inside the transaction of the change.
 * Between them, the `id` of a field is passed through unchecked, and counts only if it matches a
 * stored field of the same schema.
 */
import { rowOf } from "../../engine/rows.ts";
import { isDetail, toDetail, type DetailName } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import {
  analyticSection,
  analyticSectionField,
  analyticsXRanges,
  type AnalyticsOptions,
  type AnalyticsSectionField,
} from "#common/records/analyticSchema.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields } from "../../engine/httpError.ts";
import { detailsOf, specOf, type SchemaKind } from "./catalogue.ts";

const unknownFigureMessage = {
  en: "Reports of this kind have no such figure",
  ua: "У звітах цього виду немає такого показника",
  ru: "В отчетах этого вида нет такого показателя",
};
const wrongDetailMessage = {
  en: "This figure cannot be narrowed or drawn like this",
  ua: "Цей показник не можна так уточнити чи зобразити",
  ru: "Этот показатель нельзя так уточнить или изобразить",
};
const singleFigureMessage = {
  en: "A diagram shows a single figure",
  ua: "Діаграма показує лише один показник",
  ru: "Диаграмма показывает только один показатель",
};
const maxFigures = 200;
const tooManyFiguresMessage = {
  en: "A schema has 200 figures at most",
  ua: "У схемі може бути щонайбільше 200 показників",
  ru: "В схеме может быть не больше 200 показателей",
};

/**
 * Anything but an array counts as an empty list, so a form without sections ends in the "required"
 * error of `readSections`.
 */
const asRows = (sent: unknown): Row[] => (Array.isArray(sent) ? sent.map(rowOf) : []);

/** Reads the details of a figure. Each is a record's id or a list of ids. */
function readDetails(allowed: DetailName[], sent: unknown): Row {
  return Object.fromEntries(
    Object.entries(rowOf(sent)).map(([name, value]) => {
      // One unsuitable detail rejects the whole form instead of being dropped, so a figure is not
      // saved with a wider meaning than the user chose.
      if (!isDetail(name) || !allowed.includes(name)) throw invalidFields({ sections: wrongDetailMessage });
      return [name, toDetail(name, value)];
    }),
  );
}

/** Reads the display options of a figure. The diagram type is defined by the catalogue, the time step by the user. */
export function readOptions(spec: { diagramTypes?: readonly string[]; hasTimeSteps?: true }, sent: unknown): AnalyticsOptions {
  // Whatever remains in `others` is an unknown option, and is refused below.
  const { diagramType, xRange, ...others } = rowOf(sent);
  // One type or a list.
  const requestedTypes = [diagramType ?? []].flat();
  // An omitted type gives an empty list, which passes. If the catalogue has no diagram types for
  // the figure, each requested type fails.
  const isDiagramAllowed = requestedTypes.every((type) => spec.diagramTypes?.includes(type as string));
  const step = spec.hasTimeSteps ? analyticsXRanges.find((option) => option === xRange) : undefined;
  // A figure with time steps must name a valid one, and a figure without them must not send any.
  const isStepAllowed = spec.hasTimeSteps ? step !== undefined : !xRange;
  if (Object.keys(others).length > 0 || !isDiagramAllowed || !isStepAllowed) throw invalidFields({ sections: wrongDetailMessage });
  // The request's diagram types are only checked. What is returned is the catalogue's full list,
  // so asking for one of two types still gives both.
  return {
    ...(spec.diagramTypes && { diagramType: [...spec.diagramTypes] as AnalyticsOptions["diagramType"] & string[] }),
    ...(step && { xRange: step }),
  };
}

function readFigure(kind: SchemaKind, sent: Row): Row {
  const spec = specOf(kind, sent.category, sent.property);
  if (!spec) throw invalidFields({ sections: unknownFigureMessage });
  const { id, category, property, details, options } = sent;
  // Only these properties are kept from the request. The `id` is needed by `saveFields` to find
  // the stored field.
  return { id, category, property, details: readDetails(detailsOf(spec), details), options: readOptions(spec, options) };
}

/** Reads the sections of a schema's form, and checks their figures against the catalogue. */
export function readSections(kind: SchemaKind, sent: unknown): Row[] {
  const sections = asRows(sent).map(({ name, fields }) => ({ name, fields: asRows(fields).map((field) => readFigure(kind, field)) }));
  const count = sections.flatMap(({ fields }) => fields).length;
  if (count === 0) throw invalidFields({ sections: "required" });
  // Sections are counted as well, because empty ones add no figures: 201 sections with a single
  // figure between them are refused.
  if (count > maxFigures || sections.length > maxFigures) throw invalidFields({ sections: [{ message: tooManyFiguresMessage }] });
  // The count is at least 1 here, so a diagram has exactly one section with one figure.
  if (kind.format === "diagram" && (count > 1 || sections.length > 1)) throw invalidFields({ sections: singleFigureMessage });
  return withOrdering(sections.map((section) => ({ ...section, fields: withOrdering(section.fields) })));
}

const withOrdering = <T extends Row>(rows: T[]) => rows.map((row, ordering) => ({ ...row, ordering }));

type Field = Pick<AnalyticsSectionField, "id" | "category" | "property">;

/**
 * Lists fields in the order of the form, section by section. Removed fields have no section, so
 * they are not found here and cannot be matched again.
 */
export const fieldsOf = (store: Store, schema: Id) =>
  store
    .find(analyticSection, "schemaId = ? ORDER BY ordering", schema)
    .flatMap(({ id }) => store.find(analyticSectionField, "sectionId = ? ORDER BY ordering", id));

/**
 * Updates the fields of a schema, and keeps their ids, to which reports and schedules refer. If the form sends no ids, fields are matched
 * by their figure, in order. Removed fields are kept for existing reports.
 */
export function saveFields(store: Store, schema: Id, sent: Row[]): Row[] {
  const sectionIds = store.find(analyticSection, "schemaId = ? ORDER BY ordering", schema).map(({ id }) => id);
  const remaining: Field[] = fieldsOf(store, schema);
  // A single id in the form switches matching to ids for all fields. A field sent without one is
  // then new, even if a stored field has the same figure.
  const sendsIds = sent.some(({ fields }) => (fields as Row[]).some(({ id }) => id));
  const sections = sent.map((section, index) => {
    // Sections are reused by position, not by name. With two stored sections and three sent, the
    // first two keep their ids and the third is inserted.
    const sectionId = sectionIds[index] ?? store.insert(analyticSection, { schemaId: schema, ordering: index });
    const fields = (section.fields as Row[]).map((field) => {
      const matchIndex = remaining.findIndex(
        ({ id, category, property }) => category === field.category && property === field.property && (!sendsIds || id === field.id),
      );
      // Taking the match out of `remaining` lets each stored field be used once. If a form has the
      // same figure twice, the first takes the first stored field and the second the next one, or
      // becomes new.
      const [existing] = matchIndex < 0 ? [] : remaining.splice(matchIndex, 1);
      // The match may come from another section, so the field is moved to the one that now
      // contains it.
      if (existing) store.update(analyticSectionField, existing.id, { sectionId });
      // Overwrites the sent id, so an id that matches no field of this schema is not passed on.
      return { ...field, id: existing?.id };
    });
    return { ...section, id: sectionId, fields };
  });
  // Whatever was not matched is no longer in the form. Detaching it keeps its id and property
  // readable for the reports that refer to it.
  for (const { id } of remaining) store.update(analyticSectionField, id, { sectionId: null });
  return sections;
}
