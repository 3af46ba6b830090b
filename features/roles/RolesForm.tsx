/*
 * Adapts the shared dictionary form to roles by adding permission fields, a validation rule and
 * special initial values for copies. `DictionaryForm` receives the prepared item and the schema,
 * and the permission components are placed inside it.
 */
import { useMemo } from "react";
import * as v from "valibot";
import { isGrantable, grantsAnyAccess } from "#common/permissions/roles.ts";
import { role, type Role } from "#common/records/role.ts";
import { useCan } from "#core/session/useAuth.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { PermissionsCard } from "./permissions/PermissionsCard.tsx";
import { RoleKindFields } from "./RoleKindFields.tsx";

/** Loads the permissions that the form lists. The route waits for it. */
export { ready } from "./permissions/catalogue.ts";

/**
 * A loose object lets fields without an entry pass through validation. `permissions` comes after
 * the spread, so it overrides an entry of that name from `recordSchema`.
 */
const schema = v.looseObject({
  ...recordSchema(role, "roles").entries,
  permissions: v.pipe(
    v.array(v.string()),
    v.check((keys: string[]) => grantsAnyAccess(keys), "roles:components.forms.validation.permissions.minLength"),
  ),
});

export function RolesForm(props: RecordFormProps<Role>) {
  const { mode, item } = props;
  const canGrantAll = useCan()("all");
  /** Initial values. A copy has no name yet, and only those permissions that the user may grant. */
  const initialItem = useMemo(() => {
    if (mode !== "copy" || !item) return item;
    const { permissions } = item;
    // Grantability is judged against the full list of the source role, not the list being
    // filtered.
    return { ...item, name: "", permissions: permissions.filter((key) => isGrantable(key, permissions, canGrantAll)) };
  }, [mode, item, canGrantAll]);
  // False without an item, so a new role gets the note and all permission fields.
  const isOwnerRole = !!item?.permissions.includes("owner");

  return (
    <DictionaryForm
      {...props}
      item={initialItem}
      schema={schema}
      alwaysSent={["permissions"]}
      hasNote={!isOwnerRole}
      cards={!isOwnerRole && <PermissionsCard />}
    >
      {!isOwnerRole && <RoleKindFields />}
    </DictionaryForm>
  );
}
