import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="roles:navMenu.roles" />;

export const rolesRoutes = dictionaryRoutes("roles", { list: unbuilt, create: unbuilt, edit: unbuilt });
