import { feature } from "#core/feature.ts";
import { messagesRoutes } from "./routes.tsx";

export default feature({
  key: "messages",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: messagesRoutes,
});
