/*
 * Registers the dashboard with its routes and menu entry; the texts of a language are imported
 * only on request.
 */
import { HomeFilled, HomeRegular } from "@fluentui/react-icons";
import { feature } from "#core/feature.ts";
import { dashboardRoutes } from "./routes.tsx";

export default feature({
  key: "dashboard",
  texts: (language) => import(`./texts/${language}.ts`),
  routes: dashboardRoutes,
  menu: { core: [{ path: "/dashboard", title: "dashboard:navMenu.dashboard", icon: HomeRegular, activeIcon: HomeFilled, ordering: 0 }] },
});
