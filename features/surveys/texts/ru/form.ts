/*
 * Holds the Russian texts for building a survey, with the same exports and keys as en/form.ts, so
 * that one path finds the text in either language; a key added, renamed or removed here needs the
 * same change there. The private tables application and kinds are folded into form and
 * formQuestionsField. The texts in variable are exported too, because ru/evaluations.ts shows them
 * in its own form. Markers in double braces are names to be filled in and must not be translated.
 */
import { scaleValidation } from "./scale.ts";

/**
 * Russian needs two words where English has "Name": label.name is "Название", the title of a
 * thing, while a person's name is label.firstName, "Имя". The headings at the top level and the
 * entries under label share many keys, so check the level before editing.
 */
const application = {
  title: "Настройки анкеты",
  mainInfo: "Основная информация",
  address: "Адрес",
  portfolios: "Портфолио",
  education: "Образование",
  skills: "Навыки",
  experience: "Опыт работы",
  languages: "Языки",
  files: "Файлы",
  salaryExpectations: "Доступные валюты",
  additionalContacts: "Дополнительные контакты",
  allowSalaryRange: "Кандидат может указать диапазон зарплаты",
  label: {
    name: "Название",
    birthDate: "Дата рождения",
    description: "Описание",
    firstName: "Имя",
    lastName: "Фамилия",
    middleName: "Отчество",
    gender: "Пол",
    email: "Электронная почта",
    phoneNumber: "Телефон",
    postalCode: "Почтовый индекс",
    country: "Страна",
    city: "Город",
    address: "Адрес",
    custom: "Разрешить кандидату добавлять свои варианты",
    portfolios: "Портфолио",
    specialty: "Специальность",
    university: "Учебное заведение",
    studyPeriod: "Период обучения",
    degree: "Степень",
    company: "Компания",
    position: "Должность",
    workPeriod: "Период работы",
    skills: "Навыки",
    languages: "Языки",
    salaryExpectations: "Ожидаемая зарплата",
    filesLimit: "Разрешенное количество файлов",
    allowSalaryRange: "Разрешить диапазон зарплаты",
    additionalContacts: "Дополнительные контакты",
    other: "Другое",
  },
  tooltip: {
    makeOptional: "Сделать необязательным",
    alwaysRequired: "Обязательное поле",
    makeRequired: "Сделать обязательным",
  },
  button: {
    label: {
      portfolios: "Добавить портфолио",
      skills: "Добавить навык",
      languages: "Добавить язык",
      additionalContacts: "Добавить дополнительный контакт",
      contacts: "Добавить контакт",
      educations: "Добавить образование",
    },
  },
  placeholder: { additionalContacts: "Выберите тип контакта", skills: "Выберите навык", languages: "Выберите язык" },
};

/**
 * The tooltip evaluationAnon quotes two survey types by name. The names are plain text, not
 * references, so renaming a type elsewhere has to be repeated here. The changeType message must
 * keep its warning that created questions are deleted, since it is the text on which the user
 * decides.
 */
export const form = {
  sectionTitle: { mainInfo: "Основная информация", description: "Описание" },
  fieldLabel: { name: "Название", status: "Статус", isAnonymous: "Анонимный опрос", type: "Тип" },
  buttonLabel: { save: "Сохранить" },
  confirm: {
    changeType: {
      title: "Изменение типа",
      message: "Действительно изменить тип? Все созданные вопросы будут удалены",
      button: { submit: "Подтвердить", cancel: "Отмена" },
    },
  },
  tooltip: { evaluationAnon: "Анонимными могут быть только опросы типов «Сбор данных» и «Опрос со шкалой»" },
  field: { application },
};

/**
 * The error for a missing choice is validation.responsible.required, "Выберите ответственного".
 */
export const responsibleField = { title: "Ответственный" };

/**
 * The wording of the limits includes the limit itself: by these texts a survey name of 190
 * characters fits and one of 191 is too long. A survey without questions has two messages,
 * fields.required here and validation.questions.required in formQuestionsField. The min texts ask
 * for at least one entry, so they suit an empty list of options, columns or rows. Scale errors are
 * shared with evaluations through the same scaleValidation object.
 */
export const validation = {
  name: { required: "Введите название опроса", max: "Название опроса не может быть длиннее 190 символов" },
  status: { required: "Выберите статус" },
  type: { required: "Выберите тип" },
  fields: {
    required: "Добавьте вопрос",
    fieldType: { required: "Выберите тип вопроса" },
    question: { required: "Введите вопрос", max: "Вопрос не может быть длиннее 500 символов" },
    isRequired: { required: "Укажите, обязателен ли вопрос" },
    options: {
      text: { required: "Введите вариант ответа", max: "Вариант ответа не может быть длиннее 190 символов" },
      min: "Добавьте хотя бы один вариант ответа",
    },
    skill: { required: "Выберите навык" },
    grid: {
      columns: {
        min: "Добавьте хотя бы один столбец",
        label: { required: "Введите название столбца", max: "Название столбца не может быть длиннее 190 символов" },
      },
      rows: {
        min: "Добавьте хотя бы одну строку",
        label: { required: "Введите название строки", max: "Название строки не может быть длиннее 190 символов" },
      },
    },
  },
  scale: scaleValidation,
  responsible: { required: "Выберите ответственного" },
  description: { max: "Описание не может быть длиннее 5000 символов" },
  filesLimit: { invalid: "Введите целое число" },
};

/**
 * Each name serves as a title and as a button in formQuestionsField, so it should stay short and
 * make sense without context. The key survey names a way of answering here, "Ответ по шкале", and
 * not a survey as a whole.
 */
const kinds = {
  text: "Текст",
  "check-group": "Несколько из списка",
  "radio-group": "Один из списка",
  "check-grid": "Таблица (несколько ответов)",
  "radio-grid": "Таблица (один ответ)",
  survey: "Ответ по шкале",
  evaluation: "Оценивание",
};

/** Texts about the variable for the evaluated person's name. */
export const variable = {
  tooltip:
    "Можно использовать переменную {{variable}}: после назначения вместо нее будет имя человека, которого оценивают. Нажмите на значок, чтобы скопировать переменную.",
  copied: "Переменная {{variable}} скопирована",
};

/**
 * Both variable texts are read while this object is built, so variable must be initialised above
 * it. They are copied with {{variable}} still inside, and the caller supplies the value later. In
 * the same way, answer with place 3 reads "Ответ 3".
 */
export const formQuestionsField = {
  titles: {
    ...kinds,
    selectFieldTypeVariant: "Выберите тип вопроса",
    question: "Вопрос",
    requiredAnswer: "Обязательный вопрос",
    verify: "Оценить после заполнения",
    answers: "Ответы",
    answer: "Ответ {{place}}",
  },
  buttons: { addQuestion: "Добавить вопрос", ...kinds },
  validation: {
    questions: { required: "Нужен хотя бы один вопрос: добавьте его кнопкой ниже" },
    fieldType: { required: "Выберите тип вопроса" },
  },
  alert: "Чтобы создать опрос, добавьте кнопкой ниже хотя бы один вопрос",
  tooltip: { variable: variable.tooltip },
  notification: { copyVariable: variable.copied },
};
