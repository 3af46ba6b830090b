import { useMemo } from "react";
import { useSettings } from "#features/settings/public.ts";
import { nameFieldOf } from "#kit/person/nameSorting.ts";

/** Returns the company's settings for employees. */
export function useUsersSettings() {
  const { data } = useSettings();
  return useMemo(() => {
    const text = (name: string) => data?.[`users.${name}`]?.toString();
    const settings = {
      formatName: text("formatName") ?? "first.middle.last",
      defaultRoleId: text("defaultRoleId"),
      tagsEnabled: text("tagsEnabled"),
    };
    // `get` returns all of them, like that of `useSettings`
    return { ...settings, get: () => settings };
  }, [data]);
}

export const useNameSortField = () => nameFieldOf(useUsersSettings().formatName);
