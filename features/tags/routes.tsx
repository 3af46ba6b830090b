/*
 * Declares the routes of tags; list, create and edit share one element.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="tags:navMenu.tags" />;

export const tagsRoutes = dictionaryRoutes("tags", { list: unbuilt, create: unbuilt, edit: unbuilt });
