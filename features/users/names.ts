import { useMemo } from "react";
import { useSettings } from "#features/settings/public.ts";

/** By what a list of people is sorted so that it follows their names as the company writes them. */
export const nameFormatSortFields: Record<string, string> = {
  "last.first.middle": "last_first_middle",
  "first.middle.last": "first_middle_last",
};

/** What the company has settled about its employees. */
export function useUsersSettings() {
  const { data } = useSettings();
  return useMemo(() => {
    const text = (name: string) => data?.[`users.${name}`]?.toString();
    const item = {
      formatName: text("formatName") ?? "first.middle.last",
      defaultRoleId: text("defaultRoleId"),
      tagsEnabled: text("tagsEnabled"),
    };
    return { item, get: () => item };
  }, [data]);
}

export const useNameSortField = () => nameFormatSortFields[useUsersSettings().item.formatName] ?? "first_name";
