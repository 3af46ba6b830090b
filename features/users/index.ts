/*
 * Declares the employee section for the application: its pages, translations, route guards and
 * menu entry. Store, list, form and profile are given as functions with dynamic imports, so their
 * code loads only when one of them is called.
 */
import { PeopleTeamFilled, PeopleTeamRegular } from "@fluentui/react-icons";
import { userFormKeys } from "#common/permissions/formKeys.ts";
import { withTranslations } from "#core/i18n/translator.ts";
import { waitUntilReady } from "#core/lazy.ts";
import { sectionFeature } from "#kit/section/sectionFeature.tsx";
import { usersModules } from "./modules.ts";
import { usersRoutes } from "./routes.tsx";

/** Other translation namespaces that the form uses. */
const formNamespaces = ["genders", "leave", "inventory", "departments", "positions", "levels", "timetables", "locations", "employments"];

export default {
  ...sectionFeature({
    key: "users",
    texts: (language) => import(`./texts/${language}.ts`),
    section: async () => (await import("./store.ts")).users,
    list: async () => (await import("./list/UsersListPage.tsx")).UsersListPage,
    // `UsersForm` is taken from the module only after `withTranslations` has finished, which also
    // gets the namespaces of the other features whose words the form shows.
    form: async () => (await withTranslations(import("./form/UsersForm.tsx").then(waitUntilReady), ...formNamespaces)).UsersForm,
    view: async () => (await import("./profile/UsersInfoPage.tsx").then(waitUntilReady)).UsersInfoPage,
    guards: {
      record: { permissions: ["users.information.general.other.read"] },
      edit: { permissions: userFormKeys, compare: "some" },
    },
    routes: usersRoutes,
    menu: { list: "core", icon: PeopleTeamRegular, activeIcon: PeopleTeamFilled, ordering: 10 },
  }),
  modules: usersModules,
};
