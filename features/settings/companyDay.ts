import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useToday } from "#kit/text/useToday.ts";
import { readSettings } from "./store.ts";

/** Returns the company's time zone. Dismissals and leave balances depend on the company's current day, not on the user's. */
export function useCompanyZone(): string {
  const { timezone } = useTimezone();
  return useAppSelector((root) => readSettings(root)["main.timezone"]?.toString()) || timezone;
}

export const useCompanyToday = () => useToday(useCompanyZone());
