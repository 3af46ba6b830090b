/*
 * Builds the employments routes, with one shared element as the list, create and edit pages.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="employments:navMenu.employments" />;

export const employmentsRoutes = dictionaryRoutes("employments", { list: unbuilt, create: unbuilt, edit: unbuilt });
