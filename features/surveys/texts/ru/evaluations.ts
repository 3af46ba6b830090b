import { variable } from "./form.ts";
import { scaleValidation } from "./scale.ts";

const isAnonymous = { true: "Анонимная оценка", false: "Не анонимная оценка" };
const nameless = { anonymous: "Анонимный респондент", deletedUser: "Удаленный сотрудник" };

export const evaluationBoxes = {
  evaluationFormResponsibleField: {
    title: "Респондент",
    alert: "Чтобы создать оценку, добавьте хотя бы одного респондента",
    validation: { respondents: { required: "Чтобы создать оценку, нужен хотя бы один респондент" } },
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
    text: { respondents: "Респонденты", returnTo: "Назад к {{name}}", isAnonymous },
  },
  evaluationResultMainInfoBox: { sectionTitle: "Основная информация", iconTooltip: { evaluation: "Оценка", status: "Статус" } },
  evaluationResultRespondentBox: {
    title: "Опросы",
    columnTitle: { status: "Статус", name: "Имя", form: "Опрос" },
    text: { ...nameless, deletedSurvey: "Удаленный опрос" },
  },
  evaluationResultOverallBox: {
    title: "Общий результат",
    tooltip: { radarChart: "Лепестковая диаграмма", barChart: "Столбчатая диаграмма", horizonBarChart: "Линейчатая диаграмма" },
    button: { allRespondents: "Все респонденты" },
    text: nameless,
  },
  evaluationSimpleListBox: { result: { title: "Оценки", buttons: { showFullList: "Показать весь список" } } },
};

export const evaluationAssign = {
  title: "Назначение оценки",
  button: { cancel: "Отмена", submit: "Назначить", redirect: "К результату" },
  validation: {
    evaluatee: { required: "Выберите, кого оценивают" },
    respondent: { required: "Выберите респондента" },
    respondents: { min: "Добавьте хотя бы одного респондента" },
  },
  fieldLabel: { evaluatee: "Кого оценивают" },
  alert: {
    linkSuccess: "Оценка назначена. Следить за ее ходом можно на странице результата",
    respondents: { survey: "Назначить оценку нельзя: не хватает опроса" },
  },
};

/** The section of the evaluations. */
export const evaluations = {
  components: {
    form: {
      sectionTitle: { mainInfo: "Основная информация", description: "Описание", responsible: "Ответственный" },
      fieldLabel: { name: "Название", status: "Статус", isAnonymous: "Анонимная оценка" },
      tooltip: { variable: variable.tooltip },
      notification: { copyVariable: variable.copied },
    },
    forms: {
      validation: {
        name: { required: "Введите название оценки", max: "Название оценки не может быть длиннее 190 символов" },
        status: { required: "Выберите статус" },
        scale: scaleValidation,
        respondents: {
          survey: { required: "Выберите опрос" },
          name: { required: "Введите название респондента", max: "Название респондента не может быть длиннее 190 символов" },
        },
        responsible: { required: "Выберите ответственного" },
        description: { max: "Описание не может быть длиннее 5000 символов" },
      },
    },
    singleSelectField: { label: "Оценка", placeholder: "Выберите оценку", dialogTitle: "Выберите оценку" },
    multiSelectField: { label: "Оценки", placeholder: "Выберите оценки" },
  },
  pages: {
    list: {
      pageTitle: { evaluations: "Оценки" },
      columnTitle: { name: "Название", status: "Статус", assignments: "Назначения", anonymity: "Анонимность" },
      columnText: { isAnonymous },
      tooltip: { reloadList: "Обновить список оценок", addEvaluation: "Добавить оценку" },
      inputPlaceholder: { search: "Поиск оценок" },
    },
    create: { title: { addEvaluation: "Новая оценка" }, buttons: { backToEvaluations: "Назад к оценкам" } },
    edit: { buttons: { backToEvaluations: "Назад к оценке" } },
    info: { goBackButtonTitle: "Назад к оценкам", title: { scale: "Шкала" } },
  },
  module: {
    notification: {
      create: { message: "Оценка «{{message}}» создана" },
      update: { message: "Оценка «{{message}}» обновлена" },
      delete: { message: "Оценка «{{message}}» удалена" },
      assign: { title: "Назначено", message: "Оценка назначена" },
    },
  },
};

/** The section of the runs: one evaluation of one person. */
export const evaluationResults = {
  pages: {
    list: {
      pageTitle: { evaluationResults: "Результаты оценки" },
      columnTitle: { evaluatee: "Кого оценивают", progress: "Ход", evaluation: "Оценка", respondent: "Респондент" },
      tooltip: { reloadList: "Обновить список результатов" },
      inputPlaceholder: { search: "Поиск результатов оценки" },
    },
    info: { goBackButtonTitle: "Назад к результатам оценки", text: { comeback: "Назад к результату оценки {{name}}" } },
  },
  module: { notification: { delete: { message: "Результат оценки удален" } } },
};
