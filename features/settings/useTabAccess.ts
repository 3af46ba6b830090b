import { useCallback } from "react";
import type { SettingsTab } from "#core/feature.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";

/** Returns a function that checks whether a tab is available to the user. */
export function useTabAccess() {
  const can = useCan();
  const tenantCreatedAt = useAppSelector(({ auth }) => auth.tenantCreatedAt);
  const demoMode = useAppSelector(({ auth }) => auth.demoMode);
  return useCallback(
    ({ permissions, compare, extraCondition }: SettingsTab) =>
      can({ required: permissions, compare }) && (extraCondition?.({ tenantCreatedAt, demoMode }) ?? true),
    [can, tenantCreatedAt, demoMode],
  );
}
