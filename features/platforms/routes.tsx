/*
 * Declares the platform routes, with one shared `UnbuiltSection` element for the list, create and
 * edit pages.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

/**
 * React elements are immutable, so one can serve several routes.
 */
const unbuilt = <UnbuiltSection title="platforms:navMenu.platforms" />;

export const platformsRoutes = dictionaryRoutes("platforms", { module: "recruiting", list: unbuilt, create: unbuilt, edit: unbuilt });
