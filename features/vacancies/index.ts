import { feature } from "#core/feature.ts";
import { vacanciesPublicRoutes, vacanciesRoutes } from "./routes.tsx";

export default feature({
  key: "vacancies",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: vacanciesRoutes,
  publicRoutes: vacanciesPublicRoutes,
});
