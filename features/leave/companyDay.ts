import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { readSettings } from "#features/settings/public.ts";
import { useToday } from "#features/users/public.ts";

/** Balances change with the company's days, wherever somebody is who looks at them. */
export function useCompanyZone(): string {
  const { timezone } = useTimezone();
  return useAppSelector((root) => readSettings(root)["main.timezone"]?.toString()) || timezone;
}

export const useCompanyToday = () => useToday(useCompanyZone());
