/*
 * Supplies the Ukrainian texts for building a survey: the main form, the settings of the candidate
 * application, validation errors and the question editor. Local pieces are joined while the module
 * loads: application goes into form.field, kinds is spread into two groups of the editor, and
 * variable feeds the editor and is exported for evaluations. Each of these constants must stay
 * above the object that uses it, since reading a const before its declaration throws and would
 * stop the module from loading.
 */
import { scaleValidation } from "./scale.ts";

/**
 * Names directly in this object are mostly section headings, while label holds captions of single
 * fields. Several keys occur in both and may differ: salaryExpectations is "Доступні валюти" as a
 * heading but "Очікувана зарплата" as a label. Check which of the two a screen shows before
 * rewording.
 */
const application = {
  title: "Налаштування анкети",
  mainInfo: "Основна інформація",
  address: "Адреса",
  portfolios: "Портфоліо",
  education: "Освіта",
  skills: "Навички",
  experience: "Досвід роботи",
  languages: "Мови",
  files: "Файли",
  salaryExpectations: "Доступні валюти",
  additionalContacts: "Додаткові контакти",
  allowSalaryRange: "Кандидат може вказати діапазон зарплати",
  label: {
    name: "Назва",
    birthDate: "Дата народження",
    description: "Опис",
    firstName: "Ім’я",
    lastName: "Прізвище",
    middleName: "По батькові",
    gender: "Стать",
    email: "Електронна пошта",
    phoneNumber: "Телефон",
    postalCode: "Поштовий індекс",
    country: "Країна",
    city: "Місто",
    address: "Адреса",
    custom: "Дозволити кандидату додавати власні варіанти",
    portfolios: "Портфоліо",
    specialty: "Спеціальність",
    university: "Навчальний заклад",
    studyPeriod: "Період навчання",
    degree: "Ступінь",
    company: "Компанія",
    position: "Посада",
    workPeriod: "Період роботи",
    skills: "Навички",
    languages: "Мови",
    salaryExpectations: "Очікувана зарплата",
    filesLimit: "Дозволена кількість файлів",
    allowSalaryRange: "Дозволити діапазон зарплати",
    additionalContacts: "Додаткові контакти",
    other: "Інше",
  },
  tooltip: {
    makeOptional: "Зробити необов’язковим",
    alwaysRequired: "Обов’язкове поле",
    makeRequired: "Зробити обов’язковим",
  },
  button: {
    label: {
      portfolios: "Додати портфоліо",
      skills: "Додати навичку",
      languages: "Додати мову",
      additionalContacts: "Додати додатковий контакт",
      contacts: "Додати контакт",
      educations: "Додати освіту",
    },
  },
  placeholder: { additionalContacts: "Виберіть тип контакту", skills: "Виберіть навичку", languages: "Виберіть мову" },
};

/**
 * The changeType message promises that all created questions are deleted, so it must stay true to
 * what a change of type does. The evaluationAnon hint quotes two survey types as plain words;
 * renaming a type elsewhere does not update it.
 */
export const form = {
  sectionTitle: { mainInfo: "Основна інформація", description: "Опис" },
  fieldLabel: { name: "Назва", status: "Статус", isAnonymous: "Анонімне опитування", type: "Тип" },
  buttonLabel: { save: "Зберегти" },
  confirm: {
    changeType: {
      title: "Зміна типу",
      message: "Справді змінити тип? Усі створені запитання буде видалено",
      button: { submit: "Підтвердити", cancel: "Скасувати" },
    },
  },
  tooltip: { evaluationAnon: "Анонімними можуть бути лише опитування типів «Збір даних» та «Опитування зі шкалою»" },
  field: { application },
};

/**
 * Only the heading; the error for a missing choice is validation.responsible.required.
 */
export const responsibleField = { title: "Відповідальний" };

/**
 * In these groups, required speaks of an empty value and min of a list without entries: a question
 * with no options gets options.min, an option left blank gets options.text.required. The lengths
 * 190, 500 and 5000 are part of the sentences and enforce nothing, so change them together with
 * the real checks. The scale entry is shared with the evaluation form.
 */
export const validation = {
  name: { required: "Введіть назву опитування", max: "Назва опитування не може бути довшою за 190 символів" },
  status: { required: "Виберіть статус" },
  type: { required: "Виберіть тип" },
  fields: {
    required: "Додайте запитання",
    fieldType: { required: "Виберіть тип запитання" },
    question: { required: "Введіть запитання", max: "Запитання не може бути довшим за 500 символів" },
    isRequired: { required: "Вкажіть, чи запитання обов’язкове" },
    options: {
      text: { required: "Введіть варіант відповіді", max: "Варіант відповіді не може бути довшим за 190 символів" },
      min: "Додайте хоча б один варіант відповіді",
    },
    skill: { required: "Виберіть навичку" },
    grid: {
      columns: {
        min: "Додайте хоча б один стовпець",
        label: { required: "Введіть назву стовпця", max: "Назва стовпця не може бути довшою за 190 символів" },
      },
      rows: {
        min: "Додайте хоча б один рядок",
        label: { required: "Введіть назву рядка", max: "Назва рядка не може бути довшою за 190 символів" },
      },
    },
  },
  scale: scaleValidation,
  responsible: { required: "Виберіть відповідального" },
  description: { max: "Опис не може бути довшим за 5000 символів" },
  filesLimit: { invalid: "Введіть ціле число" },
};

/**
 * Captions for the kinds of question. Keys with a hyphen need quotes here and bracket access when
 * read, as in kinds["check-group"]. A kind added here turns up both as a title and as a button
 * caption in formQuestionsField.
 */
const kinds = {
  text: "Текст",
  "check-group": "Кілька зі списку",
  "radio-group": "Один зі списку",
  "check-grid": "Таблиця (кілька відповідей)",
  "radio-grid": "Таблиця (одна відповідь)",
  survey: "Відповідь за шкалою",
  evaluation: "Оцінювання",
};

/** Texts about the variable for the evaluated person's name. */
export const variable = {
  tooltip:
    "Можна використати змінну {{variable}}: після призначення замість неї буде ім’я людини, яку оцінюють. Натисніть на значок, щоб скопіювати змінну.",
  copied: "Змінну {{variable}} скопійовано",
};

/**
 * The spread stands first in titles and last in buttons, which decides who wins on a name clash:
 * in titles the keys written below it replace a kind, in buttons a kind would replace addQuestion.
 * {{place}} is the answer's position, so 2 reads "Відповідь 2". Two texts here mention the button
 * below, so they depend on where that button sits on the page.
 */
export const formQuestionsField = {
  titles: {
    ...kinds,
    selectFieldTypeVariant: "Виберіть тип запитання",
    question: "Запитання",
    requiredAnswer: "Обов’язкове запитання",
    verify: "Оцінити після заповнення",
    answers: "Відповіді",
    answer: "Відповідь {{place}}",
  },
  buttons: { addQuestion: "Додати запитання", ...kinds },
  validation: {
    questions: { required: "Потрібне хоча б одне запитання: додайте його кнопкою нижче" },
    fieldType: { required: "Виберіть тип запитання" },
  },
  alert: "Щоб створити опитування, додайте кнопкою нижче хоча б одне запитання",
  tooltip: { variable: variable.tooltip },
  notification: { copyVariable: variable.copied },
};
