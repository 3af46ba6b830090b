/*
 * Declares the holiday routes, with one shared placeholder element for the list, create and edit
 * pages.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="holidays:navMenu.holidays" />;

export const holidaysRoutes = dictionaryRoutes("holidays", { module: "hr", list: unbuilt, create: unbuilt, edit: unbuilt });
