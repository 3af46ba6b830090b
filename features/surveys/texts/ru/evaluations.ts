/*
 * Holds the Russian texts for evaluations: creating them, assigning them to a person and following
 * their results. The exports follow that path, from the evaluations section through the
 * evaluationAssign dialog to evaluationResults, with evaluationBoxes serving the boxes in between.
 * Texts about the name variable and the scale errors are shared with surveys through form.ts and
 * scale.ts, so editing them there changes the wording here as well. Both imports are read while
 * the objects are built, so those files must not import this one in turn.
 */
import { variable } from "./form.ts";
import { scaleValidation } from "./scale.ts";

/**
 * Used in three places: the icon tooltips and texts of evaluationMainInfoBox, and the anonymity
 * column in evaluations.pages.list. The adjectives are neuter to agree with "оценивание", so a
 * wording written for "опрос", which is masculine, cannot be reused.
 */
const isAnonymous = { true: "Анонимное оценивание", false: "Неанонимное оценивание" };
/**
 * Words shown where a respondent's name cannot be given. One result box uses this object as it is,
 * while the other spreads it into a new object and adds deletedSurvey, so the extra key does not
 * appear here.
 */
const nameless = { anonymous: "Анонимный респондент", deletedUser: "Удаленный сотрудник" };

/**
 * The keys are box names, and ru.ts spreads them directly into components, so a new box must not
 * take a name already used there. In evaluationMainInfoBox, isAnonymous is a map looked up by true
 * or false, while its neighbours are plain strings. The text returnTo takes the name to go back
 * to: with "Итоги года" it reads "Назад к «Итоги года»".
 */
export const evaluationBoxes = {
  evaluationFormResponsibleField: {
    title: "Респондент",
    alert: "Чтобы создать оценивание, добавьте хотя бы одного респондента",
    validation: { respondents: { required: "Чтобы создать оценивание, нужен хотя бы один респондент" } },
    button: { addRespondent: "Добавить респондента" },
    fieldLabel: { name: "Название", required: "Обязательный респондент", note: "Заметки" },
  },
  evaluationMainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: {
      status: "Статус",
      respondents: "Респонденты",
      required: "Обязательный респондент",
      responsible: "Ответственный",
      isAnonymous,
    },
    text: { respondents: "Респонденты", returnTo: "Назад к «{{name}}»", isAnonymous },
  },
  evaluationResultMainInfoBox: { sectionTitle: "Основная информация", iconTooltip: { evaluation: "Оценивание", status: "Статус" } },
  evaluationResultRespondentBox: {
    title: "Опросы",
    columnTitle: { status: "Статус", name: "Имя", form: "Опрос" },
    text: { ...nameless, deletedSurvey: "Удаленный опрос" },
  },
  evaluationResultOverallBox: {
    title: "Общий результат",
    tooltip: { radarChart: "Лепестковая диаграмма", barChart: "Столбчатая диаграмма", horizonBarChart: "Линейчатая диаграмма" },
    button: { allRespondents: "Все респонденты" },
    notRated: "без оценки",
    text: nameless,
  },
  evaluationSimpleListBox: { result: { title: "Оценивание", buttons: { showFullList: "Показать весь список" } } },
};

/**
 * In validation, respondent is the message for a single empty choice, while respondents.min is for
 * a list with no entries; the two keys differ by one letter. The messages under alert concern the
 * assignment as a whole: linkSuccess follows a successful one and points to the result page, which
 * the redirect button names as well, and respondents.survey says that assignment is impossible
 * because a survey is lacking. In ru.ts this object becomes modals.evaluationAssign.
 */
export const evaluationAssign = {
  title: "Назначить оценивание",
  button: { cancel: "Отмена", submit: "Назначить", redirect: "К результату" },
  validation: {
    evaluatee: { required: "Выберите, кого оценивают" },
    respondent: { required: "Выберите респондента" },
    respondents: { min: "Добавьте хотя бы одного респондента" },
  },
  fieldLabel: { evaluatee: "Кого оценивают" },
  alert: {
    linkSuccess: "Оценивание назначено. Следить за прогрессом можно на странице результата",
    respondents: { survey: "Назначить оценивание нельзя: не хватает опроса" },
  },
};

/** Texts of the evaluations section. */
export const evaluations = {
  components: {
    form: {
      sectionTitle: { mainInfo: "Основная информация", description: "Описание", responsible: "Ответственный" },
      fieldLabel: { name: "Название", status: "Статус", isAnonymous: "Анонимное оценивание" },
      tooltip: { variable: variable.tooltip },
      notification: { copyVariable: variable.copied },
    },
    forms: {
      validation: {
        name: { required: "Введите название оценивания", max: "Название оценивания не может быть длиннее 190 символов" },
        status: { required: "Выберите статус" },
        scale: scaleValidation,
        respondents: {
          survey: { required: "Выберите опрос" },
          name: { required: "Введите название", max: "Название не может быть длиннее 190 символов" },
        },
        responsible: { required: "Выберите ответственного" },
        description: { max: "Описание не может быть длиннее 5000 символов" },
      },
    },
    singleSelectField: { label: "Оценивание", placeholder: "Выберите оценивание", dialogTitle: "Выберите оценивание" },
    multiSelectField: { label: "Оценивания", placeholder: "Выберите оценивания" },
  },
  pages: {
    list: {
      pageTitle: { evaluations: "Оценивание" },
      columnTitle: { name: "Название", status: "Статус", assignments: "Назначения", anonymity: "Анонимность" },
      columnText: { isAnonymous },
      tooltip: { reloadList: "Обновить список оцениваний", addEvaluation: "Добавить оценивание" },
      inputPlaceholder: { search: "Поиск оцениваний" },
    },
    create: { title: { addEvaluation: "Добавить оценивание" }, buttons: { backToEvaluations: "Назад к оцениваниям" } },
    edit: { buttons: { backToEvaluations: "Назад к оцениванию" } },
    info: { goBackButtonTitle: "Назад к оцениваниям", title: { scale: "Шкала" } },
  },
  module: {
    notification: {
      create: { message: "Оценивание «{{message}}» создано" },
      update: { message: "Оценивание «{{message}}» обновлено" },
      delete: { message: "Оценивание «{{message}}» удалено" },
      assign: { title: "Назначено", message: "Оценивание назначено" },
    },
  },
};

/** Texts of the evaluation runs section. */
export const evaluationResults = {
  pages: {
    list: {
      pageTitle: { evaluationResults: "Результаты оценивания" },
      columnTitle: { evaluatee: "Кого оценивают", progress: "Прогресс", evaluation: "Оценивание", respondent: "Респондент" },
      tooltip: { reloadList: "Обновить список результатов" },
      inputPlaceholder: { search: "Поиск результатов оценивания" },
    },
    info: { goBackButtonTitle: "Назад к результатам оценивания", text: { comeback: "Назад к результату: {{name}}" } },
  },
  module: { notification: { delete: { message: "Результат оценивания удален" } } },
};
