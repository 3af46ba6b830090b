import { dictionaryRoutes } from "#kit/section/dictionaryRoutes.tsx";
import { UnbuiltSection } from "#kit/section/UnbuiltSection.tsx";

const unbuilt = <UnbuiltSection title="posts:navMenu.posts" />;

export const postsRoutes = dictionaryRoutes("posts", { list: unbuilt, create: unbuilt, edit: unbuilt, opensRecord: false });
