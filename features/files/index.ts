import { feature } from "#core/feature.ts";
import { DocumentFiles } from "./DocumentFiles.tsx";
import { filesRoutes } from "./routes.tsx";

export default feature({
  key: "files",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: filesRoutes,
  layout: { providers: [DocumentFiles] },
});
