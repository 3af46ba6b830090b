/**
 * Holds the Russian texts for editing a vacancy, from field labels through validation messages to
 * the dialogs about its steps. Key names, placeholders and markup match the English groups,
 * because the calling code supplies the same values in either language. The `<strong>` tags around
 * `{{steps}}` and the line break in the confirmation therefore belong to the message and have to
 * survive a rewording.
 */
export const form = {
  sectionTitle: {
    experienceAndSalary: "Опыт и зарплата",
    description: "Описание",
    platforms: "Платформы",
    public: "Публикация",
    publish: "Опубликовать вакансию",
    unpublish: "Снять вакансию с публикации",
    publicShortDescription: "Краткое описание",
    keyInformation: "Ключевая информация",
  },
  fieldLabel: {
    status: "Статус",
    isHot: "Горячая вакансия",
    publicSalary: "Зарплата",
    publicEmploymentType: "Тип занятости",
    publicExperience: "Опыт работы",
    publicOffice: "Офис",
  },
  inputLabel: { min: "Минимум", max: "Максимум" },
  dropdownLabel: { expFrom: "От", expTo: "До" },
  iconTooltip: {
    published: "Вакансия опубликована",
    notPublished: "Вакансия не опубликована",
    notOpen: "Нет на карьерной странице, так как вакансия не открыта",
    publicUrl: "Перейти",
    copyPublicUrl: "Копировать",
  },
  publicAlertInfo: "Выберите, какую ключевую информацию показывать в публикации",
  requiredPermissions: "Чтобы создать вакансию, нужны разрешения «Этапы найма: просмотр» и «Отделы: просмотр».",
};

/**
 * In `stepsField.min` the number follows a colon, so the noun need not agree with it: "этапов: 1"
 * and "этапов: 3" both read correctly without plural forms. The same sentence is repeated as
 * `alert` in the `stepsField` object and has to be changed there too. The limits 190, 5000 and 300
 * are part of the sentences, whereas the step minimum is filled in through `{{value}}`.
 */
export const validation = {
  name: { required: "Введите название вакансии", max: "Название вакансии не может быть длиннее 190 символов" },
  status: { required: "Выберите статус" },
  description: { max: "Описание не может быть длиннее 5000 символов" },
  note: { max: "Заметки не могут быть длиннее 5000 символов" },
  publicShortDescription: { max: "Краткое описание не может быть длиннее 300 символов" },
  cashCurrency: { required: "Выберите валюту" },
  cashSalaryMax: { less: "Максимальная зарплата не может быть меньше минимальной" },
  experienceTo: { less: "Верхняя граница опыта не может быть меньше нижней" },
  platformsVacancies: { platformId: { required: "Выберите платформу" } },
  stepsField: {
    min: "Чтобы создать вакансию, добавьте кнопкой ниже как минимум этапов: {{value}}",
    description: { required: "Введите описание" },
  },
};

/** Texts for the steps of a vacancy, including the explanation why some cannot be removed. */
export const stepsField = {
  alert: "Чтобы создать вакансию, добавьте кнопкой ниже как минимум этапов: {{value}}",
  gone: "Этап, который кто-то удалил, исчез и из этой вакансии",
  button: { addStep: "Добавить этап", addAutomation: "Добавить автоматизацию", submit: "Подтвердить" },
  fieldLabel: { customDescription: "Свое описание", customAutomation: "Свои автоматизации" },
  divider: { description: "Описание", automations: "Автоматизации" },
  confirm: {
    title: "Отключить свои автоматизации?",
    message:
      "Действительно отключить свои автоматизации? Этап вернется к стандартным автоматизациям.\nТекущие настройки своих автоматизаций будут потеряны!",
  },
  activeCandidateStep: {
    title: "Не удалось сохранить изменения",
    message: "Вы пытаетесь удалить такие этапы: <strong>{{steps}}</strong>",
    description: "На этих этапах сейчас есть кандидаты. Чтобы удалить этапы, сначала переведите кандидатов на другие.",
  },
};
