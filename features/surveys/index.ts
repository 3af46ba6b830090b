/*
 * Assembles the surveys feature from one set of feature-wide options and four sections: surveys,
 * results, evaluations and evaluation runs. Each section spreads its names object, which supplies
 * key, URL and permissions, and then adds loaders for its part of the store and its pages. The
 * loaders wrap dynamic imports, so that code is requested when a loader is called and not when
 * this module is evaluated. Names, modules and route lists are imported statically, because the
 * options need their values at once.
 */
import {
  vacancySurveys,
  candidateEvaluationResults,
  userEvaluationResults,
  candidateSurveyResults,
  userSurveyResults,
} from "#common/records/added/surveys.ts";
import { FormFilled, FormRegular } from "@fluentui/react-icons";
import { menuEntry, sectionFeature, withSections } from "#kit/section/sectionFeature.tsx";
import { surveysModules } from "./modules.ts";
import { evaluationsNames, resultsNames, runsNames, surveysNames } from "./names.ts";
import { surveysPublicRoutes } from "./external/routes.tsx";
import { peoplesPages } from "./people/routes.tsx";
import { resultRoutes, surveyRoutes } from "./routes.tsx";

/**
 * All four sections load the store through this function. A module is evaluated only once, so
 * repeated calls give the same store objects and each `section` loader picks its own export.
 */
const store = () => import("./store.ts");

export default withSections(
  {
    key: "surveys",
    // The language code becomes the file name: "en" would load ./texts/en.ts. A code without such
    // a file makes the returned promise reject.
    texts: (language) => import(`./texts/${language}.ts`),
    adds: [vacancySurveys, userSurveyResults, candidateSurveyResults, userEvaluationResults, candidateEvaluationResults],
    people: { pages: peoplesPages, texts: ["surveys"], extensions: [() => import("./people.tsx"), () => import("./links/people.tsx")] },
    publicRoutes: surveysPublicRoutes,
    modules: surveysModules,
    menu: {
      modules: [
        {
          title: "surveys:navMenu.group",
          icon: FormRegular,
          activeIcon: FormFilled,
          ordering: 80,
          modules: ["surveys"],
          children: [
            // matches "/forms", "/forms/new" and "/forms/<id>/edit", but not the other sections, such as "/forms/results"
            menuEntry(surveysNames, { match: /^\/forms(\/(new|[0-9a-f-]{36}(\/(edit|preview|assign))?))?\/?$/ }),
            menuEntry(resultsNames),
            // matches "/forms/evaluations" and "/forms/evaluations/<id>", but not "/forms/evaluations/results"
            menuEntry(evaluationsNames, { match: /^\/forms\/evaluations(?!\/results)/ }),
            menuEntry(runsNames),
          ],
        },
      ],
    },
  },
  sectionFeature({
    ...surveysNames,
    section: async () => (await store()).surveys,
    list: async () => (await import("./forms/SurveysListPage.tsx")).SurveysListPage,
    form: async () => (await import("./forms/form/SurveysForm.tsx")).SurveysForm,
    view: async () => (await import("./forms/SurveysInfoPage.tsx")).SurveysInfoPage,
    routes: surveyRoutes,
    // Of the four sections, only this one passes role permissions.
    rolePermissions: async () => (await import("./grants.ts")).grants,
  }),
  sectionFeature({
    ...resultsNames,
    // reviewers can open results without a permission; the service checks who they are
    isOpenToEverybody: true,
    section: async () => (await store()).surveyResults,
    list: async () => (await import("./results/SurveysResultsListPage.tsx")).SurveysResultsListPage,
    // There is no `form` loader here, which agrees with `hasForm: false` in resultsNames. Keep the
    // two in step.
    view: async () => (await import("./results/SurveysResultPage.tsx")).SurveysResultPage,
    routes: resultRoutes,
  }),
  sectionFeature({
    ...evaluationsNames,
    section: async () => (await store()).surveyEvaluations,
    list: async () => (await import("./evaluations/list/SurveysEvaluationsListPage.tsx")).SurveysEvaluationsListPage,
    // evaluationsNames does not set `hasForm: false`, so this section comes with a form loader, as
    // surveys do.
    form: async () => (await import("./evaluations/form/SurveysEvaluationForm.tsx")).SurveysEvaluationForm,
    view: async () => (await import("./evaluations/page/SurveysEvaluationPage.tsx")).SurveysEvaluationPage,
  }),
  sectionFeature({
    ...runsNames,
    // open to reviewers, like results
    isOpenToEverybody: true,
    section: async () => (await store()).surveyEvaluationResults,
    list: async () => (await import("./evaluations/runs/SurveysEvaluationResultsListPage.tsx")).SurveysEvaluationResultsListPage,
    view: async () => (await import("./evaluations/runs/SurveysEvaluationResultPage.tsx")).SurveysEvaluationResultPage,
  }),
);
