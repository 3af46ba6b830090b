/*
 * Describes the section of tests to the application. A first descriptor holds what is common, such
 * as texts, public routes, additions to other records and the menu, and four sections follow for
 * tests, questions, collections and results. Names, URLs and permissions come from names.ts, so
 * the menu and the sections cannot differ in them. Stores, forms and pages are imported inside
 * functions and load when these are called.
 */
import { vacancyQuizzes, candidateQuizResults, userQuizResults } from "#common/records/added/quizzes.ts";
import { CertificateFilled, CertificateRegular } from "@fluentui/react-icons";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { quizzesModules } from "./modules.ts";
import { collections, questions, results, tests } from "./names.ts";
import { peoplesPages } from "./people/routes.tsx";
import { collectionRoutes, externalRoutes, resultRoutes, testRoutes } from "./routes.tsx";

/**
 * Matches the pages that highlight a section in the menu: "/tests", "/tests/new", "/tests/<id>" and "/tests/<id>/edit". Other pages,
 * such as "/tests/<id>/preview", highlight only the group.
 */
function pagesPattern({ url, hasForm = true }: { url: string; hasForm?: boolean }) {
  // An id is 36 hexadecimal digits or hyphens. For the URL "/tests" the page "/tests/questions"
  // therefore does not match, and the entry for tests stays unmarked there. Without a form "new"
  // is left out, but an id followed by "/edit" still matches.
  const recordPage = "[0-9a-f-]{36}(/edit)?";
  // The URL goes into the expression unescaped, so it must not contain characters that are special
  // there.
  return new RegExp(`^${url}(/(${hasForm ? `${recordPage}|new` : recordPage}))?$`, "i");
}

/**
 * The permissions of the menu group form a flat list of four: one for tests, one for questions and
 * two for results, which are an array and so are spread.
 */
export default withSections(
  {
    key: "quizzes",
    // The language becomes part of the file name, so a language without a file in `texts` makes
    // the import reject.
    texts: (language) => import(`./texts/${language}.ts`),
    people: { pages: peoplesPages, texts: ["quizzes.results"], extensions: [() => import("./people.tsx")] },
    publicRoutes: externalRoutes,
    adds: [
      vacancyQuizzes,
      userQuizResults,
      candidateQuizResults,
      // the service adds the responsible employees to each result, although the record does not declare them
      { kind: "quizResult", joins: { responsible: "user" }, requestRelations: [] },
    ],
    menu: {
      modules: [
        {
          title: "quizzes:navMenu.group",
          icon: CertificateRegular,
          activeIcon: CertificateFilled,
          ordering: 90,
          modules: ["quizzes"],
          permissions: [tests.permissions.read, questions.permissions.read, ...results.permissions.read],
          compare: "some",
          children: [
            menuEntry(tests, { match: pagesPattern(tests) }),
            menuEntry(questions, { match: pagesPattern(questions) }),
            menuEntry(results, { match: pagesPattern(results) }),
          ],
        },
      ],
    },
    modules: quizzesModules,
  },
  sectionFeature({
    ...tests,
    namespaces: [questions.key],
    // The four sections import the same store module, which is evaluated once, and each takes its
    // own export from it.
    section: async () => (await import("./store.ts")).quizzes,
    list: async () => (await import("./tests/QuizzesListPage.tsx")).QuizzesListPage,
    form: async () => (await import("./tests/QuizzesForm.tsx")).QuizzesForm,
    view: async () => (await import("./tests/QuizzesInfoPage.tsx")).QuizzesInfoPage,
    routes: testRoutes,
  }),
  sectionFeature({
    ...questions,
    namespaces: [collections.key],
    section: async () => (await import("./store.ts")).questions,
    list: async () => (await import("./questions/QuestionsListPage.tsx")).QuestionsListPage,
    form: async () => (await import("./questions/QuestionsForm.tsx")).QuestionsForm,
    view: async () => (await import("./questions/QuestionsInfoPage.tsx")).QuestionsInfoPage,
  }),
  sectionFeature({
    ...collections,
    // No `list` is given for collections, because they are shown beside the list of questions.
    section: async () => (await import("./store.ts")).collections,
    form: async () => (await import("./collections/CollectionsForm.tsx")).CollectionsForm,
    view: async () => (await import("./collections/CollectionRedirect.tsx")).CollectionRedirect,
    routes: collectionRoutes,
  }),
  sectionFeature({
    ...results,
    isOpenToEverybody: true,
    // everybody can open the list, which contains their own results and those of tests that they are responsible for
    guards: { list: {} },
    namespaces: [questions.key],
    // No `form` is given for results, in line with `hasForm: false` in their names.
    section: async () => (await import("./store.ts")).results,
    list: async () => (await import("./results/ResultsListPage.tsx")).ResultsListPage,
    view: async () => (await import("./results/ResultPage.tsx")).ResultPage,
    routes: resultRoutes,
  }),
);
