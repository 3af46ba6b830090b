/*
 * Describes the candidates section to the application: its texts, store, pages, routes, menu entry
 * and permissions. Pages, store, texts and role grants sit behind functions with dynamic imports,
 * so their code loads only when one of these is called. The settings and dashboard modules are
 * then merged into what `sectionFeature` returns.
 */
import { userCandidate } from "#common/records/added/candidates.ts";
import { PersonSearchFilled, PersonSearchRegular } from "@fluentui/react-icons";
import { candidateFormKeys } from "#common/permissions/formKeys.ts";
import { withTranslations } from "#core/i18n/translator.ts";
import { waitUntilReady } from "#core/lazy.ts";
import { sectionFeature } from "#kit/section/sectionFeature.tsx";
import { candidatesModules } from "./modules.ts";
import { candidatesRoutes } from "./routes.tsx";

const section = sectionFeature({
  key: "candidates",
  module: "recruiting",
  permissions: { read: "candidates.information.main.read", write: "candidates.create" },
  // The language becomes the file name, so "en" would import `./texts/en.ts`.
  texts: (language) => import(`./texts/${language}.ts`),
  section: async () => (await import("./store.ts")).candidates,
  list: async () => (await import("./list/CandidatesListPage.tsx")).CandidatesListPage,
  form: async () =>
    (await withTranslations(import("./form/CandidatesForm.tsx").then(waitUntilReady), "files", "genders", "users")).CandidatesForm,
  view: async () =>
    (await withTranslations(import("./profile/CandidatesInfoPage.tsx").then(waitUntilReady), "vacancies")).CandidatesInfoPage,
  guards: { edit: { permissions: candidateFormKeys, compare: "some" } },
  routes: candidatesRoutes,
  menu: { list: "recruiting", icon: PersonSearchRegular, activeIcon: PersonSearchFilled, ordering: 10 },
  rolePermissions: async () => (await import("./grants.ts")).candidateGrants,
});

/**
 * The merge is shallow: a key in `candidatesModules` replaces the whole entry of the same key in
 * `section.modules`.
 */
export default { ...section, adds: [userCandidate], modules: { ...section.modules, ...candidatesModules } };
