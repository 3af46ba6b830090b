/*
 * Declares the list, create and edit routes of templates, which share a single UnbuiltSection
 * element.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="templates:navMenu.templates" />;

export const templatesRoutes = dictionaryRoutes("templates", { list: unbuilt, create: unbuilt, edit: unbuilt });
