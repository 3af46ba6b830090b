import { useTranslation } from "react-i18next";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { EventsDayListModal, type DayListProps } from "./EventsDayListModal.tsx";

/** Opens the list of all entries on a day ("yyyy-MM-dd"), since its cell in the calendar may show only some. */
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
