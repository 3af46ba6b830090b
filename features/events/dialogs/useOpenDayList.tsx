import { useTranslation } from "react-i18next";
import { useModalOperations } from "#kit/modal/ModalManagerContext.ts";
import type { CalendarEntry } from "../occurrences.ts";
import { EventsDayListModal } from "./EventsDayListModal.tsx";

/** Opens the list of a day, "yyyy-MM-dd", which may hold more than its cell in the calendar. */
export function useOpenDayList() {
  const { t } = useTranslation("events");
  const { open } = useModalOperations();
  return (day: string, entries: CalendarEntry[]) =>
    void open({
      id: `events-day-${day}`,
      title: t("events:page.list.openModalTitle.list"),
      component: <EventsDayListModal day={day} entries={entries} />,
    });
}
