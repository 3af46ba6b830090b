import { createContext, useCallback, useMemo } from "react";
import { isGrantable, recruiterOnlyPermissions } from "#common/permissions/roles.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { catalogue } from "./catalogue.ts";
import { planToggle, checkStateOf } from "./selection.ts";
import { useConfirmPermissions } from "./useConfirmPermissions.tsx";
import { useSelectedPermissions } from "./useSelectedPermissions.ts";

/**
 * Reason why a check box is disabled: the role has all permissions anyway, or the permission is only for recruiter roles, or only a user with
 * all permissions can grant it.
 */
export type Lock = "hasAll" | "needsRecruiterRole" | "needsSuperUser";

/**
 * Returns the state of check boxes in the permissions tree, and a function that toggles them. Each represents one permission or a group.
 */
export function usePermissions() {
  const { selected, change } = useSelectedPermissions();
  const isSuperUser = useCan()("all");
  const confirm = useConfirmPermissions();

  const latestToggle = useLatest((keys: string[]) => {
    const { isRemoval, additionalKeys, apply } = planToggle(catalogue(), keys, selected, (key) => isGrantable(key, selected, isSuperUser));
    if (!additionalKeys.length) change(apply);
    else confirm({ textKey: isRemoval ? "uncheck" : "check", keys: additionalKeys, onConfirm: () => change(apply) });
  });
  const togglePermissions = useCallback((keys: string[]) => latestToggle.current(keys), [latestToggle]);

  return useMemo(() => {
    const canGrant = (key: string) => isGrantable(key, selected, isSuperUser);
    return {
      togglePermissions,
      isSelected: (key: string) => selected.includes(key),
      checkStateOf: (keys: string[]) => checkStateOf(keys, selected, canGrant),
      lockOf(keys: string[]): Lock | undefined {
        if (selected.includes("all")) return "hasAll";
        if (keys.some(canGrant)) return undefined;
        return keys.some((key) => recruiterOnlyPermissions.includes(key)) ? "needsRecruiterRole" : "needsSuperUser";
      },
    };
  }, [selected, isSuperUser, togglePermissions]);
}

export const PermissionsContext = createContext<ReturnType<typeof usePermissions> | undefined>(undefined);
