/*
 * Serves analytics schemas over HTTP and decides what may be saved in them. A request body is
 * first reduced to a kind (entity, period and format), which selects the figures that
 * `readSections` accepts. For a stored schema, `saveFields` then matches the accepted sections
 * with the existing rows, while a new schema passes them on as they are. Sections and fields are
 * rows of the schema, with some values derived from the others. Responses with schemas go through
 * `withRecordNames`.
 */
import {
  analyticsEntities,
  analyticSchema,
  analyticSection,
  analyticSectionField,
  analyticsFormats,
  analyticsTimeframes,
  type AnalyticsEntity,
  type AnalyticsFormat,
  type AnalyticsTimeframe,
} from "#common/records/analyticSchema.ts";
import { idsOf } from "#common/analyticsDetails.ts";
import { userRoute, type Call } from "../../engine/call.ts";
import type { Kind } from "../../engine/data/kind.ts";
import { listResponse, recordResponse, changeResponse } from "../../engine/records.ts";
import { forbidden, invalidFields } from "../../engine/httpError.ts";
import { resource } from "../../engine/resource.ts";
import { change, create } from "../../engine/writing.ts";
import { categoriesFor, requiredDetailsOf, type SchemaKind } from "./catalogue.ts";
import { defaultSchemas } from "./defaultSchemas.ts";
import { withoutDeletedRecords } from "./withoutDeletedRecords.ts";
import { withRecordNames } from "./withRecordNames.ts";
import { visibleWith, schemaKeys, schemaListKeys } from "./permissions.ts";
import { endEmptySchedules } from "./schedules.ts";
import { saveFields, readSections } from "./sections.ts";

/**
 * Falls back to the default without an error if the value is missing or not an option. For
 * example, an unknown period in a new schema becomes "range".
 */
const oneOf = <V extends string>(options: readonly V[], value: unknown, defaultOption: V): V =>
  options.find((option) => option === value) ?? defaultOption;

/** Returns the kind of a schema. Properties that the request does not contain are those of the stored schema. */
const kindOf = (sent: Record<string, unknown>, schema?: SchemaKind): SchemaKind => ({
  entity: oneOf<AnalyticsEntity>(analyticsEntities, sent.entity, schema?.entity ?? "User"),
  period: oneOf<AnalyticsTimeframe>(analyticsTimeframes, sent.period, schema?.period ?? "range"),
  format: oneOf<AnalyticsFormat>(analyticsFormats, sent.format, schema?.format ?? "text"),
});

const fixedKindMessage = {
  en: "A schema cannot become one of another kind. Please copy it",
  ua: "Схема не може стати схемою іншого виду. Скопіюйте її",
  ru: "Схема не может стать схемой другого вида. Скопируйте ее",
};

const sectionKind: Kind<typeof analyticSection> = {
  record: analyticSection,
  indexes: [["schemaId"], ["blockId"]],
  // forms of other clients refuse null
  derive: ({ name }) => ({ name: name ?? "" }),
};
const fieldKind: Kind<typeof analyticSectionField> = {
  record: analyticSectionField,
  indexes: [["sectionId"]],
  included: ["section"],
  // Required details are worked out after deleted records have been taken out. If the only record
  // chosen for a required detail is deleted, that detail is therefore listed in `required_details`
  // again.
  derive({ property, details }, { store }) {
    const existingDetails = withoutDeletedRecords(store, details);
    return {
      details: existingDetails,
      required_details: requiredDetailsOf(property).filter((name) => idsOf(existingDetails[name]).length === 0),
    };
  },
};

/**
 * Returns the categories for a kind that need not belong to a stored schema. The period comes from
 * the query parameter "timeframe". Without parameters, the kind is "User", "range" and "text".
 */
function readCategories({ person, query }: Call) {
  // Either permission is enough, so a person who can only write schemas can still load the choices
  // for the form.
  if (!person.canAny(["analytics.schemas.read", "analytics.schemas.write"])) throw forbidden();
  return { data: categoriesFor(kindOf({ entity: query.text("entity"), period: query.text("timeframe"), format: query.text("format") })) };
}

const path = "/analytics/schema";
const { read, visible } = visibleWith(schemaKeys);

/** Schemas define the figures of reports. */
export const schemas = resource({
  path,
  record: analyticSchema,
  permissions: { read, write: "analytics.schemas.write" },
  visible,
  event: "analytics:schema.update",
  orderBy: ["name", "created_at", "updated_at"],
  defaultRecords: defaultSchemas,
  readBody(body, { store }, schema) {
    const kind = kindOf(body, schema);
    // Reports and schedules that use the schema depend on its kind.
    const changedProperty = schema && (["entity", "period", "format"] as const).find((property) => kind[property] !== schema[property]);
    // Only a valid value that differs from the stored one gets here. An omitted or unknown value
    // has already been replaced by the stored one in `kindOf`, so sending the whole unchanged
    // schema back is accepted.
    if (changedProperty) throw invalidFields({ [changedProperty]: fixedKindMessage });
    // A change without sections, such as a new name, leaves the stored fields alone. A new schema
    // without sections goes on to `readSections`, which refuses it.
    if (body.sections === undefined && schema) return body;
    // The whole form is checked before `saveFields` writes anything, so an invalid figure is
    // reported before any field has been moved or detached.
    const sections = readSections(kind, body.sections);
    // `saveFields` already writes to the database, in the transaction of the change
    return { ...body, sections: schema ? saveFields(store, schema.id, sections) : sections };
  },
  inTransaction({ store }, { change: savedValues }) {
    // Only a deletion comes without saved values. It can leave active schedules with no blocks,
    // and `endEmptySchedules` archives those in the same transaction.
    const isDeleted = !savedValues;
    if (isDeleted) endEmptySchedules(store);
  },
  rows: [sectionKind, fieldKind],
  routes: (kind) => [
    userRoute("GET", "/analytics/categories", readCategories),
    userRoute("GET", path, (call) => {
      if (!call.person.canAny(schemaListKeys)) throw forbidden();
      return withRecordNames(call, listResponse(call, kind));
    }),
    userRoute("GET", `${path}/:id`, (call) => withRecordNames(call, recordResponse(call, kind, call.params.id!))),
    userRoute("POST", path, (call) => withRecordNames(call, changeResponse(call, kind, create(call, kind)))),
    userRoute("PATCH", `${path}/:id`, (call) => withRecordNames(call, changeResponse(call, kind, change(call, kind)))),
  ],
});
