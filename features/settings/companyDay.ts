import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { useToday } from "#kit/text/useToday.ts";
import { readSettings } from "./store.ts";

/** Last working days end and balances change with the company's days, wherever somebody is who looks at them. */
export function useCompanyZone(): string {
  const { timezone } = useTimezone();
  return useAppSelector((root) => readSettings(root)["main.timezone"]?.toString()) || timezone;
}

export const useCompanyToday = () => useToday(useCompanyZone());
