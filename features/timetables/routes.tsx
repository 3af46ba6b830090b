/*
 * Declares the routes of the timetables section, with a placeholder for its list, create and edit
 * pages.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

/**
 * One element serves all three routes; its title is a translation key.
 */
const unbuilt = <UnbuiltSection title="timetables:navMenu.timetables" />;

export const timetablesRoutes = dictionaryRoutes("timetables", { module: "hr", list: unbuilt, create: unbuilt, edit: unbuilt });
