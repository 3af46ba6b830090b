/*
 * Assembles the Ukrainian survey texts into the single object that it exports by default. Most
 * wording lives in the imported modules; what is written here directly is short page texts, the
 * create, update and delete messages, settings tabs and menu entries. The nesting below forms the
 * path by which a text is looked up, so moving a group breaks its lookups even if the wording
 * stays the same.
 */
import { external, externalForm, fieldViewContent, fieldViewList } from "./uk/answering.ts";
import { constants } from "./uk/constants.ts";
import { evaluationAssign, evaluationBoxes, evaluationResults, evaluations } from "./uk/evaluations.ts";
import { form, formQuestionsField, responsibleField, validation } from "./uk/form.ts";
import { assign, linkMessages, linkRespondentsField, modals } from "./uk/links.ts";
import { actionMenu, filters, list, mainInfoBox, pickers, simpleListBox } from "./uk/lists.ts";
import { notices, surveysSettings } from "./uk/notices.ts";
import { resultBoxes, results } from "./uk/results.ts";
import { rolesBlock } from "./uk/rights.ts";
import { formScaleField, scale } from "./uk/scale.ts";

/**
 * Spread groups lose their own name: pickers.singleSelectField ends up as
 * components.singleSelectField, while filters stays a group of its own. When two keys in one
 * object match, the later one silently wins, so a key named create in linkMessages would replace
 * the survey message above it.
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
    create: { title: { addSurvey: "Додати опитування" }, buttons: { backToSurveys: "Назад до опитувань" } },
    edit: { buttons: { backToSurveys: "Назад до опитування" } },
    info: { goBackButtonTitle: "Назад до опитувань" },
    preview: { button: { backToSurvey: "Назад до опитування" } },
    assign,
    external,
  },
  results,
  evaluations,
  evaluationResults,
  module: {
    notification: {
      create: { message: "Опитування «{{message}}» створено" },
      update: { message: "Опитування «{{message}}» оновлено" },
      delete: { message: "Опитування «{{message}}» видалено" },
      ...linkMessages,
    },
  },
  settings: { tab: { surveys: "Опитування", notifications: "Сповіщення" } },
  notices,
  navMenu: {
    group: "Опитування",
    forms: "Список",
    results: "Результати",
    evaluations: "Оцінювання",
    evaluationResults: "Результати оцінювання",
  },
  rolesBlock,
  helmetExternal: "Опитування",
};
