/*
 * Declares the level routes, with one shared placeholder element for the list, create and edit
 * screens.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="levels:navMenu.levels" />;

export const levelsRoutes = dictionaryRoutes("levels", { module: "hr", list: unbuilt, create: unbuilt, edit: unbuilt });
