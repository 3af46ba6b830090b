import { useCallback } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useChangeRule, type ChangeRule } from "#kit/form/dirtyState.ts";

const differsAsSet: ChangeRule = (value, initial) => {
  const [now, before] = [new Set(value as string[]), new Set(initial as string[])];
  return now.size !== before.size || [...now].some((key) => !before.has(key));
};

/** Returns the permissions of the role in the form, and a function that updates them from their current value. */
export function useSelectedPermissions() {
  const { getValues, setValue } = useFormContext<{ permissions: string[] }>();
  const selected = useWatch<{ permissions: string[] }, "permissions">({ name: "permissions" });
  useChangeRule("permissions", differsAsSet);
  const change = useCallback(
    (next: (current: string[]) => string[]) => setValue("permissions", next(getValues("permissions")), { shouldDirty: true }),
    [getValues, setValue],
  );
  return { selected, change };
}
