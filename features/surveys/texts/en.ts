/*
 * Assembles the English texts of the surveys feature into one tree from the modules in `./en`. The
 * nesting is the translation key: `components.scale` here is what the fields read as
 * `surveys:components.scale`. Moving or renaming a branch therefore breaks the lookups that use
 * its path.
 */
import { external, externalForm, fieldViewContent, fieldViewList } from "./en/answering.ts";
import { constants } from "./en/constants.ts";
import { evaluationAssign, evaluationBoxes, evaluationResults, evaluations } from "./en/evaluations.ts";
import { form, formQuestionsField, responsibleField, validation } from "./en/form.ts";
import { assign, linkMessages, linkRespondentsField, modals } from "./en/links.ts";
import { actionMenu, filters, list, mainInfoBox, pickers, simpleListBox } from "./en/lists.ts";
import { notices, surveysSettings } from "./en/notices.ts";
import { resultBoxes, results } from "./en/results.ts";
import { rolesBlock } from "./en/rights.ts";
import { formScaleField, scale } from "./en/scale.ts";

/**
 * `pickers`, `resultBoxes` and `evaluationBoxes` are spread, so their own keys become names
 * directly under `components`. If two of them shared a key, the later one would replace the
 * earlier. The notifications contain `{{message}}`, which i18next fills in, so the placeholder has
 * to stay exactly as written. The shown words say "form" where the keys say "survey".
 */
export default {
  constants,
  components: {
    ...pickers,
    ...resultBoxes,
    ...evaluationBoxes,
    actionMenu,
    filters,
    form,
    forms: { validation },
    formQuestionsField,
    formScaleField,
    scale,
    responsibleField,
    fieldViewContent,
    fieldViewList,
    externalForm,
    linkRespondentsField,
    mainInfoBox,
    simpleListBox,
    surveysSettings,
  },
  modals: { ...modals, evaluationAssign },
  pages: {
    list,
    create: { title: { addSurvey: "Add Form" }, buttons: { backToSurveys: "Back to forms" } },
    edit: { buttons: { backToSurveys: "Back to form" } },
    info: { goBackButtonTitle: "Back to forms" },
    preview: { button: { backToSurvey: "Back to form" } },
    assign,
    external,
  },
  results,
  evaluations,
  evaluationResults,
  module: {
    notification: {
      create: { message: "The form '{{message}}' is successfully created" },
      update: { message: "The form '{{message}}' is successfully updated" },
      delete: { message: "The form '{{message}}' is successfully deleted" },
      ...linkMessages,
    },
  },
  settings: { tab: { surveys: "Forms", notifications: "Notifications" } },
  notices,
  navMenu: { group: "Forms", forms: "List", results: "Results", evaluations: "Evaluations", evaluationResults: "Evaluation results" },
  rolesBlock,
  helmetExternal: "Form",
};
