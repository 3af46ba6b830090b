import { useTranslation } from "react-i18next";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { EventsDayListModal, type DayListProps } from "./EventsDayListModal.tsx";

/** Opens the list of a day, "yyyy-MM-dd", which may not fit into its cell in the calendar. */
export function useOpenDayList(calendar: Omit<DayListProps, "day">) {
  const { t } = useTranslation("events");
  const { open } = useModalManager();
  return (day: string) =>
    void open({
      id: `events-day-${day}`,
      title: t("events:page.list.openModalTitle.list"),
      component: <EventsDayListModal day={day} {...calendar} />,
    });
}
