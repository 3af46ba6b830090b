import type { Permission } from "#common/permissions/index.ts";
import { field, fieldGroup, fieldOption, type FieldEntity } from "#common/records/field.ts";
import { candidatesFieldValue, usersFieldValue } from "#common/records/fieldValue.ts";
import { userRoute } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import type { Sql } from "../engine/data/database.ts";
import type { Kind } from "../engine/data/kind.ts";
import { dictionary } from "../engine/dictionary.ts";
import type { Feature } from "../engine/feature.ts";
import { oneOf } from "../engine/filters.ts";
import { recordResponse } from "../engine/records.ts";
import { invalidFields } from "../engine/httpError.ts";
import type { Resource } from "../engine/resource.ts";

const emptyListErrors = {
  fields: {
    en: "A group needs at least one field",
    ua: "Група повинна мати хоча б одне поле",
    ru: "В группе должно быть хотя бы одно поле",
  },
  options: {
    en: "A field to choose in needs at least one option",
    ua: "Поле з вибором повинно мати хоча б один варіант",
    ru: "У поля с выбором должен быть хотя бы один вариант",
  },
};

/** Checks a list that must not be empty. New records have to contain it, changes can omit it. */
const isMissing = (rows: unknown[] | undefined, isNew: boolean) => (rows ? rows.length === 0 : isNew);

/** Ignores another entity of a group and another type of a field, because stored values depend on them. */
const check: Resource<typeof fieldGroup>["check"] = ({ store }, { values, rows: { fields } }, record) => {
  if (record) delete values.entity;
  if (isMissing(fields, !record)) throw invalidFields({ fields: emptyListErrors.fields });
  for (const { id, change } of fields ?? []) {
    const stored = id ? store.get(field, id) : undefined;
    if (stored) delete change.values.type;
    const type = stored?.type ?? change.values.type;
    if (type === "text") delete change.rows.options;
    else if (isMissing(change.rows.options, !stored)) throw invalidFields({ fields: emptyListErrors.options });
  }
};

/** Permissions for the values of employees and candidates. They include the names of the fields. */
const readPermissions: Record<FieldEntity, Permission[]> = {
  users: ["users.information.fields.other.read", "profile.information.fields.read"],
  candidates: ["candidates.information.customFields.read"],
};

function visible({ person }: Context): Sql {
  const canRead = (keys: Permission[]) => ["fields.module.read" as const, ...keys].some((key) => person.can(key));
  const entities = Object.entries(readPermissions).flatMap(([entity, keys]) => (canRead(keys) ? [entity] : []));
  return { sql: "entity IN (SELECT value FROM json_each(?))", values: [JSON.stringify(entities)] };
}

const groups = dictionary("fields", fieldGroup, {
  path: "/fields/groups",
  orderBy: ["ordering"],
  isReorderable: true,
  visible,
  // `of` lists properties that a user must be able to see. Forms use this filter for all users, so it lists none.
  filters: { entity: { ...oneOf("entity"), of: [] } },
  check,
  event: "fields:groups.update",
  rows: [{ record: fieldOption }, { record: usersFieldValue }, { record: candidatesFieldValue }],
});

export const fieldKind: Kind<typeof field> = { record: field, included: ["group"] };

/** Single fields require permission for their group. */
const readableField: typeof fieldKind = {
  ...fieldKind,
  visible(context) {
    const { sql, values } = visible(context);
    return { sql: `groupId IN (SELECT id FROM fieldGroup WHERE ${sql})`, values };
  },
};

/** Custom fields of people, changed as part of their group. */
export const fields: Feature = {
  kinds: [...groups.kinds, fieldKind],
  routes: [...groups.routes, userRoute("GET", "/fields/:id", (call) => recordResponse(call, readableField, call.params.id!))],
};
