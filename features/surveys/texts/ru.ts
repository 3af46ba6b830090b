/*
 * Joins the Russian texts of the section files into one default export, a tree in which the path
 * of keys is the address of a text. The place of each part is decided here and not in its own
 * file: external goes under pages, for example, while externalForm goes under components. Moving
 * an entry changes its path, so lookups by the old path no longer find it.
 */
import { external, externalForm, fieldViewContent, fieldViewList } from "./ru/answering.ts";
import { constants } from "./ru/constants.ts";
import { evaluationAssign, evaluationBoxes, evaluationResults, evaluations } from "./ru/evaluations.ts";
import { form, formQuestionsField, responsibleField, validation } from "./ru/form.ts";
import { assign, linkMessages, linkRespondentsField, modals } from "./ru/links.ts";
import { actionMenu, filters, list, mainInfoBox, pickers, simpleListBox } from "./ru/lists.ts";
import { notices, surveysSettings } from "./ru/notices.ts";
import { resultBoxes, results } from "./ru/results.ts";
import { rolesBlock } from "./ru/rights.ts";
import { formScaleField, scale } from "./ru/scale.ts";

/**
 * A spread part puts its keys straight into the parent, so a box from evaluationBoxes is reached
 * as components.evaluationMainInfoBox. If a key occurs twice in one object, the later one silently
 * replaces the earlier, so names must be unique across the parts; in notification, linkMessages
 * comes last and would win over create, update or delete. The marker {{message}} stands for the
 * survey's title: with "Отпуск" the text is "Опрос «Отпуск» создан".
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
    create: { title: { addSurvey: "Добавить опрос" }, buttons: { backToSurveys: "Назад к опросам" } },
    edit: { buttons: { backToSurveys: "Назад к опросу" } },
    info: { goBackButtonTitle: "Назад к опросам" },
    preview: { button: { backToSurvey: "Назад к опросу" } },
    assign,
    external,
  },
  results,
  evaluations,
  evaluationResults,
  module: {
    notification: {
      create: { message: "Опрос «{{message}}» создан" },
      update: { message: "Опрос «{{message}}» обновлен" },
      delete: { message: "Опрос «{{message}}» удален" },
      ...linkMessages,
    },
  },
  settings: { tab: { surveys: "Опросы", notifications: "Уведомления" } },
  notices,
  navMenu: {
    group: "Опросы",
    forms: "Список",
    results: "Результаты",
    evaluations: "Оценивание",
    evaluationResults: "Результаты оценивания",
  },
  rolesBlock,
  helmetExternal: "Опрос",
};
