import { feature } from "#core/feature.ts";
import { quizzesPublicRoutes, quizzesRoutes } from "./routes.tsx";

export default feature({
  key: "quizzes",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: quizzesRoutes,
  publicRoutes: quizzesPublicRoutes,
});
