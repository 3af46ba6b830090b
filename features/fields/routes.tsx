/*
 * Declares the routes of the `fields` section for two modules, with one element shared by its
 * pages.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="fields:navMenu.fields" />;

export const fieldsRoutes = dictionaryRoutes("fields", { module: ["hr", "recruiting"], list: unbuilt, create: unbuilt, edit: unbuilt });
