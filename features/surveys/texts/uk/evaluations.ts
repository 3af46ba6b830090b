/*
 * Holds the Ukrainian texts for evaluations: their boxes, the dialog for assigning one, the
 * section where they are managed and the section with their results. The hint about the name
 * variable and the scale errors are taken from the survey form's modules, so both forms speak with
 * the same words and an edit there reaches evaluations too. Those values are read while this
 * module loads, so form.ts should not import from here: in such a cycle, a constant could be read
 * before it is set.
 */
import { variable } from "./form.ts";
import { scaleValidation } from "./scale.ts";

/**
 * This map serves the tooltip and the text of evaluationMainInfoBox as well as the list's
 * columnText. It is separate from the map of the same name in lists.ts, which speaks of surveys,
 * so the two are edited independently.
 */
const isAnonymous = { true: "Анонімне оцінювання", false: "Неанонімне оцінювання" };
/**
 * Stands in for a name that cannot be shown. The overall result box uses this object directly, and
 * the respondent box spreads it and adds deletedSurvey. A key added here appears in both boxes,
 * while a key added beside the spread stays in the respondent box.
 */
const nameless = { anonymous: "Анонімний респондент", deletedUser: "Видалений співробітник" };

/**
 * These boxes are spread straight into components in uk.ts, next to pickers and resultBoxes, so
 * each top-level name must be unique there. In the first box, alert and
 * validation.respondents.required state the same rule, at least one respondent, and should be
 * reworded together.
 */
export const evaluationBoxes = {
  evaluationFormResponsibleField: {
    title: "Респондент",
    alert: "Щоб створити оцінювання, додайте хоча б одного респондента",
    validation: { respondents: { required: "Щоб створити оцінювання, потрібен хоча б один респондент" } },
    button: { addRespondent: "Додати респондента" },
    fieldLabel: { name: "Назва", required: "Обов’язковий респондент", note: "Нотатки" },
  },
  evaluationMainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: {
      status: "Статус",
      respondents: "Респонденти",
      required: "Обов’язковий респондент",
      responsible: "Відповідальний",
      isAnonymous,
    },
    text: { respondents: "Респонденти", returnTo: "Назад до «{{name}}»", isAnonymous },
  },
  evaluationResultMainInfoBox: { sectionTitle: "Основна інформація", iconTooltip: { evaluation: "Оцінювання", status: "Статус" } },
  evaluationResultRespondentBox: {
    title: "Опитування",
    columnTitle: { status: "Статус", name: "Ім’я", form: "Опитування" },
    text: { ...nameless, deletedSurvey: "Видалене опитування" },
  },
  evaluationResultOverallBox: {
    title: "Загальний результат",
    tooltip: { radarChart: "Пелюсткова діаграма", barChart: "Стовпчаста діаграма", horizonBarChart: "Лінійчаста діаграма" },
    button: { allRespondents: "Усі респонденти" },
    notRated: "без оцінки",
    text: nameless,
  },
  evaluationSimpleListBox: { result: { title: "Оцінювання", buttons: { showFullList: "Показати весь список" } } },
};

/**
 * The errors separate an empty choice from an empty list: respondent.required is for one
 * respondent not yet picked, respondents.min for having none at all. The success text sends the
 * reader to the result page, which is where the redirect button says it leads, so the two belong
 * together. uk.ts places this group under modals, beside the link dialogs.
 */
export const evaluationAssign = {
  title: "Призначити оцінювання",
  button: { cancel: "Скасувати", submit: "Призначити", redirect: "До результату" },
  validation: {
    evaluatee: { required: "Виберіть, кого оцінюють" },
    respondent: { required: "Виберіть респондента" },
    respondents: { min: "Додайте хоча б одного респондента" },
  },
  fieldLabel: { evaluatee: "Кого оцінюють" },
  alert: {
    linkSuccess: "Оцінювання призначено. Стежити за прогресом можна на сторінці результату",
    respondents: { survey: "Призначити оцінювання не можна: бракує опитування" },
  },
};

/** Texts of the evaluations section. */
export const evaluations = {
  components: {
    form: {
      sectionTitle: { mainInfo: "Основна інформація", description: "Опис", responsible: "Відповідальний" },
      fieldLabel: { name: "Назва", status: "Статус", isAnonymous: "Анонімне оцінювання" },
      tooltip: { variable: variable.tooltip },
      notification: { copyVariable: variable.copied },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву оцінювання", max: "Назва оцінювання не може бути довшою за 190 символів" },
        status: { required: "Виберіть статус" },
        scale: scaleValidation,
        respondents: {
          survey: { required: "Виберіть опитування" },
          name: { required: "Введіть назву", max: "Назва не може бути довшою за 190 символів" },
        },
        responsible: { required: "Виберіть відповідального" },
        description: { max: "Опис не може бути довшим за 5000 символів" },
      },
    },
    singleSelectField: { label: "Оцінювання", placeholder: "Виберіть оцінювання", dialogTitle: "Виберіть оцінювання" },
    multiSelectField: { label: "Оцінювання", placeholder: "Виберіть оцінювання" },
  },
  pages: {
    list: {
      pageTitle: { evaluations: "Оцінювання" },
      columnTitle: { name: "Назва", status: "Статус", assignments: "Призначення", anonymity: "Анонімність" },
      columnText: { isAnonymous },
      tooltip: { reloadList: "Оновити список оцінювань", addEvaluation: "Додати оцінювання" },
      inputPlaceholder: { search: "Пошук оцінювань" },
    },
    create: { title: { addEvaluation: "Додати оцінювання" }, buttons: { backToEvaluations: "Назад до оцінювань" } },
    edit: { buttons: { backToEvaluations: "Назад до оцінювання" } },
    info: { goBackButtonTitle: "Назад до оцінювань", title: { scale: "Шкала" } },
  },
  module: {
    notification: {
      create: { message: "Оцінювання «{{message}}» створено" },
      update: { message: "Оцінювання «{{message}}» оновлено" },
      delete: { message: "Оцінювання «{{message}}» видалено" },
      assign: { title: "Призначено", message: "Оцінювання призначено" },
    },
  },
};

/** Texts of the evaluation runs section. */
export const evaluationResults = {
  pages: {
    list: {
      pageTitle: { evaluationResults: "Результати оцінювання" },
      columnTitle: { evaluatee: "Кого оцінюють", progress: "Прогрес", evaluation: "Оцінювання", respondent: "Респондент" },
      tooltip: { reloadList: "Оновити список результатів" },
      inputPlaceholder: { search: "Пошук результатів оцінювання" },
    },
    info: { goBackButtonTitle: "Назад до результатів оцінювання", text: { comeback: "Назад до результату: {{name}}" } },
  },
  module: { notification: { delete: { message: "Результат оцінювання видалено" } } },
};
