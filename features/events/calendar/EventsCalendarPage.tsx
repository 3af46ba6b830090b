import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

export const EventsCalendarPage = () => <UnbuiltSection title="events:navMenu.calendar" />;
