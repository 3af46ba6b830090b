/*
 * Declares the list, create and edit routes of skills, which share one `UnbuiltSection` element.
 */
import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="skills:navMenu.skills" />;

export const skillsRoutes = dictionaryRoutes("skills", { list: unbuilt, create: unbuilt, edit: unbuilt });
