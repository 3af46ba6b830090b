/*
 * Declares the gender routes with one shared placeholder element for list, create and edit.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="genders:navMenu.genders" />;

export const gendersRoutes = dictionaryRoutes("genders", { list: unbuilt, create: unbuilt, edit: unbuilt });
