/**
 * Ukrainian texts for creating and editing a vacancy: labels of the form, messages of its
 * validation, and the editor of its steps. Placeholders such as {{value}} and {{steps}} are filled
 * in when a text is shown, so their names must stay as they are. The minimum number of steps comes
 * after a colon, which keeps the sentence correct for 1, 2 or 5 without plural forms. That
 * sentence occurs twice, in the validation and in the alert of the steps, and a change to one
 * belongs in the other too.
 */
export const form = {
  sectionTitle: {
    experienceAndSalary: "Досвід і зарплата",
    description: "Опис",
    platforms: "Платформи",
    public: "Публікація",
    publish: "Опублікувати вакансію",
    unpublish: "Зняти вакансію з публікації",
    publicShortDescription: "Короткий опис",
    keyInformation: "Ключова інформація",
  },
  fieldLabel: {
    status: "Статус",
    isHot: "Гаряча вакансія",
    publicSalary: "Зарплата",
    publicEmploymentType: "Тип зайнятості",
    publicExperience: "Досвід роботи",
    publicOffice: "Офіс",
  },
  inputLabel: { min: "Мінімум", max: "Максимум" },
  dropdownLabel: { expFrom: "Від", expTo: "До" },
  iconTooltip: {
    published: "Вакансію опубліковано",
    notPublished: "Вакансію не опубліковано",
    notOpen: "Немає на кар’єрній сторінці, бо вакансію не відкрито",
    publicUrl: "Перейти",
    copyPublicUrl: "Копіювати",
  },
  publicAlertInfo: "Виберіть, яку ключову інформацію показувати в публікації",
  requiredPermissions: "Щоб створити вакансію, потрібні дозволи «Етапи найму: перегляд» і «Відділи: перегляд».",
};

/**
 * The keys follow the fields of the form, and the inner key names the broken rule. The limits 190,
 * 5000 and 300 are written into the sentences instead of being filled in, so a changed limit needs
 * a changed text. "less" stands for an upper bound below the lower one: a salary from 1000 to 900
 * breaks it, 900 to 900 does not.
 */
export const validation = {
  name: { required: "Введіть назву вакансії", max: "Назва вакансії не може бути довшою за 190 символів" },
  status: { required: "Виберіть статус" },
  description: { max: "Опис не може бути довшим за 5000 символів" },
  note: { max: "Нотатки не можуть бути довшими за 5000 символів" },
  publicShortDescription: { max: "Короткий опис не може бути довшим за 300 символів" },
  cashCurrency: { required: "Виберіть валюту" },
  cashSalaryMax: { less: "Максимальна зарплата не може бути меншою за мінімальну" },
  experienceTo: { less: "Верхня межа досвіду не може бути меншою за нижню" },
  platformsVacancies: { platformId: { required: "Виберіть платформу" } },
  stepsField: {
    min: "Щоб створити вакансію, додайте кнопкою нижче щонайменше етапів: {{value}}",
    description: { required: "Введіть опис" },
  },
};

/** Texts for the steps of a vacancy, including the explanation why some cannot be removed. */
export const stepsField = {
  alert: "Щоб створити вакансію, додайте кнопкою нижче щонайменше етапів: {{value}}",
  gone: "Етап, який хтось видалив, зник і з цієї вакансії",
  button: { addStep: "Додати етап", addAutomation: "Додати автоматизацію", submit: "Підтвердити" },
  fieldLabel: { customDescription: "Власний опис", customAutomation: "Власні автоматизації" },
  divider: { description: "Опис", automations: "Автоматизації" },
  confirm: {
    title: "Вимкнути власні автоматизації?",
    message:
      "Справді вимкнути власні автоматизації? Етап повернеться до стандартних автоматизацій.\nПоточні налаштування власних автоматизацій буде втрачено!",
  },
  activeCandidateStep: {
    title: "Не вдалося зберегти зміни",
    message: "Ви намагаєтеся видалити такі етапи: <strong>{{steps}}</strong>",
    description: "На цих етапах зараз є кандидати. Щоб видалити етапи, спочатку переведіть кандидатів на інші.",
  },
};
