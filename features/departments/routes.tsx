/*
 * Builds the departments routes, passing one shared element as the list, create and edit pages
 * alike.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="departments:navMenu.departments" />;

export const departmentsRoutes = dictionaryRoutes("departments", { list: unbuilt, create: unbuilt, edit: unbuilt });
