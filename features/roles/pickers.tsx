import { useMemo, type ComponentProps } from "react";
import type { Role } from "#common/records/role.ts";
import { useCan } from "#core/session/useAuth.ts";
import { recordPickers } from "#kit/select/recordPickers.tsx";
import { creationPageOf } from "#kit/section/sectionPickers.ts";
import { hooks, roles } from "./store.ts";

/** Returns the roles that the user may assign. Only users with all permissions may assign roles with all permissions. */
function useAssignableRoles(...options: Parameters<typeof hooks.useSelect>) {
  const select = hooks.useSelect(...options);
  const canGrantAll = useCan()("all");
  const list = useMemo(() => {
    const isAssignable = ({ permissions }: Role) => !permissions.includes("owner") && (canGrantAll || !permissions.includes("all"));
    return select.list.filter(isAssignable);
  }, [select.list, canGrantAll]);
  return { ...select, list };
}

const pickerOptions = { texts: "roles:components", one: "role", many: "roles", creationPage: creationPageOf(roles) };
const anyRolePickers = recordPickers({ ...pickerOptions, hooks });
/** Replaces the default filter of the pickers, which excludes the owner's role. */
const noFilters = {};

/** Selects roles to filter a list by, including the owner's role. */
export const RolesMultiSelectField = (props: ComponentProps<typeof anyRolePickers.MultiSelectField>) => (
  <anyRolePickers.MultiSelectField filters={noFilters} {...props} />
);

/** Selects a role to assign to a user. */
export const { SingleSelectField: RolesSingleSelectField } = recordPickers({
  ...pickerOptions,
  hooks: { ...hooks, useSelect: useAssignableRoles },
});
