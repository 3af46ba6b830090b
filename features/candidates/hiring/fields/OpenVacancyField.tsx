import { useMemo, type ComponentProps } from "react";
import { useCan } from "#core/session/useAuth.ts";
import { useProfile } from "#features/profile/public.ts";
import { VacanciesSingleSelectField } from "#features/vacancies/public.ts";

/** Selects an open vacancy. Users without permission for other offices can only select those of their own office. */
export function OpenVacancyField(props: ComponentProps<typeof VacanciesSingleSelectField>) {
  const office = useProfile().data?.locationId;
  const isOwnOfficeOnly = !useCan()("candidates.location.other.write") && !!office;
  const filters = useMemo(() => ({ status: "open", ...(isOwnOfficeOnly && { locationIds: [office] }) }), [isOwnOfficeOnly, office]);
  return <VacanciesSingleSelectField required autoload={false} filters={filters} {...props} />;
}
