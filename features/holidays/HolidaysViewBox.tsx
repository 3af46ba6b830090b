/*
 * Turns holiday calendars into rows of an info box, in the order given; null or a missing list
 * gives an empty one. Without the write permission the rows have no link, because the link leads
 * to the edit form.
 */
import { CalendarStarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { HolidayEntry } from "./store.ts";

/** Lists holiday calendars, with links to their forms for users who can open them. */
export function HolidaysViewBox({ holidays }: { holidays?: HolidayEntry[] | null }) {
  const { t } = useTranslation("holidays");
  const canOpen = useCan()("holidays.module.write");
  const rows = (holidays ?? []).map(({ id, name }) => ({
    icon: CalendarStarRegular,
    text: name,
    to: canOpen ? `/holidays/${id}/edit` : undefined,
  }));
  return <InfoBox title={t("holidays:components.viewBox.title")} list={rows} listClassName="grid-cols-1 sm:grid-cols-2" />;
}
