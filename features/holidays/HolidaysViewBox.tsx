import { CalendarStarRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { HolidayEntry } from "./store.ts";

/** Lists holiday calendars with links to their days. */
export function HolidaysViewBox({ holidays }: { holidays?: HolidayEntry[] | null }) {
  const { t } = useTranslation("holidays");
  const rows = (holidays ?? []).map(({ id, name }) => ({ icon: CalendarStarRegular, text: name, to: `/holidays/${id}/edit` }));
  return <InfoBox title={t("holidays:components.viewBox.title")} list={rows} listClassName="grid-cols-1 sm:grid-cols-2" />;
}
