import { useMemo, type ComponentProps } from "react";
import type { Role } from "#common/records/role.ts";
import { useCan } from "#core/session/useAuth.ts";
import { recordPickers } from "#kit/select/recordPickers.tsx";
import { hooks } from "./store.ts";

/** Returns the roles that the user may assign. Roles with all permissions require the same permission. */
function useGrantableRoles(...options: Parameters<typeof hooks.useSelect>) {
  const select = hooks.useSelect(...options);
  const canGrantAll = useCan()("all");
  const list = useMemo(() => {
    const isGrantable = ({ permissions }: Role) => !permissions.includes("owner") && (canGrantAll || !permissions.includes("all"));
    return select.list.filter(isGrantable);
  }, [select.list, canGrantAll]);
  return { ...select, list };
}

const pickers = { texts: "roles:components", one: "role", many: "roles" };
const anyRolePickers = recordPickers({ ...pickers, hooks });
/** Replaces the default filter of the pickers, which leaves out the owner's role. */
const noFilters = {};

/** Selects roles to filter a list by, including the owner's role. */
export const RolesMultiSelectField = (props: ComponentProps<typeof anyRolePickers.MultiSelectField>) => (
  <anyRolePickers.MultiSelectField filters={noFilters} {...props} />
);

/** Selects a role to assign to a user. */
export const { SingleSelectField: RolesSingleSelectField } = recordPickers({
  ...pickers,
  hooks: { ...hooks, useSelect: useGrantableRoles },
});
