import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";
import { useEventDialogs } from "../dialogs/useEventDialogs.tsx";
import { useEventsList, useEventsRecurrenceList } from "../store.ts";

export function EventsCalendarPage() {
  const lists = [useEventsList(), useEventsRecurrenceList()];
  useEventDialogs({ reload: () => lists.forEach(({ load }) => void load()) });
  return <UnbuiltSection title="events:navMenu.calendar" />;
}
