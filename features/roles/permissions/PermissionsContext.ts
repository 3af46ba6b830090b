import { createContext, useCallback, useMemo } from "react";
import { isGrantable, recruiterOnlyPermissions } from "#common/permissions/roles.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { catalogue } from "./catalogue.ts";
import { press, tickOf } from "./choice.ts";
import { useConfirmKeys } from "./useConfirmKeys.tsx";
import { useSelectedPermissions } from "./useHeldKeys.ts";

/** Reason why a check box is disabled: "needless" if the role already has all permissions. */
export type Lock = "needless" | "recruiter" | "superUser";

/**
 * Returns the state of check boxes in the permissions tree, and a function that toggles them. Each stands for one permission or for a
 * group.
 */
export function usePermissions() {
  const { held, change } = useSelectedPermissions();
  const isSuperUser = useCan()("all");
  const confirm = useConfirmKeys();

  const latest = useLatest((keys: string[]) => {
    const { isOn, others, apply } = press(catalogue(), keys, held, (key) => isGrantable(key, held, isSuperUser));
    if (!others.length) change(apply);
    else confirm({ text: isOn ? "uncheck" : "check", keys: others, onConfirm: () => change(apply) });
  });
  const pressKeys = useCallback((keys: string[]) => latest.current(keys), [latest]);

  return useMemo(() => {
    const canGrant = (key: string) => isGrantable(key, held, isSuperUser);
    return {
      press: pressKeys,
      tickOf: (keys: string[]) => tickOf(keys, held, canGrant),
      lockOf(keys: string[]): Lock | undefined {
        if (held.includes("all")) return "needless";
        if (keys.some(canGrant)) return undefined;
        return keys.some((key) => recruiterOnlyPermissions.includes(key)) ? "recruiter" : "superUser";
      },
    };
  }, [held, isSuperUser, pressKeys]);
}

export const PermissionsContext = createContext<ReturnType<typeof usePermissions> | undefined>(undefined);
